/*
 * Sums up a business day for the Z report: totals, channels, payments, cancellations and couriers.
 * The answer works out the day and its hours itself and picks the orders from the restaurant's
 * list, while the file takes the orders it is handed. Both then go through the same figures, which
 * is why these carry neither date nor range.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { paymentTextTr } from '@shared/domain/payments/payment-text';
import { businessDateAt, normalStartHour } from '@shared/domain/time/istanbul';
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { type ZReport, zReportQuerySchema } from '@shared/records/reports/z-report';
import { groupBy } from '../core/group-by';
import { businessDay, isIn } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { bucket, cashOf, collectedBy, lostOf, soldOf, sum, totalKurus } from './figures';
import { type Asked, lira, type Report } from './report';
import type { Table } from './spreadsheet';

type Figures = Omit<ZReport, 'businessDate' | 'startHour' | 'range'>;

/**
 * Sorts a copy, the largest amount first; rows with equal amounts keep their order.
 */
const mostFirst = <Row extends { totalKurus: number }>(rows: readonly Row[]) =>
  rows.toSorted((a, b) => b.totalKurus - a.totalKurus);

function figuresOf(restaurant: Restaurant, orders: readonly OrderDto[]): Figures {
  const sold = soldOf(orders);
  const lost = bucket(lostOf(orders));
  const netKurus = totalKurus(sold);
  // Net is what the sold orders add up to, and gross is net plus discount. Surcharge and delivery
  // fee are summed for their own lines and are not added to the gross here.
  const discountKurus = sum(sold, (order) => order.discountKurus);
  // Grouped from the sold orders, so a channel that sold nothing has no row instead of a row of
  // zeros.
  const channels = [...groupBy(sold, ({ channel }) => channel)];
  return {
    totals: {
      orderCount: sold.length,
      grossKurus: netKurus + discountKurus,
      discountKurus,
      surchargeKurus: sum(sold, (order) => order.surchargeKurus),
      deliveryFeeKurus: sum(sold, (order) => order.deliveryFeeKurus),
      netKurus,
      cashKurus: cashOf(restaurant, sold),
    },
    byChannel: mostFirst(channels.map(([channel, group]) => ({ channel, ...bucket(group) }))),
    byPayment: mostFirst(
      collectedBy(restaurant, sold, paymentTextTr).map(({ payment, orderCount, totalKurus }) => ({
        method: payment.paymentMethod,
        mealCardBrand: payment.mealCardBrand,
        paymentLabel: payment.paymentLabel,
        orderCount,
        totalKurus,
      })),
    ),
    cancellations: { count: lost.orderCount, totalKurus: lost.totalKurus },
    couriers: mostFirst(
      [...groupBy(sold, ({ courierId }) => courierId)].flatMap(([courierId, group]) =>
        courierId === null
          ? []
          : {
              courierId,
              name: group[0]?.courierName ?? '',
              ...bucket(group),
              cashKurus: cashOf(restaurant, group),
            },
      ),
    ),
  };
}

function zReportOf({ restaurant, query }: Asked): ZReport {
  // The same start hour goes into the choice of the day and into its range; with two different
  // hours, the day chosen by default could have a range that does not contain this moment.
  const startHour = normalStartHour(restaurant.settings.businessDayStartHour);
  // A date in the query wins; without one, the business day running now is reported. A query that
  // does not fit the schema throws before anything is counted.
  const businessDate = zReportQuerySchema.parse(query).date ?? businessDateAt(Date.now(), startHour);
  const range = businessDay(businessDate, startHour);
  return {
    businessDate,
    startHour,
    range,
    ...figuresOf(restaurant, restaurant.orders.filter(isIn(range))),
  };
}

/**
 * This one gives an answer but no file; the file is a report of its own, below.
 */
export const zReport: Report = { answer: zReportOf };

/**
 * Couriers are listed twice, first with what they delivered and then with the cash among it. The
 * second block has no count, so the deliveries are not read as doubled. Payments get their label
 * from paymentTextTr, which expects paymentMethod, so method is given that name back and the brand
 * and label travel along in the rest.
 */
function table({ totals, byChannel, byPayment, cancellations, couriers }: Figures): Table {
  return [
    ['Bölüm', 'Kalem', 'Adet', 'Tutar'],
    ['Satış', 'Brüt satış', totals.orderCount, lira(totals.grossKurus)],
    ['Satış', 'Paket ücreti', '', lira(totals.deliveryFeeKurus)],
    ['Satış', 'Ek ücret', '', lira(totals.surchargeKurus)],
    ['Satış', 'İndirim', '', lira(totals.discountKurus)],
    ['Satış', 'Net ciro', totals.orderCount, lira(totals.netKurus)],
    ...byChannel.map((row) => [
      'Kanal',
      ORDER_CHANNEL_LABELS_TR[row.channel],
      row.orderCount,
      lira(row.totalKurus),
    ]),
    ...byPayment.map(({ method, orderCount, totalKurus, ...payment }) => [
      'Ödeme',
      paymentTextTr({ paymentMethod: method, ...payment }),
      orderCount,
      lira(totalKurus),
    ]),
    ['İptal', 'İptal / red', cancellations.count, lira(cancellations.totalKurus)],
    ...couriers.map(({ name, orderCount, totalKurus }) => ['Kurye', name, orderCount, lira(totalKurus)]),
    ...couriers.map(({ name, cashKurus }) => ['Kuryedeki nakit', name, '', lira(cashKurus)]),
  ];
}

// The file of the Z report, for the hours that it names.
export const daySummaryReport: Report = {
  file: ({ restaurant, orders }) => table(figuresOf(restaurant, orders)),
};
