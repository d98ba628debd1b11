import { enteredRule, pricingRows } from '@core/platforms/pricing';
import { apiRequest } from '@screens/base/api';
import { bookAsShown, FIGURES_CHANGED } from '@screens/base/book-as-shown';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import {
  DEFAULT_PLATFORM_PRICING_RULE,
  type PlatformPricePushItem,
  type PlatformPricingRule,
  platformPricePushResultSchema,
  platformPricingViewSchema,
} from '@shared/records/integrations/platform-pricing';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Presses } from '../store/use-store';

// The rule that makes a storefront's prices out of the menu's: as it is stored, and as it is being typed.
export function usePricing({ id, platform }: PlatformAccountDto, presses: Presses) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const path = `/integrations/accounts/${id}/pricing`;
  const { data: view, errorKey, replace } = useCloudRead(path, platformPricingViewSchema, { forgets: true });
  // Only what was typed; null: nothing since the last saving.
  const [edits, setEdits] = useState<Partial<PlatformPricingRule> | null>(null);
  const [pushed, setPushed] = useState<readonly PlatformPricePushItem[] | null>(null);

  const { draft, rule, rows } = useMemo(() => {
    const draft = { ...(view?.rule ?? DEFAULT_PLATFORM_PRICING_RULE), ...edits };
    const rule = enteredRule(draft, platform);
    return { draft, rule, rows: rule && view && pricingRows(view.products, rule) };
  }, [view, edits, platform]);

  const lock = `pricing ${id}`;
  const failureText = (key: string) => errorText(key, 'integrations.pricing.failed');
  const fail = (key: string) => presses.showToast(failureText(key), 'err');
  const needsChainMenu = platform === 'GETIR' && !rule?.chainMenuId;

  // What another till has changed meanwhile stays.
  const save = () =>
    presses.press(lock, async () => {
      const newest = await sendCloud('GET', path, undefined, platformPricingViewSchema);
      if (!newest.ok) return fail(newest.errorKey);
      const changed = enteredRule({ ...newest.data.rule, ...edits }, platform);
      // Together with what the other till has changed it can't be calculated with, which the dialog says.
      if (!changed) return replace(newest.data);
      const sent = await apiRequest('PUT', path, changed);
      const answer = await orDoneAnyway(
        sent,
        path,
        platformPricingViewSchema,
        ({ saved, rule }) => saved && JSON.stringify(enteredRule(rule, platform)) === JSON.stringify(changed),
      );
      if (!answer.ok) return fail(answer.errorKey);
      replace({ ...newest.data, rule: changed, saved: true });
      setEdits(null);
      presses.showToast(t('integrations.pricing.saved'));
    });

  // The cloud sends the prices of the stored rule. Sending the same ones twice changes nothing.
  // Tells whether its question is over.
  const push = () =>
    presses.press(lock, async () => {
      const answer = await bookAsShown({
        read: () => sendCloud('GET', path, undefined, platformPricingViewSchema),
        isAsShown: (now) => JSON.stringify(now) === JSON.stringify(view),
        show: replace,
        book: () => apiRequest('POST', `${path}/push`),
      });
      if (!answer.ok) {
        fail(answer.errorKey);
        // It stands before the new prices.
        return answer === FIGURES_CHANGED;
      }
      const result = platformPricePushResultSchema.safeParse(answer.body);
      setPushed(result.success ? result.data.items : null);
      return true;
    });

  return {
    view,
    error: errorKey && failureText(errorKey),
    draft,
    rows,
    pushed,
    needsChainMenu,
    edit: (changes: Partial<PlatformPricingRule>) => setEdits((known) => ({ ...known, ...changes })),
    save,
    push,
    isBusy: presses.isBusy(lock),
    canSave: edits !== null && rule !== null,
    canPush: Boolean(
      view?.pricePush && view.saved && draft.enabled && !edits && !needsChainMenu && rows?.length,
    ),
  };
}

export type Pricing = ReturnType<typeof usePricing>;
