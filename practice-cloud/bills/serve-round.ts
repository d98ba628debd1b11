/*
 * Puts priced lines on a table's bill, be it a new one or the one that is open. A round without an
 * open bill takes the path through openTable, which has newBill build the record, gives it to the
 * order book and then notes the opening. Both paths leave an audit note with the names and
 * quantities of the lines that just came, not of the whole bill. newBill stores no order itself,
 * but it does ask the book for a daily number.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { DiningTableDto } from '@shared/records/tables/tables-board';
import type { Actor, OrderBook } from '../core/order-book';
import { orderRecord } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import { withLines } from './bill-lines';
import { fullTableName, openBill } from './tables-board';

type Round = { restaurant: Restaurant; table: DiningTableDto; items: OrderItemDto[]; actor: Actor };

export const named = (items: readonly OrderItemDto[]) =>
  items.map(({ qty, productName }) => ({ qty, name: productName }));

// The first round opens the table's bill, later ones are added to it.
export function serveRound(book: OrderBook, round: Round): OrderDto {
  const { restaurant, table, items, actor } = round;
  const bill = openBill(restaurant, table);
  if (!bill) return openTable(book, round);
  const meta = { items: named(items) };
  book.note(restaurant, bill.id, actor, { kind: 'audit', action: 'ROUND_ADDED', meta });
  // The new lines go behind those already there. The ready mark falls, since the kitchen has
  // something to do again even if it had finished the earlier rounds.
  return book.change(restaurant, bill, {
    ...withLines(bill, [...bill.items, ...items]),
    kitchenReadyAt: null,
  });
}

type Opening = Partial<
  Pick<OrderDto, 'id' | 'note' | 'guestCount' | 'paymentMethod' | 'mealCardBrand' | 'paymentLabel'>
>;

export function openTable(
  book: OrderBook,
  { restaurant, table, items, actor }: Round,
  opening: Opening = {},
): OrderDto {
  const order = book.add(restaurant, newBill(book, { restaurant, table, items }, opening), actor);
  const meta = { items: named(items) };
  book.note(restaurant, order.id, actor, { kind: 'audit', action: 'TABLE_OPENED', meta });
  return order;
}

export function newBill(
  book: OrderBook,
  { restaurant, table, items }: Omit<Round, 'actor'>,
  opening: Opening = {},
): OrderDto {
  // One moment serves for the business date and both timestamps, so a bill made around midnight
  // cannot carry a number of one day and a time of another.
  const now = new Date();
  // The opening is spread last and wins over the defaults, so a client's id replaces the new one
  // and a chosen payment replaces cash. A key that is present but undefined would overwrite its
  // default as well.
  const bill = orderRecord({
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
    tableCharges: chargesFor(restaurant, opening.guestCount ?? 0),
    items: [],
    ...opening,
  });
  // The lines come in a second step because withLines takes a finished bill, which here already
  // holds its table charges and the opening's values.
  return orderRecord({ ...bill, ...withLines(bill, items) });
}

// Null where the restaurant asks for neither cover nor service.
function chargesFor({ settings }: Restaurant, guests: number): OrderDto['tableCharges'] {
  const { coverPerPersonKurus, servicePercent } = settings.tableCharges;
  if (coverPerPersonKurus === 0 && servicePercent === 0) return null;
  // Three guests at 2500 make 7500. An unknown guest count arrives as 0 and gives no cover, yet
  // the record is kept with its rates. Service starts at 0, as the bill has no lines at this
  // point.
  const coverKurus = guests * coverPerPersonKurus;
  return { guests, coverPerPersonKurus, coverKurus, servicePercent, serviceKurus: 0 };
}
