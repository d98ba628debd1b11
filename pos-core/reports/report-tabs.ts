import { timesQuery, type WireTimes } from '@core/clock-window';
import type { ChannelScope } from '@shared/records/reports/report-groups';

export const REPORT_TABS = [
  'daySummary',
  'platform',
  'tables',
  'phone',
  'products',
  'payments',
  'courier',
  'hourly',
  'cancellations',
] as const;
export type ReportTab = (typeof REPORT_TABS)[number];

const TAB_ENDPOINT: Record<ReportTab, string> = {
  daySummary: '/reports/overview',
  platform: '/reports/channel-summary',
  tables: '/reports/tables',
  phone: '/reports/channel-summary',
  products: '/reports/products',
  payments: '/reports/payments',
  courier: '/reports/couriers',
  hourly: '/reports/hourly',
  cancellations: '/reports/cancellations',
};

export const TAB_SCOPE: Partial<Record<ReportTab, ChannelScope>> = { platform: 'platform', phone: 'phone' };

export function tabEndpoint(tab: ReportTab, from: string, to: string, times: WireTimes): string {
  const scope = TAB_SCOPE[tab];
  const query = `?from=${from}&to=${to}${timesQuery(times)}`;
  return TAB_ENDPOINT[tab] + query + (scope ? `&scope=${scope}` : '');
}
