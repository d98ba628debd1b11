/*
 * Wires the table screen's parts into one service object that the screen calls. They share a
 * single desk, whose store holds the board, the entry on show, its bill, the cart and the dialog.
 * A visit runs from selectTable, which shows a sheet, through add and confirmEntry to beginClose,
 * which sends the cart before the payment dialog opens. The board is polled and pushes are
 * followed only between open and the call of the function it returns.
 */
import { toggleAreaFocus } from '@core/tables/area-focus';
import { findTable, isServed } from '@core/tables/board-tables';
import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { keepReading } from '@screens/base/keep-reading';
import { createBillChanges } from './bill-changes';
import { createBillClosing } from './bill-closing';
import { createBillEnds } from './bill-ends';
import { createRegister } from './register';
import { createRounds } from './rounds';
import { createSheet } from './sheet';
import { writeAreaFocus } from './stored-focus';
import { createTableDesk } from './table-desk';
import { createTableMenu } from './table-menu';
import { createTableReadings } from './table-readings';
import type { TableService } from './table-service';

/**
 * Focus and pushes read the board sooner; the interval covers a change whose push never arrived.
 */
const BOARD_POLL_MS = 10_000;

export function createTableService(): TableService {
  const desk = createTableDesk();
  const { store, state, change } = desk;
  const menu = createTableMenu(desk);
  const readings = createTableReadings(desk);
  const rounds = createRounds(desk, readings, menu);
  const sheet = createSheet(desk);
  const changes = createBillChanges(desk, readings);
  const register = createRegister(desk, readings);
  // end is kept out of the service: it is handed to the closing below, while the finished endings
  // are spread into the result.
  const { end, ...ends } = createBillEnds(desk, readings, changes, register);
  // openClosing is held back too, so that callers reach it through beginClose, after the cart was
  // sent.
  const { openClosing, ...closing } = createBillClosing(desk, readings, changes, register, end);

  // Whoever comes to the table has heard the guests who called. Their orders are looked at one by one.
  async function acknowledgeCalls(tableId: string) {
    const { requests = [], reloadRequests } = desk.house() ?? {};
    const calls = requests.filter(
      (request) => request.tableId === tableId && request.status === 'PENDING' && request.kind !== 'ORDER',
    );
    if (calls.length === 0) return;
    await Promise.all(
      calls.map(({ id }) => apiRequest('POST', `/table-qr/requests/${encodeURIComponent(id)}/ack`)),
    );
    // Waits for the answers to all acks, so that the list isn't read again while they are under
    // way.
    reloadRequests?.();
  }

  return {
    store,
    register,

    open(house) {
      const close = desk.open(house);
      const unfollowMenu = menu.follow();
      desk.onceRecovered(rounds.lookForRounds);
      desk.onceRecovered(desk.forgetOldNotes);
      readings.loadBoard();
      const stopReading = keepReading(readings.loadBoard, {
        everyMs: BOARD_POLL_MS,
        onFocus: true,
        pushes: [bridge.orders.onChanged],
      });
      return () => {
        stopReading();
        unfollowMenu();
        close();
      };
    },

    loadBoard: readings.loadBoard,

    selectTable(tableId, areaName) {
      const table = findTable(state().board, tableId);
      if (!table || !isServed(table)) return;
      // Not awaited: the sheet opens without waiting for the acks.
      acknowledgeCalls(tableId);
      rounds.lookForRounds();
      menu.price();
      const at = { tableId, tableName: table.name, areaName };
      const { openOrder } = table;
      if (!openOrder) return desk.showSheet({ kind: 'open', ...at }, null);
      desk.showSheet({ kind: 'round', orderId: openOrder.id, ...at }, table);
      // Comes after showSheet, since it is given no id and the bill to read follows from the entry
      // on show.
      readings.loadBill();
    },

    toggleFocus(areaId) {
      const focus = toggleAreaFocus(state().focus, areaId);
      change({ focus });
      writeAreaFocus(focus);
    },

    leaveSheet: desk.leaveSheet,
    ...sheet,
    add(draft) {
      sheet.changeCart({ type: 'add', draft: menu.withPriceTold(draft) });
      // Where another till has closed the bill before, it begins a new one.
      readings.followBoard();
    },
    changeGuests: (guests) => change({ guests }),
    toggleEditing: () => change(({ isEditing }) => ({ isEditing: !isEditing })),

    confirmEntry: rounds.confirmEntry,
    adjustLine: changes.adjustLine,
    markServed: changes.markServed,
    loadBill: readings.loadBill,
    applyPrice: changes.applyPrice,
    ...ends,
    ...closing,

    async beginClose() {
      const { entry } = state();
      if (!entry) return;
      // Null at a table that has no bill yet; the first round sent there brings the id.
      let orderId = entry.kind === 'round' ? entry.orderId : null;
      // What is added while the cart is on its way is sent too.
      while (desk.isOnShow(entry.tableId) && state().cart.length > 0) {
        const bill = await rounds.confirmEntry();
        // Without a bill the round didn't go through, and a dialog now would ask for a sum that
        // lacks the cart.
        if (!bill) return;
        orderId = bill.id;
      }
      // With an empty cart at a table without a bill, orderId is still null and nothing opens. The
      // same holds once staff have left for another table while the cart was being sent.
      if (orderId && desk.isOnShow(entry.tableId)) await openClosing(entry.tableId, orderId);
    },
  };
}
