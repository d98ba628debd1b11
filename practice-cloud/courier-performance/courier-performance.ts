/*
 * Reports how couriers did over a period, as JSON for the screen and as rows for two files. Orders
 * in the period become delivery rows, the rows are grouped by courier and joined with the shifts,
 * and figuresOf turns each group into figures. The same steps run again for the period before, to
 * compare with. Only owners get any of it: the routes check this on entering, the files through
 * needOwner.
 */
import { istanbulClock } from '@shared/domain/time/istanbul';
import type {
  CourierDeliveryList,
  CourierDeliveryRow,
  CourierPerfMethod,
  CourierPerformanceDetail,
  CourierPerfRow,
  CourierPerfSummary,
} from '@shared/records/couriers/courier-performance';
import { type ReportRange, reportQuerySchema } from '@shared/records/reports/report-period';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import { askedPeriod, isIn, periodBefore } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { courierShifts } from '../couriers/courier-shifts';
import { average, sum } from '../reports/figures';
import { type Asked, clockText, lira, type Report } from '../reports/report';
import { deliveryRows, LATE_AFTER_MINUTES } from './deliveries';
import { dutyMinutes, figuresOf, isDelivered } from './perf-figures';

const LATE_SHOWN_MAX = 50;

/**
 * Goes out unchanged with both JSON answers. The threshold is the constant that deliveryRow
 * measures lateness by.
 */
const method: CourierPerfMethod = {
  lateThresholdMinutes: LATE_AFTER_MINUTES,
  lateThresholdIsDefault: true,
  returnBasis: 'pings',
  returnBasisReason: null,
  gpsAvailable: false,
};

/**
 * The period is applied before tours are built, so a tour that crosses its edge shows only the
 * orders inside.
 */
const rowsIn = (restaurant: Restaurant, range: ReportRange) =>
  deliveryRows(restaurant, restaurant.orders.filter(isIn(range)));

// Whoever brought something or was at work.
function courierRows(
  restaurant: Restaurant,
  range: ReportRange,
  rows: CourierDeliveryRow[],
): CourierPerfRow[] {
  const byCourier = groupBy(rows, ({ courierId }) => courierId);
  const shifts = groupBy(courierShifts(restaurant), ({ courierId }) => courierId);
  // Joins both sources without duplicates: couriers with deliveries come first, then those who
  // only have shifts.
  return [...new Set([...byCourier.keys(), ...shifts.keys()])].flatMap((courierId) => {
    const own = byCourier.get(courierId) ?? [];
    const onDuty = dutyMinutes(shifts.get(courierId) ?? [], range);
    // A courier who is no longer on the restaurant's list keeps the name written on the latest of
    // their rows.
    const name = restaurant.couriers.find(({ id }) => id === courierId)?.name ?? own.at(-1)?.courierName;
    // courierShifts isn't limited to the period, so somebody whose shifts all lie outside it ends
    // up here with zero minutes and is dropped.
    if (own.length === 0 && onDuty === 0) return [];
    return { courierId, courierName: name ?? '', ...figuresOf(own, onDuty) };
  });
}

/**
 * Works from the rows again instead of adding up the couriers' figures, since medians and
 * percentiles can't be added.
 */
function summaryOf(rows: CourierDeliveryRow[], couriers: CourierPerfRow[]): CourierPerfSummary {
  const onDuty = couriers.filter(({ onDutyMinutes }) => onDutyMinutes > 0);
  return {
    ...figuresOf(
      rows,
      sum(onDuty, ({ onDutyMinutes }) => onDutyMinutes),
    ),
    courierCount: couriers.length,
    onShiftCourierCount: onDuty.length,
  };
}

/**
 * Rows without a door time count as delivered but stay out of the average. Callers pass delivered
 * rows only.
 */
const countsOf = (rows: readonly CourierDeliveryRow[]) => ({
  deliveredCount: rows.length,
  lateCount: rows.filter(({ lateByMinutes }) => lateByMinutes !== null).length,
  avgOrderToDoorMinutes: average(rows.flatMap((row) => row.orderToDoorMinutes ?? [])),
});

