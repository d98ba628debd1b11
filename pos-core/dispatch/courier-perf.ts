import { timesQuery, type WireTimes } from '@core/clock-window';

// The texts, requests and retries of the courier performance report.

export const NONE = '—';

const oneDecimal = new Intl.NumberFormat('tr', { maximumFractionDigits: 1 });
const wholePercent = new Intl.NumberFormat('tr', { style: 'percent' });

// "12,3 dk"
export const formatMinutes = (minutes: number | null) =>
  minutes === null ? NONE : `${oneDecimal.format(minutes)} dk`;

// "1,5 km"
export const formatKm = (meters: number | null) =>
  meters === null ? NONE : `${oneDecimal.format(meters / 1000)} km`;

// "45 dk", "2 sa 0 dk"
export function formatDuty(minutes: number | null): string {
  if (minutes === null || minutes <= 0) return NONE;
  const whole = Math.round(minutes);
  return whole < 60 ? `${whole} dk` : `${Math.floor(whole / 60)} sa ${whole % 60} dk`;
}

// 0.125 → "%13"
export const formatRate = (rate: number | null) => (rate === null ? NONE : wholePercent.format(rate));

export const detailPath = (from: string, to: string, times: WireTimes) =>
  `/reports/courier-performance/detail?from=${from}&to=${to}${timesQuery(times)}`;

export const deliveriesPath = (from: string, to: string, times: WireTimes, courierId: string) =>
  `/reports/courier-performance/deliveries?from=${from}&to=${to}${timesQuery(times)}&courierId=${courierId}`;

export const RETRY_DELAY_MS = 6000;
export const MAX_RETRIES = 10;

// The first request is attempt 0. Only an answer that may be better next time is asked for again.
export const shouldRetry = (status: number, attempt: number) =>
  (status === 0 || status >= 500) && attempt < MAX_RETRIES;
