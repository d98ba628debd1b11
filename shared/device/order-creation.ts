import type { OrderDto } from '@shared/domain/orders/order';
import type { Issue } from '@shared/fields/issues';

// `order` is checked by the service, which also gives it its id and the time it was taken. `customer` is the one that it names
// by id, as staff see them: the service may not know them yet.
export type CreateOrderRequest = { order: unknown; print: { receipt: boolean }; customer?: unknown };

export type CreateOrderOutcome =
  { mode: 'online' | 'offline'; order: OrderDto } | { mode: 'error'; errorKey: string; issues?: Issue[] };
