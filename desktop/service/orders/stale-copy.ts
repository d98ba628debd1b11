import { readJson } from '@service/json-text';
import type { OrderDto } from '@shared/domain/orders/order';
import { isEarlier } from '@shared/domain/time/moments';
import { ORDER_STATUSES, type OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { ORDER_TRANSITIONS } from '@shared/domain/vocabulary/order-status';

function laterStatuses(status: OrderStatus): ReadonlySet<OrderStatus> {
  const reached = new Set<OrderStatus>(ORDER_TRANSITIONS[status]);
  // A set goes on through what is added to it on the way.
  for (const next of reached) for (const further of ORDER_TRANSITIONS[next]) reached.add(further);
  return reached;
}

const REACHABLE: ReadonlyMap<unknown, ReadonlySet<OrderStatus>> = new Map(
  ORDER_STATUSES.map((status) => [status, laterStatuses(status)]),
);

// Pushes and reads overtake each other. An order never moves back, so its status tells more than its times.
export function isStaleCopy(incoming: OrderDto, heldPayload: string): boolean {
  const held = readJson(heldPayload) as Partial<OrderDto> | null | undefined;
  const reachable = REACHABLE.get(held?.status);
  if (reachable && incoming.status !== held?.status && !reachable.has(incoming.status)) return true;
  if (!incoming.updatedAt || typeof held?.updatedAt !== 'string') return false;
  return isEarlier(incoming.updatedAt, held.updatedAt);
}
