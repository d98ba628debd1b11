/*
 * Runs useBranchOrders against a fake cloud and a fake clock, and checks which addresses it reads
 * as well as which rows it shows. Each test starts with follow, which sets the time, mounts the
 * hook and lets the first round of reads finish. The helpers it returns then push signals, break
 * the line or move the clock. Time has to be advanced through wait, because polling and debouncing
 * run on the fake timers.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../../tests/fixtures/order';
import { useBranchOrders } from './branch-orders';

beforeEach(() => {
  vi.useFakeTimers();
});
// Unmounting comes first, while the fake timers are still in place, so the hook clears its
// interval and timeout on the clock that made them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const restaurants = [
  { id: 'restaurant-1', name: 'Çınar Kebap', role: 'OWNER', current: true },
  { id: 'restaurant-2', name: 'Çınar Kebap Moda', role: 'OWNER', current: false },
];
const pushed = { restaurantId: 'restaurant-2', kind: 'order_created' } as const;

async function follow(now: string) {
  vi.setSystemTime(now);
  let isAway = (_path: string) => false;
  const read: string[] = [];
  const answer = cloud({
    'GET /auth/restaurants': restaurants,
    'GET /orders?date=2026-12-22': [anOrder(), { id: 'broken' }],
    'GET /orders?date=2026-12-23': [],
  });
  const service = fakeBridge({
    'api:request': (method, path, body, options) => {
      // Noted before the answer is chosen, so a read that fails counts too. The restaurant id is
      // appended to show whom the request was made for.
      read.push(`${path} ${options?.restaurantId ?? ''}`.trim());
      return isAway(path) ? { ok: false, status: 0, body: null } : answer(method, path, body);
    },
  });
  const { result } = renderHook(useBranchOrders);
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
  await wait(1);
  return {
    result,
    read,
    wait,
    push: () => service.push('orders:branch-changed', pushed),
    // Without an argument every path counts as away, since each string includes the empty one.
    goAway: (what = '') => {
      isAway = (path) => path.includes(what);
    },
  };
}

test("until noon the board shows the other restaurants' orders of yesterday too, without broken ones", async () => {
  const morning = await follow('2026-12-23T06:00:00.000Z');
  expect(morning.read).toEqual([
    '/auth/restaurants',
    '/orders?date=2026-12-23 restaurant-2',
    '/orders?date=2026-12-22 restaurant-2',
  ]);
  const { rows, scope } = morning.result.current;
  expect(rows.map(({ order }) => [order.id, scope.get(order.id)?.name])).toEqual([
    [anOrder().id, 'Çınar Kebap Moda'],
  ]);
  // The store is shared by the whole module, so the first board must close before another can
  // start afresh and read the restaurants again.
  cleanup();
  const afternoon = await follow('2026-12-22T10:00:00.000Z');
  expect(afternoon.read).toEqual(['/auth/restaurants', '/orders?date=2026-12-22 restaurant-2']);
});

test('a burst of new orders is read once, and what was read stays when the line breaks', async () => {
  const board = await follow('2026-12-22T16:00:00.000Z');
  const [row] = board.result.current.rows;
  board.read.length = 0;
  // The pushes come at 0, 100 and 200 ms, and each restarts the delay. At 300 ms nothing has been
  // read; at 600 ms there has been one read, though all three orders are counted.
  for (let order = 0; order < 3; order++) {
    act(board.push);
    await board.wait(100);
  }
  expect(board.read).toEqual([]);
  await board.wait(300);
  expect([board.read.length, board.result.current.incoming]).toEqual([1, 3]);

  board.goAway();
  await board.wait(60_000);
  expect(board.read).toHaveLength(2);
  expect(board.result.current.rows).toEqual([row]);
  // The very same object, not just an equal one: memoized rows depend on it to skip drawing.
  expect(board.result.current.rows[0]).toBe(row);
});

test("late in the evening today's orders stay when only the day that is about to begin can be read", async () => {
  const board = await follow('2026-12-22T19:30:00.000Z');
  const { rows } = board.result.current;
  expect(rows).toHaveLength(1);
  board.goAway('2026-12-22');
  await board.wait(60_000);
  expect(board.read.slice(-2)).toEqual([
    '/orders?date=2026-12-22 restaurant-2',
    '/orders?date=2026-12-23 restaurant-2',
  ]);
  // The 23rd answers with an empty list, which must not pass for the 22nd having no orders.
  expect(board.result.current.rows).toBe(rows);
});
