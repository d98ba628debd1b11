/*
 * Opens the payment dialog for a table's bill and later turns that dialog into the close call sent
 * to the cloud. openClosing has to come first, since confirmClose sends nothing unless a close
 * dialog is on show. The two share the desk's state: parts, discount and waiver are read from the
 * dialog, not passed in. confirmClose hands its steps to end as the prepare callback, so they run
 * after the bill was read again, and a question for staff comes back as the return value.
 */
import { NETWORK_ERROR_KEY } from '@core/error-key';
import { mealCardBrandPatch, paymentLabelPatch } from '@core/orders/payment-details';
import { toTenderPart } from '@core/orders/tenders';
import { firstPart } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import { dominantTenderMethod, type TableCloseInput } from '@shared/records/tables/table-bills';
import type { BillChanges } from './bill-changes';
import type { BillEnds } from './bill-ends';
import type { Register } from './register';
import type { TableDesk } from './table-desk';
import type { TableReadings } from './table-readings';
import type { Closing, ClosingQuestion } from './table-service';

// How a bill is paid at its table, from "Hesabı Kapat" to "Kapat ve Öde".
export function createClosing(
  desk: TableDesk,
  readings: TableReadings,
  { openBill }: BillChanges,
  end: BillEnds['end'],
  register: Register,
) {
  const { state } = desk;
  const closing = () => {
    const { dialog } = state();
    return dialog?.kind === 'close' ? dialog : null;
  };

  return {
    // With what the bill costs now. The cart is sent before.
    async openClosing(tableId: string, orderId: string): Promise<void> {
      await readings.serve(tableId, async () => {
        const bill = await openBill(tableId, orderId);
        if (!bill || !desk.isOnShow(tableId)) return;
        const price = { discountKurus: bill.discountKurus, waivesCharges: false };
        const part = firstPart(closingPrice(bill, price).dueKurus, desk.house()?.settings ?? null);
        const atRegister = { hasRegister: null, sale: null, registerErrorKey: null };
        // No news yet: minus infinity is below every press time, so newsAt > seenAt stays false
        // until newsAt is set to a real time.
        const news = { newsAt: Number.NEGATIVE_INFINITY };
        desk.change({
          dialog: { kind: 'close', parts: [part], tenderedKurus: 0, ...price, ...news, ...atRegister },
        });
      });
    },

    async confirmClose(
      answered: ClosingQuestion | null = null,
      seenAt = performance.now(),
    ): Promise<ClosingQuestion | null> {
      let question = null as ClosingQuestion | null;
      // The dialog at the press, kept because reading the bill and asking the register take time.
      // Its parts are compared by identity below, so a replaced array counts as changed even with
      // equal amounts.
      const pressed = closing();
      await end('closed', async ({ id }, tableId) => {
        // Staff who answered 'unknown' go on without the register, so it isn't asked a second
        // time.
        const standing = answered === 'unknown' ? answered : await register.leave(id);
        const dialog = closing();
        // Staff may have closed it meanwhile.
        if (!dialog) return null;
        const errorKey =
          ((dialog.newsAt > seenAt || dialog.parts !== pressed?.parts) && 'common.figuresChanged') ||
          (standing === 'offline' && NETWORK_ERROR_KEY);
        if (errorKey) {
          desk.tellError(errorKey, tableId);
          return null;
        }
        // With answered null, a standing of 'unknown' goes back as the question and nothing is
        // sent. Called again with answered 'unknown', the two are equal and the close goes out.
        if ((standing === 'paying' || standing === 'unknown') && standing !== answered) {
          question = standing;
          return null;
        }
        const body = closingInput(dialog, desk.house()?.isOwner ?? false);
        return {
          call: 'close',
          body,
          // Another till may have taken the money in its own way, or staff have chosen another payment since this press.
          isDone: ({ status, paymentMethod }) => {
            // With no close dialog on show at this table there are no parts to compare, so status
            // and method decide alone.
            const now = desk.isOnShow(tableId) ? closing() : null;
            const isAsked = !now || now.parts === dialog.parts;
            return status === 'COMPLETED' && paymentMethod === body.paymentMethod && isAsked;
          },
        };
      });
      return question;
    },
  };
}

/**
 * A single part is sent flat, with its own brand or label. Otherwise the parts go as a payments
 * list, and paymentMethod names the dominant one, or CASH if there is none. The waiver counts for
 * an owner only; else its key is left out, as spreading false adds nothing.
 */
function closingInput({ parts, discountKurus, waivesCharges }: Closing, isOwner: boolean): TableCloseInput {
  const common = { discountKurus, ...(waivesCharges && isOwner && { waiveTableCharges: true }) };
  const [only] = parts;
  if (only && parts.length === 1) {
    const { method, mealCardBrand, label } = only;
    const details = { ...mealCardBrandPatch(method, mealCardBrand), ...paymentLabelPatch(method, label) };
    return { paymentMethod: method, ...details, ...common };
  }
  const payments = parts.map(toTenderPart);
  return { paymentMethod: dominantTenderMethod(payments) ?? 'CASH', payments, ...common };
}
