/*
 * Turns an order's stamps into milliseconds on the road and in total, averages the road times and
 * words a duration in Turkish. A span that can't be measured is null, and the average skips it.
 */
import type { OrderDto } from '@shared/domain/orders/order';

export type DeliveryStamps = Pick<OrderDto, 'createdAt' | 'pickedUpAt' | 'deliveredAt'>;

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

// Clocks disagree at times: an end before its start is no duration.
function spanMs(start: string | null, end: string | null): number | null {
  // A missing stamp parses to NaN, which fails the comparison below and so ends as null, like a
  // negative span.
  const ms = Date.parse(end ?? '') - Date.parse(start ?? '');
  return ms >= 0 ? ms : null;
}

export const deliverySpans = ({ createdAt, pickedUpAt, deliveredAt }: DeliveryStamps) => ({
  roadMs: spanMs(pickedUpAt, deliveredAt),
  totalMs: spanMs(createdAt, deliveredAt),
});

export function averageRoadMs(deliveries: readonly DeliveryStamps[]): number | null {
  const roads = deliveries.flatMap((delivery) => deliverySpans(delivery).roadMs ?? []);
  return roads.length === 0 ? null : Math.round(roads.reduce((sum, ms) => sum + ms, 0) / roads.length);
}

// "<1 dk", "45 dk", "1 sa 30 dk", "2 sa"
export function formatDuration(ms: number): string {
  if (ms < MINUTE_MS) return '<1 dk';
  const minutes = Math.round(ms / MINUTE_MS);
  // This tests the unrounded time, so 59.5 minutes reads "60 dk" and not "1 sa".
  if (ms < HOUR_MS) return `${minutes} dk`;
  const hours = `${Math.floor(minutes / 60)} sa`;
  return minutes % 60 === 0 ? hours : `${hours} ${minutes % 60} dk`;
}
