/*
 * Tells a restaurant's screens when the kitchen has finished an order, and keeps the address of
 * the pickup board. News of a ready order goes out by two ways: the order book reports a move to
 * READY, or tableReady marks the waiting lines of an order as done. Both end in the same
 * 'kitchen.ready' push.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import type { KitchenReadyPush } from '@shared/domain/push/payloads';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './data/restaurant';
import type { OrderBook } from './order-book';
import { perRestaurant, type Restaurants } from './restaurants';

export function openKitchen({ app, feed }: CloudServer, { enter }: Restaurants, book: OrderBook) {
  function tell(restaurant: Restaurant, { id, dailyNumber, channel, tableId, tableName }: OrderDto) {
    const ready: KitchenReadyPush = { orderId: id, dailyNumber, channel, tableId, tableName };
    feed.push(restaurant.id, 'kitchen.ready', ready);
  }

  book.onMove((restaurant, order) => {
    if (order.status === 'READY') tell(restaurant, order);
  });

  // A table's lines that wait in the kitchen are done; a later round waits anew.
  function tableReady(restaurant: Restaurant, order: OrderDto): OrderDto {
    // Also true for an order without lines, which is therefore refused as well.
    if (order.items.every(({ kitchenDoneAt }) => kitchenDoneAt)) {
      throw new CloudError(409, 'kitchen.nothing_pending');
    }
    const now = new Date().toISOString();
    // Lines done earlier keep their time. With one line done at 19:00 and another waiting, a call
    // at 19:20 gives 19:00 and 19:20, and kitchenReadyAt becomes 19:20.
    const items = order.items.map((item) => ({ ...item, kitchenDoneAt: item.kitchenDoneAt ?? now }));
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

// The screen on which guests read whose order is ready; its address is the only key to it.
export function openPickupBoard({ app }: CloudServer, { enter }: Restaurants) {
  // A null url means that there is no board; posting again replaces the address with a new one.
  const boards = perRestaurant(() => ({ url: null as string | null }));

  app.get('/kitchen/pickup-board', async (request) => boards(enter(request).restaurant));
  app.post('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: `https://pano.example/${newId()}` }),
  );
  app.delete('/kitchen/pickup-board', async (request) =>
    Object.assign(boards(enter(request).restaurant), { url: null }),
  );
}
