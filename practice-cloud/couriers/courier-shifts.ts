/*
 * Derives the working times of a restaurant's couriers. Past days come from delivered orders, and
 * whoever is on duty when the list is built gets an open shift. From then on turnShift adds and
 * closes entries there and keeps onDutySince in step.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import type { Courier } from './practice-couriers';

// `to` is null while the courier is at work.
export type CourierShift = { courierId: string; from: string; to: string | null };

export const courierShifts = perRestaurant(({ couriers, orders }): CourierShift[] => [
  ...earlierShifts(orders),
  ...couriers.flatMap(({ id, onDutySince }) =>
    onDutySince ? [{ courierId: id, from: onDutySince, to: null }] : [],
  ),
]);

// On the days before, from the first package that a courier was given to the last door.
function earlierShifts(orders: readonly OrderDto[]): CourierShift[] {
  const today = istanbulBusinessDate(Date.now());
  const shifts = new Map<string, CourierShift>();
  for (const { orderDate, courierId, assignedAt, deliveredAt } of orders) {
    if (!courierId || !assignedAt || !deliveredAt || orderDate === today) continue;
    const key = orderDate + courierId;
    const { from, to } = shifts.get(key) ?? { from: assignedAt, to: deliveredAt };
    // ISO times in one format sort as text by time, so the first and last bound the shift:
    // packages of 18:05 to 18:30 and 19:10 to 19:40 give 18:05 to 19:40.
    const moments = [from, assignedAt, to ?? from, deliveredAt].sort();
    shifts.set(key, { courierId, from: moments[0] ?? from, to: moments.at(-1) ?? to });
  }
  return [...shifts.values()];
}

export function turnShift(restaurant: Restaurant, courier: Courier, on: boolean) {
  if (on === (courier.onDutySince !== null)) return;
  const now = new Date().toISOString();
  // Fetched before onDutySince changes: if this call builds the list, a courier already marked on
  // duty would be in it once from the build and again from the push.
  const shifts = courierShifts(restaurant);
  if (on) shifts.push({ courierId: courier.id, from: now, to: null });
  else for (const shift of shifts) if (shift.courierId === courier.id) shift.to ??= now;
  courier.onDutySince = on ? now : null;
}
