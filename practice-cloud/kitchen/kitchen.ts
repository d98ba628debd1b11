/*
 * Pushes 'kitchen.ready' when an order moves to READY or when tableReady finishes its waiting
 * lines. The function is returned as well as served by a route, so other code can finish a table
 * in the same way.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { KitchenReadyPush } from '@shared/domain/push/payloads';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';

export function openKitchen({ app, feed, enter, book }: Core) {
  function tell(restaurant: Restaurant, { id, dailyNumber, channel, tableId, tableName }: OrderDto) {
    const ready: KitchenReadyPush = { orderId: id, dailyNumber, channel, tableId, tableName };
    feed.push(restaurant.id, 'kitchen.ready', ready);
  }

  book.onMove((restaurant, order) => {
    if (order.status === 'READY') tell(restaurant, order);
  });

  // A table's lines that wait in the kitchen are done; a later round waits anew.
  function tableReady(restaurant: Restaurant, order: OrderDto): OrderDto {
    // Refuses when no line is waiting, so a repeated call neither moves the times nor pushes
    // again; an order without lines counts as nothing waiting.
    if (order.items.every(({ kitchenDoneAt }) => kitchenDoneAt)) {
      throw new CloudError(409, 'kitchen.nothing_pending');
    }
    const now = new Date().toISOString();
    const items = order.items.map((item) => ({ ...item, kitchenDoneAt: item.kitchenDoneAt ?? now }));
    // The lines are copies, and the order changes only through the book; the push then uses the
    // order that the book returns.
    const ready = book.change(restaurant, order, { items, kitchenReadyAt: now });
    tell(restaurant, ready);
    return ready;
  }

  app.post<{ Params: { id: string } }>('/kitchen/orders/:id/ready', async (request) => {
    const { restaurant } = enter(request);
    return tableReady(restaurant, book.find(restaurant, request.params.id));
  });

  return { tableReady };
}
