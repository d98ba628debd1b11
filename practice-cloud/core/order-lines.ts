/*
 * Turns what a till orders into full order lines, checked against the menu and priced.
 * `priceItems` sends each item down one of two ways: without a product it becomes a one-off line
 * as entered, otherwise `menuLine` finds the product, checks availability, variant and modifiers,
 * and works out the price. Both end in `orderLine`, which alone builds the record. Nothing is
 * stored here, and the first refusal throws, so a caller gets all lines or none.
 */
import { newId } from '@shared/domain/ids/new-id';
import type {
  MenuSnapshotCategory,
  MenuSnapshotModifier,
  MenuSnapshotProduct,
  MenuSnapshotVariant,
} from '@shared/domain/menu/menu-snapshot';
import { computeLineTotalKurus } from '@shared/domain/money/order-totals';
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto } from '@shared/domain/orders/order';
import {
  effectiveUnitPrice,
  type PriceRuleChannel,
  type PriceRuleDto,
} from '@shared/domain/pricing/price-rules';
import { CloudError } from './cloud-error';

type Line = {
  productId: string | null;
  productName: string;
  variant?: MenuSnapshotVariant;
  modifiers?: readonly MenuSnapshotModifier[];
  unitPriceKurus: number;
  qty: number;
  note?: string | null;
};

// Names and prices are copied, so that later changes of the menu don't rewrite the order.
export function orderLine(line: Line, makeId = newId): OrderItemDto {
  // The line's id is made first and then one for each modifier, which matters to a caller whose
  // `makeId` counts. An empty note is stored as null.
  const { productId, productName, variant, modifiers = [], unitPriceKurus, qty } = line;
  const modifierDeltasKurus = modifiers.map(({ priceDeltaKurus }) => priceDeltaKurus);
  return {
    id: makeId(),
    productId,
    productName,
    variantId: variant?.id ?? null,
    variantName: variant?.name ?? null,
    qty,
    unitPriceKurus,
    lineTotalKurus: computeLineTotalKurus({ unitPriceKurus, qty, modifierDeltasKurus }),
    note: line.note || null,
    externalProductId: null,
    modifiers: modifiers.map(({ id, name, priceDeltaKurus }) => ({
      id: makeId(),
      modifierId: id,
      modifierName: name,
      priceDeltaKurus,
      externalModifierId: null,
    })),
  };
}

type PriceList = {
  categories: readonly MenuSnapshotCategory[];
  priceRules: readonly PriceRuleDto[];
  // Null: rules don't touch the order.
  channel: PriceRuleChannel | null;
  /**
   * One instant for the whole list, so that a price rule can't begin or end between two items of
   * an order.
   */
  at: Date;
  // What the order has already stays on it, also when it has run out since.
  ordered?: readonly OrderItemDto[];
};

const refuse = (key: string) => new CloudError(422, `orders.${key}`);

export const priceItems = (items: readonly OrderItemInput[], prices: PriceList): OrderItemDto[] =>
  items.map((item) => (item.productId === undefined ? oneOffLine(item) : menuLine(item, prices)));

/**
 * Has no menu entry to check against, so name and price are taken as given, or as empty and 0 when
 * left out.
 */
const oneOffLine = ({ name = '', unitPriceKurus = 0, qty, note }: OrderItemInput) =>
  orderLine({ productId: null, productName: name, unitPriceKurus, qty, note });

function menuLine(item: OrderItemInput, prices: PriceList): OrderItemDto {
  const { category, product } = findProduct(prices.categories, item.productId);
  // Compared by product alone: a product already on the order passes the next check even if it or
  // its category is now inactive.
  const isOrdered = prices.ordered?.some(({ productId }) => productId === product.id);
  if (!isOrdered && !(category.active && product.active)) throw refuse('item_unavailable');
  const variant = chosenVariant(item, product);
  // A variant's price replaces the product's and isn't added to it: a product at 10000 with a
  // variant at 14000 starts from 14000. Price rules then work on that.
  const baseKurus = (variant ?? product).priceKurus;
  const priced = { productId: product.id, categoryId: category.id };
  const today = effectiveUnitPrice(prices.priceRules, priced, baseKurus, prices.channel, prices.at);
  return orderLine({
    productId: product.id,
    productName: product.name,
    variant,
    modifiers: chosenModifiers(item, product),
    unitPriceKurus: item.unitPriceKurus ?? today.priceKurus,
    qty: item.qty,
    note: item.note,
  });
}

/**
 * Returns the category as well, because availability and price rules depend on both.
 */
function findProduct(categories: readonly MenuSnapshotCategory[], productId: string | undefined) {
  for (const category of categories) {
    const product = category.products.find(({ id }) => id === productId);
    if (product) return { category, product };
  }
  throw refuse('invalid_item');
}

function chosenVariant({ variantId }: OrderItemInput, { variants }: MenuSnapshotProduct) {
  if (variantId === undefined) {
    // Only active variants force a choice. A product whose variants are all inactive is sold
    // without one, at its own price.
    if (variants.some(({ active }) => active)) throw refuse('variant_required');
    return undefined;
  }
  return onSale(variants.find(({ id }) => id === variantId));
}

/**
 * Tells apart what the menu doesn't have from what it has but doesn't sell now, so that the till
 * can show the right message.
 */
function onSale<Choice extends { active: boolean }>(choice: Choice | undefined): Choice {
  if (!choice) throw refuse('invalid_item');
  if (!choice.active) throw refuse('item_unavailable');
  return choice;
}

function chosenModifiers({ modifiers }: OrderItemInput, { modifierGroups }: MenuSnapshotProduct) {
  const offered = modifierGroups.flatMap((group) => group.modifiers);
  // Ids are looked up across all groups of the product, so the input needn't say which group a
  // modifier belongs to. One from another product is refused as `invalid_item`.
  const chosen = modifiers.map(({ modifierId }) => onSale(offered.find(({ id }) => id === modifierId)));
  for (const group of modifierGroups) {
    // `includes` compares the objects themselves, which works because `chosen` holds the very ones
    // from the groups. A modifier given twice counts twice: with `maxSelect` 1 it's refused.
    const count = chosen.filter((modifier) => group.modifiers.includes(modifier)).length;
    // Groups with nothing chosen are checked too, so one with `minSelect` 1 refuses an item that
    // leaves it out.
    if (count < group.minSelect || count > group.maxSelect) throw refuse('modifier_rule');
  }
  return chosen;
}
