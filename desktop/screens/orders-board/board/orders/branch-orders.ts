/*
 * Keeps a store of the other restaurants' orders up to date for as long as something watches it. A
 * refresh finds the restaurants, reads their days from the cloud, fills gaps with what was last
 * read and publishes rows together with a scope that tells whose each order is. It is set off by
 * opening, by a regular poll and, after a short delay, by signals from the bridge. All of them
 * share one `opening` object, whose identity also shows whether an answer still belongs to the
 * open board.
 */
import {
  type Branch,
  type BranchScope,
  branchRows,
  otherRestaurants,
  withLastGood,
} from '@core/board/branches';
import { CARRY_MS, POLL_MS, SIGNAL_DEBOUNCE_MS } from '@core/board/refresh-times';
import { bridge } from '@screens/base/bridge';
import { readCloudOrNull, rowsOf } from '@screens/base/cloud-read';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { keepUnchanged } from '@screens/base/today-orders';
import { whileWatched } from '@screens/base/while-watched';
import type { LocalOrder } from '@shared/device/local-order';
import { daysToRead } from '@shared/domain/orders/days-to-read';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { accountRestaurantDtoSchema } from '@shared/records/accounts/account-restaurants';
import * as z from 'zod';
import { createStore, useStore } from 'zustand';

type BranchOrders = {
  rows: readonly LocalOrder[];
  scope: BranchScope;
  // How many new orders the other restaurants have announced since the board was opened.
  incoming: number;
};

/**
 * `branches` is null until the list could be read, while an empty list means there are no others.
 * `lastGood` holds orders by restaurant id.
 */
type Opening = {
  branches: { id: string; name: string }[] | null;
  lastGood: Map<string, readonly OrderDto[]>;
};

// The orders of the account's other restaurants. They come from the cloud and are never stored on this computer.
function createBranchOrders() {
  const store = createStore<BranchOrders>(() => ({
    rows: [],
    scope: new Map<string, Branch>(),
    incoming: 0,
  }));
  // What an open board remembers; null while none is.
  let opening: Opening | null = null;

  const refresh = oneAtATime(async () => {
    const current = opening;
    if (!current) return;
    // Read once per opening. After a failure it stays null, so the next refresh tries again; an
    // empty list is kept and not asked for again.
    current.branches ??= await readBranches();
    if (!current.branches?.length) return;

    const read = await Promise.all(
      current.branches.map(async ({ id, name }) => ({
        restaurantId: id,
        name,
        orders: await ordersOf(id, current.lastGood.get(id) ?? []),
      })),
    );
    // The board may have been closed, or closed and opened again, during the reads. A new opening
    // is a new object, so the late answer is dropped in both cases.
    if (current !== opening) return;
    const branches = withLastGood(read, current.lastGood);
    // Stored only after the gaps are filled, so a restaurant that failed this time keeps its
    // earlier orders for the next round as well.
    for (const { restaurantId, orders } of branches) current.lastGood.set(restaurantId, orders);
    const { rows, scope } = branchRows(branches);
    store.setState(({ rows: previous }) => ({ rows: keepUnchanged(previous, rows), scope }));
  });

  const watched = whileWatched(store, () => {
    // Must be set before the refresh, which returns at once while there is no opening.
    opening = { branches: null, lastGood: new Map() };
    refresh();
    const poll = setInterval(refresh, POLL_MS);
    let soon: ReturnType<typeof setTimeout>;
    const unsubscribe = bridge.orders.onBranchChanged(({ kind }) => {
      // Counted at once, whereas the read waits until the signals pause. Signals of other kinds
      // cause a read too, but don't count.
      if (kind === 'order_created') store.setState(({ incoming }) => ({ incoming: incoming + 1 }));
      clearTimeout(soon);
      soon = setTimeout(refresh, SIGNAL_DEBOUNCE_MS);
    });
    return () => {
      // This also makes a refresh that is still waiting for the cloud discard its result.
      opening = null;
      clearInterval(poll);
      clearTimeout(soon);
      unsubscribe();
    };
  });

  return { store: watched, refresh };
}

export const branchOrders = createBranchOrders();

export const useBranchOrders = () => useStore(branchOrders.store);

const readBranches = () =>
  readCloudOrNull('/auth/restaurants', z.array(accountRestaurantDtoSchema)).then(
    (restaurants) => restaurants && otherRestaurants(restaurants),
  );

const orderRows = rowsOf(orderDtoSchema);

// Null when no day could be read. One that couldn't keeps its last orders: late in the evening the next day is read, too, and
// has none yet.
async function ordersOf(
  restaurantId: string,
  lastGood: readonly OrderDto[],
): Promise<readonly OrderDto[] | null> {
  // Keyed by id, so an order found under two dates appears once, in the version read last.
  const orders = new Map<string, OrderDto>();
  let isRead = false;
  for (const date of daysToRead(Date.now(), CARRY_MS)) {
    const day = await readCloudOrNull(`/orders?date=${date}`, orderRows, restaurantId);
    if (day) isRead = true;
    // An empty day is a successful read and replaces what was known. Only null falls back, and
    // only to orders of that same date: if the 22nd fails and the 23rd is empty, the 22nd keeps
    // its orders.
    const known = day ?? lastGood.filter(({ orderDate }) => orderDate === date);
    for (const order of known) orders.set(order.id, order);
  }
  return isRead ? [...orders.values()] : null;
}