function performanceOf(restaurant: Restaurant, range: ReportRange): CourierPerformanceDetail {
  const rows = rowsIn(restaurant, range);
  const couriers = courierRows(restaurant, range, rows);
  const before = periodBefore(range);
  const rowsBefore = rowsIn(restaurant, before);
  // Summary and couriers take all rows, because figuresOf also counts cancellations on the way.
  // Hours, days and the late list use these delivered ones.
  const delivered = rows.filter(isDelivered);
  const late = delivered.filter(({ lateByMinutes }) => lateByMinutes !== null);
  // The key is the full hour on the Istanbul clock: 1185 minutes, which is 19:45, gives 19.
  // Without a delivery time the order's creation decides.
  const byHour = groupBy(delivered, ({ deliveredAt, createdAt }) =>
    Math.floor(istanbulClock(new Date(deliveredAt ?? createdAt)).minutes / 60),
  );
  // Hours without deliveries still appear, with zero counts, while daily holds only days that have
  // some. The late list is cut at 50 rows, but lateTotal counts them all.
  return {
    range,
    method,
    summary: summaryOf(rows, couriers),
    previous: summaryOf(rowsBefore, courierRows(restaurant, before, rowsBefore)),
    couriers,
    hourly: Array.from({ length: 24 }, (_, hour) => ({
      hour: String(hour).padStart(2, '0'),
      ...countsOf(byHour.get(hour) ?? []),
    })),
    daily: [...groupBy(delivered, ({ orderDate }) => orderDate)].map(([date, own]) => ({
      date,
      ...countsOf(own),
      totalKurus: sum(own, ({ grandTotalKurus }) => grandTotalKurus),
    })),
    late: late.slice(0, LATE_SHOWN_MAX),
    lateTotal: late.length,
  };
}

/**
 * A file receives its restaurant and user already looked up, so the role is checked here, with the
 * same error that enterAsOwner gives.
 */
function needOwner({ user }: Asked) {
  if (user.role !== 'OWNER') throw new CloudError(403, 'accounts.owner_only');
}

export const courierDeliveryReport: Report = {
  file(asked) {
    needOwner(asked);
    // Orders cancelled on the way are left out here, although the JSON list shows them.
    const rows = rowsIn(asked.restaurant, asked.range).filter(isDelivered);
    return [
      ['Gün', 'No', 'Kurye', 'Müşteri', 'Sipariş geldi', 'Teslim edildi', 'Geç (dk)', 'Tutar'],
      ...rows.map((row) => [
        row.orderDate,
        row.dailyNumber,
        row.courierName,
        row.customerName ?? '',
        clockText(row.createdAt),
        row.deliveredAt ? clockText(row.deliveredAt) : '',
        row.lateByMinutes === null ? '' : Math.round(row.lateByMinutes),
        lira(row.grandTotalKurus),
      ]),
    ];
  },
};

export const courierPerformanceReport: Report = {
  // The three payment columns can add up to less than the total, as prepaid and other payments
  // have no column. Minutes keep one decimal: 31.27 becomes 31.3.
  file(asked) {
    needOwner(asked);
    return [
      ['Kurye', 'Teslimat', 'Geç', 'Kapıya (dk)', 'Tutar', 'Nakit', 'Kapıda kart', 'Yemek kartı'],
      ...performanceOf(asked.restaurant, asked.range).couriers.map((row) => [
        row.courierName,
        row.deliveredCount,
        row.lateCount,
        row.orderToDoor.avg === null ? '' : Math.round(row.orderToDoor.avg * 10) / 10,
        lira(row.money.totalKurus),
        lira(row.money.cashKurus),
        lira(row.money.cardAtDoorKurus),
        lira(row.money.mealCardKurus),
      ]),
    ];
  },
};

export function openCourierPerformance({ app, enterAsOwner }: Core) {
  // The role is checked before the query is parsed, so anyone but an owner gets the 403 even with
  // a malformed period.
  const asked = (request: FastifyRequest) => ({
    restaurant: enterAsOwner(request).restaurant,
    range: askedPeriod(reportQuerySchema.parse(request.query)),
  });

  app.get('/reports/courier-performance/detail', async (request): Promise<CourierPerformanceDetail> => {
    const { restaurant, range } = asked(request);
    return performanceOf(restaurant, range);
  });

  app.get<{ Querystring: { courierId?: string } }>(
    '/reports/courier-performance/deliveries',
    async (request): Promise<CourierDeliveryList> => {
      const { restaurant, range } = asked(request);
      const { courierId = null } = request.query;
      // A missing or empty courierId means all couriers; an unknown one gives an empty list, not
      // an error.
      const rows = rowsIn(restaurant, range).filter((row) => !courierId || row.courierId === courierId);
      return { range, method, courierId, rows, truncated: false };
    },
  );
}
