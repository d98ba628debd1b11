import { type PaymentSwitches, paymentChoices } from '@shared/domain/payments/payment-choices';
import { TABLE_PAYMENT_METHODS } from '@shared/domain/payments/payment-methods';
import type { FiscalSaleDto, FiscalTender } from '@shared/records/fiscal/fiscal-register';
import { dominantTenderMethod, TENDER_PARTS_MAX } from '@shared/records/tables/table-bills';
import { nextMealCardBrand } from '../orders/payment-details';
import { type TenderDraft, toTenderPart } from '../orders/tenders';

// What pays the whole bill until staff say otherwise.
export function firstPart(dueKurus: number, switches: PaymentSwitches): TenderDraft {
  const [choice] = paymentChoices(TABLE_PAYMENT_METHODS, switches, 'table');
  const { method = 'CASH', label = null } = choice ?? {};
  return { method, label, amountKurus: dueKurus, mealCardBrand: nextMealCardBrand(method, null, switches) };
}

// A single payment follows what the bill costs; several are staff's own affair, and what they lack shows as the rest.
export const partsForDue = (parts: readonly TenderDraft[], dueKurus: number): readonly TenderDraft[] =>
  parts.length === 1 ? parts.map((part) => (part.isPaid ? part : { ...part, amountKurus: dueKurus })) : parts;

export const remainingKurus = (dueKurus: number, parts: readonly TenderDraft[]) =>
  parts.reduce((rest, { amountKurus }) => rest - amountKurus, dueKurus);

// How a bill was paid at the register. It doesn't say which meal card; payments beyond the sixth join the last one.
export function registerTenders(tenders: readonly FiscalTender[], switches: PaymentSwitches): TenderDraft[] {
  const parts = tenders.map(
    ({ method, amountKurus, paymentLabel }): TenderDraft => ({
      method,
      amountKurus,
      mealCardBrand: nextMealCardBrand(method, null, switches),
      label: (method === 'OTHER' && paymentLabel) || null,
      isPaid: true,
    }),
  );
  const last = parts[TENDER_PARTS_MAX - 1];
  if (!last) return parts;
  const restKurus = parts.slice(TENDER_PARTS_MAX - 1).reduce((sum, { amountKurus }) => sum + amountKurus, 0);
  return [...parts.slice(0, TENDER_PARTS_MAX - 1), { ...last, amountKurus: restKurus }];
}

// As the cloud takes them. A single one pays the whole bill, whatever that costs.
export function closingPayments(parts: readonly TenderDraft[]) {
  const payments = parts.map(toTenderPart);
  const [only] = payments;
  if (!only || payments.length > 1) {
    return { paymentMethod: dominantTenderMethod(payments) ?? 'CASH', payments };
  }
  const { method, amountKurus, ...details } = only;
  return { paymentMethod: method, ...details };
}

const paidSale = (sale: FiscalSaleDto | null) =>
  sale?.status === 'PAID' && sale.payments.length > 0 ? sale : null;

// How guests have paid at the register takes the place of what staff have typed, until the receipt is voided there. Once for
// each sale, however often that is read: staff may have changed the payments since.
export function partsForSale(
  before: { parts: readonly TenderDraft[]; sale: FiscalSaleDto | null },
  sale: FiscalSaleDto | null,
  dueKurus: number,
  switches: PaymentSwitches,
) {
  const paid = paidSale(sale);
  if (paid?.id === paidSale(before.sale)?.id) return before.parts;
  return paid ? registerTenders(paid.payments, switches) : [firstPart(dueKurus, switches)];
}
