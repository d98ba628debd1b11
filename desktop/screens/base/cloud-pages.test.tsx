/*
 * Checks useCloudPages against a small shelf of stock movements served three to a page by a fake
 * bridge. The tests add a movement between two reads, cut the line and switch to another item, and
 * look at the rows, the error and hasMore after each step.
 */
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import * as z from 'zod';
import { fakeBridge } from './bridge.fake';
import { useCloudPages } from './cloud-pages';

afterEach(cleanup);

const user = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
const page = z.object({ rows: z.array(z.object({ id: z.string() })), hasMore: z.boolean() });

// Movements of the stock, newest first, three on a page.
function openShelf() {
  const movements: Record<string, string[]> = { flour: ['f5', 'f4', 'f3', 'f2', 'f1'], oil: ['o1'] };
  let isDown = false;
  const service = fakeBridge({
    'session:get': () => user,
    'api:request': (_, path) => {
      // Looked up at each request, so cut() takes effect in the middle of a test, from the next
      // read on.
      if (isDown) return { ok: false, status: 0, body: null };
      const query = new URLSearchParams(path.split('?')[1]);
      const all = movements[query.get('item')!]!;
      // Page 0 ends at 3 and page 1 at 6. Of the five flour movements the first page gives three
      // with more to come, the second gives two and is the last, as 6 is not below 5.
      const end = Number(query.get('page')) * 3 + 3;
      const rows = all.slice(end - 3, end).map((id) => ({ id }));
      return { ok: true, status: 200, body: { rows, hasMore: end < all.length } };
    },
  });
  const hook = renderHook(
    ({ item }) =>
      useCloudPages((number) => `/movements?page=${number}&item=${item}`, page, { keepsLast: true }),
    { initialProps: { item: 'flour' } },
  );
  return {
    ...hook,
    service,
    movements,
    ids: () => hook.result.current.rows?.map(({ id }) => id).join(' '),
    cut: (down: boolean) => {
      isDown = down;
    },
  };
}

test('a row that a sale pushed onto the next page is listed once', async () => {
  const { result, ids, movements } = openShelf();
  await waitFor(() => expect(ids()).toBe('f5 f4 f3'));
  // Now page 1 holds f3, f2 and f1, though f3 was already read on page 0. It has to appear once,
  // and f6 stays unseen until page 0 is read again.
  movements.flour!.unshift('f6');
  await act(() => result.current.more());
  expect([ids(), result.current.hasMore]).toEqual(['f5 f4 f3 f2 f1', false]);
  // Reads both loaded pages again, not just the first, so all six movements are there afterwards.
  await act(() => result.current.refresh());
  expect(ids()).toBe('f6 f5 f4 f3 f2 f1');
});

test('a page that fails leaves the list; rows of another filter never stand for one that failed', async () => {
  const { result, rerender, ids, cut } = openShelf();
  await waitFor(() => expect(ids()).toBe('f5 f4 f3'));
  cut(true);
  // A failed page is told by the value that more() resolves to; it doesn't throw, and hasMore
  // stays true so that staff can try again.
  expect(await act(() => result.current.more())).toBe('common.networkError');
  expect([ids(), result.current.hasMore]).toEqual(['f5 f4 f3', true]);

  rerender({ item: 'oil' });
  // The flour rows stand in while oil loads, because keepsLast is set and user and restaurant are
  // the same.
  expect(ids()).toBe('f5 f4 f3');
  await waitFor(() => expect(result.current.errorKey).toBe('common.networkError'));
  expect(result.current.rows).toBeNull();

  cut(false);
  await act(() => result.current.refresh());
  expect([ids(), result.current.hasMore]).toEqual(['o1', false]);
});
