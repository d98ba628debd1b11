/*
 * Serves a restaurant's menu and its price rules, and lets stock run out or return. Reads and
 * changes work on the same live objects of the restaurant, so the next snapshot carries a change
 * without further copying. Price rules can be read by a signed-in user but changed only through
 * enterAsOwner. Of the changes here, just setStock sends word over the feed.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import {
  type PriceRuleDto,
  type PriceRuleList,
  priceRuleInputSchema,
} from '@shared/domain/pricing/price-rules';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import type { Restaurant } from './data/restaurant';
import type { Restaurants } from './restaurants';

/**
 * The categories are passed by reference, not copied, so a snapshot that is kept in memory shows
 * later changes too. fetchedAt is the moment of the call.
 */
export const menuSnapshot = ({ id, profile, settings, categories }: Restaurant): MenuSnapshot => ({
  restaurant: {
    id,
    name: profile.name,
    receiptHeader: settings.receiptHeader,
    receiptFooter: settings.receiptFooter,
    defaultDeliveryFeeKurus: settings.defaultDeliveryFeeKurus,
    phone: profile.phone,
    address: profile.address,
    receiptSections: settings.receiptSections,
  },
  categories,
  fetchedAt: new Date().toISOString(),
});

/**
 * Matches the name exactly and returns the dish on the menu itself, so changing the result changes
 * the menu. A missing name throws a plain Error rather than a CloudError.
 */
export function dishNamed({ categories }: Restaurant, name: string): MenuSnapshotProduct {
  const dish = categories.flatMap(({ products }) => products).find((product) => product.name === name);
  if (!dish) throw new Error(`${name} is not on the menu`);
  return dish;
}

export function openMenu({ app, feed }: CloudServer, { enter, enterAsOwner }: Restaurants) {
  type ById = { Params: { id: string } };

  // Throws instead of returning -1, because the callers use the result directly as a position.
  function ruleIndex({ priceRules }: Restaurant, id: string): number {
    const index = priceRules.findIndex((rule) => rule.id === id);
    if (index < 0) throw new CloudError(404, 'price_rules.not_found');
    return index;
  }

  app.get('/menu', async (request) => menuSnapshot(enter(request).restaurant));

  app.get(
    '/menu/price-rules',
    async (request): Promise<PriceRuleList> => ({
      rules: enter(request).restaurant.priceRules,
    }),
  );

  app.post('/menu/price-rules', async (request): Promise<PriceRuleDto> => {
    const { restaurant } = enterAsOwner(request);
    const rule = { id: newId(), ...priceRuleInputSchema.parse(request.body) };
    restaurant.priceRules.push(rule);
    return rule;
  });

  app.put<ById>('/menu/price-rules/:id', async (request): Promise<PriceRuleDto> => {
    const { restaurant } = enterAsOwner(request);
    const { id } = request.params;
    // Replaces the whole rule instead of merging, so a field left out of the body does not survive
    // from the old one. The rule keeps its place in the list.
    const rule = { id, ...priceRuleInputSchema.parse(request.body) };
    restaurant.priceRules[ruleIndex(restaurant, id)] = rule;
    return rule;
  });

  app.delete<ById>('/menu/price-rules/:id', async (request, reply) => {
    const { restaurant } = enterAsOwner(request);
    // An unknown id throws before splice runs; a -1 there would remove the last rule.
    restaurant.priceRules.splice(ruleIndex(restaurant, request.params.id), 1);
    return reply.code(204).send();
  });

  return {
    // The dish's ingredients ran out, or came back.
    setStock(restaurant: Restaurant, dishName: string, isInStock: boolean) {
      const dish = dishNamed(restaurant, dishName);
      // The two flags move in opposite directions: out of stock means inactive with stockOut set,
      // and back in stock reverses both.
      Object.assign(dish, { active: isInStock, stockOut: !isInStock });
      // Pushed after the change, so a till that reads the menu on this message finds the new
      // state.
      feed.push(restaurant.id, 'menu.changed', { reason: 'stock', productIds: [dish.id] });
    },
  };
}
