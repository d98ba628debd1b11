/*
 * Edits the draft of the table on show and opens the dialogs for its bill. Cart and note go
 * through `desk.changeDraft`, which refreshes the shown state at once, so the cart can be read
 * back right after a change. Dialogs live in the shared state alone, and opening one sends
 * nothing.
 */
import { type CartAction, cartReducer } from '@core/cart/cart';
import { type CartLine, linePerUnitKurus } from '@core/cart/cart-line';
import { apiRequest } from '@screens/base/api';
import { LINE_NAME_MAX } from '@shared/domain/orders/create-order';
import type { DraftRemovalInput } from '@shared/domain/orders/order-changes';
import { cutText } from '@shared/domain/text/cut-text';
import { manualSurchargeKurus } from '@shared/records/tables/table-charges';
import { shownBill } from './bill-changes';
import type { TableDesk } from './table-desk';
import { tablePath } from './table-path';
import type { SheetDialog, TableService } from './table-service';

type Sheet = Pick<
  TableService,
  | 'changeCart'
  | 'decrementLine'
  | 'removeLine'
  | 'changeNote'
  | 'beginPrice'
  | 'beginMove'
  | 'beginMerge'
  | 'beginSplit'
  | 'beginVoid'
  | 'changeDialog'
  | 'closeDialog'
>;

// What staff write on the sheet of a table before anything is sent.
export function createSheet(desk: TableDesk): Sheet {
  const { state, change } = desk;

  function changeCart(action: CartAction) {
    const { entry, cart, sending } = state();
    if (!entry) return;
    const lines = cartReducer(cart, action);
    // A line on its way must stay the very same object, or the whole action is refused: once the
    // round arrives its lines leave the draft by id, and an edit made meanwhile would vanish with
    // them.
    const isLocked = cart.some((line) => sending.has(line.id) && !lines.includes(line));
    if (isLocked || lines === cart) return;
    desk.changeDraft(entry.tableId, { lines });
  }

  // The cloud writes down what is taken off before the kitchen hears of it. Staff don't wait for that.
  async function report(tableId: string, line: CartLine, qty: number) {
    const removal: DraftRemovalInput = {
      name: cutText(line.productName, LINE_NAME_MAX),
      variantName: line.variantName,
      qty,
      lineTotalKurus: Math.max(0, linePerUnitKurus(line) * qty),
    };
    const answer = await apiRequest('POST', tablePath(tableId, 'draft-removals'), removal);
    if (!answer.ok) console.warn(`[tables] draft removal not logged — ${answer.errorKey}`);
  }

  function takeOff({ id }: CartLine, type: 'decrement' | 'remove') {
    const { entry, cart } = state();
    // Read before the change, since the difference is what gets reported: from 3 to 2 reports 1,
    // and a line that is gone counts as 0 and reports 3. A refused change reports nothing.
    const line = cart.find((each) => each.id === id);
    changeCart({ type, id });
    const left = state().cart.find((each) => each.id === id)?.qty ?? 0;
    if (entry && line && left < line.qty) report(entry.tableId, line, line.qty - left);
  }

  // Without an open bill the press does nothing.
  const begin = (dialog: SheetDialog) => {
    if (state().table?.openOrder) change({ dialog });
  };

  return {
    changeCart,
    decrementLine: (line) => takeOff(line, 'decrement'),
    removeLine: (line) => takeOff(line, 'remove'),

    changeNote(note) {
      const { entry } = state();
      if (entry) desk.changeDraft(entry.tableId, { note });
    },

    // With what the bill has already.
    beginPrice() {
      const { bill } = shownBill(state()) ?? {};
      if (!bill) return;
      const surchargeKurus = manualSurchargeKurus(bill.surchargeKurus, bill.tableCharges);
      // A surcharge set by hand goes first; otherwise the dialog starts on the discount, even at
      // 0.
      if (surchargeKurus > 0) begin({ kind: 'price', mode: 'surcharge', amountKurus: surchargeKurus });
      else begin({ kind: 'price', mode: 'discount', amountKurus: bill.discountKurus });
    },
    beginMove: () => begin({ kind: 'move' }),
    beginMerge: () => begin({ kind: 'merge', targetId: null }),
    beginSplit: () => begin({ kind: 'split', step: 'lines', selection: new Map() }),
    beginVoid: () => begin({ kind: 'void', reason: '' }),

    changeDialog(kind, changes) {
      const { dialog } = state();
      // Changes for a dialog that has closed or given way to another are dropped. The cast is
      // there because the spread loses which fields belong to which kind.
      if (dialog?.kind === kind) change({ dialog: { ...dialog, ...changes } as SheetDialog });
    },
    closeDialog: () => change({ dialog: null }),
  };
}
