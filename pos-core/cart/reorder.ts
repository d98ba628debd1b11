import { validateModifierSelections } from '@core/menu/modifier-selection';
import { lineTitle } from '@core/orders/line-title';
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { LINE_NAME_MAX, LINE_NOTE_MAX } from '@shared/domain/orders/create-order';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import type { CartLine, CartLineDraft, CartModifier } from './cart-line';
import { portionInNote, portionPrice } from './portions';

type Menu = Pick<MenuSnapshot, 'categories'>;

// `keepPrices`: for an order that is being changed. Its lines stay as they were ordered, also those that the menu has lost.
type ReorderOptions = { makeId?: () => string; keepPrices?: boolean };

type Products = ReadonlyMap<string, MenuSnapshotProduct>;

export const productsOnSale = ({ categories }: Menu): Products =>
  new Map(
    categories
      .filter(({ active }) => active)
      .flatMap(({ products }) => products.filter(({ active }) => active))
      .map((product) => [product.id, product]),
  );

// A name, a price and a note are all that it has: the options of a platform's dish that nobody has matched go in there.
function oneOffLine(item: OrderItemDto): CartLineDraft {
  const { modifiers, note } = item;
  const name = [lineTitle(item), ...modifiers.map(({ modifierName }) => modifierName)].join(', ');
  const lastComma = name.lastIndexOf(', ', LINE_NAME_MAX);
  const end = name.length <= LINE_NAME_MAX || lastComma < 0 ? LINE_NAME_MAX : lastComma;
  const wholeNote = [note, name.slice(end).replace(/^, /, '')].filter(Boolean).join(', ');
  return {
    productId: null,
    productName: name.slice(0, end),
    variantId: null,
    variantName: null,
    unitPriceKurus: modifiers.reduce((sum, option) => sum + option.priceDeltaKurus, item.unitPriceKurus),
    modifiers: [],
    note: wholeNote.length > LINE_NOTE_MAX ? `${wholeNote.slice(0, LINE_NOTE_MAX - 1)}…` : wholeNote,
  };
}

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

// The same choice at today's menu; null when the menu no longer has it, or asks for a portion that nobody chose.
export function menuLine(product: MenuSnapshotProduct, item: EarlierChoice): CartLineDraft | null {
  const portions = product.variants.filter(({ active }) => active);
  const variant = portions.find(({ id }) => id === item.variantId);
  const modifiers = currentOptions(product, item);
  if (!modifiers || (!variant && (item.variantId || portions.length > 0))) return null;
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

type PricedDish = Pick<OrderItemDto, 'productId' | 'variantId' | 'unitPriceKurus'>;

// What the menu asks for a dish that was ordered; its own price where the menu has lost it.
export function menuPriceKurus({ categories }: Menu, { productId, variantId, unitPriceKurus }: PricedDish) {
  const product = categories.flatMap(({ products }) => products).find(({ id }) => id === productId);
  const sold = variantId ? product?.variants.find(({ id }) => id === variantId) : product;
  return sold?.priceKurus ?? unitPriceKurus;
}

// One and a half portions cost more than one, today as then.
function atItsPortion(line: CartLineDraft | null, note: string | null): CartLineDraft | null {
  const portion = line?.productId ? portionInNote(note ?? '') : null;
  return line && portion ? { ...line, priceOverrideKurus: portionPrice(line.unitPriceKurus, portion) } : line;
}

// Whatever the menu says of it by now. An option that has no id any more is part of the dish's price.
function asOrdered(menu: Menu, item: OrderItemDto): CartLineDraft {
  if (item.productId === null) return oneOffLine(item);
  const { productId, productName, variantId, variantName } = item;
  const modifiers: CartModifier[] = [];
  let priceOverrideKurus = item.unitPriceKurus;
  for (const { modifierId, modifierName: name, priceDeltaKurus } of item.modifiers) {
    if (modifierId) modifiers.push({ modifierId, name, priceDeltaKurus });
    else priceOverrideKurus += priceDeltaKurus;
  }
  const dish = { productId, productName, variantId, variantName, modifiers, priceOverrideKurus };
  return { ...dish, unitPriceKurus: menuPriceKurus(menu, item) };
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
    const draft = keepPrices ? asOrdered(menu, item) : atItsPortion(lineOfToday(item, products), item.note);
    if (draft) lines.push({ note: item.note ?? '', ...draft, id: makeId(), qty: item.qty });
    else skipped.push(item.productName);
  }
  return { lines, skipped };
}
