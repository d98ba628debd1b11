/*
 * Tells, for one order, which courier has it, where that courier is and how far along the tour its
 * door lies. `courierOnOrder` finds order and courier on the board and leaves the tour to
 * `stopOnTour`, which adds up the plan's legs as far as that door. Null means there is nothing to
 * follow, or that the order is no stop of a plan.
 */
import { firstLetter } from '@core/name-initials';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { tourStops } from '@shared/domain/delivery/route-geometry';
import type {
  DispatchBoard,
  DispatchRouteLeg,
  DispatchRoutePlan,
} from '@shared/records/dispatch/dispatch-board';
import { courierColorMap } from './dispatch-map';

export type StopOnTour = {
  // 1 is the first.
  step: number;
  total: number;
  minutes: number | null;
  meters: number | null;
  // The numbers of the orders that come first.
  before: readonly number[];
  // The roads up to this door, encoded.
  polylines: readonly string[];
  origin: DispatchRoutePlan['origin'];
};

export type CourierOnOrder = {
  name: string;
  initial: string;
  color: string;
  position: MapPoint;
  /**
   * The order's own live estimate; `stop.minutes` comes from the plan, so the two may differ.
   */
  etaMinutes: number | null;
  stop: StopOnTour | null;
};

// Who carries the order, and where. Null until the package is in the courier's hand and its phone has told a place.
export function courierOnOrder({ orders, couriers }: DispatchBoard, orderId: string): CourierOnOrder | null {
  const order = orders.find(({ id }) => id === orderId);
  const courier = couriers.find(({ id }) => id === order?.courierId);
  // Also covers an order that isn't on the board and one without a courier, since neither finds a
  // match above.
  if (!order?.courierPickedUpAt || !courier?.lastPing) return null;
  const { id, name, lastPing, plan } = courier;
  return {
    name,
    initial: firstLetter(name),
    color: courierColorMap(couriers.map((each) => each.id)).get(id)!,
    position: { lat: lastPing.lat, lng: lastPing.lng },
    etaMinutes: order.liveEtaMinutes,
    stop: stopOnTour({ orders }, plan, orderId),
  };
}

export function stopOnTour(
  { orders }: Pick<DispatchBoard, 'orders'>,
  plan: DispatchRoutePlan | null,
  orderId: string,
): StopOnTour | null {
  // Null both for a courier without a plan and for an order the plan doesn't hold.
  const stop = plan && tourStops(plan).get(orderId);
  if (!stop) return null;
  const numbers = new Map(orders.map(({ id, dailyNumber }) => [id, dailyNumber]));
  const legs = legsUpTo(plan, stop.step);
  // Without a leg to a door the sum would cover the way to the shop at most and pass for the whole
  // distance, so it stays null.
  const isMeasured = legs.some(({ kind }) => kind === 'stop');
  return {
    ...stop,
    meters: isMeasured ? legs.reduce((sum, { meters }) => sum + meters, 0) : null,
    before: plan.stops.slice(0, stop.step - 1).flatMap((id) => numbers.get(id) ?? []),
    polylines: legs.flatMap(({ polyline }) => polyline ?? []),
    origin: plan.origin,
  };
}

/**
 * The legs driven until the door of that step is reached. With pickup, stop, stop, stop and step 2
 * these are the first three: a pickup is part of the way but no door. If the plan has fewer doors
 * than that, all legs before the return are given.
 */
function legsUpTo({ legs }: DispatchRoutePlan, step: number) {
  const way: DispatchRouteLeg[] = [];
  let doors = 0;
  for (const leg of legs) {
    if (leg.kind === 'return') break;
    way.push(leg);
    if (leg.kind === 'stop') doors += 1;
    if (doors === step) break;
  }
  return way;
}
