/*
 * Reports on couriers: what each delivered, how it was paid and how long they were on the road,
 * with a summary, hourly figures and a list of the orders. All of it starts from the closed orders
 * that have a courier, which are then grouped by courier, channel and payment. The file shows only
 * the rows for each courier.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { fromText } from '@shared/fields/query';
import { integer } from '@shared/fields/values';
import type { CourierOrderRow, courierReportSchema } from '@shared/records/reports/people-reports';
import * as z from 'zod';
import { groupBy } from '../core/group-by';
import type { Restaurant } from '../core/restaurant';
import {
  average,
  collectedBy,
  collectedByGroup,
  hourlyRows,
  minutesBetween,
  soldOf,
  sum,
  totalKurus,
} from './figures';
import { type Asked, lira, type Report } from './report';

/**
 * Arrives as text in the query and is read as a whole number from 1 to 500. It shortens only the
 * list of orders; rows and summary cover all deliveries.
 */
const querySchema = z.object({ limit: fromText(integer.min(1).max(500)).default(200) });

type Delivery = OrderDto & { courierId: string };

/**
 * The type guard lets the code after it use `courierId` as a string without checking for null
 * again.
 */
const deliveriesOf = (orders: readonly OrderDto[]) =>
  soldOf(orders).filter((order): order is Delivery => order.courierId !== null);

/**
 * Expects the deliveries of one courier; the caller's grouping sees to that.
 */
function performanceOf(restaurant: Restaurant, courierId: string, deliveries: readonly Delivery[]) {
  const collected = collectedBy(restaurant, deliveries, ({ paymentMethod }) => paymentMethod);
  const paidBy = (...methods: PaymentMethod[]) =>
    sum(
      collected.filter(({ key }) => methods.includes(key)),
      (row) => row.totalKurus,
    );
  const paid = {
    cashKurus: paidBy('CASH'),
    cardKurus: paidBy('CARD_AT_DOOR'),
    // Nothing of it passed through the courier's hands.
    onlineKurus: paidBy('ONLINE_PLATFORM', 'CARD_IN_STORE'),
  };
  const total = totalKurus(deliveries);
  // Whatever is not cash, card or online falls to `otherKurus`, so the four parts add up to the
  // total: 50000 less 20000, 15000 and 10000 leaves 5000. The name comes from the last delivery in
  // the list. Minutes are averaged over deliveries that have both times.
  return {
    courierId,
    courierName: deliveries.at(-1)?.courierName ?? '',
    deliveredCount: deliveries.length,
    totalKurus: total,
    ...paid,
    otherKurus: total - sum(Object.values(paid), (kurus) => kurus),
    avgOutboundMinutes: average(
      deliveries.flatMap(({ pickedUpAt, deliveredAt }) =>
        pickedUpAt && deliveredAt ? minutesBetween(pickedUpAt, deliveredAt) : [],
      ),
    ),
  };
}

/**
 * Without a delivery time the order is placed by its creation time, so `at` can always be sorted
 * by.
 */
const rowOf = (order: Delivery): CourierOrderRow => ({
  orderId: order.id,
  dailyNumber: order.dailyNumber,
  at: order.deliveredAt ?? order.createdAt,
  courierId: order.courierId,
  courierName: order.courierName ?? '',
  customerName: order.customerName,
  addressText: order.addressText,
  channel: order.channel,
  paymentMethod: order.paymentMethod,
  distanceMeters: order.distanceMeters,
  grandTotalKurus: order.grandTotalKurus,
});

function courierReportOf({ restaurant, range, orders, query }: Asked): z.input<typeof courierReportSchema> {
  const { limit } = querySchema.parse(query);
  const deliveries = deliveriesOf(orders);
  const hourly = hourlyRows(deliveries);
  // On a tie the earlier entry stays, as only a higher count replaces it. Without deliveries an
  // hour with a count of 0 wins, and the summary then gives null in its place.
  const busiest = hourly.reduce((best, hour) => (hour.orderCount > best.orderCount ? hour : best));
  // Sorted with the highest count first, since the summary takes the first entry as the top
  // channel.
  const byChannel = [...groupBy(deliveries, ({ channel }) => channel)]
    .map(([channel, group]) => ({ channel, deliveredCount: group.length }))
    .sort((a, b) => b.deliveredCount - a.deliveredCount);
  // The order list is sorted before it is cut, so the limit keeps the latest deliveries.
  return {
    range,
    rows: [...groupBy(deliveries, ({ courierId }) => courierId)]
      .map(([courierId, group]) => performanceOf(restaurant, courierId, group))
      .sort((a, b) => b.deliveredCount - a.deliveredCount),
    summary: {
      deliveredCount: deliveries.length,
      totalKurus: totalKurus(deliveries),
      busiestHour: busiest.orderCount > 0 ? busiest.hour : null,
      topChannel: byChannel[0]?.channel ?? null,
    },
    byChannel,
    byPayment: collectedByGroup(restaurant, deliveries).map(({ payment, totalKurus }) => ({
      payment,
      totalKurus,
    })),
    hourly,
    orders: deliveries
      .map(rowOf)
      .sort((a, b) => b.at.localeCompare(a.at))
      .slice(0, limit),
  };
}

export const courierReport: Report = {
  answer: courierReportOf,
  file: (asked) => [
    ['Kurye', 'Teslimat', 'Tutar', 'Nakit', 'Kapıda kart', 'Online / kasa', 'Diğer'],
    ...courierReportOf(asked).rows.map((row) => [
      row.courierName,
      row.deliveredCount,
      lira(row.totalKurus),
      lira(row.cashKurus),
      lira(row.cardKurus),
      lira(row.onlineKurus),
      lira(row.otherKurus),
    ]),
  ],
};
