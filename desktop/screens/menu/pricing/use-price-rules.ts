/*
 * Reads the price rules from the cloud and offers the work that changes them. `newRule`, `update`
 * and `remove` only describe or do the requests; a caller runs them through `change`, which sends
 * them as one press and passes `reread` along to refresh the list.
 */
import { mergeRule, type RuleDraft, ruleDraft, ruleInput } from '@core/menu/rule-draft';
import { useCloudRead } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import type { usePress } from '@screens/kit/use-press';
import {
  type PriceRuleDto,
  type PriceRuleInput,
  priceRuleDtoSchema,
  priceRuleListSchema,
} from '@shared/domain/pricing/price-rules';
import * as z from 'zod';

const PATH = '/menu/price-rules';
/**
 * The id is encoded so that it stays one segment of the path.
 */
const pathOf = (id: string) => `${PATH}/${encodeURIComponent(id)}`;

const readRules = () => sendCloud('GET', PATH, undefined, priceRuleListSchema);

const sendRule = (id: string, input: PriceRuleInput | null) =>
  sendCloud('PUT', pathOf(id), input, priceRuleDtoSchema);

// The list as the cloud keeps it, whose order decides between rules of the same price.
export function usePriceRules({ send, showError }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh } = useCloudRead(PATH, priceRuleListSchema);
  const rules = data?.rules ?? null;

  // A refresh that fails is shown as an error of its own, apart from the outcome of the work.
  async function reread() {
    const failure = await refresh();
    if (failure) showError(failure);
  }

  // Tells whether it was done.
  const change = async (work: () => Promise<CloudAnswer<unknown>>): Promise<boolean> =>
    (await send('rule', work, reread)) !== null;

  const newRule = (input: PriceRuleInput): NewRow<PriceRuleDto> => ({
    make: () => sendCloud('POST', PATH, input, priceRuleDtoSchema),
    change: ({ id }) => sendRule(id, input),
    // Looks for a rule that an unanswered POST may have made: one of the same name whose id the
    // list drawn here does not have. While no list was read, the name alone decides.
    async find() {
      const now = await readRules();
      const isNew = ({ id, name }: PriceRuleDto) =>
        name === input.name && !rules?.some((rule) => rule.id === id);
      return now.ok ? { ok: true, data: now.data.rules.find(isNew) } : now;
    },
  });

  // Reads the rule again before writing, since the PUT sends a whole rule and would otherwise
  // overwrite what another till has changed since the form opened.
  async function update(rule: PriceRuleDto, opened: RuleDraft, edited: RuleDraft) {
    const now = await readRules();
    if (!now.ok) return now;
    // If the rule is no longer in the list, the row known here takes its place.
    const newest = now.data.rules.find(({ id }) => id === rule.id) ?? rule;
    // Two edits that are each valid can make an invalid rule together; then the edited draft goes
    // out alone.
    const input = ruleInput(mergeRule(opened, edited, ruleDraft(newest))) ?? ruleInput(edited);
    return sendRule(rule.id, input);
  }

  // Gone is gone, though the answer was lost or another till was faster.
  async function remove({ id }: PriceRuleDto): Promise<CloudAnswer<unknown>> {
    const answer = await sendCloud('DELETE', pathOf(id), undefined, z.unknown());
    if (answer.ok) return answer;
    const now = await readRules();
    // Returning `now`, which is an ok answer, makes `change` report success. If the rule is still
    // there or the list cannot be read, the first failure is returned.
    return now.ok && now.data.rules.every((rule) => rule.id !== id) ? now : answer;
  }

  return { rules, errorKey, refresh, change, newRule, update, remove };
}
