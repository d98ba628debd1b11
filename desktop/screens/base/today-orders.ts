import type { LocalOrder } from '@shared/device/local-order';
import { replaceEqualDeep } from '@tanstack/react-query';
import { createStore, useStore } from 'zustand';
import { bridge } from './bridge';
import { oneAtATime } from './one-at-a-time';
import { whileWatched } from './while-watched';

type Orders = readonly LocalOrder[] | null;

// The one reading of today's orders, however many screens show them.
function createTodayOrders() {
  const store = createStore<{ orders: Orders }>(() => ({ orders: null }));

  const refresh = oneAtATime(async () => {
    const orders = keepUnchanged(store.getState().orders, await bridge.orders.listToday());
    store.setState({ orders });
  });

  // Asks the cloud first. Never for "orders:changed": what the cloud answers may change the orders again.
  async function refreshFromCloud() {
    // Without its answer, what this computer knows still stands.
    await bridge.orders.refresh().catch(() => {});
    await refresh();
  }

  const watched = whileWatched(store, () => {
    refresh();
    return bridge.orders.onChanged(refresh);
  });

  return { store: watched, refresh, refreshFromCloud };
}

// A row whose order did not change keeps its object, so that only changed rows draw.
export function keepUnchanged(previous: Orders, next: readonly LocalOrder[]): readonly LocalOrder[] {
  const known = new Map(previous?.map((row) => [row.order.id, row]));
  const rows = next.map((row) => replaceEqualDeep(known.get(row.order.id), row));
  const isSame = previous?.length === rows.length && rows.every((row, index) => row === previous[index]);
  return isSame ? previous : rows;
}

export const todayOrders = createTodayOrders();

// Null: not read yet.
export const useTodayOrders = () => useStore(todayOrders.store, ({ orders }) => orders);
