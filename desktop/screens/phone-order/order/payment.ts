import { nextMealCardBrand } from '@core/orders/payment-details';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  choiceKey,
  enabledMealCardBrands,
  type PaymentChoice,
  type PaymentSwitches,
  paymentChoices,
  paymentMethodsFor,
} from '@shared/domain/payments/payment-choices';
import {
  type FulfilmentType,
  MEAL_CARD_BRANDS,
  type MealCardBrand,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';

export type Payment = {
  method: PaymentMethod;
  mealCardBrand: MealCardBrand | null;
  // The name of the restaurant's own method.
  label: string | null;
};

export const pickedPayment = (
  { mealCardBrand }: Payment,
  { method, label }: Pick<PaymentChoice, 'method' | 'label'>,
  switches: PaymentSwitches,
): Payment => ({
  method,
  mealCardBrand: nextMealCardBrand(method, mealCardBrand, switches),
  label: method === 'OTHER' ? label : null,
});

const keyOf = ({ method, label }: Payment) => choiceKey(method, label);

// What the payment list shows: the current choice is always in it. `kept` is how an order being changed was paid.
export function shownPayments(
  current: Payment,
  fulfilment: FulfilmentType,
  switches: PaymentSwitches,
  kept: Pick<Payment, 'method' | 'label'> | null,
): PaymentChoice[] {
  const choices = paymentChoices(paymentMethodsFor(fulfilment), switches, 'order', kept);
  if (choices.some(({ key }) => key === keyOf(current))) return choices;
  return [{ key: keyOf(current), method: current.method, label: current.label }, ...choices];
}

// A new order is paid with what the restaurant takes now.
export function takenPayment(
  current: Payment,
  fulfilment: FulfilmentType,
  switches: PaymentSwitches,
): Payment {
  const choices = paymentChoices(paymentMethodsFor(fulfilment), switches, 'order');
  const choice = choices.find(({ key }) => key === keyOf(current)) ?? choices[0];
  const brand = current.mealCardBrand;
  const isBrandTaken = brand && enabledMealCardBrands(MEAL_CARD_BRANDS, switches).includes(brand);
  return choice
    ? pickedPayment({ ...current, mealCardBrand: isBrandTaken ? brand : null }, choice, switches)
    : current;
}

// A card is read either at the door or in the shop.
const isFitting = ({ method }: Payment, fulfilment: FulfilmentType) =>
  paymentMethodsFor(fulfilment).includes(method);

type PaidOrder = { payment: Payment; settings: PaymentSwitches; edited: OrderDto | null };

// When the order is delivered instead of picked up, or the other way round.
export function paymentFor({ payment, settings, edited }: PaidOrder, fulfilment: FulfilmentType): Payment {
  if (!isFitting(payment, fulfilment))
    return pickedPayment(payment, { method: 'CASH', label: null }, settings);
  return edited ? payment : takenPayment(payment, fulfilment, settings);
}
