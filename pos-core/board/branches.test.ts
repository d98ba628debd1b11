/*
 * Checks how the orders of other restaurants join those of this device, and how a request finds
 * its restaurant. The rows and the scope of one branch with orders a and b are built once and
 * shared by the tests.
 */
import type { LocalOrder } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { branchRows, mergeWithBranches, ownedRestaurants, scopeForPath, withLastGood } from './branches';

/**
 * The id is enough here, because merging and scoping read nothing else of an order.
 */
const order = (id: string) => ({ id }) as OrderDto;
const moda = { restaurantId: 'moda', name: 'Moda' };
const { rows, scope } = branchRows([{ ...moda, orders: [order('a'), order('b')] }]);

test('an order that is here already stands there once, as our own', () => {
  const own: LocalOrder = { order: order('b'), syncState: 'pending', provisional: true };
  const merged = mergeWithBranches([own], rows);
  expect(merged).toEqual([own, { order: order('a'), syncState: 'synced', provisional: false }]);
  // A second merge finds nothing new and has to return the very same array, not an equal copy.
  expect(mergeWithBranches(merged, rows)).toBe(merged);
});

test('a branch that cannot be read keeps its last orders', () => {
  const unread = [{ ...moda, orders: null }];
  expect(withLastGood(unread, new Map())).toEqual([{ ...moda, orders: [] }]);
  expect(withLastGood(unread, new Map([['moda', [order('a')]]]))).toEqual([
    { ...moda, orders: [order('a')] },
  ]);
  // An empty list was read successfully, so it wins over the last good orders; only null falls
  // back to them.
  expect(withLastGood([{ ...moda, orders: [] }], new Map([['moda', [order('a')]]]))).toEqual([
    { ...moda, orders: [] },
  ]);
});

// Only a path that begins with an order, with or without /dispatch, is looked up by id, and a
// query is cut off first. An id outside the scope gives null, which means the restaurant that is
// signed in.
test.each([
  ['/orders/a/status', 'moda'],
  ['/dispatch/orders/b/assign', 'moda'],
  ['/orders/a?full=1', 'moda'],
  ['/orders/ours/status', null],
  ['/orders?date=2026-03-05', null],
  ['/reports/orders/a', null],
])('%s goes to %s', (path, restaurantId) => {
  expect(scopeForPath(path, scope)).toBe(restaurantId);
});

test('of the restaurants that the user owns, the current one stands first', () => {
  const restaurant = (id: string, role: 'OWNER' | 'STAFF', current = false) => ({
    id,
    name: id,
    role,
    current,
  });
  const restaurants = [
    restaurant('moda', 'OWNER'),
    restaurant('şişli', 'STAFF'),
    restaurant('beşiktaş', 'OWNER'),
    restaurant('kadıköy', 'OWNER', true),
  ];
  expect(ownedRestaurants(restaurants).map(({ id }) => id)).toEqual(['kadıköy', 'moda', 'beşiktaş']);
});
