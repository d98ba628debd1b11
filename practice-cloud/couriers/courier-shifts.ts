import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import type { Courier } from './practice-couriers';

// `to` is null while the courier is at work.
export type CourierShift = { courierId: string; from: string; to: string | null };

export const courierShifts = perRestaurant(({ couriers }): CourierShift[] =>
  couriers.flatMap(({ id, onDutySince }) =>
    onDutySince ? [{ courierId: id, from: onDutySince, to: null }] : [],
  ),
);

export function turnShift(restaurant: Restaurant, courier: Courier, on: boolean) {
  if (on === (courier.onDutySince !== null)) return;
  const now = new Date().toISOString();
  const shifts = courierShifts(restaurant);
  if (on) shifts.push({ courierId: courier.id, from: now, to: null });
  else for (const shift of shifts) if (shift.courierId === courier.id) shift.to ??= now;
  courier.onDutySince = on ? now : null;
}
