/*
 * Serves the dispatch board and hands delivery orders to couriers. The routes look up order and
 * courier through shared checks, write the assignment through the order book and then push
 * 'dispatch.changed' to the restaurant's feed. A listener on the order book uses the same write to
 * give out ready orders where automatic assignment is on. Positions come in through locate, which
 * stores the ping that the board later reads for live routes, plans and the area check.
 */
import { type MapPoint, pointAtDistance } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { type DispatchOrder, dispatchOrderSchema } from '@shared/records/dispatch/courier-orders';
import { courierShiftInputSchema } from '@shared/records/dispatch/couriers';
import {
  type DispatchBoard,
  type DispatchChangedPush,
  type DispatchCourier,
  dispatchAssignInputSchema,
} from '@shared/records/dispatch/dispatch-board';
import {
  type DispatchSettingsDto,
  dispatchSettingsInputSchema,
} from '@shared/records/dispatch/dispatch-rules';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { isCancelled, isClosed } from '../core/order-record';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { turnShift } from '../couriers/courier-shifts';
import type { Courier } from '../couriers/practice-couriers';
import { routeBetween, shopOf } from '../maps/routes';
import { openCourierDrives } from './courier-drives';
import { courierPlan } from './courier-plans';
import { areaAlert, isOutsideArea } from './service-area';

/**
 * Has to stay above the 8000 metres of the service area, or the ping invented at the bottom would
 * count as inside and raise no alert.
 */
const FAR_METERS = 9000;
const LOST_MS = 15_000;

const ON_BOARD: readonly OrderStatus[] = ['ACCEPTED', 'PREPARING', 'READY', 'ON_THE_WAY'];

/**
 * Orders that a platform delivers itself stay off the board whatever their status, and they add
 * nothing to a courier's load either.
 */
const isOnBoard = ({ fulfilmentType, deliveredByPlatform, status }: OrderDto) =>
  fulfilmentType === 'DELIVERY' && !deliveredByPlatform && ON_BOARD.includes(status);

/**
 * Load is worked out afresh from the orders, so there is no counter to keep in step: an order
 * stops counting once its status leaves the board, even if it keeps its courierId.
 */
const loadOf = ({ orders }: Restaurant, { id }: Courier) =>
  orders.filter((order) => order.courierId === id && isOnBoard(order));

/**
 * The planned route needs only the shop and the door. The live one runs from the courier's last
 * ping to the door and exists only while the order is ON_THE_WAY and both points are known;
 * otherwise the live fields carry no value.
 */
function boardOrder(restaurant: Restaurant, order: OrderDto): DispatchOrder {
  const { lat, lng, courierId } = order;
  const door = lat === null || lng === null ? null : { lat, lng };
  const shop = shopOf(restaurant);
  const position = restaurant.couriers.find(({ id }) => id === courierId)?.lastPing ?? null;
  const live = order.status === 'ON_THE_WAY' && position && door ? routeBetween(position, door) : null;
  return dispatchOrderSchema.parse({
    ...order,
    routePolyline: shop && door && routeBetween(shop, door).polyline,
    liveEtaMinutes: live?.durationMinutes,
    liveEtaAt: live && position?.recordedAt,
    liveRoutePolyline: live?.polyline,
    courierPickedUpAt: courierId && order.pickedUpAt,
  });
}

function boardCourier(restaurant: Restaurant, courier: Courier): DispatchCourier {
  const { id, name, phone, lastPing, onDutySince } = courier;
  const today = istanbulBusinessDate(Date.now());
  // Today is decided by the order's own orderDate against the business date in Istanbul, not by
  // the date inside deliveredAt.
  const delivered = restaurant.orders.filter(
    (order) => order.courierId === id && order.orderDate === today && order.deliveredAt !== null,
  );
  // The order of restaurant.orders decides which delivery is the last; with none today this is
  // undefined and lastDelivery becomes null.
  const last = delivered.at(-1);
  const load = loadOf(restaurant, courier);
  const shop = shopOf(restaurant);
  return {
    id,
    name,
    phone,
    activeLoad: load.length,
    deliveredToday: delivered.length,
    lastPing,
    onShift: onDutySince !== null,
    onDutySince,
    plan: shop && courierPlan(load, shop, lastPing),
    lastDelivery: last?.deliveredAt
      ? { orderId: last.id, dailyNumber: last.dailyNumber, deliveredAt: last.deliveredAt }
      : null,
    outsideArea: isOutsideArea(restaurant, lastPing),
  };
}

