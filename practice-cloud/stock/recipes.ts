/*
 * Serves the recipe of a product and what each portion costs. recipeOf joins the menu with the
 * store room for one product; costRows does the pricing for it and for the list of all products.
 * Costs are not stored but worked out on each request, so a new purchase price shows at once.
 */
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { marginOf, recipeCostKurus, recipeLinesFor } from '@shared/records/stock/recipe-cost';
import { type ProductCostRow, type RecipeDto, recipeInputSchema } from '@shared/records/stock/recipes';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { itemOf, store } from './store-room';

type WithId = { Params: { id: string } };

// What goes into each dish, and what that costs.
export function openRecipes({ app, enter }: Core) {
  app.get('/stock/costs', async (request) => {
    const { restaurant } = enter(request);
    return {
      rows: restaurant.categories.flatMap(({ name, products }) =>
        products.flatMap((product) => costRows(restaurant, product, name)),
      ),
    };
  });

  app.get<WithId>('/stock/recipes/:id', async (request) => {
    const { restaurant } = enter(request);
    return recipeOf(restaurant, request.params.id);
  });

  app.put<WithId>('/stock/recipes/:id', async (request) => {
    const { restaurant } = enter(request);
    // Also refuses an unknown product before the body is read.
    const { variants } = recipeOf(restaurant, request.params.id);
    const { lines } = recipeInputSchema.parse(request.body);
    // Every line is checked before the recipe is set, so one bad line leaves the old recipe whole.
    // The result of itemOf is not needed; the call is there to refuse an unknown item.
    for (const { variantId, stockItemId } of lines) {
      itemOf(restaurant, stockItemId);
      if (variantId && !variants.some(({ id }) => id === variantId)) {
        throw new CloudError(400, 'stock.invalid_variant');
      }
    }
    store(restaurant).recipes.set(request.params.id, lines);
    return recipeOf(restaurant, request.params.id);
  });
}

/**
 * Searches the categories in turn, since the category's name is needed for the cost rows. A
 * product found in none of them is a 404.
 */
function recipeOf(restaurant: Restaurant, productId: string): RecipeDto {
  for (const { name, products } of restaurant.categories) {
    const product = products.find(({ id }) => id === productId);
    if (!product) continue;
    const { items, recipes } = store(restaurant);
    return {
      productId,
      productName: product.name,
      variants: product.variants.map(({ id, name: portion, priceKurus }) => ({
        id,
        name: portion,
        priceKurus,
      })),
      lines: (recipes.get(productId) ?? []).flatMap((line) => {
        const item = items.find(({ id }) => id === line.stockItemId);
        if (!item) return [];
        const { name: stockItemName, unit, unitCostKurus, active } = item;
        // A line with an archived item stays visible and flagged but costs 0, which agrees with
        // costRows, where such lines are left out.
        const costKurus = active ? recipeCostKurus([{ ...line, unitCostKurus }]) : 0;
        return [{ ...line, stockItemName, unit, unitCostKurus, costKurus, archived: !active }];
      }),
      costs: costRows(restaurant, product, name),
    };
  }
  throw new CloudError(404, 'menu.not_found');
}

function costRows(
  restaurant: Restaurant,
  product: MenuSnapshotProduct,
  categoryName: string,
): ProductCostRow[] {
  const { items, recipes } = store(restaurant);
  const recipe = recipes.get(product.id) ?? [];
  // A product without variants still needs one row, so a single null stands for its only portion;
  // ids and names are then null and the price is the product's own.
  const portions = product.variants.length > 0 ? product.variants : [null];
  return portions.map((portion) => {
    const lines = recipeLinesFor(recipe, portion?.id ?? null).flatMap(({ stockItemId, quantityMilli }) => {
      const item = items.find(({ id, active }) => id === stockItemId && active);
      return item ? [{ quantityMilli, unitCostKurus: item.unitCostKurus }] : [];
    });
    const priceKurus = portion?.priceKurus ?? product.priceKurus;
    const costKurus = recipeCostKurus(lines);
    // hasRecipe looks at the lines that are left, so a recipe made only of archived items counts
    // as none.
    return {
      productId: product.id,
      productName: product.name,
      categoryName,
      variantId: portion?.id ?? null,
      variantName: portion?.name ?? null,
      priceKurus,
      costKurus,
      ...marginOf(priceKurus, costKurus),
      hasRecipe: lines.length > 0,
    };
  });
}
