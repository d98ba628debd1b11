/*
 * Turns a payment into the text that staff read. Method and brand become translation keys, and
 * paymentText joins the translated words or takes the restaurant's own label. A row goes the same
 * way, with null as the brand.
 */
import type { Translate } from '@core/translate';
import type { OrderDto } from '@shared/domain/orders/order';
import { paymentText } from '@shared/domain/payments/payment-text';
import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';

/**
 * "as const" keeps the key's literal type, such as `paymentMethod.CASH`, where a plain template
 * would widen to string.
 */
export const paymentMethodKey = (method: PaymentMethod) => `paymentMethod.${method}` as const;
export const mealCardBrandKey = (brand: MealCardBrand) => `mealCardBrand.${brand}` as const;

export function paymentDetailLabel(
  translate: Translate,
  paymentMethod: PaymentMethod,
  mealCardBrand: MealCardBrand | null,
  paymentLabel: string | null = null,
): string {
  // The two functions hand over the translations, so the shared code needs no translator.
  return paymentText(
    { paymentMethod, paymentLabel, mealCardBrand },
    {
      method: (method) => translate(paymentMethodKey(method)),
      brand: (brand) => translate(mealCardBrandKey(brand)),
    },
  );
}

// A row has no room for the brand of a meal card.
export const paymentRowLabel = (
  translate: Translate,
  { paymentMethod, paymentLabel }: Pick<OrderDto, 'paymentMethod' | 'paymentLabel'>,
) => paymentDetailLabel(translate, paymentMethod, null, paymentLabel);
