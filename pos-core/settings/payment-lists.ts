/*
 * Prepares the payment settings for display: which built-in methods and meal card brands are
 * shown, which were removed, and whether just one is left switched on. The settings store what is
 * removed or disabled, so whatever isn't named there is on. Small helpers change such a list and
 * compare the names of the restaurant's own methods.
 */
import {
  type CustomPaymentMethod,
  ORDER_PAYMENT_METHODS,
  TABLE_PAYMENT_METHODS,
} from '@shared/domain/payments/payment-methods';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { MEAL_CARD_BRANDS } from '@shared/domain/vocabulary/enumerations';

type Lists = Pick<
  RestaurantSettingsDto,
  | 'disabledPaymentMethods'
  | 'disabledMealCardBrands'
  | 'removedPaymentMethods'
  | 'removedMealCardBrands'
  | 'customPaymentMethods'
>;

/**
 * Orders and tables share some methods; the Set keeps each once, at its first place.
 */
const LISTED_METHODS = [...new Set([...ORDER_PAYMENT_METHODS, ...TABLE_PAYMENT_METHODS])];

function listed<Value>(all: readonly Value[], removed: readonly Value[], disabled: readonly Value[]) {
  // The order is that of the full list, not of the settings. Active ones are counted among those
  // shown, so a value that is both removed and disabled isn't subtracted twice.
  const shown = all.filter((value) => !removed.includes(value));
  return {
    shown,
    removed: all.filter((value) => removed.includes(value)),
    activeCount: shown.filter((value) => !disabled.includes(value)).length,
  };
}

// What the settings show of the ways to pay. The last one that is on can't go: somebody has to be able to pay.
export function paymentLists(settings: Lists) {
  const methods = listed(LISTED_METHODS, settings.removedPaymentMethods, settings.disabledPaymentMethods);
  const brands = listed(MEAL_CARD_BRANDS, settings.removedMealCardBrands, settings.disabledMealCardBrands);
  // The restaurant's own methods count too: with all built-in ones off and one of its own on, 0 +
  // 1 makes that one the last. Brands are counted apart.
  const customCount = settings.customPaymentMethods.filter(({ active }) => active).length;
  return {
    methods: methods.shown,
    removedMethods: methods.removed,
    brands: brands.shown,
    removedBrands: brands.removed,
    isLastMethod: methods.activeCount + customCount <= 1,
    isLastBrand: brands.activeCount <= 1,
  };
}

/**
 * The value is taken out first, so adding it twice leaves it there once, at the end.
 */
export const withValue = <Value>(values: readonly Value[], value: Value, isIn: boolean): Value[] => [
  ...values.filter((each) => each !== value),
  ...(isIn ? [value] : []),
];

/**
 * Inactive methods hold their names too. With ownId null no method is left out of the comparison.
 */
export const isNameTaken = (methods: readonly CustomPaymentMethod[], name: string, ownId: string | null) =>
  methods.some((method) => method.id !== ownId && lowerTr(method.name.trim()) === lowerTr(name.trim()));
