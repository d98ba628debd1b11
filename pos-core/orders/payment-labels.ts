import type { Translate } from '@core/translate';
import type { OrderDto } from '@shared/domain/orders/order';
import type { MealCardBrand, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { requiresMealCardBrand } from './payment-details';

export const paymentMethodKey = (method: PaymentMethod) => `paymentMethod.${method}` as const;
export const mealCardBrandKey = (brand: MealCardBrand) => `mealCardBrand.${brand}` as const;

export function paymentRowLabel(
  translate: Translate,
  { paymentMethod, paymentLabel }: Pick<OrderDto, 'paymentMethod' | 'paymentLabel'>,
): string {
  return (paymentMethod === 'OTHER' && paymentLabel) || translate(paymentMethodKey(paymentMethod));
}

export function paymentDetailLabel(
  translate: Translate,
  method: PaymentMethod,
  brand: MealCardBrand | null,
  customLabel: string | null = null,
): string {
  const label = paymentRowLabel(translate, { paymentMethod: method, paymentLabel: customLabel });
  return brand && requiresMealCardBrand(method) ? `${label} · ${translate(mealCardBrandKey(brand))}` : label;
}
