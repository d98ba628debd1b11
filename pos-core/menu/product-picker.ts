/*
 * Turns a product and what staff pick for it into a line for the cart. Variants, groups and
 * options are listed in their sort order, the selection is checked against the group limits, and
 * the price and draft are then built from the same lookups. Checking is a separate step: building
 * a draft doesn't refuse an invalid choice, so callers need to test validity first.
 */
import type { CartLineDraft, CartModifier } from '@core/cart/cart-line';
import type { MenuSnapshotModifierGroup, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { type ModifierSelection, validateModifierSelections } from './modifier-selection';
import { activeInOrder, bySortOrder } from './sort-order';

type Product = MenuSnapshotProduct;

export type PickerChoice = {
  /**
   * Null while no variant is chosen, and also for a product that has none to choose.
   */
  variantId: string | null;
  selected: ModifierSelection;
  note: string;
  priceOverrideKurus?: number | null;
};

export const pickerVariants = ({ variants }: Pick<Product, 'variants'>) => activeInOrder(variants);
export const pickerGroups = ({ modifierGroups }: Pick<Product, 'modifierGroups'>) =>
  modifierGroups.toSorted(bySortOrder);
export const pickerActiveModifiers = ({ modifiers }: Pick<MenuSnapshotModifierGroup, 'modifiers'>) =>
  activeInOrder(modifiers);

export const defaultVariantId = (product: Product) => pickerVariants(product)[0]?.id ?? null;

// Every other product goes into the cart at the first press.
export const productNeedsOptions = (product: Product) =>
  pickerVariants(product).length > 0 || product.modifierGroups.length > 0;

/**
 * Sorting the groups first makes violations come out in the order in which the groups are shown.
 */
export const pickerViolations = (product: Product, selected: ModifierSelection) =>
  validateModifierSelections(pickerGroups(product), selected);

/**
 * A null variant is fine only when the product has no active variants.
 */
export const pickerIsValid = (product: Product, variantId: string | null, selected: ModifierSelection) =>
  pickerViolations(product, selected).length === 0 &&
  (variantId !== null || pickerVariants(product).length === 0);

/**
 * The result goes by group order, then by order of picking. An id that the group doesn't hold is
 * skipped, so it adds neither a line nor a price.
 */
export const chosenModifiers = (product: Product, selected: ModifierSelection): CartModifier[] =>
  pickerGroups(product).flatMap(({ id: groupId, modifiers }) =>
    (selected.get(groupId) ?? []).flatMap((id) => {
      const modifier = modifiers.find((candidate) => candidate.id === id);
      return modifier
        ? [{ modifierId: id, name: modifier.name, priceDeltaKurus: modifier.priceDeltaKurus }]
        : [];
    }),
  );

/**
 * Searches active variants only, so the id of an inactive one counts as not chosen.
 */
const chosenVariant = (product: Product, variantId: string | null) =>
  pickerVariants(product).find(({ id }) => id === variantId);

// Null until one of the product's variants is chosen.
export function pickerUnitPriceKurus(
  product: Product,
  variantId: string | null,
  selected: ModifierSelection,
): number | null {
  const variant = chosenVariant(product, variantId);
  if (!variant && pickerVariants(product).length > 0) return null;
  // The variant's price takes the place of the product's own, and the options are added to it:
  // 26,000 with 500 and 2,000 gives 28,500.
  return chosenModifiers(product, selected).reduce(
    (sum, { priceDeltaKurus }) => sum + priceDeltaKurus,
    (variant ?? product).priceKurus,
  );
}

export const directDraft = ({ id, name, priceKurus }: Product): CartLineDraft => ({
  productId: id,
  productName: name,
  variantId: null,
  variantName: null,
  unitPriceKurus: priceKurus,
  modifiers: [],
});

export function buildPickerDraft(product: Product, choice: PickerChoice): CartLineDraft {
  const variant = chosenVariant(product, choice.variantId);
  const note = choice.note.trim();
  // Later spreads win, so a chosen variant overrides the nulls and the price of the plain draft.
  // An override of 0 is kept, as only null and undefined are left out, while a blank note adds no
  // field at all.
  return {
    ...directDraft(product),
    ...(variant && {
      variantId: variant.id,
      variantName: variant.name,
      unitPriceKurus: variant.priceKurus,
    }),
    modifiers: chosenModifiers(product, choice.selected),
    ...(choice.priceOverrideKurus != null && { priceOverrideKurus: choice.priceOverrideKurus }),
    ...(note && { note }),
  };
}
