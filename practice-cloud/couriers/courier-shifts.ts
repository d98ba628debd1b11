import { perRestaurant } from '../core/per-restaurant';

// `to` is null while the courier is at work.
export type CourierShift = { courierId: string; from: string; to: string | null };

export const courierShifts = perRestaurant(({ couriers }): CourierShift[] =>
  couriers.flatMap(({ id, onDutySince }) =>
    onDutySince ? [{ courierId: id, from: onDutySince, to: null }] : [],
  ),
);
