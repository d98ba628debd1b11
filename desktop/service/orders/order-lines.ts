/*
 * Turns the typed lines of an order into order items with names and prices of their own, plus the
 * amounts from which the caller computes the totals. A line with a productId is looked up in the
 * menu, one without is taken as typed; both give a Snapshot, from which resolvedLine builds the
 * item. The lookups return either a result or an error key as a plain string, and the callers tell
 * them apart with typeof. The menu is read and never changed.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { computeLineTotalKurus, type LineAmounts } from '@shared/domain/money/order-totals';
import type { CreateOrderInput, OrderItemInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto, OrderItemModifierDto } from '@shared/domain/orders/order';

type LineErrorKey = 'orders.invalid_item' | 'orders.item_unavailable' | 'orders.modifier_rule';
/**
 * The amounts travel beside the item because the order's totals are computed from them, with the
 * option prices as a bare list.
 */
export type ResolvedLine = { item: OrderItemDto; amounts: LineAmounts };
export type ResolvedLines = { ok: true; lines: ResolvedLine[] } | { ok: false; errorKey: LineErrorKey };

// What a line copies from the menu, so that later changes of the menu don't rewrite the order.
type Snapshot = Pick<OrderItemDto, 'productName' | 'variantName' | 'unitPriceKurus' | 'modifiers'>;

/**
 * Stops at the first line that fails and returns its key alone, without the lines resolved before
 * it.
 */
export function resolveItems({ items }: CreateOrderInput, menu: MenuSnapshot): ResolvedLines {
  const lines: ResolvedLine[] = [];
  for (const line of items) {
    const snapshot = line.productId === undefined ? oneOff(line) : fromMenu(line, menu);
    if (typeof snapshot === 'string') return { ok: false, errorKey: snapshot };
    lines.push(resolvedLine(line, snapshot));
  }
  return { ok: true, lines };
}

function resolvedLine(line: OrderItemInput, snapshot: Snapshot): ResolvedLine {
  const amounts = {
    unitPriceKurus: snapshot.unitPriceKurus,
    qty: line.qty,
    modifierDeltasKurus: snapshot.modifiers.map(({ priceDeltaKurus }) => priceDeltaKurus),
  };
  // unitPriceKurus, which comes with the snapshot, leaves the options out, while lineTotalKurus is
  // computed with their price deltas.
  const item = {
    id: newId(),
    productId: line.productId ?? null,
    variantId: line.variantId ?? null,
    qty: line.qty,
    lineTotalKurus: computeLineTotalKurus(amounts),
    note: line.note ?? null,
    externalProductId: null,
    ...snapshot,
  };
  return { item, amounts };
}

// Its record guarantees a name and a price.
const oneOff = ({ name = '', unitPriceKurus = 0 }: OrderItemInput): Snapshot => ({
  productName: name,
  variantName: null,
  unitPriceKurus,
  modifiers: [],
});

function fromMenu(line: OrderItemInput, menu: MenuSnapshot): Snapshot | LineErrorKey {
  const hasProduct = ({ id }: MenuSnapshotProduct) => id === line.productId;
  // The category is kept as well as the product, since either of them can be switched off.
  const category = menu.categories.find(({ products }) => products.some(hasProduct));
  const product = category?.products.find(hasProduct);
  if (!category || !product) return 'orders.invalid_item';
  if (!category.active || !product.active) return 'orders.item_unavailable';

  const variant = product.variants.find(({ id }) => id === line.variantId);
  // The search covers this product's own variants, so the portion of another product is an invalid
  // item, not an unavailable one. Without a variantId no variant is found and the product's own
  // price holds.
  if (line.variantId !== undefined && !variant) return 'orders.invalid_item';
  if (variant && !variant.active) return 'orders.item_unavailable';

  const modifiers = chosenModifiers(line, product);
  if (typeof modifiers === 'string') return modifiers;
  // A typed price wins, even 0, because ?? passes over null and undefined alone; then comes the
  // portion's price, then the product's.
  return {
    productName: product.name,
    variantName: variant?.name ?? null,
    unitPriceKurus: line.unitPriceKurus ?? (variant ?? product).priceKurus,
    modifiers,
  };
}

function chosenModifiers(
  line: OrderItemInput,
  { modifierGroups }: MenuSnapshotProduct,
): OrderItemModifierDto[] | LineErrorKey {
  const options = modifierGroups.flatMap((group) => group.modifiers.map((modifier) => ({ group, modifier })));
  const chosen: typeof options = [];
  // An id that is given twice is pushed twice: it counts twice towards the group's limit and its
  // price is added twice.
  for (const { modifierId } of line.modifiers) {
    const option = options.find(({ modifier }) => modifier.id === modifierId);
    if (!option) return 'orders.invalid_item';
    if (!option.modifier.active) return 'orders.item_unavailable';
    chosen.push(option);
  }

  // Groups of which nothing was chosen have their rules too.
  const followsRules = modifierGroups.every((group) => {
    // Comparing groups by reference works because options holds the very objects of
    // modifierGroups. With minSelect 1 and maxSelect 2, a count of 0 or 3 breaks the rule.
    const count = chosen.filter((option) => option.group === group).length;
    return count >= group.minSelect && count <= group.maxSelect;
  });
  if (!followsRules) return 'orders.modifier_rule';
  return chosen.map(({ modifier }) => ({
    id: newId(),
    modifierId: modifier.id,
    modifierName: modifier.name,
    priceDeltaKurus: modifier.priceDeltaKurus,
    externalModifierId: null,
  }));
}
