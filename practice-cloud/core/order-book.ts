/*
 * Holds the only path by which orders are added, changed and moved, so that history, push events
 * and listeners stay in step. `move` writes a history event and then goes through `change`, which
 * replaces the order in its restaurant, tells the tills and calls the change hearers; the move
 * hearers follow. Orders are replaced and not edited in place, so callers should go on with the
 * returned one. History lives apart from the orders, in a map for each restaurant.
 */
import type { SessionUser } from '@shared/device/session';
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderHistoryEventDto } from '@shared/domain/orders/order-history';
import type { OrderStatus, StatusActor } from '@shared/domain/vocabulary/enumerations';
import type { Accounts } from './accounts';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import { withTotals } from './order-record';
import { perRestaurant } from './per-restaurant';
import type { Restaurant } from './restaurant';

export type Actor = { name: string | null; kind: StatusActor };

export const byStaff = ({ name }: Pick<SessionUser, 'name'>): Actor => ({ name, kind: 'STAFF' });
export const BY_SYSTEM: Actor = { name: null, kind: 'SYSTEM' };
export const BY_PLATFORM: Actor = { name: null, kind: 'PLATFORM' };

type Stamp = 'acceptedAt' | 'readyAt' | 'pickedUpAt' | 'deliveredAt' | 'paidAt' | 'cancelledAt';
/**
 * Statuses missing here leave no time on the order. `CANCELLED` and `REJECTED` share a field,
 * which `eventsOfStamps` has to allow for.
 */
const STAMPS: Partial<Record<OrderStatus, Stamp>> = {
  ACCEPTED: 'acceptedAt',
  READY: 'readyAt',
  ON_THE_WAY: 'pickedUpAt',
  DELIVERED: 'deliveredAt',
  COMPLETED: 'paidAt',
  CANCELLED: 'cancelledAt',
  REJECTED: 'cancelledAt',
};

type Hearer = (restaurant: Restaurant, order: OrderDto) => void;

