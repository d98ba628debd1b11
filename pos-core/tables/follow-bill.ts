import type { OrderDto } from '@shared/domain/orders/order';
import type { PaymentSwitches } from '@shared/domain/payments/payment-choices';
import type { FiscalSaleDto } from '@shared/records/fiscal/fiscal-register';
import type { TenderDraft } from '../orders/tenders';
import { firstPart, partsForDue, registerTenders, remainingKurus } from './closing-parts';
import { closingPrice } from './closing-price';

type Bill = Pick<OrderDto, 'itemsTotalKurus' | 'discountKurus' | 'surchargeKurus' | 'tableCharges'>;

// What others do to a bill while it is being closed here.
type Closing = {
  parts: readonly TenderDraft[];
  discountKurus: number;
  waivesCharges: boolean;
  sale: FiscalSaleDto | null;
  // When another till last changed what it costs.
  newsAt: number;
};

// Another till has changed it. What staff have typed stays: a discount of their own, and a payment of less or more than the
// whole bill.
export function followBill<Shown extends Closing>(
  closing: Shown,
  before: Bill,
  bill: Bill,
  now: number,
): Shown {
  const isOwnDiscount = closing.discountKurus !== before.discountKurus;
  const discountKurus = isOwnDiscount ? closing.discountKurus : bill.discountKurus;
  const next = { ...closing, discountKurus, newsAt: now };
  const [beforeKurus, dueKurus] = [closingPrice(before, closing).dueKurus, closingPrice(bill, next).dueKurus];
  if (dueKurus === beforeKurus && discountKurus === closing.discountKurus) return closing;
  const isWhole = remainingKurus(beforeKurus, closing.parts) === 0;
  return isWhole ? { ...next, parts: partsForDue(closing.parts, dueKurus) } : next;
}

const paidSale = (sale: FiscalSaleDto | null) =>
  sale?.status === 'PAID' && sale.payments.length > 0 ? sale : null;

// How guests have paid at the fiscal register takes the place of what staff have typed, until the receipt is voided there.
// Once for each sale, however often that is read: staff may have changed the payments since.
export function followSale<Shown extends Closing>(
  closing: Shown,
  sale: FiscalSaleDto | null,
  bill: Bill,
  switches: PaymentSwitches,
): Shown {
  const paid = paidSale(sale);
  if (paid?.id === paidSale(closing.sale)?.id) return { ...closing, sale };
  const parts = paid
    ? registerTenders(paid.payments, switches)
    : [firstPart(closingPrice(bill, closing).dueKurus, switches)];
  return { ...closing, sale, parts };
}
