import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulClock } from '@shared/domain/time/istanbul';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import type { Restaurant } from '../core/restaurant';
import { createRandom } from '../data/random';
import { ordersOfDay } from './past-orders';
import { type Buyer, practiceOrder, sellerOf } from './practice-orders';

type UnderWay = {
  status: OrderStatus;
  // Since it was taken, and since it has this status.
  minutes: number;
  since: number;
  from: 'phone' | 'counter' | 'platform' | 'table';
  // The place in the restaurant's list of whoever brings it.
  courier?: number;
  // The platform's name for a dish that nobody has matched with the menu.
  unmatchedDish?: string;
};

// A platform's order that was only just accepted would print as soon as somebody signs in, so those are a step further.
const UNDER_WAY: readonly UnderWay[] = [
  { from: 'table', status: 'ACCEPTED', minutes: 96, since: 96 },
  { from: 'table', status: 'ACCEPTED', minutes: 71, since: 71 },
  { from: 'phone', status: 'ON_THE_WAY', minutes: 58, since: 24, courier: 0 },
  { from: 'table', status: 'ACCEPTED', minutes: 52, since: 52 },
  { from: 'phone', status: 'ON_THE_WAY', minutes: 49, since: 24, courier: 0 },
  { from: 'platform', status: 'ON_THE_WAY', minutes: 41, since: 9, courier: 1 },
  { from: 'table', status: 'ACCEPTED', minutes: 38, since: 38 },
  { from: 'phone', status: 'READY', minutes: 36, since: 7, courier: 2 },
  { from: 'phone', status: 'ON_THE_WAY', minutes: 33, since: 6, courier: 1 },
  { from: 'platform', status: 'READY', minutes: 27, since: 4 },
  { from: 'table', status: 'ACCEPTED', minutes: 23, since: 23 },
  { from: 'phone', status: 'READY', minutes: 22, since: 1 },
  { from: 'counter', status: 'PREPARING', minutes: 17, since: 16 },
  {
    from: 'platform',
    status: 'PREPARING',
    minutes: 14,
    since: 12,
    unmatchedDish: 'Karışık Izgara (2 Kişilik)',
  },
  { from: 'phone', status: 'PREPARING', minutes: 11, since: 9 },
  { from: 'table', status: 'ACCEPTED', minutes: 8, since: 8 },
  { from: 'phone', status: 'ACCEPTED', minutes: 6, since: 5 },
  { from: 'table', status: 'ACCEPTED', minutes: 3, since: 3 },
  { from: 'phone', status: 'NEW', minutes: 2, since: 2 },
  { from: 'platform', status: 'NEW', minutes: 1, since: 1 },
];

const HOURS_OPEN = 8;
// A table's first round is cooked after this long.
const KITCHEN_MINUTES = 20;
// Above the numbers of those that are closed.
const FIRST_NUMBER = 501;
// The program still warns the kitchen of what a platform has cancelled since then.
const HOUR_MS = 60 * 60_000;

// What was sold since the restaurant opened today, and what waits, cooks and travels now.
export function eveningOrders(restaurant: Restaurant, now: Date): OrderDto[] {
  const { date, minutes } = istanbulClock(now);
  const hours = { from: Math.max(0, minutes - HOURS_OPEN * 60), to: minutes };
  const hourAgo = new Date(now.getTime() - HOUR_MS).toISOString();
  const closed = ordersOfDay(1, restaurant, date, hours).filter(
    ({ updatedAt, cancelledBy }) =>
      updatedAt && updatedAt <= (cancelledBy === 'PLATFORM' ? hourAgo : now.toISOString()),
  );
  const underWay = UNDER_WAY.map((order, index) => orderUnderWay(restaurant, order, index, now));
  const numbered = [...closed, ...underWay].sort((a, b) => a.createdAt.localeCompare(b.createdAt));
  // Soon after midnight some were taken yesterday.
  const numbers = new Map<string, number>();
  for (const order of numbered) {
    const { orderDate } = order;
    const last =
      numbers.get(orderDate) ?? restaurant.orders.filter((each) => each.orderDate === orderDate).length;
    order.dailyNumber = last + 1;
    numbers.set(orderDate, order.dailyNumber);
  }
  return numbered;
}

function orderUnderWay(restaurant: Restaurant, underWay: UnderWay, index: number, now: Date): OrderDto {
  const { status, minutes, since, courier: courierIndex, unmatchedDish } = underWay;
  const ago = (minutesAgo: number) => new Date(now.getTime() - minutesAgo * 60_000);
  const order = practiceOrder(
    {
      ...sellerOf(1, restaurant),
      random: createRandom(FIRST_NUMBER + index),
      at: ago(minutes),
      number: FIRST_NUMBER + index,
    },
    buyer(restaurant, underWay, index),
  );
  const courier = courierIndex === undefined ? undefined : restaurant.couriers[courierIndex];
  const isReady = status === 'READY' || status === 'ON_THE_WAY';
  const readyAt = isReady ? ago(status === 'READY' ? since : since + 3).toISOString() : null;
  return Object.assign(order, {
    status,
    acceptedAt: status === 'NEW' ? null : ago(minutes - 1).toISOString(),
    readyAt,
    pickedUpAt: status === 'ON_THE_WAY' ? ago(since).toISOString() : null,
    updatedAt: ago(since).toISOString(),
    ...(order.tableId && minutes > KITCHEN_MINUTES && cooked(order, ago(minutes - KITCHEN_MINUTES))),
    ...(unmatchedDish && {
      needsAttention: true,
      items: order.items.map((item, line) =>
        line === 0
          ? { ...item, productId: null, productName: unmatchedDish, variantId: null, variantName: null }
          : item,
      ),
    }),
    ...(courier && { courierId: courier.id, courierName: courier.name, assignedAt: readyAt }),
  });
}

function cooked({ items }: OrderDto, at: Date): Partial<OrderDto> {
  const kitchenDoneAt = at.toISOString();
  return { items: items.map((item) => ({ ...item, kitchenDoneAt })) };
}

function buyer(
  { customers, platformAccounts, tables }: Restaurant,
  { from }: UnderWay,
  index: number,
): Buyer {
  if (from === 'table') return { channel: 'TABLE', table: tables[(index * 5) % tables.length] };
  if (from === 'counter') return { channel: 'WALK_IN' };
  if (from === 'phone') return { channel: 'PHONE', customer: customers[index + 3] };
  const account = platformAccounts[index % 3]!;
  return { channel: account.platform, account };
}
