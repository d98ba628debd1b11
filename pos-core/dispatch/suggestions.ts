import { haversineMeters, type MapPoint, ONLINE_ROAD_FACTOR } from '@shared/domain/delivery/distance';

// Which courier should take which order that has none yet: the one who reaches the customer soonest, with a
// penalty for every package that the courier carries already.

export type Travel = (from: MapPoint, to: MapPoint) => number;
export type DeliveryStop = { id: string; point: MapPoint };

export type SuggestionCourier = {
  id: string;
  from: MapPoint;
  // Packages in the courier's hand, and those that still wait in the shop.
  held: readonly DeliveryStop[];
  toPickup?: readonly DeliveryStop[];
  // How many more he has whose place on the map nobody knows.
  elsewhere?: number;
  // Decides between couriers who are otherwise equal; lower is better.
  tieBreakMinutes?: number;
};

export type SuggestionInput = {
  couriers: readonly SuggestionCourier[];
  pending: readonly DeliveryStop[];
  shop: MapPoint;
  travel: Travel;
  maxStops?: number;
  // Minutes that each package already carried adds to a courier's cost.
  balanceWeight?: number;
};

export type DispatchSuggestion = {
  assignments: { courierId: string; orderIds: string[]; addedMinutes: number }[];
  unplaced: string[];
  totalAddedMinutes: number;
};

export const estimateTravelMinutes = (from: MapPoint, to: MapPoint, kmh = 24) =>
  ((haversineMeters(from, to) * ONLINE_ROAD_FACTOR) / 1000 / kmh) * 60;

// Always on to the nearest address. The arrivals stand in the order of the stops given.
export function visitAll(from: MapPoint, stops: readonly MapPoint[], travel: Travel) {
  const remaining = stops.map((point, index) => ({ point, index }));
  const arrivals: number[] = [];
  let end = from;
  let minutes = 0;
  while (remaining.length > 0) {
    const rides = remaining.map(({ point }) => travel(end, point));
    const shortest = Math.min(...rides);
    const next = remaining.splice(rides.indexOf(shortest), 1)[0]!;
    minutes += shortest;
    arrivals[next.index] = minutes;
    end = next.point;
  }
  return { minutes, end, arrivals };
}

// The new package lies in the shop: first what the courier holds is delivered, however near the new address is.
export function arrivalMinutes(
  from: MapPoint,
  held: readonly MapPoint[],
  toPickup: readonly MapPoint[],
  order: MapPoint,
  shop: MapPoint,
  travel: Travel,
): number {
  const delivery = visitAll(from, held, travel);
  const backAtShop = delivery.minutes + travel(delivery.end, shop);
  return backAtShop + visitAll(shop, [...toPickup, order], travel).arrivals[toPickup.length]!;
}

export function recommendDispatch({
  couriers,
  pending,
  shop,
  travel,
  maxStops = 6,
  balanceWeight = 8,
}: SuggestionInput): DispatchSuggestion {
  const tours = couriers.map(beginTour);
  const unplaced: string[] = [];

  for (const order of pending) {
    const [best] = tours
      .filter((tour) => loadOf(tour) < maxStops)
      .map((tour) => {
        const minutes = arrivalMinutes(tour.from, tour.held, tour.toPickup, order.point, shop, travel);
        return { tour, minutes, cost: minutes + balanceWeight * loadOf(tour) + tour.tieBreak };
      })
      .sort((a, b) => a.cost - b.cost);
    if (best) {
      best.tour.toPickup.push(order.point);
      best.tour.orderIds.push(order.id);
      best.tour.addedMinutes += best.minutes;
    } else {
      unplaced.push(order.id);
    }
  }

  return {
    assignments: tours
      .filter(({ orderIds }) => orderIds.length > 0)
      .map(({ courierId, orderIds, addedMinutes }) => ({
        courierId,
        orderIds,
        addedMinutes: Math.round(addedMinutes),
      })),
    unplaced,
    totalAddedMinutes: Math.round(tours.reduce((sum, { addedMinutes }) => sum + addedMinutes, 0)),
  };
}

type Tour = ReturnType<typeof beginTour>;

const beginTour = ({
  id,
  from,
  held,
  toPickup = [],
  elsewhere = 0,
  tieBreakMinutes = 0,
}: SuggestionCourier) => ({
  courierId: id,
  from,
  held: held.map(({ point }) => point),
  toPickup: toPickup.map(({ point }) => point),
  elsewhere,
  tieBreak: tieBreakMinutes / 1000,
  orderIds: [] as string[],
  addedMinutes: 0,
});

const loadOf = ({ held, toPickup, elsewhere }: Tour) => held.length + toPickup.length + elsewhere;
