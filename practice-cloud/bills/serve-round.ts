import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { DiningTableDto } from '@shared/records/tables/tables-board';
import type { Actor, OrderBook } from '../core/order-book';
import { orderRecord } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { fullTableName, openBill } from './tables-board';

type Round = { restaurant: Restaurant; table: DiningTableDto; items: OrderItemDto[]; actor: Actor };

const named = (items: readonly OrderItemDto[]) =>
  items.map(({ qty, productName }) => ({ qty, name: productName }));

// The first round opens the table's bill, later ones are added to it.
export function serveRound(book: OrderBook, { restaurant, table, items, actor }: Round): OrderDto {
  const bill = openBill(restaurant, table);
  if (bill) {
    book.note(restaurant, bill.id, actor, {
      kind: 'audit',
      action: 'ROUND_ADDED',
      meta: { items: named(items) },
    });
    return book.change(restaurant, bill, { items: [...bill.items, ...items], kitchenReadyAt: null });
  }
  const now = new Date();
  const opened = orderRecord({
    id: newId(),
    dailyNumber: book.nextNumber(restaurant, istanbulBusinessDate(now)),
    channel: 'TABLE',
    status: 'ACCEPTED',
    fulfilmentType: 'DINE_IN',
    paymentMethod: 'CASH',
    tableId: table.id,
    tableName: fullTableName(restaurant, table),
    createdAt: now.toISOString(),
    acceptedAt: now.toISOString(),
    items,
  });
  const order = book.add(restaurant, opened, actor);
  const meta = { items: named(items) };
  book.note(restaurant, order.id, actor, { kind: 'audit', action: 'TABLE_OPENED', meta });
  return order;
}
