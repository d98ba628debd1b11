import type { HttpMethod } from '@bridge/contract';
import { scopeForPath, scopeWithoutLocal } from '@core/board/branches';
import { hasReached } from '@core/board/status-steps';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { todayOrders } from '@screens/base/today-orders';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { branchOrders } from './branch-orders';

const localOrders = () => todayOrders.store.getState().orders ?? [];
const currentScope = () => scopeWithoutLocal(branchOrders.store.getState().scope, localOrders());

// The other restaurant that an order belongs to; null for our own.
export const branchOf = (orderId: string) => currentScope().get(orderId) ?? null;

// What concerns another restaurant's order is asked of that restaurant.
const orderRequest = (method: HttpMethod, path: string, body?: unknown): Promise<ApiResult> =>
  apiRequest(method, path, body, scopeForPath(path, currentScope()));

export function listedOrder(orderId: string): OrderDto | undefined {
  const rows = [...localOrders(), ...branchOrders.store.getState().rows];
  return rows.find(({ order }) => order.id === orderId)?.order;
}

// A dialog may have been open for a while.
export const latestOrder = (order: OrderDto): OrderDto => listedOrder(order.id) ?? order;

export const refreshOrders = oneAtATime(async () => {
  await Promise.all([todayOrders.refreshFromCloud(), branchOrders.refresh()]);
});

// Somebody else was quicker.
export const CONFLICT = 409;

// `now`: how the order stands, if that could be read.
export type Refusal = Extract<ApiResult, { ok: false }> & { now: OrderDto | null };

// Null: done. Another till may have been the first to press, or this one, when the answer got lost: whoever presses second
// is refused.
export async function changeOrder(
  orderId: string,
  path: string,
  body: object | undefined,
  isDone: (now: OrderDto) => boolean,
): Promise<Refusal | null> {
  const answer = await orderRequest('POST', path, body);
  if (answer.ok) return null;
  const now = await readCloudOrNull(
    `/orders/${encodeURIComponent(orderId)}`,
    orderDtoSchema,
    branchOf(orderId)?.restaurantId,
  );
  return now && isDone(now) ? null : { ...answer, now };
}

// One request for each status. The first refusal ends it, and what the cloud has accepted until then stays.
export async function moveOrder(
  orderId: string,
  steps: readonly OrderStatus[],
  reason?: string,
): Promise<{ moved: number; refusal: Refusal | null }> {
  const path = `/orders/${encodeURIComponent(orderId)}/status`;
  let moved = 0;
  for (const to of steps) {
    const body = reason === undefined ? { to } : { to, reason };
    const refusal = await changeOrder(orderId, path, body, (now) => hasReached(now.status, to));
    if (refusal) return { moved, refusal };
    moved += 1;
  }
  return { moved, refusal: null };
}
