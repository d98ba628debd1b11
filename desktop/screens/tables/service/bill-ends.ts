import { NETWORK_ERROR_KEY } from '@core/error-key';
import { toSplitLines } from '@core/orders/split-bill';
import { otherBills } from '@core/tables/board-tables';
import { closingPayments, firstPart, partsForDue, remainingKurus } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import type { CloudAnswer } from '@screens/base/cloud-send';
import type { OrderDto } from '@shared/domain/orders/order';
import { type BillChange, type BillChanges, closingOf } from './bill-changes';
import type { Register } from './register';
import type { TableDesk } from './table-desk';
import { readOrder, type TableReadings } from './table-readings';
import type { ClosingQuestion, TableNews } from './table-service';

const LOOK_AGAIN_MS = 5000;

type Ending = { tableId: string; bill: OrderDto; news: TableNews; isDone: BillChange['isDone'] };

// Merged or released. A bill that was given up is cancelled, too, and keeps its lines.
const hasEndedEmpty = ({ status, items }: OrderDto) => status === 'CANCELLED' && items.length === 0;

// What ends a bill at its table. The sheet is left then; lines that were not sent stay with the table.
export function createBillEnds(
  desk: TableDesk,
  readings: TableReadings,
  { openBill, send }: BillChanges,
  register: Register,
) {
  const { state } = desk;
  // Staff may be closing another table's bill by then.
  const closingAt = (tableId: string) => (desk.isOnShow(tableId) ? closingOf(state()) : null);
  // By bill, what may have ended it: the answer was lost.
  const lost = new Map<string, Ending>();

  function finish({ tableId, bill, news }: Ending, now: OrderDto | null) {
    desk.tell(news, bill);
    if (news !== 'moved' && news !== 'splitDone') register.clear(bill.id, tableId);
    const { entry } = state();
    if (desk.isOnShow(tableId) && entry?.kind === 'round' && entry.orderId === bill.id) desk.leaveSheet();
    // Nobody has asked the guests for what another till added in the last moment.
    const isPaid = now?.id === bill.id && now.status === 'COMPLETED';
    if (isPaid && now.itemsTotalKurus !== bill.itemsTotalKurus) {
      desk.tellError('tables.closedOtherwise', tableId);
    }
  }

  // Whether what was lost has ended the bill after all.
  async function hasEnded(orderId: string): Promise<CloudAnswer<boolean>> {
    const ending = lost.get(orderId);
    if (!ending) return { ok: true, data: false };
    const now = await readOrder(orderId);
    if (!now.ok) return now;
    const isDone = ending.isDone(now.data);
    // A press and a look may ask at the same time.
    if (lost.get(orderId) === ending) {
      lost.delete(orderId);
      if (isDone) finish(ending, now.data);
      if (isDone) await readings.loadChanged();
    }
    return { ok: true, data: isDone };
  }

  // The line may be back before anybody presses again.
  async function lookAgain(ending: Ending) {
    const { tableId, bill } = ending;
    lost.set(bill.id, ending);
    while (lost.get(bill.id) === ending) {
      await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      if (!desk.isBusy(tableId)) await hasEnded(bill.id);
    }
  }

  // `prepare` answers null when nothing is to be sent after all.
  async function end(
    news: TableNews,
    prepare: (bill: OrderDto, tableId: string) => BillChange | null | Promise<BillChange | null>,
  ): Promise<void> {
    const { entry } = state();
    if (entry?.kind !== 'round') return;
    const { tableId, orderId } = entry;
    await readings.serve(tableId, async () => {
      // A bill that was moved may be moved on from there.
      const isSamePlace = lost.get(orderId)?.tableId === tableId;
      const ended = await hasEnded(orderId);
      // What may be done already isn't sent again.
      if (!ended.ok) return desk.tellError(ended.errorKey, tableId);
      if (ended.data && isSamePlace) return;
      const bill = await openBill(tableId, orderId);
      const change = bill && (await prepare(bill, tableId));
      if (!change) return;
      const ending = { tableId, bill, news, isDone: change.isDone };
      const outcome = await send(ending, change);
      if (outcome === 'done') finish(ending, state().bill);
      if (outcome === 'lost') lookAgain(ending);
      await readings.loadChanged();
    });
  }

  return {
    moveTo: (toTableId: string) =>
      end('moved', () => ({
        call: 'move',
        body: { toTableId },
        isDone: ({ tableId }) => tableId === toTableId,
      })),

    merge: () =>
      end('merged', (_, tableId) => {
        const { board, dialog } = state();
        const targetId = dialog?.kind === 'merge' ? dialog.targetId : null;
        const target = otherBills(board, tableId).find(({ id }) => id === targetId);
        return target ? { call: 'merge', body: { intoTableId: target.id }, isDone: hasEndedEmpty } : null;
      }),

    splitTo: (toTableId: string) =>
      end('splitDone', ({ items }) => {
        const { dialog } = state();
        if (dialog?.kind !== 'split') return null;
        const lines = toSplitLines(items, dialog.selection);
        const unitsLeft = new Map(
          items.map(({ id, qty }) => [id, qty - Math.min(qty, dialog.selection.get(id) ?? 0)]),
        );
        // A bill that has no line any more was merged by another till: a split leaves some.
        const isDone = (bill: OrderDto) =>
          bill.items.length > 0 &&
          lines.every(({ orderItemId }) => {
            const line = bill.items.find(({ id }) => id === orderItemId);
            return (line?.qty ?? 0) <= (unitsLeft.get(orderItemId) ?? 0);
          });
        return lines.length > 0 ? { call: 'split', body: { toTableId, lines }, isDone } : null;
      }),

    confirmVoid: () =>
      end('voided', () => {
        const { dialog } = state();
        const reason = dialog?.kind === 'void' ? dialog.reason.trim() : '';
        // Another till may have merged the bill: then its guests still have to pay.
        const isDone = ({ status, cancelReason }: OrderDto) =>
          status === 'CANCELLED' && cancelReason === reason;
        return reason ? { call: 'cancel', body: { reason }, isDone } : null;
      }),

    releaseTable: () => end('released', () => ({ call: 'release', isDone: hasEndedEmpty })),

    // With what the bill costs now. The cart is sent before.
    async openClosing(tableId: string, orderId: string): Promise<void> {
      await readings.serve(tableId, async () => {
        const bill = await openBill(tableId, orderId);
        if (!bill || !desk.isOnShow(tableId)) return;
        const price = { discountKurus: bill.discountKurus, waivesCharges: false };
        const part = firstPart(closingPrice(bill, price).dueKurus, desk.house()?.settings ?? null);
        desk.change({ dialog: { kind: 'close', parts: [part], tenderedKurus: 0, ...price, sale: null } });
      });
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
