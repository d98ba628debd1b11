import { enabledMealCardBrands, type PaymentSwitches } from '@shared/domain/payments/payment-choices';
import {
  MEAL_CARD_BRANDS,
  type MealCardBrand,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';

// A meal card has a brand and the restaurant's own method (OTHER) a name; no other method has either.

export const requiresMealCardBrand = (method: PaymentMethod) => method === 'MEAL_CARD';

// Until somebody says which card it is, the first one that the restaurant takes.
export const mealCardBrandOr = (current: MealCardBrand | null, switches: PaymentSwitches): MealCardBrand =>
  current ?? enabledMealCardBrands(MEAL_CARD_BRANDS, switches)[0]!;

export const nextMealCardBrand = (
  method: PaymentMethod,
  current: MealCardBrand | null,
  switches: PaymentSwitches,
): MealCardBrand | null => (requiresMealCardBrand(method) ? mealCardBrandOr(current, switches) : null);

// The fields that a request carries beside its payment method.
export function mealCardBrandPatch(method: PaymentMethod, brand: MealCardBrand | null) {
  const mealCardBrand = nextMealCardBrand(method, brand, null);
  return mealCardBrand ? { mealCardBrand } : {};
}

export const paymentLabelPatch = (method: PaymentMethod, label: string | null) =>
  method === 'OTHER' && label ? { paymentLabel: label } : {};
