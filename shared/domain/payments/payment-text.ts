import type { OrderDto } from '@shared/domain/orders/order';
import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { MEAL_CARD_BRAND_LABELS_TR, PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';

type PaidWith = Pick<OrderDto, 'paymentMethod' | 'paymentLabel' | 'mealCardBrand'>;
type Words = { method: (method: PaymentMethod) => string; brand: (brand: MealCardBrand) => string };

// "Yemek Kartı · Multinet", or what the restaurant itself calls this way of paying.
export function paymentText({ paymentMethod, paymentLabel, mealCardBrand }: PaidWith, words: Words): string {
  if (paymentMethod === 'OTHER' && paymentLabel) return paymentLabel;
  const method = words.method(paymentMethod);
  return paymentMethod === 'MEAL_CARD' && mealCardBrand
    ? `${method} · ${words.brand(mealCardBrand)}`
    : method;
}

// For paper, which speaks Turkish whatever the screens speak.
export const paymentTextTr = (paidWith: PaidWith) =>
  paymentText(paidWith, {
    method: (method) => PAYMENT_METHOD_LABELS_TR[method],
    brand: (brand) => MEAL_CARD_BRAND_LABELS_TR[brand],
  });
