import { type DayRange, timesQuery, type WireTimes } from '@core/clock-window';
import type { ChannelScope } from '@shared/records/reports/report-groups';

// In the order of the side list.
export const REPORT_TABS = [
  'daySummary',
  'zReport',
  'platform',
  'tables',
  'phone',
  'products',
  'payments',
  'courier',
  'hourly',
  'deliveryHeat',
  'cancellations',
  'branches',
] as const;
export type ReportTab = (typeof REPORT_TABS)[number];

// All but the Z report, which has a business day of its own.
export type PeriodTab = Exclude<ReportTab, 'zReport'>;

// The cloud's name of each report, on screen and as a file.
const CLOUD_REPORTS: Record<PeriodTab, string> = {
  daySummary: 'overview',
  platform: 'channel-summary',
  tables: 'tables',
  phone: 'channel-summary',
  products: 'products',
  payments: 'payments',
  courier: 'couriers',
  hourly: 'hourly',
  deliveryHeat: 'delivery-heat',
  cancellations: 'cancellations',
  branches: 'branches',
};

const TAB_SCOPE: Partial<Record<PeriodTab, ChannelScope>> = { platform: 'platform', phone: 'phone' };

export function tabEndpoint(tab: PeriodTab, from: string, to: string, times: WireTimes): string {
  const scope = TAB_SCOPE[tab];
  const query = `?from=${from}&to=${to}${timesQuery(times)}`;
  return `/reports/${CLOUD_REPORTS[tab]}${query}${scope ? `&scope=${scope}` : ''}`;
}

// What the cloud is asked for when a tab is saved as a file.
export function tabFile(tab: PeriodTab, { from, to }: DayRange, times: WireTimes) {
  const scope = TAB_SCOPE[tab];
  return { name: CLOUD_REPORTS[tab], params: { from, to, ...times, ...(scope && { scope }) } };
}
