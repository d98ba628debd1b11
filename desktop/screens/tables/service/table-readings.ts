import { resolveAreaFocus } from '@core/tables/area-focus';
import { findTable } from '@core/tables/board-tables';
import { followBill } from '@core/tables/follow-bill';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { isEarlier } from '@shared/domain/time/moments';
import { isTerminal } from '@shared/domain/vocabulary/order-status';
import { type TablesBoard, tablesBoardSchema } from '@shared/records/tables/tables-board';
import { replaceEqualDeep } from '@tanstack/react-query';
import { readAreaFocus } from './stored-focus';
import type { TableDesk } from './table-desk';

export const readOrder = (orderId: string): Promise<CloudAnswer<OrderDto>> =>
  sendCloud('GET', `/orders/${encodeURIComponent(orderId)}`, undefined, orderDtoSchema);

const askForBoard = () => sendCloud('GET', '/tables/board', undefined, tablesBoardSchema);

// The bill of whoever sits at this table by now. Null: nobody does.
export async function readBillAt(tableId: string): Promise<CloudAnswer<OrderDto | null>> {
  const board = await askForBoard();
  if (!board.ok) return board;
  const openOrder = findTable(board.data, tableId)?.openOrder;
  return openOrder ? readOrder(openOrder.id) : { ok: true, data: null };
}

// Whether guests at this table still eat on this bill.
export const isOpenAt = (tableId: string, { status, ...bill }: OrderDto) =>
  bill.tableId === tableId && !isTerminal(status);

// Keeps what is on show as new as the cloud.
export function createTableReadings(desk: TableDesk) {
  const { state, change, isBusy } = desk;
  // Our own changes so far, and how many of them the board on show has seen.
  let changesMade = 0;
  let changesSeen = 0;

  const readBoard = oneAtATime(async () => {
    const changesBefore = changesMade;
    const answer = await askForBoard();
    // It left the cloud before a change of ours did its work; the read that follows each change is the newer one.
    if (changesMade !== changesBefore) return;
    if (!answer.ok) {
      if (answer.status === 200) console.warn('[tables] dropped invalid board response');
      change({ boardErrorKey: answer.errorKey });
      return;
    }
    const board = replaceEqualDeep(state().board, answer.data);
    const areaIds = board.areas.map(({ id }) => id);
    change({ board, boardErrorKey: null, focus: resolveAreaFocus(readAreaFocus(), areaIds) });
    changesSeen = changesMade;
    desk.onceRecovered(() => desk.followBills(board));
    followBoard();
  });

  // A bill that is slow to come doesn't hold up the next table's.
  let billReader = { orderId: '', read: async () => {} };
  // The reading of a bill that has begun last.
  let billReading = Promise.resolve();

  async function readBill(orderId: string): Promise<void> {
    const answer = await readOrder(orderId);
    if (answer.ok) takeBill(answer.data);
    else if (shownBillId() === orderId) change({ billErrorKey: answer.errorKey });
  }

  async function readShownBill(): Promise<void> {
    const orderId = shownBillId();
    if (!orderId) return;
    if (billReader.orderId !== orderId) {
      billReader = { orderId, read: oneAtATime(() => (billReading = readBill(orderId))) };
    }
    await billReader.read();
  }

  function shownBillId(): string | null {
    const { entry } = state();
    return entry?.kind === 'round' ? entry.orderId : null;
  }

  // What other tills have done at the table that is on show.
  function followBoard() {
    const { board, entry, cart, dialog, table: tableBefore } = state();
    if (!board || !entry || changesSeen !== changesMade) return;
    const { tableId, tableName, areaName } = entry;
    const table = findTable(board, tableId);
    const openOrder = table?.openOrder;
    if (!openOrder) {
      if (entry.kind === 'open' || isBusy(tableId)) return;
      // Closed or moved by another till; said where the bill stood.
      const gone = { table: null, bill: null, billErrorKey: 'tables.not_open', dialog: null };
      if (cart.length === 0 || !table?.active) return change(gone);
      // What is being typed can still be sent, for whoever sits there now.
      change({ ...gone, billErrorKey: null, entry: { kind: 'open', tableId, tableName, areaName } });
      return desk.tellError('tables.not_open', tableId);
    }
    const isAnother = entry.kind === 'open' || entry.orderId !== openOrder.id;
    // Our own opening, whose answer is still on its way.
    if (isAnother && state().drafts.get(tableId)?.sent?.orderId === openOrder.id && isBusy(tableId)) return;
    if (isAnother) {
      const next = { kind: 'round' as const, orderId: openOrder.id, tableId, tableName, areaName };
      change({ entry: next, table, bill: null, billErrorKey: null, dialog: null });
      // What staff have begun was for the guests before. An operation that is under way tells for itself.
      const hasBegun = entry.kind === 'round' && (dialog !== null || cart.length > 0);
      if (hasBegun && !isBusy(tableId)) desk.tellError('common.figuresChanged', tableId);
    } else if (table !== tableBefore) {
      change({ table });
    }
    // An operation that is under way reads the bill itself.
    const { bill } = state();
    const isSame =
      bill?.grandTotalKurus === openOrder.grandTotalKurus &&
      bill.items.length === openOrder.itemCount &&
      (bill.kitchenReadyAt ?? null) === (openOrder.kitchenReadyAt ?? null);
    if (!isSame && !isBusy(tableId)) readShownBill();
  }

  // Only the bill that is on show, and never an older state of it.
  function takeBill(bill: OrderDto) {
    const { bill: before, dialog } = state();
    if (shownBillId() !== bill.id) return;
    if (before?.id === bill.id && isOlder(bill, before)) return;
    change({ bill, billErrorKey: null });
    if (dialog?.kind === 'close' && before) change({ dialog: followBill(dialog, before, bill) });
  }

  const readings = {
    takeBill,
    followBoard,

    // Null when it could not be read.
    async loadBoard(): Promise<TablesBoard | null> {
      await readBoard();
      const { board, boardErrorKey } = state();
      return boardErrorKey ? null : board;
    },

    // The bill on show as it is now; null when it could not be read.
    async loadBill(): Promise<OrderDto | null> {
      await readShownBill();
      const { bill, billErrorKey } = state();
      return billErrorKey ? null : bill;
    },

    // The bill on show as it was last read. Just after its table was pressed that reading is on its way.
    async knownBill(): Promise<OrderDto | null> {
      if (!state().bill) await billReading;
      return state().bill;
    },

    // One bill operation at a table. What other tills have done meanwhile shows when it is over.
    async serve<Answer>(tableId: string, work: () => Promise<Answer>): Promise<Answer | null> {
      const answer = await desk.alone(tableId, work);
      followBoard();
      return answer;
    },

    // After each change: boards that were asked for before it don't count any more.
    async loadChanged(): Promise<void> {
      changesMade += 1;
      await Promise.all([readings.loadBill(), readings.loadBoard()]);
    },
  };
  return readings;
}

export type TableReadings = ReturnType<typeof createTableReadings>;

const isOlder = ({ updatedAt }: OrderDto, than: OrderDto) =>
  updatedAt !== null && than.updatedAt !== null && isEarlier(updatedAt, than.updatedAt);
