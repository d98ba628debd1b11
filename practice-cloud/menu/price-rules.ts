/*
 * Lets a restaurant's users list, add, replace and delete its price rules, which live in an array
 * on the restaurant itself. Writes pass the price lock check first, then validate the body if
 * there is one, and only then touch the array.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type PriceRuleDto,
  type PriceRuleList,
  priceRuleInputSchema,
} from '@shared/domain/pricing/price-rules';
import type { FastifyRequest } from 'fastify';
import { priceLock } from '../branches/price-lock';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';

export function openPriceRules({ app, enter }: Core) {
  type ById = { Params: { id: string } };

  // While the price lock is on, only the owner gets past this. Listing the rules does not go
  // through it.
  function enterToPrice(request: FastifyRequest) {
    const { restaurant, user } = enter(request);
    if (user.role !== 'OWNER' && priceLock(restaurant).isOn) throw new CloudError(403, 'menu.price_locked');
    return restaurant;
  }

  function ruleIndex({ priceRules }: Restaurant, id: string): number {
    const index = priceRules.findIndex((rule) => rule.id === id);
    if (index < 0) throw new CloudError(404, 'price_rules.not_found');
    return index;
  }

  app.get(
    '/menu/price-rules',
    async (request): Promise<PriceRuleList> => ({
      rules: enter(request).restaurant.priceRules,
    }),
  );

  app.post('/menu/price-rules', async (request): Promise<PriceRuleDto> => {
    const restaurant = enterToPrice(request);
    // A body that fails the schema throws here, before the list has changed.
    const rule = { id: newId(), ...priceRuleInputSchema.parse(request.body) };
    restaurant.priceRules.push(rule);
    return rule;
  });

  app.put<ById>('/menu/price-rules/:id', async (request): Promise<PriceRuleDto> => {
    const restaurant = enterToPrice(request);
    const { id } = request.params;
    const rule = { id, ...priceRuleInputSchema.parse(request.body) };
    // An unknown id throws before the assignment, so this cannot create a rule. The new version
    // keeps the old one's place in the list.
    restaurant.priceRules[ruleIndex(restaurant, id)] = rule;
    return rule;
  });

  app.delete<ById>('/menu/price-rules/:id', async (request, reply) => {
    const restaurant = enterToPrice(request);
    // The throw in ruleIndex matters here: splice with -1 would remove the last rule.
    restaurant.priceRules.splice(ruleIndex(restaurant, request.params.id), 1);
    return reply.code(204).send();
  });
}
