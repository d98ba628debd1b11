import type { PaymentSwitches } from '@shared/domain/payments/payment-choices';
import { isCashPayment } from '@shared/domain/payments/payment-methods';
import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import type { TenderPart } from '@shared/records/tables/table-bills';
import { mealCardBrandPatch, nextMealCardBrand, paymentLabelPatch } from './payment-details';

// One of the payments that settle a bill, while staff still enter it.
export type TenderDraft = {
  method: PaymentMethod;
  amountKurus: number;
  mealCardBrand: MealCardBrand | null;
  label: string | null;
  // Guests have paid it at the fiscal register: it stays, whatever becomes of the bill.
  isPaid?: true;
};

export const toTenderPart = ({ method, amountKurus, mealCardBrand, label }: TenderDraft): TenderPart => ({
  method,
  amountKurus,
  ...mealCardBrandPatch(method, mealCardBrand),
  ...paymentLabelPatch(method, label),
});

export const withTenderMethod = (
  draft: TenderDraft,
  method: PaymentMethod,
  switches: PaymentSwitches,
): TenderDraft => ({
  ...draft,
  method,
  mealCardBrand: nextMealCardBrand(method, draft.mealCardBrand, switches),
});

// Only cash gives change.
export function changeDue(
  parts: readonly Pick<TenderPart, 'method' | 'amountKurus'>[],
  tenderedKurus: number,
) {
  const cashDueKurus = parts
    .filter(({ method }) => isCashPayment(method))
    .reduce((sum, { amountKurus }) => sum + amountKurus, 0);
  return { cashDueKurus, changeKurus: Math.max(0, tenderedKurus - cashDueKurus) };
}
