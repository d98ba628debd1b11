import { SERVER_ERROR_KEY } from '@core/error-key';
import { mealCardBrandPatch, nextMealCardBrand, paymentLabelPatch } from '@core/orders/payment-details';
import { toSplitLines } from '@core/orders/split-bill';
import { toTenderPart } from '@core/orders/tenders';
import { otherBills } from '@core/tables/board-tables';
import { remainingKurus } from '@core/tables/closing-parts';
import { closingPrice } from '@core/tables/closing-price';
import { apiRequest } from '@screens/base/api';
import { type CloudAnswer, isUnanswered } from '@screens/base/cloud-send';
import type { OrderDto } from '@shared/domain/orders/order';
import { paymentChoices } from '@shared/domain/payments/payment-choices';
import { TABLE_PAYMENT_METHODS } from '@shared/domain/payments/payment-methods';
import { dominantTenderMethod, type TableCloseInput } from '@shared/records/tables/table-bills';
import { type BillChange, type BillChanges, shownBill } from './bill-changes';
import type { TableDesk } from './table-desk';
import { isOpenAt, readOrder, type TableReadings } from './table-readings';
import type { SheetDialog, TableNews } from './table-service';

type ClosingDialog = Extract<SheetDialog, { kind: 'close' }>;

const LOOK_AGAIN_MS = 5000;
const LOOKS = 12;

type Ending = { tableId: string; bill: OrderDto; news: TableNews; isDone: BillChange['isDone'] };

// Merged or released. A bill that was given up is cancelled, too, and keeps its lines.
const hasEndedEmpty = ({ status, items }: OrderDto) => status === 'CANCELLED' && items.length === 0;

// Nobody else can take back the basket of a bill that has ended, and the fiscal register would take no other table's.
async function clearRegister({ id }: OrderDto) {
  for (let look = 0; look < LOOKS; look += 1) {
    const answer = await apiRequest('DELETE', `/fiscal/orders/${encodeURIComponent(id)}`);
    if (!isUnanswered(answer)) return;
    await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
  }
}

// What ends a bill at its table. The sheet is left then; lines that were not sent stay with the table.
export function createBillEnds(desk: TableDesk, readings: TableReadings, { send }: BillChanges) {
  const { state } = desk;
  // By table, what was sent there and may have ended its bill.
  const lost = new Map<string, Ending>();

  function finish({ tableId, bill, news }: Ending, now: OrderDto | null) {
    desk.tell(news, bill);
    if (news !== 'moved' && news !== 'splitDone') clearRegister(bill);
    const { entry } = state();
    if (desk.isOnShow(tableId) && entry?.kind === 'round' && entry.orderId === bill.id) desk.leaveSheet();
    // Nobody has asked the guests for what another till added in the last moment.
    const isPaid = now?.id === bill.id && now.status === 'COMPLETED';
    if (isPaid && now.itemsTotalKurus !== bill.itemsTotalKurus) {
      desk.tellError('tables.closedOtherwise', tableId);
    }
  }

  // Whether what was lost there has ended the bill after all.
  async function finishLost(tableId: string): Promise<CloudAnswer<boolean>> {
    const ending = lost.get(tableId);
    if (!ending) return { ok: true, data: false };
    const now = await readOrder(ending.bill.id);
    if (!now.ok) return now;
    const isDone = ending.isDone(now.data);
    // A press and a look may ask at the same time.
    if (lost.get(tableId) === ending) {
      lost.delete(tableId);
      if (isDone) finish(ending, now.data);
    }
    return { ok: true, data: isDone };
  }

  // The line may be back before anybody presses again.
  async function lookAgain(tableId: string, ending: Ending) {
    while (lost.get(tableId) === ending) {
      await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      if (desk.isBusy(tableId)) continue;
      const ended = await finishLost(tableId);
      if (ended.ok && ended.data) await readings.loadChanged();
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
      // It may have ended the bill of the guests before: then this press is still to be done.
      const isSameBill = lost.get(tableId)?.bill.id === orderId;
      const ended = await finishLost(tableId);
      if (!ended.ok) return desk.tellError(ended.errorKey, tableId);
      if (ended.data && isSameBill) return readings.loadChanged();
      const bill = shownBill(state())?.bill ?? (await readings.loadBill());
      if (!bill) return desk.tellError(state().billErrorKey ?? SERVER_ERROR_KEY, tableId);
      const change = await prepare(bill, tableId);
      if (!change) return;
      const ending = { tableId, bill, news, isDone: change.isDone };
      const outcome = await send({ tableId, bill }, change);
      if (outcome === 'done') finish(ending, state().bill);
      if (outcome === 'lost') {
        lost.set(tableId, ending);
        lookAgain(tableId, ending);
      }
      await readings.loadChanged();
    });
  }

  // The bill as the cloud has it, since another till may have added a round; null when there is none to close any more.
  async function billToClose(tableId: string): Promise<OrderDto | null> {
    const bill = await readings.loadBill();
    if (!desk.isOnShow(tableId)) return null;
    if (bill && isOpenAt(tableId, bill)) return bill;
    desk.tellError(bill ? 'tables.not_open' : (state().billErrorKey ?? SERVER_ERROR_KEY), tableId);
    await readings.loadBoard();
    return null;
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
    async openClosing(tableId: string): Promise<void> {
      await readings.serve(tableId, async () => {
        const bill = await billToClose(tableId);
        if (!bill) return;
        const settings = desk.house()?.settings ?? null;
        const [choice] = paymentChoices(TABLE_PAYMENT_METHODS, settings, 'table');
        const { method = 'CASH', label = null } = choice ?? {};
        const mealCardBrand = nextMealCardBrand(method, null, settings);
        const price = { discountKurus: bill.discountKurus, waivesCharges: false };
        const amountKurus = closingPrice(bill, price).dueKurus;
        const part = { method, label, amountKurus, mealCardBrand };
        desk.change({ dialog: { kind: 'close', parts: [part], tenderedKurus: 0, ...price } });
      });
    },

    confirmClose: (pressed = state().dialog) =>
      end('closed', async (_, tableId) => {
        const bill = await billToClose(tableId);
        const { dialog } = state();
        // Staff may have closed the dialog meanwhile.
        if (!bill || dialog?.kind !== 'close') return null;
        const restKurus = remainingKurus(closingPrice(bill, dialog).dueKurus, dialog.parts);
        if (dialog !== pressed || restKurus !== 0) {
          desk.tellError('common.figuresChanged', tableId);
          return null;
        }
        const isOwner = desk.house()?.isOwner ?? false;
        const body = closingInput(dialog, isOwner);
        // Another till may have taken the money in its own way, or staff have chosen another payment since this press.
        const isDone = ({ status, paymentMethod }: OrderDto) => {
          const { dialog: now } = state();
          const asked = desk.isOnShow(tableId) && now?.kind === 'close' ? closingInput(now, isOwner) : body;
          const isAsked = JSON.stringify(asked) === JSON.stringify(body);
          return status === 'COMPLETED' && paymentMethod === body.paymentMethod && isAsked;
        };
        return { call: 'close', body, isDone };
      }),
  };
}

function closingInput(
  { parts, discountKurus, waivesCharges }: ClosingDialog,
  isOwner: boolean,
): TableCloseInput {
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