// Every change of an order goes through here: it is written down, and all tills of the owner hear of it.
export function openOrderBook({ feed }: CloudServer, { accounts }: Accounts) {
  const events = perRestaurant(() => new Map<string, OrderHistoryEventDto[]>());
  const movers: Hearer[] = [];
  const changers: Hearer[] = [];

  // The restaurant's own tills get the whole order, the owner's other restaurants only a hint. If
  // he has A and B and an order changes in A, A gets `order.updated` and B gets `branch.changed`
  // naming A.
  function tell(restaurant: Restaurant, order: OrderDto, isNew: boolean) {
    feed.push(restaurant.id, isNew ? 'order.created' : 'order.updated', order);
    const kind = isNew ? 'order_created' : 'order_updated';
    const owners = accounts.filter(
      ({ role, restaurantIds }) => role === 'OWNER' && restaurantIds.includes(restaurant.id),
    );
    // The set keeps a restaurant that several owners share from being told twice.
    for (const id of new Set(owners.flatMap(({ restaurantIds }) => restaurantIds))) {
      if (id !== restaurant.id) feed.push(id, 'branch.changed', { restaurantId: restaurant.id, kind });
    }
  }

  const book = {
    find(restaurant: Restaurant, id: string): OrderDto {
      // Searches from the end, where `add` puts new orders. It throws instead of returning
      // undefined, so the other methods needn't check.
      const order = restaurant.orders.findLast((each) => each.id === id);
      if (!order) throw new CloudError(404, 'orders.not_found');
      return order;
    },

    // One more than the highest number of that date: 1, 2 and 5 give 6, so gaps aren't filled. The
    // 0 makes the first order of a day number 1.
    nextNumber: (restaurant: Restaurant, date: string) =>
      Math.max(
        0,
        ...restaurant.orders
          .filter(({ orderDate }) => orderDate === date)
          .map(({ dailyNumber }) => dailyNumber),
      ) + 1,

    add(restaurant: Restaurant, order: OrderDto, actor: Actor): OrderDto {
      restaurant.orders.push(order);
      // The empty list must be there before `note`. Without it `eventsOf` would fall back to the
      // stamps, and a new order would get its `NEW` event twice.
      events(restaurant).set(order.id, []);
      book.note(restaurant, order.id, actor, { kind: 'status', action: order.status });
      tell(restaurant, order, true);
      return order;
    },

    change(restaurant: Restaurant, { id }: Pick<OrderDto, 'id'>, changes: Partial<OrderDto>): OrderDto {
      // Looked up by id, so that changes are laid over the current order even if the caller holds
      // an older copy.
      const previous = book.find(restaurant, id);
      // Caches compare this as a version, so that two changes within a millisecond must differ.
      const updatedAt = Math.max(Date.now(), Date.parse(previous.updatedAt ?? previous.createdAt) + 1);
      // `updatedAt` comes last so that `changes` can't set it. If the previous one ends in .500
      // and the clock still says .500, the new one ends in .501.
      const order = withTotals({ ...previous, ...changes, updatedAt: new Date(updatedAt).toISOString() });
      restaurant.orders[restaurant.orders.indexOf(previous)] = order;
      tell(restaurant, order, false);
      for (const changer of changers) changer(restaurant, order);
      return order;
    },

    // `at`: when it really happened, if somebody's phone was offline meanwhile.
    move(
      restaurant: Restaurant,
      order: OrderDto,
      to: OrderStatus,
      actor: Actor,
      { at = new Date().toISOString(), ...changes }: Partial<OrderDto> & { at?: string } = {},
    ): OrderDto {
      const stamp = STAMPS[to];
      const reason = changes.cancelReason;
      // Noted before the change. For an order whose past is still read from its stamps, the other
      // way round would find the new stamp already set and list this step twice.
      book.note(restaurant, order.id, actor, {
        kind: 'status',
        action: to,
        meta: reason ? { reason } : null,
      });
      // A stamp that the order already has is kept, so a second move to `READY` doesn't shift
      // `readyAt`. Fields given in `changes` come last and win over both status and stamp.
      const moved = book.change(restaurant, order, {
        status: to,
        ...(stamp && { [stamp]: order[stamp] ?? at }),
        ...changes,
      });
      for (const mover of movers) mover(restaurant, moved);
      // A hearer may have changed or moved the order again, so the latest one is looked up and not
      // `moved` returned.
      return book.find(restaurant, order.id);
    },

    onMove: (mover: Hearer) => void movers.push(mover),
    // Moves are changes too.
    onChange: (changer: Hearer) => void changers.push(changer),

    note(
      restaurant: Restaurant,
      orderId: string,
      actor: Actor,
      event: Pick<OrderHistoryEventDto, 'kind' | 'action'> & { meta?: OrderHistoryEventDto['meta'] },
    ) {
      const written = {
        id: newId(),
        at: new Date().toISOString(),
        actorName: actor.name,
        actorKind: actor.kind,
        meta: null,
        ...event,
      };
      // The first note on an order without written events also stores those derived from its
      // stamps, so its past isn't lost once the map has an entry.
      const earlier = book.eventsOf(restaurant, book.find(restaurant, orderId));
      events(restaurant).set(orderId, [...earlier, written]);
    },

    eventsOf: (restaurant: Restaurant, order: OrderDto): readonly OrderHistoryEventDto[] =>
      events(restaurant).get(order.id) ?? eventsOfStamps(order),
  };
  return book;
}

export type OrderBook = ReturnType<typeof openOrderBook>;

// Orders from before this cloud was started tell their past by their stamps.
function eventsOfStamps(order: OrderDto): OrderHistoryEventDto[] {
  // `REJECTED` is skipped because its stamp would give a second event beside `CANCELLED`. `paidAt`
  // alone doesn't show that an order was completed, so its status must say so too.
  const statuses = Object.entries(STAMPS).filter(
    ([status]) => status !== 'REJECTED' && (status !== 'COMPLETED' || order.status === 'COMPLETED'),
  );
  const stamped = statuses.flatMap(([action, stamp]) => {
    const at = order[stamp];
    return at ? [{ action, at }] : [];
  });
  // Accepted and then cancelled gives `NEW`, `ACCEPTED`, `CANCELLED`, in the order of `STAMPS` and
  // not sorted by time. The ids are made from order and action, so that repeated reads give the
  // same ones.
  return [{ action: 'NEW', at: order.createdAt }, ...stamped].map(({ action, at }) => ({
    id: `${order.id}-${action}`,
    at,
    kind: 'status',
    action,
    actorName: null,
    actorKind: action === 'CANCELLED' ? (order.cancelledBy ?? 'STAFF') : 'STAFF',
    meta: action === 'CANCELLED' ? { reason: order.cancelReason } : null,
  }));
}
