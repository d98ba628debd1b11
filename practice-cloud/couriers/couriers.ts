/*
 * Serves the owner's and the till's courier routes: list, hire, edit, delete, restore and move to
 * another restaurant. A handler first enters the restaurant of the request, finds the courier
 * there, changes the record in place and then pushes a dispatch change so that open boards can
 * reload. Deleting and moving both go through leave, which frees what was not picked up and ends
 * the shift. Deleted couriers stay in the array with a date, so they can return and their number
 * stays taken.
 */
import { newId } from '@shared/domain/ids/new-id';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import {
  type CourierListRow,
  courierCreateInputSchema,
  courierUpdateInputSchema,
} from '@shared/records/dispatch/couriers';
import * as z from 'zod';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { isCancelled, isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { turnShift } from './courier-shifts';
import type { Courier } from './practice-couriers';

type ById = { Params: { id: string } };

const moveInputSchema = z.object({ restaurantId: z.string() });

/**
 * Duty start and last position are kept out of the answer; the rest of the record is the row.
 */
const rowOf = ({ onDutySince: _, lastPing: __, ...row }: Courier): CourierListRow => row;

export function openCouriers({ app, feed, enter, enterAsOwner, accounts, restaurantOf, book }: Core) {
  const tell = (restaurant: Restaurant) => feed.push(restaurant.id, 'dispatch.changed', { reason: 'shift' });

  // By default a deleted courier counts as not found. Only the restore route passes true, and then
  // one who is not deleted gives the 404.
  function courierOf({ couriers }: Restaurant, id: string, isDeleted = false): Courier {
    const courier = couriers.find((each) => each.id === id && (each.deletedAt !== null) === isDeleted);
    if (!courier) throw new CloudError(404, 'couriers.not_found');
    return courier;
  }

  // Couriers sign in with it, whichever restaurant they ride for; those who were deleted may come back.
  function freePhone(typed: string): string {
    const { e164 } = normalizeTurkishPhone(typed);
    if (!e164) throw new CloudError(400, 'couriers.invalid_phone');
    const all = [...accounts.restaurantNames.keys()].flatMap((id) => restaurantOf(id).couriers);
    if (all.some(({ phone }) => phone === e164)) throw new CloudError(409, 'couriers.phone_taken');
    return e164;
  }

  // Returns a new array, so leave can take orders away from the courier while it loops over the
  // result.
  const openOrdersOf = ({ orders }: Restaurant, { id }: Courier) =>
    orders.filter((order) => order.courierId === id && !isClosed(order) && !isCancelled(order));

  // What still lies in the shop goes back to the pool.
  function leave(restaurant: Restaurant, courier: Courier) {
    for (const order of openOrdersOf(restaurant, courier)) {
      // A package already picked up is on the road and keeps its courier.
      if (order.pickedUpAt) continue;
      book.change(restaurant, order, { courierId: null, courierName: null, assignedAt: null });
    }
    turnShift(restaurant, courier, false);
  }

  app.get<{ Querystring: { deleted?: string } }>('/dispatch/couriers', async (request) => {
    const { couriers } = enter(request).restaurant;
    return couriers
      .filter(({ deletedAt }) => (deletedAt !== null) === (request.query.deleted === '1'))
      .map(rowOf);
  });

  app.post('/dispatch/couriers', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { name, phone } = courierCreateInputSchema.parse(request.body);
    const courier: Courier = {
      id: newId(),
      name,
      phone: freePhone(phone),
      active: true,
      deletedAt: null,
      trackingEnabled: true,
      onDutySince: null,
      lastPing: null,
    };
    restaurant.couriers.push(courier);
    tell(restaurant);
    return rowOf(courier);
  });

  app.patch<ById>('/dispatch/couriers/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // The password is taken out here, or Object.assign would store it on the record and rowOf
    // would send it back.
    const { password: _, ...changes } = courierUpdateInputSchema.parse(request.body);
    const courier = Object.assign(courierOf(restaurant, request.params.id), changes);
    // Looks at the merged record, not at the patch. Any edit of an inactive courier therefore gets
    // here, and turnShift returns at once when no shift is running.
    if (!courier.active) turnShift(restaurant, courier, false);
    tell(restaurant);
    return rowOf(courier);
  });

  app.delete<ById>('/dispatch/couriers/:id', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const courier = courierOf(restaurant, request.params.id);
    leave(restaurant, courier);
    courier.deletedAt = new Date().toISOString();
    tell(restaurant);
    return rowOf(courier);
  });

  app.post<ById>('/dispatch/couriers/:id/restore', async (request) => {
    const { restaurant } = enterAsOwner(request);
    // No phone check is needed: freePhone counts deleted couriers too, so nobody was hired under
    // this number meanwhile. The courier comes back off duty, because deletion ended the shift.
    const courier = courierOf(restaurant, request.params.id, true);
    courier.deletedAt = null;
    tell(restaurant);
    return rowOf(courier);
  });

  app.post<ById>('/dispatch/couriers/:id/move', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const { restaurantId } = moveInputSchema.parse(request.body);
    const courier = courierOf(restaurant, request.params.id);
    if (restaurantId === restaurant.id) throw new CloudError(409, 'couriers.same_restaurant');
    if (!accounts.accountOf(user.id).restaurantIds.includes(restaurantId))
      throw new CloudError(403, 'couriers.move_not_owner');
    // Refused before anything changes. Orders that are assigned but not picked up don't stand in
    // the way; leave frees them.
    if (openOrdersOf(restaurant, courier).some(({ pickedUpAt }) => pickedUpAt))
      throw new CloudError(409, 'couriers.has_active_orders');
    // Must run while the courier still belongs to this restaurant: the shift to close is in its
    // list, and a list built only after the removal would lack it.
    leave(restaurant, courier);
    const target = restaurantOf(restaurantId);
    // courierOf found the courier in this very array, so indexOf can't give -1, which would make
    // splice remove the last courier instead.
    restaurant.couriers.splice(restaurant.couriers.indexOf(courier), 1);
    // The same object moves, with its id and number. The last position was reported for the old
    // restaurant, so it is dropped.
    target.couriers.push(Object.assign(courier, { lastPing: null }));
    tell(restaurant);
    tell(target);
    return rowOf(courier);
  });
}
