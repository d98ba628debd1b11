/*
 * Works out which ways of paying a screen may offer, from a fixed list of methods and the
 * restaurant's switches. Methods that are off are filtered out first, then the restaurant's own
 * methods are put in as labelled variants of OTHER, and last the payment an edited order already
 * has. Each choice has a string key that a picker can hold and that is turned back into a choice
 * later. The ordering page takes a stricter way of its own, without own methods and without a
 * fallback.
 */
import {
  type FulfilmentType,
  MEAL_CARD_BRANDS,
  type MealCardBrand,
  type PaymentMethod,
} from '@shared/domain/vocabulary/enumerations';
import { PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { type CustomPaymentMethod, ONLINE_PAYMENT_METHODS, ORDER_PAYMENT_METHODS } from './payment-methods';

export type PaymentChoice = {
  /**
   * The bare method, or "OTHER:" and the name for one of the restaurant's own, so that several
   * choices with method OTHER stay distinct.
   */
  key: string;
  method: PaymentMethod;
  // Null where the screens have their own text for the method.
  label: string | null;
};

// The restaurant's settings, or null while they aren't loaded.
export type PaymentSwitches = {
  disabledPaymentMethods: readonly PaymentMethod[];
  removedPaymentMethods: readonly PaymentMethod[];
  disabledMealCardBrands: readonly MealCardBrand[];
  removedMealCardBrands: readonly MealCardBrand[];
  customPaymentMethods: readonly CustomPaymentMethod[];
} | null;

/**
 * "order" covers everything that isn't a table bill, pickup included.
 */
export type PaymentContext = 'table' | 'order';

type StoredPayment = { method: PaymentMethod; label?: string | null };

export function paymentMethodsFor(fulfilment: FulfilmentType): PaymentMethod[] {
  // Names the card method to drop: a delivery loses CARD_IN_STORE, any other fulfilment loses
  // CARD_AT_DOOR.
  const otherCard = fulfilment === 'DELIVERY' ? 'CARD_IN_STORE' : 'CARD_AT_DOOR';
  return ORDER_PAYMENT_METHODS.filter((method) => method !== otherCard);
}

/**
 * A label counts only with OTHER. An empty or missing one gives the plain key "OTHER", the same as
 * the built-in choice.
 */
export const choiceKey = (method: PaymentMethod, label: string | null | undefined) =>
  method === 'OTHER' && label ? `OTHER:${label}` : method;

// A key that is no longer offered stands for the method it names.
export const choiceFromKey = (key: string, choices: readonly PaymentChoice[]): PaymentChoice =>
  choices.find((choice) => choice.key === key) ?? { key, method: key as PaymentMethod, label: null };

export function customApplies({ scope }: Pick<CustomPaymentMethod, 'scope'>, context: PaymentContext) {
  return scope === 'BOTH' || scope === (context === 'table' ? 'TABLE' : 'DELIVERY');
}

/**
 * While the settings are null the set is built from null and is empty, so nothing counts as
 * switched off.
 */
const methodsOff = (switches: PaymentSwitches) =>
  new Set(switches && [...switches.disabledPaymentMethods, ...switches.removedPaymentMethods]);

const brandsOff = (switches: PaymentSwitches) =>
  new Set(switches && [...switches.disabledMealCardBrands, ...switches.removedMealCardBrands]);

// A picker is never empty: with everything switched off it offers everything.
function offered<Value>(values: readonly Value[], off: ReadonlySet<Value>, keep: Value | null | undefined) {
  // `keep` saves a value only if it is in the list, and it keeps its place there. A kept value
  // also counts as something left, so the full list doesn't come back beside it.
  const left = values.filter((value) => !off.has(value) || value === keep);
  return left.length > 0 ? left : [...values];
}

export const enabledPaymentMethods = (
  methods: readonly PaymentMethod[],
  switches: PaymentSwitches,
  keep?: PaymentMethod | null,
) => offered(methods, methodsOff(switches), keep);

export const enabledMealCardBrands = (
  brands: readonly MealCardBrand[],
  switches: PaymentSwitches,
  keep?: MealCardBrand | null,
) => offered(brands, brandsOff(switches), keep);

const builtInChoice = (method: PaymentMethod): PaymentChoice => ({ key: method, method, label: null });

const customChoice = (name: string): PaymentChoice => ({
  key: choiceKey('OTHER', name),
  method: 'OTHER',
  label: name,
});

// `keep` is the payment of the order being edited: it stays on offer whatever the restaurant changed since.
export function paymentChoices(
  methods: readonly PaymentMethod[],
  switches: PaymentSwitches,
  context: PaymentContext,
  keep?: StoredPayment | null,
): PaymentChoice[] {
  const builtIn = enabledPaymentMethods(methods, switches, keep?.method).map(builtInChoice);
  const custom = (switches?.customPaymentMethods ?? [])
    .filter((method) => method.active && customApplies(method, context))
    .map(({ name }) => customChoice(name));

  // Own methods go right before OTHER, or to the end when OTHER is off. The -1 has to be caught,
  // since as a position it would mean "before the last entry".
  const other = builtIn.findIndex(({ method }) => method === 'OTHER');
  const choices = builtIn.toSpliced(other === -1 ? builtIn.length : other, 0, ...custom);

  // Any other method, and OTHER without a name, was already kept among the built-in ones above.
  if (keep?.method !== 'OTHER' || !keep.label) return choices;
  const stored = customChoice(keep.label);
  // Keys are compared after the filtering, so a name that is now inactive or belongs to the other
  // context is added again as well.
  return choices.some(({ key }) => key === stored.key) ? choices : [stored, ...choices];
}

// The ordering page may end up without a payment, and the settings then say why it is closed.
export function onlinePaymentChoices(
  switches: PaymentSwitches,
  fulfilment: keyof typeof ONLINE_PAYMENT_METHODS,
): PaymentChoice[] {
  // The sets are used directly, because going through the shared filter would bring back every
  // method once all are off.
  const off = methodsOff(switches);
  const noBrands = brandsOff(switches);
  const takesMealCards = MEAL_CARD_BRANDS.some((brand) => !noBrands.has(brand));
  return ONLINE_PAYMENT_METHODS[fulfilment]
    .filter((method) => !off.has(method) && (method !== 'MEAL_CARD' || takesMealCards))
    .map((method) => ({ key: method, method, label: PAYMENT_METHOD_LABELS_TR[method] }));
}
