import type { LocalOrder } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import type { AccountRestaurantDto } from '@shared/records/accounts/account-restaurants';

// One desk can watch all restaurants of an account: the orders of the others stand behind its own.

export type Branch = { restaurantId: string; name: string };
export type BranchOrders<Orders = readonly OrderDto[]> = Branch & { orders: Orders };
// Which restaurant an order belongs to, by the order's id.
export type BranchScope = ReadonlyMap<string, Branch>;

export const otherRestaurants = (restaurants: readonly AccountRestaurantDto[]) =>
  restaurants.filter(({ current }) => !current).map(({ id, name }) => ({ id, name }));

// The current one first.
export const ownedRestaurants = (restaurants: readonly AccountRestaurantDto[]) =>
  restaurants
    .filter(({ role }) => role === 'OWNER')
    .map(({ id, name, current }) => ({ id, name, current }))
    .sort((a, b) => Number(b.current) - Number(a.current));

// A branch that could not be read just now (null) keeps the orders it last showed.
export const withLastGood = (
  branches: readonly BranchOrders<readonly OrderDto[] | null>[],
  lastGood: ReadonlyMap<string, readonly OrderDto[]>,
): BranchOrders[] =>
  branches.map((branch) => ({
    ...branch,
    orders: branch.orders ?? lastGood.get(branch.restaurantId) ?? [],
  }));

export function branchRows(branches: readonly BranchOrders[]): { rows: LocalOrder[]; scope: BranchScope } {
  const rows: LocalOrder[] = [];
  const scope = new Map<string, Branch>();
  for (const { orders, restaurantId, name } of branches) {
    for (const order of orders) {
      rows.push({ order, syncState: 'synced', provisional: false });
      scope.set(order.id, { restaurantId, name });
    }
  }
  return { rows, scope };
}

// An order that this device has itself stands there once, as its own.
export function mergeWithBranches(local: readonly LocalOrder[], branch: readonly LocalOrder[]) {
  const localIds = new Set(local.map(({ order }) => order.id));
  const others = branch.filter(({ order }) => !localIds.has(order.id));
  return others.length === 0 ? local : [...local, ...others];
}

// Whatever is done with an order that this device has itself concerns its own restaurant.
export const scopeWithoutLocal = (scope: BranchScope, local: readonly LocalOrder[]): BranchScope => {
  const localIds = new Set(local.map(({ order }) => order.id));
  return new Map([...scope].filter(([orderId]) => !localIds.has(orderId)));
};

const ORDER_PATH = /^\/(?:dispatch\/)?orders\/([^/?]+)/;

// The restaurant that a request about an order has to reach; null for the one that is signed in.
export function scopeForPath(path: string, scope: BranchScope): string | null {
  const orderId = ORDER_PATH.exec(path)?.[1];
  return (orderId && scope.get(orderId)?.restaurantId) || null;
}
