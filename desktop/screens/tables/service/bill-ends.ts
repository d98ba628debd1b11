import { toSplitLines } from '@core/orders/split-bill';
import { otherBills } from '@core/tables/board-tables';
import type { CloudAnswer } from '@screens/base/cloud-send';
import type { OrderDto } from '@shared/domain/orders/order';
import type { BillChange, BillChanges } from './bill-changes';
import type { Register } from './register';
import type { TableDesk } from './table-desk';
import { readOrder, type TableReadings } from './table-readings';
import type { TableNews } from './table-service';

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
    end,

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
  };
}

export type BillEnds = ReturnType<typeof createBillEnds>;
