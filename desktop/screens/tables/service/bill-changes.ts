import { apiRequest } from '@screens/base/api';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { TableLineAdjustInput, TablePriceInput } from '@shared/records/tables/table-bills';
import { manualSurchargeKurus } from '@shared/records/tables/table-charges';
import type { TableDesk } from './table-desk';
import { tablePath } from './table-path';
import { isOpenAt, readOrder, type TableReadings } from './table-readings';
import type { TableServiceState } from './table-service';

type ShownBill = { tableId: string; bill: OrderDto };

export type BillChange = {
  call: string;
  body?: object;
  // Whether a bill shows that it was done, for when the answer was lost.
  isDone: (bill: OrderDto) => boolean;
};

// Lost: nobody knows whether the cloud has done it.
type Outcome = 'done' | 'refused' | 'lost';

// The bill on show; null while there is none, or it isn't read yet.
export function shownBill({ entry, bill }: TableServiceState): ShownBill | null {
  return entry?.kind === 'round' && bill?.id === entry.orderId ? { tableId: entry.tableId, bill } : null;
}

export const closingOf = ({ dialog }: TableServiceState) => (dialog?.kind === 'close' ? dialog : null);

// What changes a table's bill, besides its rounds. Whatever isn't done is told.
export function createBillChanges(desk: TableDesk, readings: TableReadings) {
  // Tables where the answer to the change of a line was lost.
  const unsure = new Set<string>();

  // The bill of a press as the cloud has it now. Null where another till has ended it: the cloud is asked by table, and others
  // may sit there by then.
  async function openBill(tableId: string, orderId: string): Promise<OrderDto | null> {
    const now = await readOrder(orderId);
    if (now.ok) readings.takeBill(now.data);
    if (now.ok && isOpenAt(tableId, now.data)) return now.data;
    desk.tellError(now.ok ? 'tables.not_open' : now.errorKey, tableId);
    if (now.ok) await readings.loadBoard();
    return null;
  }

  async function send({ tableId, bill }: ShownBill, { call, body, isDone }: BillChange): Promise<Outcome> {
    const answer = await apiRequest('POST', tablePath(tableId, call), body);
    if (answer.ok) {
      // Shown at once: while the bill can't be read again, staff would press once more.
      const changed = orderDtoSchema.safeParse(answer.body);
      if (changed.success) readings.takeBill(changed.data);
      return 'done';
    }
    const isLost = isUnanswered(answer);
    const now = isLost ? await readOrder(bill.id) : answer;
    if (now.ok) readings.takeBill(now.data);
    if (now.ok && isDone(now.data)) return 'done';
    desk.tellError(answer.errorKey, tableId);
    return isLost ? 'lost' : 'refused';
  }

  return {
    openBill,
    send,

    async adjustLine(itemId: string, adjustment: TableLineAdjustInput): Promise<void> {
      const shown = shownBill(desk.state());
      const line = shown?.bill.items.find(({ id }) => id === itemId);
      if (!shown || !line) return;
      const { tableId, bill } = shown;
      const { delta = 0, unitPriceKurus = line.unitPriceKurus } = adjustment;
      const qty = line.qty + delta;
      const isDone = ({ items }: OrderDto) => {
        const now = items.find(({ id }) => id === itemId);
        return qty === 0 ? !now : now?.qty === qty && now.unitPriceKurus === unitPriceKurus;
      };
      const call = `items/${encodeURIComponent(itemId)}/adjust`;
      await desk.adjust(tableId, async () => {
        const now = unsure.has(tableId) ? await openBill(tableId, bill.id) : bill;
        if (!now) return;
        // What was lost may have been just this, and done.
        if (unsure.delete(tableId) && isDone(now)) return readings.loadChanged();
        if ((await send(shown, { call, body: adjustment, isDone })) === 'lost') unsure.add(tableId);
        await readings.loadChanged();
      });
    },

    // A bill has a discount or a surcharge: the one ends the other.
    async applyPrice(): Promise<void> {
      const { dialog } = desk.state();
      const shown = shownBill(desk.state());
      if (!shown || dialog?.kind !== 'price') return;
      const { tableId, bill } = shown;
      const { mode, amountKurus } = dialog;
      const price: TablePriceInput = { discountKurus: 0, surchargeKurus: 0, [`${mode}Kurus`]: amountKurus };
      const isDone = ({ discountKurus, surchargeKurus, tableCharges }: OrderDto) =>
        discountKurus === price.discountKurus &&
        manualSurchargeKurus(surchargeKurus, tableCharges) === price.surchargeKurus;
      await readings.serve(tableId, async () => {
        if (!(await openBill(tableId, bill.id))) return;
        const outcome = await send(shown, { call: 'discount', body: price, isDone });
        await readings.loadChanged();
        if (outcome !== 'done') return;
        if (desk.state().dialog?.kind === 'price' && desk.isOnShow(tableId)) desk.change({ dialog: null });
        desk.tell('priceApplied', bill);
      });
    },

    async markServed(): Promise<void> {
      const shown = shownBill(desk.state());
      if (!shown) return;
      const path = `/kitchen/orders/${encodeURIComponent(shown.bill.id)}/served`;
      await readings.serve(shown.tableId, async () => {
        const answer = await sendCloud('POST', path, undefined, orderDtoSchema);
        if (answer.ok) readings.takeBill(answer.data);
        else desk.tellError(answer.errorKey, shown.tableId);
        await readings.loadChanged();
      });
    },
  };
}

export type BillChanges = ReturnType<typeof createBillChanges>;
