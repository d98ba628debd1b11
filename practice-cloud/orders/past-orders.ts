/*
 * Invents a restaurant's past: the 31 days up to yesterday and, before them, orders of customers
 * who no longer come. For each order a `Sale` is put together, `practiceOrder` builds the order as
 * it was taken, and `lifeOf` is laid over it with the later times and the final status. The random
 * source is seeded and travels inside the sale, so the sequence of draws is part of the result:
 * adding, dropping or moving one can change everything drawn after it.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { addIsoDays, istanbulDaysBetween, istanbulInstant } from '@shared/domain/time/istanbul';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import type { DataRestaurant } from '../data/ids';
import { createRandom } from '../data/random';
import { type House, practiceOrder, type Sale, sellerOf } from './practice-orders';

const DAYS = 31;
// Minutes of the day.
const OPENING_HOURS = { from: 11 * 60, to: 22 * 60 + 45 };

/**
 * Repeated entries act as weights. Of 15 entries 8 are PHONE, 5 TABLE and 2 WALK_IN, so a pick is
 * a phone order a little more than half the time.
 */
const OWN_CHANNELS: readonly OrderChannel[] = [
  ...Array<OrderChannel>(8).fill('PHONE'),
  ...Array<OrderChannel>(5).fill('TABLE'),
  'WALK_IN',
  'WALK_IN',
];

// The last month up to yesterday, and before it what customers ordered who have stayed away since.
export function pastOrders(restaurant: DataRestaurant, house: House, today: string): OrderDto[] {
  // The offsets run from −31 to −1, oldest day first. Lapsed orders are at least 35 days old, so
  // putting them in front keeps the whole list in order of time.
  const days = Array.from({ length: DAYS }, (_, index) => addIsoDays(today, index - DAYS));
  return [
    ...lapsedOrders(restaurant, house, today),
    ...days.flatMap((date) => ordersOfDay(restaurant, house, date)),
  ];
}

// Yesterday had the same orders on every run, whatever day it was, and so had each day before it. `count` makes a day busier
// than usual.
export function ordersOfDay(
  restaurant: DataRestaurant,
  house: House,
  date: string,
  { from, to } = OPENING_HOURS,
  count?: number,
): OrderDto[] {
  const midnight = istanbulInstant(date, 0).getTime();
  // Seeded by distance from today and not by date: 3 days and restaurant 2 give 32. The factor of
  // ten keeps restaurants apart as long as their numbers stay below ten.
  const random = createRandom(istanbulDaysBetween(midnight, Date.now()) * 10 + restaurant);
  const seller = sellerOf(restaurant, house);
  // Drawn even when `count` is given, so that the times after it start from the same point in the
  // sequence.
  const usual = random.between(22, 36);
  // Sorted before numbering, so number 1 is the day's earliest order. The comparison is needed
  // because a plain sort compares as text and puts 1005 before 670.
  const times = Array.from({ length: count ?? usual }, () => random.between(from, to)).sort((a, b) => a - b);
  return times.map((minutes, index) => {
    const at = new Date(midnight + minutes * 60_000);
    return soldOrder({ ...seller, random, at, number: index + 1 });
  });
}

// An order with its whole life, from the first call to the payment.
function soldOrder(sale: Sale): OrderDto {
  const { house, random } = sale;
  const account = random.chance(35) ? random.pick(house.platformAccounts) : undefined;
  const channel = account?.platform ?? random.pick(OWN_CHANNELS);
  // Only phone orders name a regular. `regularCustomer` draws a limit first and then a place up to
  // it, which favours the front of the list: of four customers the first already gets about 52
  // percent, before the extra chance it has.
  const customer = channel === 'PHONE' ? regularCustomer(sale) : undefined;
  const table = channel === 'TABLE' ? random.pick(house.tables) : undefined;
  const order = practiceOrder(sale, { channel, account, customer, table });
  // The life comes second because it depends on the order's platform and fulfilment type, and its
  // fields replace those of the fresh record.
  return Object.assign(order, lifeOf(order, sale));
}

// Some customers order far more often than others, and the first one all the time.
const regularCustomer = ({ house: { customers }, random }: Sale) =>
  customers[random.chance(12) ? 0 : random.below(random.below(customers.length) + 1)];

// One to three orders each, between five weeks and eight months ago.
function lapsedOrders(restaurant: DataRestaurant, house: House, today: string): OrderDto[] {
  const random = createRandom(restaurant);
  const seller = sellerOf(restaurant, house);
  // The later half of the list, with the middle one included when the count is odd: of 9
  // customers, the last 5.
  const lapsed = house.customers.slice(house.customers.length / 2);
  const orders = lapsed.flatMap((customer, index) =>
    Array.from({ length: random.between(1, 3) }, (_, earlier) => {
      const date = addIsoDays(today, -random.between(DAYS + 4, 240));
      const at = istanbulInstant(date, random.between(OPENING_HOURS.from, OPENING_HOURS.to));
      // Three numbers are set aside per customer, so two orders that fall on the same day still
      // get different ids. The second order of the customer at index 2 gets 2 × 3 + 1 + 1 = 8.
      const sale: Sale = { ...seller, random, at, number: index * 3 + earlier + 1 };
      const order = practiceOrder(sale, { channel: 'PHONE', customer });
      return Object.assign(order, lifeOf(order, sale));
    }),
  );
  return orders.sort((a, b) => a.createdAt.localeCompare(b.createdAt));
}

function lifeOf(order: OrderDto, { house, random, at }: Sale): Partial<OrderDto> {
  let minutes = 0;
  // Adds to a running total, so the calls must stand in the order of events. Draws of 1, 12 and 3
  // give times 1, 13 and 16 minutes after the order, and no step can precede the one before it.
  const after = (min: number, max: number) => {
    minutes += random.between(min, max);
    return new Date(at.getTime() + minutes * 60_000).toISOString();
  };
  const acceptedAt = after(0, 2);
  if (random.chance(4)) {
    const cancelledAt = after(1, 10);
    const cancelledBy = order.platform ? 'PLATFORM' : 'STAFF';
    const cancelReason = 'Müşteri vazgeçti';
    return {
      status: 'CANCELLED',
      acceptedAt,
      cancelledAt,
      cancelledBy,
      cancelReason,
      updatedAt: cancelledAt,
    };
  }
  const readyAt = after(9, 22);
  if (order.fulfilmentType !== 'DELIVERY') {
    const paidAt = after(2, order.fulfilmentType === 'DINE_IN' ? 50 : 6);
    return { status: 'COMPLETED', acceptedAt, readyAt, paidAt, updatedAt: paidAt };
  }
  // When the platform delivers, there is no courier of the house: the courier fields become null,
  // but pickup and delivery times are still drawn.
  const courier = order.deliveredByPlatform ? undefined : random.pick(house.couriers);
  const pickedUpAt = after(1, 6);
  const deliveredAt = after(7, 25);
  return {
    status: 'COMPLETED',
    acceptedAt,
    readyAt,
    assignedAt: courier ? readyAt : null,
    pickedUpAt,
    deliveredAt,
    paidAt: deliveredAt,
    updatedAt: deliveredAt,
    courierId: courier?.id ?? null,
    courierName: courier?.name ?? null,
    courierSettlement: courier ? 'POSITIVE' : null,
  };
}
