/*
 * Sets up a draft for each admin tab that is saved as a whole. All the hooks run whichever tab is
 * shown, and each is told whether its own tab is the visible one.
 */
import { advertSpec } from '@core/online-ordering/advert-draft';
import { DISCOUNTS_SPEC } from '@core/online-ordering/discounts-draft';
import { hoursSpec } from '@core/online-ordering/hours-draft';
import { ZONES_SPEC } from '@core/online-ordering/zones-draft';
import { WINBACK_SPEC } from '@core/winback/settings-draft';
import { displayPhone } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { useMemo } from 'react';
import { useTabDraft } from '../use-tab-draft';
import type { AdminTab } from './admin-tabs';

const ADVERT_SPEC = advertSpec(displayPhone);

export function useAdminDrafts(shown: AdminTab, now: number, showToast: ShowToast) {
  const today = istanbulClock(now).date;
  // The time moves on by the minute, but the spec is only built anew when the date in Istanbul
  // changes.
  const forToday = useMemo(() => hoursSpec(today), [today]);
  // The keys have to match the tab names: the tab list looks up unsaved changes by them.
  return {
    zones: useTabDraft(ZONES_SPEC, shown === 'zones', showToast),
    hours: useTabDraft(forToday, shown === 'hours', showToast),
    advert: useTabDraft(ADVERT_SPEC, shown === 'advert', showToast),
    discounts: useTabDraft(DISCOUNTS_SPEC, shown === 'discounts', showToast),
    winback: useTabDraft(WINBACK_SPEC, shown === 'winback', showToast),
  };
}

export type AdminDrafts = ReturnType<typeof useAdminDrafts>;
