/*
 * Mounts the hook on a fake bridge, changes what the bridge answers and pushes "orders:changed" to
 * cause a new read. One test watches the identity of the rows, the other how many reads run and
 * overlap.
 */
import type { LocalOrder } from '@shared/device/local-order';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { fakeBridge } from './bridge.fake';
import { useTodayOrders } from './today-orders';

afterEach(cleanup);

/**
 * Builds new objects on every call, so a row can only be the same object as before if the store
 * kept it.
 */
const row = (id: string, status = 'NEW') =>
  ({
    order: { id, status, items: [{ qty: 1 }] },
    syncState: 'synced',
    provisional: false,
  }) as unknown as LocalOrder;

test('only a changed order gets a new object, also when others arrive before it', async () => {
  const service = fakeBridge({ 'orders:list-today': () => [row('kebap'), row('pide')] });
  const { result } = renderHook(useTodayOrders);
  await waitFor(() => expect(result.current).toHaveLength(2));
  const [kebap, pide] = result.current ?? [];

  // The new first row moves the others down: kebap is kept only if rows are matched by order id
  // and not by position.
  service.answer({ 'orders:list-today': () => [row('çorba'), row('kebap'), row('pide', 'ACCEPTED')] });
  act(() => service.push('orders:changed', undefined));
  await waitFor(() => expect(result.current).toHaveLength(3));
  expect(result.current?.[1]).toBe(kebap);
  expect(result.current?.[2]).not.toBe(pide);
});

test('many screens and changes cause one read at a time, and the last one sees the last change', async () => {
  let running = 0;
  let mostAtOnce = 0;
  let orders = [row('kebap')];
  const service = fakeBridge({
    'orders:list-today': async () => {
      mostAtOnce = Math.max(mostAtOnce, ++running);
      // Taken before the wait, so a read that began before a change answers the old list, and only
      // a later read can bring the new one.
      const answer = orders;
      await new Promise((done) => setTimeout(done, 5));
      running -= 1;
      return answer;
    },
  });
  const { result } = renderHook(() => [useTodayOrders(), useTodayOrders()]);
  orders = [row('kebap'), row('pide')];
  for (let change = 0; change < 5; change++) act(() => service.push('orders:changed', undefined));

  await waitFor(() => expect(result.current[1]).toHaveLength(2));
  expect(mostAtOnce).toBe(1);
  // One read for the two hooks together and one more for all five pushes.
  expect(service.asked).toHaveLength(2);
});