export function openDispatch(core: Core) {
  const { app, feed, enter, enterAsOwner, book, evening } = core;
  type ById = { Params: { id: string } };
  const settings = perRestaurant((): DispatchSettingsDto => ({ autoAssignEnabled: false }));

  const tell = (restaurant: Restaurant, reason: DispatchChangedPush['reason']) =>
    feed.push(restaurant.id, 'dispatch.changed', { reason });

  // A deleted courier is refused like an unknown one, with 404, while one who is off duty gives
  // 409 unless the order is already closed.
  function courierFor({ couriers }: Restaurant, courierId: string, order: OrderDto): Courier {
    const courier = couriers.find(({ id, deletedAt }) => id === courierId && deletedAt === null);
    if (!courier) throw new CloudError(404, 'dispatch.courier_not_found');
    // Who brought a closed order may have gone home since.
    if (courier.onDutySince === null && !isClosed(order))
      throw new CloudError(409, 'dispatch.courier_off_duty');
    return courier;
  }

  // Guards changes that make sense only before pick-up; reassign goes straight to book.find and so
  // also takes orders that have left the shop.
  function orderInShop(restaurant: Restaurant, id: string): OrderDto {
    const order = book.find(restaurant, id);
    if (order.pickedUpAt !== null) throw new CloudError(409, 'dispatch.already_picked_up');
    if (isCancelled(order)) throw new CloudError(409, 'dispatch.assign_conflict');
    return order;
  }

  // Checks nothing and pushes nothing: callers vet order and courier first and call tell
  // afterwards with their own reason.
  function assign(restaurant: Restaurant, order: OrderDto, { id, name }: Courier): OrderDto {
    const assignedAt = new Date().toISOString();
    return book.change(restaurant, order, { courierId: id, courierName: name, assignedAt });
  }

  // The cloud gives what is ready to whoever carries least.
  book.onMove((restaurant, order) => {
    const { autoAssignEnabled } = settings(restaurant);
    // An order that already has a courier is left alone, so a choice made by hand is not overruled
    // when the order becomes READY.
    if (!autoAssignEnabled || order.status !== 'READY' || order.courierId || !isOnBoard(order)) return;
    const onDuty = restaurant.couriers.filter(({ onDutySince }) => onDutySince !== null);
    // The filter above made a new array, so sorting leaves restaurant.couriers as it was. Ties go
    // to whoever comes first in that list: loads of 2, 0 and 0 pick the second courier.
    const [courier] = onDuty.sort((a, b) => loadOf(restaurant, a).length - loadOf(restaurant, b).length);
    if (!courier) return;
    assign(restaurant, order, courier);
    tell(restaurant, 'auto-assign');
  });

  app.get('/dispatch/board', async (request): Promise<DispatchBoard> => {
    const { restaurant } = enter(request);
    return {
      orders: restaurant.orders.filter(isOnBoard).map((order) => boardOrder(restaurant, order)),
      couriers: restaurant.couriers
        .filter(({ active, deletedAt }) => active && deletedAt === null)
        .map((courier) => boardCourier(restaurant, courier)),
    };
  });

  app.post<ById>('/dispatch/orders/:id/assign', async (request) => {
    const { restaurant } = enter(request);
    const { courierId } = dispatchAssignInputSchema.parse(request.body);
    const order = orderInShop(restaurant, request.params.id);
    // Naming the same courier again passes and renews assignedAt; changing to another one has to
    // go through reassign.
    if (order.courierId && order.courierId !== courierId)
      throw new CloudError(409, 'dispatch.assign_conflict');
    const assigned = assign(restaurant, order, courierFor(restaurant, courierId, order));
    tell(restaurant, 'assign');
    return assigned;
  });

  app.post<ById>('/dispatch/orders/:id/reassign', async (request) => {
    const { restaurant } = enter(request);
    const { courierId } = dispatchAssignInputSchema.parse(request.body);
    const order = book.find(restaurant, request.params.id);
    const assigned = assign(restaurant, order, courierFor(restaurant, courierId, order));
    tell(restaurant, 'assign');
    return assigned;
  });

  app.post<ById>('/dispatch/orders/:id/unassign', async (request) => {
    const { restaurant } = enter(request);
    const order = orderInShop(restaurant, request.params.id);
    if (!order.courierId) throw new CloudError(409, 'dispatch.not_assigned');
    // The three fields are cleared together, as assign sets them together, so no name or time
    // outlives the courier it belongs to.
    const freed = book.change(restaurant, order, { courierId: null, courierName: null, assignedAt: null });
    tell(restaurant, 'unassign');
    return freed;
  });

  app.post<ById>('/dispatch/couriers/:id/shift', async (request) => {
    const { restaurant } = enter(request);
    const { on } = courierShiftInputSchema.parse(request.body);
    const courier = restaurant.couriers.find(
      ({ id, active, deletedAt }) => id === request.params.id && active && deletedAt === null,
    );
    if (!courier) throw new CloudError(404, 'dispatch.courier_not_found');
    turnShift(restaurant, courier, on);
    tell(restaurant, 'shift');
    return { ok: true };
  });

  app.get('/dispatch/settings', async (request) => settings(enter(request).restaurant));
  // Changes the stored settings object in place, which the order listener reads at its next move.
  // A body that fails to parse throws before anything is assigned.
  app.post('/dispatch/settings', async (request) =>
    Object.assign(
      settings(enterAsOwner(request).restaurant),
      dispatchSettingsInputSchema.parse(request.body),
    ),
  );

  // The courier's phone tells where it is.
  function locate(restaurant: Restaurant, courierId: string, position: MapPoint) {
    const courier = restaurant.couriers.find(({ id }) => id === courierId);
    const lastPing = { ...position, recordedAt: new Date().toISOString() };
    // Has to come before lastPing is replaced, because areaAlert compares the new position with
    // the old ping. The other way round both would be the same place and no crossing would ever
    // show.
    const alert = courier && areaAlert(restaurant, courier, position);
    if (courier) courier.lastPing = lastPing;
    feed.push(restaurant.id, 'courier.location', { courierId, ...lastPing });
    if (alert) feed.push(restaurant.id, 'staff.alert', alert);
  }

  openCourierDrives(core, locate);

  // A phone that has lost its satellites for a moment tells a place far outside.
  evening.mayBring((restaurant) => {
    const courier = restaurant.couriers.find(({ onDutySince, lastPing }) => onDutySince && lastPing);
    const shop = shopOf(restaurant);
    if (!courier?.lastPing || !shop) return;
    // Keeps the true place before locate replaces the ping, so that the timer can put the courier
    // back there.
    const { lat, lng } = courier.lastPing;
    locate(restaurant, courier.id, pointAtDistance(shop, FAR_METERS, 0));
    // After 15 seconds the courier is back, which gives the second alert if the true place lies
    // inside the area. With unref the waiting timer does not keep the process alive.
    setTimeout(() => locate(restaurant, courier.id, { lat, lng }), LOST_MS).unref();
  });

  return { locate };
}
