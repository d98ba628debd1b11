/*
 * Holds the routes that edit a menu by hand: categories, products, variants, modifier groups and
 * modifiers. They are registered through one helper, which signs the caller in, runs the work and
 * then lets followGroups bring the products in line with the groups. Rows are found together with
 * the list that holds them, so that deleting or moving one changes the menu itself. Refusals are
 * thrown before the first write, which leaves the menu whole when a request fails.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  menuCategoryInputSchema,
  menuCategoryPatchSchema,
  modifierGroupInputSchema,
  modifierGroupPatchSchema,
  modifierInputSchema,
  modifierPatchSchema,
  productInputSchema,
  productPatchSchema,
  productVariantInputSchema,
  productVariantPatchSchema,
} from '@shared/domain/menu/menu-inputs';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { uuid } from '@shared/fields/values';
import * as z from 'zod';
import { priceLock } from '../branches/price-lock';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { attachGroups, followGroups, optionGroups } from './option-groups';

type ById = { Params: { id: string } };
type WithId = { id: string };

const attachedGroupsSchema = z.object({ modifierGroupIds: z.array(uuid) });

// Where a row stands: whoever deletes it takes it out of `rows`.
type Place<Row> = { row: Row; rows: Row[] };

/**
 * Searches several lists because a caller knows a product's id but not its category. It returns
 * the list itself, not a copy, and throws 404 when no list has the id.
 */
function placeOf<Row extends WithId>(lists: Iterable<Row[]>, id: string): Place<Row> {
  for (const rows of lists) {
    const row = rows.find((each) => each.id === id);
    if (row) return { row, rows };
  }
  throw new CloudError(404, 'menu.not_found');
}

/**
 * Finds the row by identity, so it must still be in its list: for a missing one indexOf gives -1,
 * and splice would remove the last row.
 */
const takeOut = <Row>({ row, rows }: Place<Row>) => void rows.splice(rows.indexOf(row), 1);

const categoryAt = ({ categories }: Restaurant, id: string) => placeOf([categories], id);
const productsOf = ({ categories }: Restaurant) => categories.map(({ products }) => products);
const productAt = (restaurant: Restaurant, id: string) => placeOf(productsOf(restaurant), id);
/**
 * flat() makes a new array of products, but the variants arrays inside are the products' own, so
 * taking a row out of them still works.
 */
const variantAt = (restaurant: Restaurant, id: string) =>
  placeOf(
    productsOf(restaurant)
      .flat()
      .map(({ variants }) => variants),
    id,
  );
/**
 * Groups live in a map, and the array searched here is a passing copy. That is why only the row is
 * returned, and why a group is deleted through the map and not with takeOut.
 */
const groupAt = (restaurant: Restaurant, id: string) =>
  placeOf([[...optionGroups(restaurant).values()]], id).row;
const modifierAt = (restaurant: Restaurant, id: string) =>
  placeOf(
    [...optionGroups(restaurant).values()].map(({ modifiers }) => modifiers),
    id,
  );

// What was sold keeps its record, so that old orders can still be read.
function refuseIfSold({ orders }: Restaurant, isIt: (item: OrderItemDto) => boolean) {
  if (orders.some(({ items }) => items.some(isIt))) throw new CloudError(409, 'menu.in_use');
}

