import type {
  CourierDeliveryRow,
  CourierPerfHour,
  CourierPerfRow,
} from '@shared/records/couriers/courier-performance';

// What the cards and rows of the courier performance are made of.

const QUIET_DAY = { first: 10, last: 23 };
const MIN_SPAN_HOURS = 8;

export type HourBar = {
  hour: string;
  count: number;
  // Of the busiest hour.
  ratio: number;
  peak: boolean;
};

// The hours in which something was delivered, with one around them, and never fewer than eight.
function shownHours(hourly: readonly CourierPerfHour[]) {
  const active = hourly.filter(({ deliveredCount }) => deliveredCount > 0).map(({ hour }) => Number(hour));
  if (active.length === 0) return QUIET_DAY;
  let first = Math.max(0, Math.min(...active) - 1);
  let last = Math.min(23, Math.max(...active) + 1);
  while (last - first + 1 < MIN_SPAN_HOURS) {
    if (first > 0) first -= 1;
    if (last - first + 1 < MIN_SPAN_HOURS && last < 23) last += 1;
  }
  return { first, last };
}

export function hourBars(hourly: readonly CourierPerfHour[]): HourBar[] {
  const { first, last } = shownHours(hourly);
  const shown = hourly.filter(({ hour }) => Number(hour) >= first && Number(hour) <= last);
  const most = Math.max(...shown.map(({ deliveredCount }) => deliveredCount));
  return shown.map(({ hour, deliveredCount: count }) => ({
    hour,
    count,
    ratio: most > 0 ? count / most : 0,
    peak: most > 0 && count === most,
  }));
}

// Who delivered most comes first, among equals who was late least.
export const rankCouriers = (couriers: readonly CourierPerfRow[]): CourierPerfRow[] =>
  couriers.toSorted(
    (a, b) =>
      b.deliveredCount - a.deliveredCount ||
      (a.lateRate ?? Number.MAX_VALUE) - (b.lateRate ?? Number.MAX_VALUE),
  );

export const DELIVERY_STEPS = ['placed', 'ready', 'pickup', 'delivered'] as const;

export type DeliveryStep = {
  key: (typeof DELIVERY_STEPS)[number];
  at: string;
  // Whole minutes since the step before it that is known; null for the first.
  minutesFromPrevious: number | null;
};

export function deliveryTimeline(
  row: Pick<CourierDeliveryRow, 'createdAt' | 'readyAt' | 'pickupAt' | 'deliveredAt'>,
): DeliveryStep[] {
  const stamps = {
    placed: row.createdAt,
    ready: row.readyAt,
    pickup: row.pickupAt,
    delivered: row.deliveredAt,
  };
  const steps: DeliveryStep[] = [];
  for (const key of DELIVERY_STEPS) {
    const at = stamps[key];
    if (!at) continue;
    const before = steps.at(-1);
    const minutes = before && Math.round((Date.parse(at) - Date.parse(before.at)) / 60_000);
    steps.push({ key, at, minutesFromPrevious: minutes === undefined ? null : Math.max(0, minutes) });
  }
  return steps;
}
