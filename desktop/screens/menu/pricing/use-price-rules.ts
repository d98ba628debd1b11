import { mergeRule, type RuleDraft, ruleDraft, ruleInput } from '@core/menu/rule-draft';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { readCloudOrNull, useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import type { usePress } from '@screens/kit/use-press';
import {
  type PriceRuleDto,
  type PriceRuleInput,
  priceRuleListSchema,
} from '@shared/domain/pricing/price-rules';

const PATH = '/menu/price-rules';
const pathOf = (id: string) => `${PATH}/${encodeURIComponent(id)}`;

const readRules = async () => (await readCloudOrNull(PATH, priceRuleListSchema))?.rules;

// The list as the cloud keeps it, whose order decides between rules of the same price.
export function usePriceRules({ press, showError }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh } = useCloudRead(PATH, priceRuleListSchema);
  const rules = data?.rules ?? null;

  // Tells whether it was done.
  async function change(send: () => Promise<ApiResult>): Promise<boolean> {
    const answer = await press('rule', async () => {
      const sent = await send();
      const failure = sent.ok || isUnanswered(sent) ? await refresh() : null;
      if (sent.ok && failure) showError(failure);
      return sent;
    });
    if (answer && !answer.ok) showError(answer.errorKey);
    return answer?.ok ?? false;
  }

  const newRule = (input: PriceRuleInput): NewRow => ({
    make: () => apiRequest('POST', PATH, input),
    change: (id) => apiRequest('PUT', pathOf(id), input),
    async find() {
      const newest = await readRules();
      const isKnown = (id: string) => rules?.some((rule) => rule.id === id);
      return newest && (newest.find(({ id, name }) => name === input.name && !isKnown(id))?.id ?? null);
    },
  });

  async function update(rule: PriceRuleDto, opened: RuleDraft, edited: RuleDraft): Promise<ApiResult> {
    const newest = (await readRules())?.find(({ id }) => id === rule.id) ?? rule;
    const input = ruleInput(mergeRule(opened, edited, ruleDraft(newest))) ?? ruleInput(edited);
    return apiRequest('PUT', pathOf(rule.id), input);
  }

  const remove = ({ id }: PriceRuleDto) => apiRequest('DELETE', pathOf(id));

  return { rules, errorKey, refresh, change, newRule, update, remove };
}
