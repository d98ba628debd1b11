import type { OrderDto } from '@shared/domain/orders/order';

// A platform's order can hold dishes that the menu doesn't know, or that arrived in another way than expected. Somebody looks
// at it before it leaves; a line that staff typed themselves is as they wanted it.
export const needsAttention = (order: Pick<OrderDto, 'needsAttention' | 'platform' | 'items'>) =>
  order.needsAttention ||
  (order.platform !== null && order.items.some(({ productId }) => productId === null));
