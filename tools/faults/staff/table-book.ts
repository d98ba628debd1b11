/*
 * Reads from the practice cloud and from printed papers what became of the tables' bills, in the
 * words that TableStaff gives its deeds and notes. It also compares closed bills with their
 * payments, ordered lines with served ones, and each till's board with the open bills. A wording
 * changed here has to change in TableStaff too, or deeds and events no longer match.
 */
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderHistoryEventDto } from '@shared/domain/orders/order-history';
import { openBill } from '../../../practice-cloud/bills/tables-board';
import type { Cloud } from '../../../practice-cloud/cloud';
import { isClosed } from '../../../practice-cloud/core/order-record';
import { paymentsOf } from '../../../practice-cloud/core/payments';
import { closingOf, type TableStaff } from './table-staff';

// The notes of a round's lines on its kitchen ticket.
export const linesOnTickets = (papers: readonly Uint8Array[]) =>
  papers.flatMap((paper) => {
    // Empty lines go first, so that the heading is at index 0 even when the paper starts with a
    // blank.
    const lines = previewEscPos(paper, 48).lines.filter((line) => line.trim() !== '');
    const isForKitchen = lines[0] === 'OCAK' || lines[0] === 'SOĞUK';
    // A line such as "  ! #A7" gives "#A7"; lines of another form give nothing.
    return isForKitchen ? lines.flatMap((line) => /^ +! (#.+)$/.exec(line)?.[1] ?? []) : [];
  });

function inWordsOfStaff({ dailyNumber }: OrderDto, { action, meta }: OrderHistoryEventDto): string[] {
  const bill = `#${dailyNumber}`;
  // The first item is enough, because staff split off units of a single line: "2 Ayran from #12 to
  // B-3".
  const [line] = (meta?.items ?? []) as { qty: number; name: string }[];
  if (action === 'TABLE_MOVED') return [`${bill} to ${meta?.toTable}`];
  if (action === 'TABLE_MERGED_INTO') return [`${bill} merged`];
  if (action === 'TABLE_SPLIT') return [`${line?.qty} ${line?.name} from ${bill} to ${meta?.toTable}`];
  if (action === 'DISCOUNT_SET') return [`${bill} discount ${meta?.discountKurus}`];
  return action === 'ORDER_CANCELLED' ? [`${bill} void`] : [];
}

// What was done to the bills since then, as staff name it.
export function doneAtTables({ restaurant, book }: Cloud, since: string): string[] {
  const bills = restaurant.orders.filter(
    ({ channel, createdAt }) => channel === 'TABLE' && createdAt >= since,
  );
  const done = bills.flatMap((bill) =>
    book.eventsOf(restaurant, bill).flatMap((event) => inWordsOfStaff(bill, event)),
  );
  // Taken from the bill's state and not its events, so each closed bill gives one name.
  const paid = bills.filter(isClosed).map((bill) => closingOf(bill, bill.paymentMethod));
  // A discount that is set again stays the same.
  const isAgain = (name: string, index: number) => name.includes('discount') && done.indexOf(name) < index;
  // Only later copies of the same discount are dropped. A second "#7 merged" stays, so that it can
  // be found as done too often.
  return [...done.filter((name, index) => !isAgain(name, index)), ...paid];
}

// How many of each line are on bills, by its note.
export function served({ restaurant }: Cloud): Map<string, number> {
  const units = new Map<string, number>();
  // A split can leave one note on two bills, so units are added up over all orders: 2 here and 1
  // there make 3.
  for (const { note, qty } of restaurant.orders.flatMap(({ items }) => items)) {
    if (note?.startsWith('#')) units.set(note, (units.get(note) ?? 0) + qty);
  }
  return units;
}

// Where bills, their payments, what was ordered and what a till shows don't agree.
export async function differencesAtTables(cloud: Cloud, staff: readonly TableStaff[]): Promise<string[]> {
  const { restaurant } = cloud;
  const differences = restaurant.orders.filter(isClosed).flatMap((bill) => {
    // A closed bill without payments adds up to 0 and is reported unless its total is 0 too.
    const paidKurus = paymentsOf(restaurant, bill).reduce((sum, { amountKurus }) => sum + amountKurus, 0);
    return paidKurus === bill.grandTotalKurus ? [] : `#${bill.dailyNumber} and its payments`;
  });
  const units = served(cloud);
  for (const [note, [min, max]] of staff.flatMap(({ ordered }) => [...ordered])) {
    // A note that is on no bill counts as 0, which passes only where the minimum allows it. Both
    // ends of the range are included.
    const qty = units.get(note) ?? 0;
    if (qty < min || qty > max) differences.push(`${qty} of ${note} on bills, ${min} to ${max} ordered`);
  }
  // Worked out once, before the boards are read one after another, so bills mustn't change
  // meanwhile.
  const open = restaurant.tables.flatMap((table) => {
    const bill = openBill(restaurant, table);
    return bill ? `${table.name} ${bill.grandTotalKurus}` : [];
  });
  for (const waiter of staff) {
    const board = await waiter.board();
    // Compared as text, so both sides have to list the tables in the same order.
    if (board.join() !== open.join()) differences.push(`a board says ${board}, the cloud ${open}`);
  }
  return differences;
}
