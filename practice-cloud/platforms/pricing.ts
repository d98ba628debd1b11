/*
 * Keeps a pricing rule for each storefront and plays the platform's side of a price push. A push
 * needs a saved and enabled rule; it computes each product's price, compares it with the one sent
 * before and answers with a status per product. Sent prices are kept beside the rule, so saving a
 * new rule doesn't forget them. Reading is open to whoever may enter, while saving and pushing go
 * through enterAsOwner.
 */
import {
  computePlatformPrice,
  DEFAULT_PLATFORM_PRICING_RULE,
  type PlatformPricePushItem,
  type PlatformPricePushResult,
  type PlatformPricingProduct,
  type PlatformPricingRule,
  type PlatformPricingView,
  PRICE_PUSH_PLATFORMS,
  platformPricingRuleInputSchema,
} from '@shared/records/integrations/platform-pricing';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { findAccount } from './accounts';

type ById = { Params: { id: string } };
// `sent` holds what each product costs on the platform.
type Pricing = { rule: PlatformPricingRule | null; sent: Map<string, number> };

const PUSH_MAX = 1000;
// The platform refuses a price that lies so much above the menu's.
const STEEPEST = 2;

export function openPlatformPricing({ app, enter, enterAsOwner }: Core) {
  const pricesOf = perRestaurant(() => new Map<string, Pricing>());

  // A new entry is put in the map before it is returned, so that callers can write to it directly,
  // as saving a rule and pushing prices do.
  function pricingOf(restaurant: Restaurant, id: string): Pricing {
    const prices = pricesOf(restaurant);
    const pricing = prices.get(id) ?? { rule: null, sent: new Map() };
    prices.set(id, pricing);
    return pricing;
  }

  // The index runs on across categories: after a first category with three products, the second
  // starts at P3.
  const mappedProducts = ({ categories }: Restaurant): PlatformPricingProduct[] =>
    categories
      .flatMap(({ products }) => products)
      .map(({ name, priceKurus }, index) => ({
        externalProductId: `P${index}`,
        name,
        menuKurus: priceKurus,
      }));

  app.get<ById>('/integrations/accounts/:id/pricing', async (request): Promise<PlatformPricingView> => {
    const { restaurant } = enter(request);
    const { id, platform } = findAccount(restaurant, request.params.id);
    const { rule } = pricingOf(restaurant, id);
    // The default stands in for a missing rule, so only `saved` tells the two apart.
    return {
      rule: rule ?? DEFAULT_PLATFORM_PRICING_RULE,
      saved: rule !== null,
      pricePush: PRICE_PUSH_PLATFORMS.includes(platform),
      products: mappedProducts(restaurant),
    };
  });

  app.put<ById>('/integrations/accounts/:id/pricing', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { id } = findAccount(restaurant, request.params.id);
    // Parsed before it is stored, so a body that the schema refuses leaves the saved rule in
    // place.
    const rule = platformPricingRuleInputSchema.parse(request.body);
    pricingOf(restaurant, id).rule = rule;
    return rule;
  });

  app.post<ById>(
    '/integrations/accounts/:id/pricing/push',
    async (request): Promise<PlatformPricePushResult> => {
      const { restaurant } = enterAsOwner(request);
      const { id, platform } = findAccount(restaurant, request.params.id);
      const { rule, sent } = pricingOf(restaurant, id);
      const products = mappedProducts(restaurant);
      const refuse = (why: string) => new CloudError(409, `integrations.${why}`);
      // All these refusals come before the first price is recorded, so a refused push leaves
      // `sent` as it was. The check on `enabled` covers both a rule that was never saved and one
      // that is switched off.
      if (!PRICE_PUSH_PLATFORMS.includes(platform)) throw refuse('price_push_unsupported');
      if (!rule?.enabled) throw refuse('pricing_disabled');
      if (platform === 'GETIR' && !rule.chainMenuId) throw refuse('getir_no_chain_menu');
      if (products.length === 0) throw refuse('pricing_no_products');
      if (products.length > PUSH_MAX) throw refuse('pricing_too_many_products');
      return {
        items: products.map((product): PlatformPricePushItem => {
          const { externalProductId, name, menuKurus } = product;
          const { platformKurus } = computePlatformPrice(menuKurus, rule);
          const item = { externalProductId, name, platformKurus };
          // Compared before the limit is checked, so a price that was already sent isn't judged
          // again.
          if (sent.get(externalProductId) === platformKurus) return { ...item, status: 'UNCHANGED' };
          // Exactly twice the menu price still passes: for 10000 kurus, 20000 goes out and 20001
          // fails.
          if (platformKurus > menuKurus * STEEPEST) {
            return { ...item, status: 'FAILED', reason: 'Fiyat artışı platformun sınırını aşıyor' };
          }
          // Reached only by accepted prices. A failed product keeps its earlier entry, if it has
          // one, and is tried again at the next push.
          sent.set(externalProductId, platformKurus);
          // GETIR answers QUEUED, but the price already counts as sent, so repeating the push
          // gives UNCHANGED.
          return { ...item, status: platform === 'GETIR' ? 'QUEUED' : 'SENT' };
        }),
      };
    },
  );
}
