/*
 * Turns a customer's orders into the products worth offering again: the order lines are flattened,
 * grouped by product, counted by distinct order and cut to the most frequent.
 */
import { CUSTOMER_SUGGESTION_LIMIT, type CustomerSuggestion } from '@shared/domain/customers/suggestions';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { groupBy } from '../core/group-by';

// What was in at least two of the customer's orders, with the choices of the latest one.
export function suggestionsFrom(orders: readonly OrderDto[]): CustomerSuggestion[] {
  const lines = orders.flatMap((order) => order.items.map((item) => ({ item, orderId: order.id })));
  // Lines without a product id are dropped first, or they would all fall into one group under
  // null.
  const ofProducts = groupBy(
    lines.filter(({ item }) => item.productId !== null),
    ({ item }) => item.productId,
  );
  // Counting distinct order ids keeps a product that stands twice in a single order at 1, so it is
  // filtered out. The last line of a group is the latest choice only when the orders come in
  // oldest first.
  return [...ofProducts.values()]
    .map((group) => ({
      latest: group.at(-1)!.item,
      orderCount: new Set(group.map(({ orderId }) => orderId)).size,
    }))
    .filter(({ orderCount }) => orderCount > 1)
    .sort((a, b) => b.orderCount - a.orderCount)
    .slice(0, CUSTOMER_SUGGESTION_LIMIT)
    .map(({ latest, orderCount }) => suggestion(latest, orderCount));
}

/**
 * A modifier without an id adds nothing to modifierIds, since flatMap flattens the empty array
 * away.
 */
const suggestion = (
  { productId, productName, variantId, modifiers }: OrderItemDto,
  orderCount: number,
): CustomerSuggestion => ({
  productId: productId as string,
  productName,
  variantId,
  modifierIds: modifiers.flatMap(({ modifierId }) => modifierId ?? []),
  orderCount,
});