// Changes of the menu by hand. Nobody is told of them: tills read the menu again when they need it.
export function openMenuChanges({ app, enter }: Core) {
  type Entered = ReturnType<typeof enter>;

  // Registers one route under /menu. The work runs without awaiting anything, so no other request
  // can see a half-made change.
  function change<Answer>(path: string, method: 'POST' | 'PATCH' | 'PUT' | 'DELETE', work: Work<Answer>) {
    app.route<ById>({
      method,
      url: `/menu/${path}`,
      handler: async (request, reply) => {
        const entered = enter(request);
        const answer = work(entered, request.params.id, request.body);
        // Runs after any work that didn't throw, so a route that edits a group needn't look for
        // the products that carry it.
        followGroups(entered.restaurant);
        // Work that returns nothing, such as a deletion, is answered with an empty 204.
        return answer === undefined ? reply.code(204).send() : answer;
      },
    });
  }
  type Work<Answer> = (entered: Entered, id: string, body: unknown) => Answer;

  // With its prices locked, a restaurant's staff may send the price that stands, but no other.
  function refuseIfLocked(
    { restaurant, user }: Entered,
    standingKurus: number,
    nextKurus: number | undefined,
  ) {
    // The owner is exempt from the lock. For others, a patch without a price passes, and so does
    // one that repeats the standing price, as a form that sends all its fields would.
    if (user.role === 'OWNER' || !priceLock(restaurant).isOn) return;
    if (nextKurus !== undefined && nextKurus !== standingKurus)
      throw new CloudError(403, 'menu.price_locked');
  }

  change('categories', 'POST', ({ restaurant }, _, body) => {
    const category = { id: newId(), ...menuCategoryInputSchema.parse(body), products: [] };
    restaurant.categories.push(category);
    return category;
  });
  change('categories/:id', 'PATCH', ({ restaurant }, id, body) =>
    Object.assign(categoryAt(restaurant, id).row, menuCategoryPatchSchema.parse(body)),
  );
  change('categories/:id', 'DELETE', ({ restaurant }, id) => {
    const place = categoryAt(restaurant, id);
    // A category must be emptied first, so its products can't vanish with it and slip past their
    // own check for past sales.
    if (place.row.products.length > 0) throw new CloudError(409, 'menu.category_in_use');
    takeOut(place);
  });

  change('products', 'POST', ({ restaurant }, _, body) => {
    // The category's id is split off because a product belongs to a category by standing in its
    // list, not by a field of its own.
    const { categoryId, ...input } = productInputSchema.parse(body);
    const product = { id: newId(), ...input, stockOut: false, variants: [], modifierGroups: [] };
    categoryAt(restaurant, categoryId).row.products.push(product);
    return product;
  });
  change('products/:id', 'PATCH', (entered, id, body) => {
    const { restaurant } = entered;
    const place = productAt(restaurant, id);
    const { categoryId, ...patch } = productPatchSchema.parse(body);
    // Without a categoryId the product's present list stands in as the target. An unknown category
    // throws here, before the product has left its old list.
    const { products } = categoryId ? categoryAt(restaurant, categoryId).row : { products: place.rows };
    refuseIfLocked(entered, place.row.priceKurus, patch.priceKurus);
    // Compares the lists by identity: naming the category it is already in keeps the product's
    // position, while a real move puts it at the end of the new list.
    if (products !== place.rows) {
      takeOut(place);
      products.push(place.row);
    }
    // Switched by hand, it no longer follows the store room.
    return Object.assign(place.row, patch, patch.active !== undefined && { stockOut: false });
  });
  change('products/:id', 'DELETE', ({ restaurant }, id) => {
    const place = productAt(restaurant, id);
    refuseIfSold(restaurant, ({ productId }) => productId === id);
    takeOut(place);
  });
  change('products/:id/modifier-groups', 'PUT', ({ restaurant }, id, body) => {
    const product = productAt(restaurant, id).row;
    const { modifierGroupIds } = attachedGroupsSchema.parse(body);
    // Called just for its 404: one unknown id stops the request before the product's groups are
    // touched.
    for (const groupId of modifierGroupIds) groupAt(restaurant, groupId);
    attachGroups(product, optionGroups(restaurant), modifierGroupIds);
    return product;
  });

  change('products/:id/variants', 'POST', ({ restaurant }, id, body) => {
    const variant = { id: newId(), ...productVariantInputSchema.parse(body) };
    productAt(restaurant, id).row.variants.push(variant);
    return variant;
  });
  change('variants/:id', 'PATCH', (entered, id, body) => {
    const { row } = variantAt(entered.restaurant, id);
    const patch = productVariantPatchSchema.parse(body);
    refuseIfLocked(entered, row.priceKurus, patch.priceKurus);
    return Object.assign(row, patch);
  });
  change('variants/:id', 'DELETE', ({ restaurant }, id) => {
    const place = variantAt(restaurant, id);
    // Held back by sales of this variant alone; orders of the same product in another variant
    // don't count.
    refuseIfSold(restaurant, ({ variantId }) => variantId === id);
    takeOut(place);
  });

  change('modifier-groups', 'POST', ({ restaurant }, _, body) => {
    // A new group starts without modifiers and is on no product until the product's
    // modifier-groups route attaches it.
    const group = { id: newId(), ...modifierGroupInputSchema.parse(body), modifiers: [] };
    optionGroups(restaurant).set(group.id, group);
    return group;
  });
  change('modifier-groups/:id', 'PATCH', ({ restaurant }, id, body) => {
    const group = groupAt(restaurant, id);
    // The patch is laid over the standing group first, so a single new bound is checked against
    // the other. With 0 to 2 standing, a minSelect of 3 gives 2 < 3 and is refused before the
    // group changes. Equal bounds pass.
    const { minSelect, maxSelect, ...rest } = { ...group, ...modifierGroupPatchSchema.parse(body) };
    if (maxSelect < minSelect) throw new CloudError(400, 'menu.select_rule');
    Object.assign(group, { minSelect, maxSelect, ...rest });
    return group;
  });
  change('modifier-groups/:id', 'DELETE', ({ restaurant }, id) => {
    // A group counts as sold when one of its present modifiers appears in an order, so a group
    // without modifiers can be deleted.
    const ids = groupAt(restaurant, id).modifiers.map((modifier) => modifier.id);
    refuseIfSold(restaurant, ({ modifiers }) =>
      modifiers.some(({ modifierId }) => ids.includes(modifierId ?? '')),
    );
    optionGroups(restaurant).delete(id);
  });

  change('modifier-groups/:id/modifiers', 'POST', ({ restaurant }, id, body) => {
    const modifier = { id: newId(), ...modifierInputSchema.parse(body) };
    // The row found is the group itself, so one push adds the modifier to the shared group and not
    // to a single product.
    groupAt(restaurant, id).modifiers.push(modifier);
    return modifier;
  });
  change('modifiers/:id', 'PATCH', (entered, id, body) => {
    const { row } = modifierAt(entered.restaurant, id);
    const patch = modifierPatchSchema.parse(body);
    // A modifier's price difference falls under the same lock as the prices of products and
    // variants.
    refuseIfLocked(entered, row.priceDeltaKurus, patch.priceDeltaKurus);
    return Object.assign(row, patch);
  });
  change('modifiers/:id', 'DELETE', ({ restaurant }, id) => {
    // The list comes from the group, so the modifier is removed from the shared definition. The
    // check before it looks through the modifiers of the items in the restaurant's orders.
    const place = modifierAt(restaurant, id);
    refuseIfSold(restaurant, ({ modifiers }) => modifiers.some(({ modifierId }) => modifierId === id));
    takeOut(place);
  });
}
