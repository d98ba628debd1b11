/*
 * Matches a customer's suggestions with the current menu and makes a chip of each product that can
 * still be ordered. `draftFor` tries to build a ready cart line; where it can't, the chip keeps
 * the product's name and a null draft. Labels and details come from the menu's side, not from the
 * name stored in the suggestion.
 */
import type { CartLineDraft } from '@core/cart/cart-line';
import { menuLine } from '@core/cart/reorder';
import { lineTitle } from '@core/orders/line-title';
import { needsPicker, orderableProducts, plainDraft } from '@screens/order-parts/entry/orderable-products';
import { CUSTOMER_SUGGESTION_LIMIT, type CustomerSuggestion } from '@shared/domain/customers/suggestions';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';

export type SuggestionChip = {
  key: string;
  label: string;
  // The options of the ready line.
  detail: string;
  orderCount: number;
  product: MenuSnapshotProduct;
  // Null: the product has to be chosen as from its tile.
  draft: CartLineDraft | null;
};

// What the customer usually takes, if today's menu still has it so.
export const usualDraft = (product: MenuSnapshotProduct, { variantId, modifierIds }: CustomerSuggestion) =>
  menuLine(product, { variantId, modifiers: modifierIds.map((modifierId) => ({ modifierId })) });

export function draftFor(product: MenuSnapshotProduct, suggestion: CustomerSuggestion): CartLineDraft | null {
  // A variant or an option means that the customer's own choice has to be rebuilt. If that gives
  // null, there is no fallback to the plain product, which would be a different order.
  if (suggestion.variantId || suggestion.modifierIds.length > 0) return usualDraft(product, suggestion);
  return needsPicker(product) ? null : plainDraft(product);
}

function toChip(product: MenuSnapshotProduct, suggestion: CustomerSuggestion): SuggestionChip {
  const { productId, variantId, modifierIds, orderCount } = suggestion;
  const draft = draftFor(product, suggestion);
  // The empty place for a missing variant keeps keys apart: product 'a' with option 'b' gives
  // 'a||b', and with variant 'b' it gives 'a|b'.
  return {
    key: [productId, variantId ?? '', ...modifierIds].join('|'),
    label: draft ? lineTitle(draft) : product.name,
    detail: draft?.modifiers.map(({ name }) => name).join(', ') ?? '',
    orderCount,
    product,
    draft,
  };
}

export function suggestionChips(
  menu: MenuSnapshot | null,
  suggestions: readonly CustomerSuggestion[],
): SuggestionChip[] {
  if (!menu || suggestions.length === 0) return [];
  const products = orderableProducts(menu);
  // The limit is applied last, so products that are no longer sold don't use up places. The order
  // of the suggestions is kept.
  return suggestions
    .flatMap((suggestion) => {
      const product = products.get(suggestion.productId);
      return product ? [toChip(product, suggestion)] : [];
    })
    .slice(0, CUSTOMER_SUGGESTION_LIMIT);
}
