import { NETWORK_ERROR_KEY } from '@core/error-key';
import { closingPayments, firstPart, partsForDue, remainingKurus } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import type { OrderDto } from '@shared/domain/orders/order';
import { type BillChanges, closingOf } from './bill-changes';
import type { BillEnds } from './bill-ends';
import type { Register } from './register';
import type { TableDesk } from './table-desk';
import { isOpenAt, type TableReadings } from './table-readings';
import type { ClosingQuestion } from './table-service';

// How the guests of a bill pay, until it is closed.
export function createBillClosing(
  desk: TableDesk,
  readings: TableReadings,
  { openBill }: BillChanges,
  register: Register,
  end: BillEnds['end'],
) {
  const { state } = desk;
  // Staff may be closing another table's bill by then.
  const closingAt = (tableId: string) => (desk.isOnShow(tableId) ? closingOf(state()) : null);

  return {
    // At once, with the bill on show. The cart is sent before.
    async openClosing(tableId: string, orderId: string): Promise<void> {
      await readings.serve(tableId, async () => {
        const known = await readings.knownBill();
        const isOpen = known?.id === orderId && isOpenAt(tableId, known);
        const bill = isOpen ? known : await openBill(tableId, orderId);
        if (!bill || !desk.isOnShow(tableId)) return;
        const price = { discountKurus: bill.discountKurus, waivesCharges: false };
        const part = firstPart(closingPrice(bill, price).dueKurus, desk.house()?.settings ?? null);
        desk.change({ dialog: { kind: 'close', parts: [part], tenderedKurus: 0, ...price, sale: null } });
      });
      // By now it may cost something else, or be gone: the open dialog follows.
      await Promise.all([readings.loadBill(), readings.loadBoard()]);
    },

    // A reward that guests have used, or given back. Staff may have gone on in the dialog since, or to another bill.
    takeReward(bill: OrderDto) {
      readings.takeBill(bill);
      const closing = closingOf(state());
      if (!closing || state().bill?.id !== bill.id) return;
      const { discountKurus } = bill;
      const { dueKurus } = closingPrice(bill, { ...closing, discountKurus });
      desk.change({ dialog: { ...closing, discountKurus, parts: partsForDue(closing.parts, dueKurus) } });
    },

    async confirmClose(answered: ClosingQuestion | null = null, readKurus = state().bill?.grandTotalKurus) {
      let question = null as ClosingQuestion | null;
      const pressed = closingOf(state());
      await end('closed', async (pressedBill, tableId) => {
        const isRead = ({ grandTotalKurus }: OrderDto) => grandTotalKurus === readKurus;
        // A press that closes nothing leaves the register alone.
        const standing =
          isRead(pressedBill) && answered !== 'unknown' ? await register.leave(pressedBill.id) : answered;
        // The register takes its time: by now another till may have added a round, or seated others at this table.
        const bill = await openBill(tableId, pressedBill.id);
        const dialog = closingAt(tableId);
        // Staff may have closed it meanwhile.
        if (!bill || !dialog) return null;
        // Another till has changed what the bill costs, or guests have paid it at the register: maybe another amount.
        const isWhole = remainingKurus(closingPrice(bill, dialog).dueKurus, dialog.parts) === 0;
        const isNews = !isRead(bill) || dialog.parts !== pressed?.parts || !isWhole;
        if (isNews || standing === 'offline') {
          desk.tellError(isNews ? 'common.figuresChanged' : NETWORK_ERROR_KEY, tableId);
          return null;
        }
        if ((standing === 'LOCKED' || standing === 'unknown') && standing !== answered) {
          question = standing;
          return null;
        }
        const { discountKurus, waivesCharges } = dialog;
        const waives = waivesCharges && desk.house()?.isOwner && { waiveTableCharges: true };
        const body = { ...closingPayments(dialog.parts), discountKurus, ...waives };
        // Another till may have taken the money in its own way, or staff have chosen another payment since this press.
        const isDone = ({ status, paymentMethod }: OrderDto) => {
          const now = closingAt(tableId);
          const isAsked = !now || JSON.stringify(now.parts) === JSON.stringify(dialog.parts);
          return status === 'COMPLETED' && paymentMethod === body.paymentMethod && isAsked;
        };
        return { call: 'close', body, isDone };
      });
      return question;
    },
  };
}
