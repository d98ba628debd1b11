import { advertSpec } from '@core/online-ordering/advert-draft';
import { DISCOUNTS_SPEC } from '@core/online-ordering/discounts-draft';
import { hoursSpec } from '@core/online-ordering/hours-draft';
import { ZONES_SPEC } from '@core/online-ordering/zones-draft';
import { WINBACK_SPEC } from '@core/winback/settings-draft';
import { displayPhone } from '@screens/base/format';
import { useSettingsDraft } from '@screens/kit/settings-draft/use-settings-draft';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { useMemo } from 'react';

const ADVERT_SPEC = advertSpec(displayPhone);

// What is typed in these tabs outlives a change of tab.
export function useAdminDrafts(settings: RestaurantSettingsDto | null, now: number, onSaved: () => void) {
  const today = istanbulClock(now).date;
  const forToday = useMemo(() => hoursSpec(today), [today]);
  return {
    zones: useSettingsDraft(settings, ZONES_SPEC, onSaved),
    hours: useSettingsDraft(settings, forToday, onSaved),
    advert: useSettingsDraft(settings, ADVERT_SPEC, onSaved),
    discounts: useSettingsDraft(settings, DISCOUNTS_SPEC, onSaved),
    winback: useSettingsDraft(settings, WINBACK_SPEC, onSaved),
  };
}

export type AdminDrafts = ReturnType<typeof useAdminDrafts>;
