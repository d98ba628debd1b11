import { validateModifierSelections } from '@core/menu/modifier-selection';
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import type { CartLine, CartLineDraft } from './cart-line';

type Menu = Pick<MenuSnapshot, 'categories'>;

// `keepPrices`: what was paid then instead of today's price.
type ReorderOptions = { makeId?: () => string; keepPrices?: boolean };

type Products = ReadonlyMap<string, MenuSnapshotProduct>;

export const productsOnSale = ({ categories }: Menu): Products =>
  new Map(
    categories
      .filter(({ active }) => active)
      .flatMap(({ products }) => products.filter(({ active }) => active))
      .map((product) => [product.id, product]),
  );

const oneOffLine = ({ productName, unitPriceKurus }: OrderItemDto): CartLineDraft => ({
  productId: null,
  productName,
  variantId: null,
  variantName: null,
  unitPriceKurus,
  modifiers: [],
});

function findOption({ modifierGroups }: MenuSnapshotProduct, modifierId: string | null) {
  for (const { id: groupId, modifiers } of modifierGroups) {
    const modifier = modifiers.find(({ id, active }) => active && id === modifierId);
    if (modifier) return { groupId, modifier };
  }
  return null;
}

type EarlierChoice = {
  variantId: string | null;
  modifiers: readonly Pick<OrderItemDto['modifiers'][number], 'modifierId'>[];
};

// Null when an option is gone, or when the groups now ask for other choices.
function currentOptions(product: MenuSnapshotProduct, item: EarlierChoice) {
  const selected = new Map<string, string[]>();
  const options = [];
  for (const { modifierId } of item.modifiers) {
    const found = findOption(product, modifierId);
    if (!found) return null;
    const { groupId, modifier } = found;
    selected.set(groupId, [...(selected.get(groupId) ?? []), modifier.id]);
    options.push({
      modifierId: modifier.id,
      name: modifier.name,
      priceDeltaKurus: modifier.priceDeltaKurus,
    });
  }
  return validateModifierSelections(product.modifierGroups, selected).length === 0 ? options : null;
}

// The same choice at today's menu; null when the menu no longer has it.
export function menuLine(product: MenuSnapshotProduct, item: EarlierChoice): CartLineDraft | null {
  const variant = product.variants.find(({ id, active }) => active && id === item.variantId);
  const modifiers = currentOptions(product, item);
  if ((item.variantId && !variant) || !modifiers) return null;
  return {
    productId: product.id,
    productName: product.name,
    variantId: variant?.id ?? null,
    variantName: variant?.name ?? null,
    unitPriceKurus: (variant ?? product).priceKurus,
    modifiers,
  };
}

function lineOfToday(item: OrderItemDto, products: Products): CartLineDraft | null {
  if (item.productId === null) return oneOffLine(item);
  const product = products.get(item.productId);
  return product ? menuLine(product, item) : null;
}

// An earlier order at today's menu; `skipped` names the lines that the menu no longer has.
export function mapOrderToCartLines(
  menu: Menu,
  order: Pick<OrderDto, 'items'>,
  { makeId = newId, keepPrices = false }: ReorderOptions = {},
) {
  const products = productsOnSale(menu);
  const lines: CartLine[] = [];
  const skipped: string[] = [];
  for (const item of order.items) {
    const draft = lineOfToday(item, products);
    if (!draft) {
      skipped.push(item.productName);
      continue;
    }
    lines.push({
      ...draft,
      ...(keepPrices && draft.productId !== null && { priceOverrideKurus: item.unitPriceKurus }),
      id: makeId(),
      qty: item.qty,
      note: item.note ?? '',
    });
  }
  return { lines, skipped };
}
