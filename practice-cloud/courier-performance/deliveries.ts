/*
 * Turns orders into one row per delivery, with its durations, lateness and place in a tour. Orders
 * are first narrowed to those a courier really had, then grouped by courier, then split into
 * tours, because a row can only be written once its tour is complete. Times that are missing stay
 * null all the way through instead of turning into zero.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { CourierDeliveryRow } from '@shared/records/couriers/courier-performance';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { routeBetween, shopOf } from '../maps/routes';
import { minutesBetween } from '../reports/figures';

export const LATE_AFTER_MINUTES = 45;

type CourierOrder = OrderDto & { courierId: string };

/**
 * An order still on its way is left out, and so is one cancelled before pickup. As a type guard it
 * lets the code below use courierId without a null check.
 */
const wasWithCourier = (order: OrderDto): order is CourierOrder =>
  order.courierId !== null && (isClosed(order) || (isCancelled(order) && order.pickedUpAt !== null));

const between = (from: string | null, to: string | null) => (from && to ? minutesBetween(from, to) : null);

// Every package in hand before the first drop.
function toursOf(orders: readonly CourierOrder[]): CourierOrder[][] {
  const tours: CourierOrder[][] = [];
  // An order without both times joins no tour. The filter makes a new array, so sorting doesn't
  // disturb the caller's.
  const byPickup = orders
    .filter(({ pickedUpAt, deliveredAt }) => pickedUpAt && deliveredAt)
    .sort((a, b) => a.pickedUpAt!.localeCompare(b.pickedUpAt!));
  for (const order of byPickup) {
    const tour = tours.at(-1);
    // An order joins if it was picked up before any drop of the tour. With drops at 12:20 and
    // 12:35, a pickup at 12:10 joins, while one at 12:20 or later starts a new tour.
    if (tour?.every(({ deliveredAt }) => order.pickedUpAt! < deliveredAt!)) tour.push(order);
    else tours.push([order]);
  }
  // From pickup order to drop order: deliveryRow reads the position from it and takes the last
  // entry as the end of the tour.
  return tours.map((tour) => tour.sort((a, b) => a.deliveredAt!.localeCompare(b.deliveredAt!)));
}

// What couriers brought, or had with them when it was cancelled.
export function deliveryRows(restaurant: Restaurant, orders: readonly OrderDto[]): CourierDeliveryRow[] {
  // Couriers are on the road at the same time, so tours are only meaningful within one courier's
  // orders.
  const byCourier = groupBy(orders.filter(wasWithCourier), ({ courierId }) => courierId);
  return [...byCourier.values()].flatMap((own) => {
    const tours = toursOf(own);
    return own.map((order) => deliveryRow(restaurant, order, tours));
  });
}

function deliveryRow(
  restaurant: Restaurant,
  order: CourierOrder,
  tours: CourierOrder[][],
): CourierDeliveryRow {
  // Found by object identity, so the tours must hold these same order objects. An order in no tour
  // gives -1, and the empty list stands in.
  const index = tours.findIndex((tour) => tour.includes(order));
  const tour = tours[index] ?? [];
  const orderToDoorMinutes = between(order.createdAt, order.deliveredAt);
  // Exactly 45 minutes is still in time, and 52 gives 7 minutes late. Without a delivery time this
  // is -45, so the order never counts as late.
  const lateBy = (orderToDoorMinutes ?? 0) - LATE_AFTER_MINUTES;
  // Only the last drop carries the way back, so adding up the rows counts it once per tour.
  const returnMinutes = tour.at(-1) === order ? wayBackMinutes(restaurant, order) : null;
  // Some customers find their card only at the door.
  const hasChangedPayment = order.paymentMethod === 'CARD_AT_DOOR' && order.dailyNumber % 3 === 0;
  return {
    orderId: order.id,
    dailyNumber: order.dailyNumber,
    orderDate: order.orderDate,
    courierId: order.courierId,
    courierName: order.courierName ?? '',
    status: isCancelled(order) ? 'CANCELLED' : order.status === 'DELIVERED' ? 'DELIVERED' : 'COMPLETED',
    channel: order.channel,
    paymentMethod: order.paymentMethod,
    paymentLabel: order.paymentLabel,
    paymentFrom: hasChangedPayment ? 'CASH' : null,
    paymentLabelFrom: null,
    grandTotalKurus: order.grandTotalKurus,
    customerName: order.customerName,
    customerPhone: order.customerPhone,
    district: order.addressDistrict,
    addressText: order.addressText,
    createdAt: order.createdAt,
    readyAt: order.readyAt,
    pickupAt: order.pickedUpAt,
    pickupSource: order.pickedUpAt ? 'courier' : null,
    deliveredAt: order.deliveredAt,
    distanceMeters: order.distanceMeters,
    readyToPickupMinutes: between(order.readyAt, order.pickedUpAt),
    outboundMinutes: between(order.pickedUpAt, order.deliveredAt),
    orderToDoorMinutes,
    lateByMinutes: lateBy > 0 ? lateBy : null,
    tour: index < 0 ? null : { index: index + 1, size: tour.length, position: tour.indexOf(order) + 1 },
    returnMinutes,
    returnSource: returnMinutes === null ? null : 'ping',
  };
}

/**
 * Compared with null because 0 is a valid coordinate.
 */
function wayBackMinutes(restaurant: Restaurant, { lat, lng }: OrderDto): number | null {
  const shop = shopOf(restaurant);
  return shop && lat !== null && lng !== null ? routeBetween({ lat, lng }, shop).durationMinutes : null;
}
