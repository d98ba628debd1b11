/*
 * Condenses delivery rows and shifts into the figures shown for one courier or for all of them.
 * dutyMinutes measures the time at work, and figuresOf sets it against the rows to get load, idle
 * time and deliveries per hour. Where there is nothing to divide by, a rate is null, which keeps
 * "unknown" apart from a real zero.
 */
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import type { CourierDeliveryRow, CourierPerfFigures } from '@shared/records/couriers/courier-performance';
import type { DurationStats, ReportRange } from '@shared/records/reports/report-period';
import { periodEnd, periodStart } from '../core/periods';
import type { CourierShift } from '../couriers/courier-shifts';
import { average, sum } from '../reports/figures';

export const isDelivered = ({ status }: CourierDeliveryRow) => status !== 'CANCELLED';

/**
 * Missing durations are dropped first, so count can be smaller than the number of deliveries.
 */
function statsOf(values: readonly (number | null)[]): DurationStats {
  const sorted = values.filter((value) => value !== null).sort((a, b) => a - b);
  // Picks a value that really occurred: of ten, p90 is the ninth, and of four, the median is the
  // second. An empty list leads to index -1 and so to null.
  const at = (share: number) => sorted[Math.ceil(sorted.length * share) - 1] ?? null;
  return { count: sorted.length, avg: average(sorted), median: at(0.5), p90: at(0.9), max: at(1) };
}

/**
 * Capped because busy time may exceed time on duty: 130 of 120 minutes gives 1.
 */
const share = (part: number, whole: number) => (whole > 0 ? Math.min(1, part / whole) : null);

export function figuresOf(rows: readonly CourierDeliveryRow[], onDutyMinutes: number): CourierPerfFigures {
  const delivered = rows.filter(isDelivered);
  // Distance and minutes are both added over these rows only, so minutesPerKm compares the same
  // drops: 6000 metres in 24 minutes gives 4.
  const measured = delivered.filter(({ distanceMeters }) => distanceMeters !== null);
  const lateCount = delivered.filter(({ lateByMinutes }) => lateByMinutes !== null).length;
  // Each tour is counted at its first drop. Sizes 1, 3 and 2 make three tours, two of them with
  // several drops.
  const tours = delivered.filter(({ tour }) => tour?.position === 1).map(({ tour }) => tour?.size ?? 1);
  const times = delivered.flatMap(({ deliveredAt }) => deliveredAt ?? []).sort();
  const routeMeters = sum(measured, ({ distanceMeters }) => distanceMeters ?? 0);
  const outboundMinutes = sum(measured, (row) => row.outboundMinutes ?? 0);
  const backMinutes = sum(delivered, (row) => row.returnMinutes ?? 0);
  const busyMinutes = Math.round(sum(delivered, (row) => row.outboundMinutes ?? 0) + backMinutes);
  // collectedAtDoorKurus repeats the cash, card and meal card amounts listed beside it, so it must
  // not be added to them.
  const paid = (...methods: PaymentMethod[]) =>
    sum(
      delivered.filter(({ paymentMethod }) => methods.includes(paymentMethod)),
      ({ grandTotalKurus }) => grandTotalKurus,
    );
  // The 0 in maxTourSize matters when there are no tours, as Math.max of nothing is -Infinity.
  return {
    deliveredCount: delivered.length,
    lateCount,
    lateRate: share(lateCount, delivered.length),
    cancelledOnRouteCount: rows.length - delivered.length,
    readyToPickup: statsOf(delivered.map((row) => row.readyToPickupMinutes)),
    outbound: statsOf(delivered.map((row) => row.outboundMinutes)),
    orderToDoor: statsOf(delivered.map((row) => row.orderToDoorMinutes)),
    returnToShop: statsOf(delivered.map((row) => row.returnMinutes)),
    tourCount: tours.length,
    multiDropTourCount: tours.filter((size) => size > 1).length,
    maxTourSize: Math.max(0, ...tours),
    routeMeters,
    routeMeasuredCount: measured.length,
    gpsMeters: null,
    minutesPerKm: routeMeters > 0 ? outboundMinutes / (routeMeters / 1000) : null,
    onDutyMinutes,
    busyMinutes,
    idleMinutes: Math.max(0, onDutyMinutes - busyMinutes),
    utilization: share(busyMinutes, onDutyMinutes),
    deliveriesPerHour: onDutyMinutes > 0 ? delivered.length / (onDutyMinutes / 60) : null,
    firstDeliveredAt: times[0] ?? null,
    lastDeliveredAt: times.at(-1) ?? null,
    money: {
      totalKurus: sum(delivered, ({ grandTotalKurus }) => grandTotalKurus),
      cashKurus: paid('CASH'),
      cardAtDoorKurus: paid('CARD_AT_DOOR'),
      mealCardKurus: paid('MEAL_CARD'),
      prepaidKurus: paid('ONLINE_PLATFORM', 'CARD_IN_STORE'),
      otherKurus: paid('CARI', 'OTHER'),
      collectedAtDoorKurus: paid('CASH', 'CARD_AT_DOOR', 'MEAL_CARD'),
    },
  };
}

// How long a courier was at work within the period.
export function dutyMinutes(shifts: readonly CourierShift[], range: ReportRange): number {
  const fromMs = periodStart(range).getTime();
  // A period that reaches into the future ends now, so hours not yet worked aren't counted. A
  // shift without an end runs up to this point too.
  const untilMs = Math.min(periodEnd(range).getTime(), Date.now());
  const ms = sum(shifts, ({ from, to }) => {
    const endMs = to ? Date.parse(to) : untilMs;
    // Only the overlap counts: for a period from 10:00, a shift from 08:00 to 12:00 gives two
    // hours. One wholly outside would come out negative and is held at zero.
    return Math.max(0, Math.min(endMs, untilMs) - Math.max(Date.parse(from), fromMs));
  });
  // Rounded once after adding, so that part minutes of several shifts aren't lost one by one.
  return Math.round(ms / 60_000);
}
