/*
 * Builds the stock state of one restaurant: its items, the recipe lines by dish id, the movements
 * and what was taken for each order. A practice restaurant gets its items from the seed list, and
 * any other starts with none. Recipes are worked out after the items, because their lines point to
 * item ids.
 */
import type { RecipeLineInput } from '@shared/records/stock/recipes';
import type { StockItemDto, StockMovementDto } from '@shared/records/stock/stock-items';
import { CloudError } from '../core/cloud-error';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { dataId } from '../data/ids';
import { FIRST_ITEMS, FIRST_RECIPES } from './practice-stock';

export type Item = Omit<StockItemDto, 'isLow' | 'valueKurus'>;

export const store = perRestaurant((restaurant) => {
  const { practice } = restaurant;
  const items: Item[] = practice
    ? FIRST_ITEMS.map((item, index) => ({
        ...item,
        id: dataId(practice, 'stockItem', index + 1),
        active: true,
        updatedAt: new Date().toISOString(),
      }))
    : [];
  const recipes = new Map<string, RecipeLineInput[]>();
  for (const dish of restaurant.categories.flatMap(({ products }) => products)) {
    const lines = Object.entries(FIRST_RECIPES[dish.name] ?? {}).flatMap(([name, quantityMilli]) => {
      // Seed recipes name their ingredients, so the name is looked up to get the item's id. An
      // ingredient without an item drops out.
      const item = items.find((each) => each.name === name);
      return item ? [{ variantId: null, stockItemId: item.id, quantityMilli }] : [];
    });
    // A dish left with no lines gets no entry, so without items the map stays empty.
    if (lines.length > 0) recipes.set(dish.id, lines);
  }
  // By order, and then by item, how much was taken for it.
  const takenFor = new Map<string, ReadonlyMap<string, number>>();
  return { items, recipes, movements: [] as StockMovementDto[], takenFor };
});

export function itemOf(restaurant: Restaurant, itemId: string): Item {
  const item = store(restaurant).items.find(({ id }) => id === itemId);
  if (!item) throw new CloudError(404, 'stock.not_found');
  return item;
}
