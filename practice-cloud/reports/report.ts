import type { SessionUser } from '@shared/device/session';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderChannel, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import type { ChannelGroup, PaymentGroup } from '@shared/records/reports/report-groups';
import type { ReportRange } from '@shared/records/reports/report-period';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import { isClosed } from '../core/order-record';
import { type Payment, paymentsOf } from '../core/payments';
import type { Restaurant } from '../core/restaurant';
import type { Table } from './spreadsheet';

// Who asks for which period, and the orders that were made in it, cancelled ones too.
export type Asked = {
  core: Core;
  restaurant: Restaurant;
  user: Omit<SessionUser, 'restaurantId'>;
  range: ReportRange;
  query: Readonly<Record<string, string | undefined>>;
  orders: OrderDto[];
};

// Screens and files get their figures from the same functions.
export type Report = {
  answer?: (asked: Asked) => object;
  file?: (asked: Asked) => Table;
};

export const channelGroupOf = (channel: OrderChannel): ChannelGroup => {
  if (channel === 'TABLE') return 'TABLE';
  if (channel === 'WALK_IN') return 'SELF_SERVICE';
  return channel === 'PHONE' || channel === 'WHATSAPP' ? 'PHONE' : 'PLATFORM';
};

export const PAYMENT_GROUP_OF: Readonly<Record<PaymentMethod, PaymentGroup>> = {
  CASH: 'CASH',
  CARD_AT_DOOR: 'CARD',
  CARD_IN_STORE: 'CARD',
  ONLINE_PLATFORM: 'ONLINE',
  MEAL_CARD: 'MEAL_CARD',
  CARI: 'CARI',
  OTHER: 'OTHER',
};

type Amount = 'itemsTotalKurus' | 'deliveryFeeKurus' | 'surchargeKurus' | 'discountKurus' | 'grandTotalKurus';

export const sumOf = (orders: readonly OrderDto[], amount: Amount) =>
  orders.reduce((sum, order) => sum + order[amount], 0);

// A bill that was paid in two ways is an order of both.
export function collectedBy<Key>(
  restaurant: Restaurant,
  orders: readonly OrderDto[],
  keyOf: (payment: Payment) => Key,
) {
  const payments = orders.flatMap((order) =>
    paymentsOf(restaurant, order).map((payment) => ({ ...payment, orderId: order.id })),
  );
  return [...groupBy(payments, keyOf)].map(([key, group]) => ({
    key,
    orderCount: new Set(group.map(({ orderId }) => orderId)).size,
    totalKurus: group.reduce((sum, { amountKurus }) => sum + amountKurus, 0),
  }));
}

export const lira = (kurus: number) => kurus / 100;

// A row for each key; what has none belongs to no row.
export const totalsBy =
  (heading: string, keyOf: (order: OrderDto) => string | null) =>
  ({ orders }: Pick<Asked, 'orders'>): Table => [
    [heading, 'Sipariş', 'Tutar'],
    ...[...groupBy(orders.filter(isClosed), keyOf)].flatMap(([key, group]) =>
      key === null ? [] : [[key, group.length, lira(sumOf(group, 'grandTotalKurus'))]],
    ),
  ];

export const eachOrder = (
  heading: string,
  orders: readonly OrderDto[],
  detailOf: (order: OrderDto) => string | null,
): Table => [
  ['Gün', 'No', heading, 'Tutar'],
  ...orders.map((order) => [
    order.orderDate,
    order.dailyNumber,
    detailOf(order) ?? '',
    lira(order.grandTotalKurus),
  ]),
];
