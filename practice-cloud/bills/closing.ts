/*
 * Ends a table's open bill in one of three ways: close completes it as a sale, cancel gives it up
 * with a reason, and release clears a bill without lines. Each route gets the bill from serve and
 * ends it with book.move. Their own checks come before that call, so a request refused by them
 * leaves the bill open.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type TableCloseInput,
  type TenderPart,
  tableCancelInputSchema,
  tableCloseInputSchema,
} from '@shared/records/tables/table-bills';
import { closingTableCharges } from '@shared/records/tables/table-charges';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { withTotals } from '../core/order-record';
import { noteSplitPayment, type Payment } from '../core/payments';
import { chosenPayment } from '../orders/order-choices';
import { type AtTable, NO_SALE, serve } from './at-table';

// A bill ends: paid, given up, or with nothing on it.
export function openClosing(core: Core) {
  const { app, book } = core;

  app.post<AtTable>('/tables/:id/close', async (request) => {
    const { restaurant, actor, user, bill } = serve(core, request);
    const input = tableCloseInputSchema.parse(request.body);
    if (input.waiveTableCharges && user.role !== 'OWNER') throw new CloudError(403, 'accounts.owner_only');
    const final = finalPrice(bill, input);
    const { payments } = input;
    if (payments) {
      const dueKurus = withTotals({ ...bill, ...final }).grandTotalKurus;
      const paidKurus = payments.reduce((sum, { amountKurus }) => sum + amountKurus, 0);
      // The parts must meet the final price exactly, with the discount and any waiver already
      // counted: 9500 due refuses 5500 plus 4001.
      if (paidKurus !== dueKurus) throw new CloudError(409, 'tables.tender_mismatch');
    }
    const closed = book.move(restaurant, bill, 'COMPLETED', actor, { ...final, ...chosenPayment(input) });
    if (payments) noteSplitPayment(restaurant, bill.id, payments.map(paymentOf));
    return closed;
  });

  app.post<AtTable>('/tables/:id/cancel', async (request) => {
    const { restaurant, actor, bill, note } = serve(core, request);
    const { reason } = tableCancelInputSchema.parse(request.body);
    note(bill, 'ORDER_CANCELLED', { table: true, reason });
    // Only the reason and who cancelled are handed over; the lines are not cleared as they are on
    // release.
    return book.move(restaurant, bill, 'CANCELLED', actor, { cancelReason: reason, cancelledBy: 'STAFF' });
  });

  app.post<AtTable>('/tables/:id/release', async (request) => {
    const { restaurant, actor, bill } = serve(core, request);
    if (bill.items.length > 0) throw new CloudError(409, 'tables.not_empty');
    // A bill without lines can still carry cover and a typed surcharge, so NO_SALE sets the
    // surcharge to zero and drops the charges.
    return book.move(restaurant, bill, 'CANCELLED', actor, NO_SALE);
  });
}

function finalPrice(
  { surchargeKurus, tableCharges, itemsTotalKurus }: OrderDto,
  { discountKurus, waiveTableCharges = false }: TableCloseInput,
): Partial<OrderDto> {
  // Surcharge and charges come from one result, so that the sum and its breakdown agree after a
  // waiver.
  const final = closingTableCharges(surchargeKurus, tableCharges, itemsTotalKurus, waiveTableCharges);
  return { discountKurus, surchargeKurus: final.surchargeKurus, tableCharges: final.charges };
}

const paymentOf = ({ method, amountKurus, mealCardBrand, paymentLabel }: TenderPart): Payment => ({
  paymentMethod: method,
  mealCardBrand: mealCardBrand ?? null,
  paymentLabel: paymentLabel ?? null,
  amountKurus,
});
