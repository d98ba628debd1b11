/*
 * Pure functions over a dispatch board. They hold no state and don't read the clock, so callers
 * pass in the current time. Some judge a single value, such as the age of a ping or the meaning of
 * a tap; others return a changed copy of the board; the rest sort it or sum it up for display.
 * resolveCourierTap only names an action, and optimisticAssign and optimisticUnassign make the
 * matching change, both through handOver.
 */
import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type {
  DispatchBoard,
  DispatchCourier,
  DispatchCourierPing,
} from '@shared/records/dispatch/dispatch-board';
import * as z from 'zod';

// The dispatch board between two readings: what couriers' phones and taps change on it, and how it is read.
// A change that changes nothing gives back the very same board.

// While the push feed is down.
export const BOARD_POLL_MS = 10_000;
export const PING_STALE_MS = 60_000;
export const AT_SHOP_METERS = 150;
export const RECENT_DELIVERY_MS = 30 * 60_000;
// Istanbul, Kadıköy.
export const DEFAULT_MAP_CENTER: Readonly<MapPoint> = { lng: 29.0303, lat: 40.9903 };

export const distanceMeters = haversineMeters;

/**
 * A recordedAt that can't be parsed is refused here, because applyCourierLocation compares times
 * and NaN would slip past its check for late positions. A missing or malformed accuracy becomes
 * null and doesn't cost the whole position.
 */
const courierLocationSchema = z.object({
  courierId: z.string().min(1),
  lat: z.number(),
  lng: z.number(),
  recordedAt: z.string().refine((text) => Number.isFinite(Date.parse(text))),
  accuracy: z.number().nullable().catch(null),
});
export type CourierLocation = z.infer<typeof courierLocationSchema>;

/**
 * Doesn't throw: a payload that fails the schema leaves data undefined, which becomes null.
 */
export const parseCourierLocation = (payload: unknown): CourierLocation | null =>
  courierLocationSchema.safeParse(payload).data ?? null;

export function pingFreshness(ping: DispatchCourierPing | null, now: number): 'fresh' | 'stale' | 'nofix' {
  // No ping and an unreadable time both end as NaN, so one check covers the two.
  const recordedAt = ping ? Date.parse(ping.recordedAt) : Number.NaN;
  if (Number.isNaN(recordedAt)) return 'nofix';
  // A ping exactly 60 seconds old is still fresh, and so is one whose time lies ahead of now.
  return now - recordedAt > PING_STALE_MS ? 'stale' : 'fresh';
}

/**
 * Null for a missing or unreadable time. Otherwise whole units, rounded down: 119,999 ms are 1
 * minute. A time ahead of now gives 0, not a negative number.
 */
function wholeSince(iso: string | null, now: number, unitMs: number): number | null {
  const elapsedMs = iso === null ? Number.NaN : now - Date.parse(iso);
  return Number.isNaN(elapsedMs) ? null : Math.max(0, Math.floor(elapsedMs / unitMs));
}

export const minutesSince = (iso: string | null, now: number) => wholeSince(iso, now, 60_000);
export const secondsSince = (iso: string | null, now: number) => wholeSince(iso, now, 1000);

export function orderAssignmentState(order: DispatchOrder): 'enroute' | 'assigned' | 'unassigned' {
  // Pickup is checked first, so it decides whatever courierId holds.
  if (order.pickedUpAt !== null) return 'enroute';
  return order.courierId === null ? 'unassigned' : 'assigned';
}

// Once the courier has left with the package, nobody else can take the order.
export const isAssignable = (order: DispatchOrder) => order.pickedUpAt === null;

/**
 * Tapping the selected order again clears the selection; tapping one that has already left keeps
 * the selection as it was.
 */
export function toggleOrderSelection(selectedOrderId: string | null, order: DispatchOrder): string | null {
  if (!isAssignable(order)) return selectedOrderId;
  return order.id === selectedOrderId ? null : order.id;
}

export type CourierTap =
  | { kind: 'none' }
  | { kind: 'assign'; orderId: string; courierId: string }
  | { kind: 'unassign'; orderId: string };

// A tap gives or takes back the selected order; it never moves one from courier to courier.
export function resolveCourierTap(
  board: DispatchBoard,
  selectedOrderId: string | null,
  courierId: string,
): CourierTap {
  // With nothing selected, or a selected order that is no longer on the board, nothing is found
  // and the tap does nothing.
  const order = board.orders.find(({ id }) => id === selectedOrderId);
  if (!order || !isAssignable(order)) return { kind: 'none' };
  if (order.courierId === null) return { kind: 'assign', orderId: order.id, courierId };
  return order.courierId === courierId ? { kind: 'unassign', orderId: order.id } : { kind: 'none' };
}

// Positions can arrive twice or late: a courier never moves back.
export function applyCourierLocation(board: DispatchBoard, location: CourierLocation): DispatchBoard {
  const { courierId, lat, lng, recordedAt } = location;
  const courier = board.couriers.find(({ id }) => id === courierId);
  if (!courier) return board;
  // Equal times count as a repeat. If the stored time can't be parsed, the comparison is false and
  // the new position replaces it.
  if (courier.lastPing && Date.parse(recordedAt) <= Date.parse(courier.lastPing.recordedAt)) return board;
  const moved = { ...courier, lastPing: { lat, lng, recordedAt } };
  return { ...board, couriers: board.couriers.map((other) => (other === courier ? moved : other)) };
}

// The board as it will be once the cloud agrees.
export function optimisticAssign(
  board: DispatchBoard,
  orderId: string,
  courierId: string,
  nowIso: string,
): DispatchBoard {
  const order = board.orders.find(({ id }) => id === orderId);
  const courier = board.couriers.find(({ id }) => id === courierId);
  // An order held by another courier does pass: handOver then moves the load from one to the
  // other, and the order keeps its first assignedAt.
  if (!order || !courier || order.courierId === courierId) return board;
  return handOver(board, order, {
    courierId,
    courierName: courier.name,
    assignedAt: order.assignedAt ?? nowIso,
  });
}

