import type { HttpMethod } from '@bridge/contract';
import { scopeForPath, scopeWithoutLocal } from '@core/board/branches';
import { hasReached } from '@core/board/status-steps';
import { type ApiResult, apiRequest, fieldOf } from '@screens/base/api';
import { isUnanswered } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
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

export type Refusal = Extract<ApiResult, { ok: false }>;

// Null: done, maybe without an answer.
export async function changeOrder(
  { id }: OrderDto,
  path: string,
  body: object | undefined,
  isDone: (now: OrderDto) => boolean,
): Promise<Refusal | null> {
  const answer = await orDoneAnyway(
    await orderRequest('POST', path, body),
    `/orders/${encodeURIComponent(id)}`,
    orderDtoSchema,
    isDone,
    branchOf(id)?.restaurantId,
  );
  return answer.ok ? null : answer;
}

// Orders with a step that nobody has answered: pressed again, it may be refused because it was done.
const unanswered = new Set<string>();

async function isAt(path: string, wanted: OrderStatus): Promise<boolean> {
  const answer = await orderRequest('GET', path);
  return answer.ok && hasReached(fieldOf(answer.body, 'status') as OrderStatus, wanted);
}

// One request for each status. The first refusal ends it, and what the cloud has accepted until then stays.
export async function moveOrder(
  orderId: string,
  steps: readonly OrderStatus[],
  reason?: string,
): Promise<{ moved: number; refusal: Refusal | null }> {
  const path = `/orders/${encodeURIComponent(orderId)}`;
  let moved = 0;
  for (const to of steps) {
    const body = reason === undefined ? { to } : { to, reason };
    const answer = await orderRequest('POST', `${path}/status`, body);
    if (isUnanswered(answer)) unanswered.add(orderId);
    if (!answer.ok && !(unanswered.has(orderId) && (await isAt(path, to)))) {
      return { moved, refusal: answer };
    }
    unanswered.delete(orderId);
    moved += 1;
  }
  return { moved, refusal: null };
}
