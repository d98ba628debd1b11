/*
 * Holds the shared arithmetic of the reports: which orders count as sold or lost, how kuruş are
 * summed, and how orders fall into channels, payment groups and hours. Money taken by payment goes
 * through collectedBy, which flattens orders into their payments and groups them by a key the
 * caller picks; collectedByGroup and cashOf build on it. The functions take their orders as
 * read-only lists and keep no state, so callers must first pick the orders, usually with soldOf.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { OrderChannel, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import type { HourlyRow } from '@shared/records/reports/daily-reports';
import { type ChannelGroup, PAYMENT_GROUPS, type PaymentGroup } from '@shared/records/reports/report-groups';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed } from '../core/order-record';
import { type Payment, paymentsOf } from '../core/payments';
import type { Restaurant } from '../core/restaurant';

// Every report counts its orders and sums its money here, so that all of them agree.

type Orders = readonly OrderDto[];

export const soldOf = (orders: Orders) => orders.filter(isClosed);

// A bill that ended empty, because its guests joined another table or left, was no sale that got lost.
export const lostOf = (orders: Orders) =>
  orders.filter((order) => isCancelled(order) && order.items.length > 0);

export const sum = <Row>(rows: readonly Row[], amountOf: (row: Row) => number) =>
  rows.reduce((total, row) => total + amountOf(row), 0);

export const totalKurus = (orders: Orders) => sum(orders, ({ grandTotalKurus }) => grandTotalKurus);

export const bucket = (orders: Orders) => ({ orderCount: orders.length, totalKurus: totalKurus(orders) });

/**
 * Rounded to whole kuruş; no orders give 0, where average gives null.
 */
export const basketKurus = (orders: Orders) =>
  orders.length > 0 ? Math.round(totalKurus(orders) / orders.length) : 0;

export const average = (values: readonly number[]) =>
  values.length > 0 ? sum(values, (value) => value) / values.length : null;

/**
 * Negative when the second instant is the earlier one, NaN when a text is no date.
 */
export const minutesBetween = (from: string, to: string) => (Date.parse(to) - Date.parse(from)) / 60_000;

/**
 * Each share is rounded by itself, so three equal parts give 33 each and 99 together.
 */
export const sharePct = (part: number, whole: number) => (whole === 0 ? 0 : Math.round((part / whole) * 100));

/**
 * A channel that is not named here counts as PLATFORM.
 */
export const channelGroupOf = (channel: OrderChannel): ChannelGroup => {
  if (channel === 'TABLE') return 'TABLE';
  if (channel === 'WALK_IN') return 'SELF_SERVICE';
  return channel === 'PHONE' || channel === 'WHATSAPP' ? 'PHONE' : 'PLATFORM';
};

/**
 * Typed over every PaymentMethod, so a new method does not compile until it has a group.
 */
const PAYMENT_GROUP_OF: Readonly<Record<PaymentMethod, PaymentGroup>> = {
  CASH: 'CASH',
  CARD_AT_DOOR: 'CARD',
  CARD_IN_STORE: 'CARD',
  ONLINE_PLATFORM: 'ONLINE',
  MEAL_CARD: 'MEAL_CARD',
  CARI: 'CARI',
  OTHER: 'OTHER',
};

// A bill that was paid in two ways is an order of both.
export function collectedBy<Key>(restaurant: Restaurant, orders: Orders, keyOf: (payment: Payment) => Key) {
  // The order id travels with each payment, so that orders can be counted after the grouping.
  const payments = orders.flatMap((order) =>
    paymentsOf(restaurant, order).map((payment) => ({ ...payment, orderId: order.id })),
  );
  // Two payments of one bill under the same key count as one order, but both amounts are summed. A
  // bill of 600 cash and 400 by card is one order in each of two groups, so order counts may add
  // up to more than there are bills.
  return [...groupBy(payments, keyOf)].map(([key, group]) => ({
    key,
    // One of them.
    payment: group[0]!,
    orderCount: new Set(group.map(({ orderId }) => orderId)).size,
    totalKurus: sum(group, ({ amountKurus }) => amountKurus),
  }));
}

// All groups in their order, also those that brought nothing.
export function collectedByGroup(restaurant: Restaurant, orders: Orders) {
  const collected = collectedBy(restaurant, orders, ({ paymentMethod }) => PAYMENT_GROUP_OF[paymentMethod]);
  return PAYMENT_GROUPS.map((payment) => {
    // A group without payments is not found, and the defaults turn it into zeros.
    const { orderCount = 0, totalKurus = 0 } = collected.find(({ key }) => key === payment) ?? {};
    return { payment, orderCount, totalKurus };
  });
}

/**
 * The hour is that of Istanbul, whatever the server's zone: 20:59 UTC is minute 1439 there, hence
 * hour 23.
 */
const hourOf = ({ createdAt }: OrderDto) => Math.floor(istanbulClock(new Date(createdAt)).minutes / 60);

// All 24 hours, by the moment an order was taken.
export function hourlyRows(orders: Orders): HourlyRow[] {
  const byHour = groupBy(orders, hourOf);
  return Array.from({ length: 24 }, (_, hour) => {
    const { orderCount, totalKurus } = bucket(byHour.get(hour) ?? []);
    return { hour: String(hour).padStart(2, '0'), orderCount, grandTotalKurus: totalKurus };
  });
}

/**
 * Goes by the payment method itself, not by its group; 0 when nobody paid cash.
 */
export const cashOf = (restaurant: Restaurant, orders: Orders) =>
  collectedBy(restaurant, orders, ({ paymentMethod }) => paymentMethod).find(({ key }) => key === 'CASH')
    ?.totalKurus ?? 0;
