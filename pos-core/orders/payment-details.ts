import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';

// A meal card has a brand and the restaurant's own method (OTHER) a name; no other method has either.

export const DEFAULT_MEAL_CARD_BRAND = 'MULTINET' satisfies MealCardBrand;

export const requiresMealCardBrand = (method: PaymentMethod) => method === 'MEAL_CARD';

export const nextMealCardBrand = (
  method: PaymentMethod,
  current: MealCardBrand | null,
): MealCardBrand | null => (requiresMealCardBrand(method) ? (current ?? DEFAULT_MEAL_CARD_BRAND) : null);

// The fields that a request carries beside its payment method.
export function mealCardBrandPatch(method: PaymentMethod, brand: MealCardBrand | null) {
  const mealCardBrand = nextMealCardBrand(method, brand);
  return mealCardBrand ? { mealCardBrand } : {};
}

export const paymentLabelPatch = (method: PaymentMethod, label: string | null) =>
  method === 'OTHER' && label ? { paymentLabel: label } : {};
