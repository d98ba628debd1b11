import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier, DispatchCourierPing } from '@shared/records/dispatch/dispatch-board';

// What a live map shows: the shop, and where the couriers are right now.
export type LiveScene = {
  couriers: readonly DispatchCourier[];
  restaurant: MapPoint | null;
  nowMs: number;
};

// And of the orders, what staff want to see on this till.
export type BoardScene = LiveScene & {
  // Stands below the shop; null where its disc is enough.
  restaurantName: string | null;
  orders: readonly DispatchOrder[];
  showPins: boolean;
  // As initials on the pins.
  showNames: boolean;
  // As words beside them.
  showLabels: boolean;
  // How wide the whole world is at this zoom.
  worldPx: number;
};

export type LocatedCourier = DispatchCourier & { lastPing: DispatchCourierPing };

export const locatedCouriers = (couriers: readonly DispatchCourier[]) =>
  couriers.filter((courier): courier is LocatedCourier => courier.lastPing !== null);

export const courierInitial = ({ name }: DispatchCourier) => ([...name][0] ?? '').toUpperCase();

// The same members give the same key: the view follows who is on the map, not how they move.
export const membersKey = (
  couriers: readonly LocatedCourier[],
  restaurant: MapPoint | null,
  placedOrders: readonly { id: string }[] = [],
) =>
  [
    couriers
      .map(({ id }) => id)
      .sort()
      .join('|'),
    restaurant ? 'shop' : '',
    placedOrders
      .map(({ id }) => id)
      .sort()
      .join(','),
  ].join('~');
