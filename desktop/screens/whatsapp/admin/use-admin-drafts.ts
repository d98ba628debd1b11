import { advertSpec } from '@core/online-ordering/advert-draft';
import { DISCOUNTS_SPEC } from '@core/online-ordering/discounts-draft';
import { hoursSpec } from '@core/online-ordering/hours-draft';
import { ZONES_SPEC } from '@core/online-ordering/zones-draft';
import type { DraftSpec } from '@core/settings-draft';
import { WINBACK_SPEC } from '@core/winback/settings-draft';
import { useErrorText } from '@screens/base/error-text';
import { displayPhone } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { SAVE_FAILED, useSettingsDraft } from '@screens/kit/settings-draft/use-settings-draft';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { useEffect, useEffectEvent, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { AdminTab } from './admin-tabs';

const ADVERT_SPEC = advertSpec(displayPhone);

type Surroundings = { settings: RestaurantSettingsDto | null; shownTab: AdminTab; showToast: ShowToast };

// What is typed in these tabs outlives a change of tab.
export function useAdminDrafts(now: number, around: Surroundings) {
  const today = istanbulClock(now).date;
  const forToday = useMemo(() => hoursSpec(today), [today]);
  return {
    zones: useTabDraft('zones', ZONES_SPEC, around),
    hours: useTabDraft('hours', forToday, around),
    advert: useTabDraft('advert', ADVERT_SPEC, around),
    discounts: useTabDraft('discounts', DISCOUNTS_SPEC, around),
    winback: useTabDraft('winback', WINBACK_SPEC, around),
  };
}

function useTabDraft<Draft>(
  tab: AdminTab,
  spec: DraftSpec<Draft>,
  { settings, shownTab, showToast }: Surroundings,
) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const draft = useSettingsDraft(settings, spec, () => showToast(t('whatsapp.admin.save.saved')));
  const { status } = draft;
  // Why it was refused stands in the tab's own bar, which staff may have left by then.
  const tellElsewhere = useEffectEvent((errorKey: string) => {
    if (tab !== shownTab) showToast(errorText(errorKey, SAVE_FAILED), 'err');
  });
  useEffect(() => {
    if (status.kind === 'failed') tellElsewhere(status.errorKey);
  }, [status]);
  return draft;
}

export type AdminDrafts = ReturnType<typeof useAdminDrafts>;