export function optimisticUnassign(board: DispatchBoard, orderId: string): DispatchBoard {
  const order = board.orders.find(({ id }) => id === orderId);
  if (!order || order.courierId === null) return board;
  return handOver(board, order, { courierId: null, courierName: null, assignedAt: null });
}

/**
 * Changes the order and both loads in one step. An order going from a courier with 2 to one with 0
 * leaves them with 1 and 1. Callers must rule out that the order already belongs to its new
 * courier, since the first match below would then only subtract. When it is taken back, the new
 * courierId is null and matches nobody, so only the subtraction happens.
 */
function handOver(
  { orders, couriers }: DispatchBoard,
  order: DispatchOrder,
  assignment: Pick<DispatchOrder, 'courierId' | 'courierName' | 'assignedAt'>,
): DispatchBoard {
  const withLoad = (courier: DispatchCourier, change: number) => ({
    ...courier,
    activeLoad: Math.max(0, courier.activeLoad + change),
  });
  return {
    orders: orders.map((other) => (other === order ? { ...order, ...assignment } : other)),
    couriers: couriers.map((courier) => {
      if (courier.id === order.courierId) return withLoad(courier, -1);
      return courier.id === assignment.courierId ? withLoad(courier, 1) : courier;
    }),
  };
}

// Orders without a courier first, each group in the order in which it became ready.
export function sortDispatchOrders(orders: readonly DispatchOrder[]): DispatchOrder[] {
  // As a number, 0 without a courier and 1 with one, so that subtracting puts the open orders
  // first.
  const isAssigned = ({ courierId }: DispatchOrder) => Number(courierId !== null);
  const readyAt = (order: DispatchOrder) => Date.parse(order.readyAt ?? order.createdAt);
  return orders.toSorted((a, b) => isAssigned(a) - isAssigned(b) || readyAt(a) - readyAt(b));
}

/**
 * The least loaded come first. Names follow Turkish collation, in which Ç is a letter of its own
 * after C.
 */
export const sortDispatchCouriers = (couriers: readonly DispatchCourier[]): DispatchCourier[] =>
  couriers.toSorted((a, b) => a.activeLoad - b.activeLoad || a.name.localeCompare(b.name, 'tr'));

export function mapFocus(
  couriers: readonly DispatchCourier[],
  fallback: MapPoint = DEFAULT_MAP_CENTER,
): MapPoint {
  // The empty array makes flatMap drop couriers without a ping. Stale pings still count towards
  // the centre.
  const pings = couriers.flatMap(({ lastPing }) => lastPing ?? []);
  // Without this the mean would divide by zero and give NaN coordinates.
  if (pings.length === 0) return fallback;
  const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;
  return { lng: mean(pings.map(({ lng }) => lng)), lat: mean(pings.map(({ lat }) => lat)) };
}

export type CourierActivity = {
  kind: 'toOrder' | 'pickingUp' | 'toShop' | 'atShop' | 'returning' | 'idle';
  orderNumber: number | null;
  delivered: { dailyNumber: number; minutesAgo: number } | null;
};

/**
 * The first match wins: a package in hand, then an order still to collect, then the position
 * alone. A courier near the shop with a package in hand is therefore still "toOrder".
 */
export function courierActivity(
  courier: DispatchCourier,
  orders: readonly DispatchOrder[],
  shop: MapPoint | null,
  now: number,
): CourierActivity {
  const delivered = recentDelivery(courier, now);
  const isNearShop =
    shop !== null && courier.lastPing !== null && distanceMeters(shop, courier.lastPing) <= AT_SHOP_METERS;

  const own = orders.filter(({ courierId }) => courierId === courier.id);
  const inHand = own.filter(({ courierPickedUpAt }) => courierPickedUpAt !== null);
  const next = nextInHand(courier, inHand);
  if (next) return { kind: 'toOrder', orderNumber: next.dailyNumber, delivered };

  // Reached only when nothing is in hand, so the first of his orders is one he has yet to collect.
  const [waiting] = own;
  if (waiting) {
    return { kind: isNearShop ? 'pickingUp' : 'toShop', orderNumber: waiting.dailyNumber, delivered };
  }
  if (isNearShop) return { kind: 'atShop', orderNumber: null, delivered };
  // Without a ping or a shop position isNearShop is false, so the last delivery alone decides
  // here.
  return { kind: delivered ? 'returning' : 'idle', orderNumber: null, delivered };
}

function nextInHand({ plan }: DispatchCourier, inHand: readonly DispatchOrder[]) {
  // The first stop of the plan that is really in hand. With no plan, or none of its stops in hand,
  // planned is undefined, matches no id, and the first package in hand is taken.
  const planned = plan?.stops.find((stop) => inHand.some(({ id }) => id === stop));
  return inHand.find(({ id }) => id === planned) ?? inHand[0];
}

function recentDelivery({ lastDelivery }: DispatchCourier, now: number): CourierActivity['delivered'] {
  if (!lastDelivery) return null;
  const agoMs = now - Date.parse(lastDelivery.deliveredAt);
  // An unreadable time gives NaN and fails both comparisons, so it counts as not recent, as does a
  // delivery ahead of now. Exactly 30 minutes still counts.
  const isRecent = agoMs >= 0 && agoMs <= RECENT_DELIVERY_MS;
  return isRecent ? { dailyNumber: lastDelivery.dailyNumber, minutesAgo: Math.floor(agoMs / 60_000) } : null;
}
