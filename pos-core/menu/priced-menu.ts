/*
 * Works out the menu as it is priced at one moment on one channel. Each product goes through the
 * rules with its own price and those of its variants, and the names of the rules are gathered by
 * product id on the way. That map also tells at the end whether anything changed, so it must be
 * filled before the result is put together.
 */
import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import {
  effectiveUnitPrice,
  type PriceRuleChannel,
  type PriceRuleDto,
} from '@shared/domain/pricing/price-rules';

export type PricedMenu = {
  menu: MenuSnapshot;
  // By product id, the name of the rule that changed its price.
  happyHour: ReadonlyMap<string, string>;
};

// The menu at the prices of that moment. Without a channel, rules don't touch the order.
export function applyPriceRules(
  menu: MenuSnapshot,
  rules: readonly PriceRuleDto[],
  channel: PriceRuleChannel | null,
  at: Date | number = Date.now(),
): PricedMenu {
  const happyHour = new Map<string, string>();
  if (channel === null || rules.length === 0) return { menu, happyHour };

  function priced(product: MenuSnapshotProduct, categoryId: string): MenuSnapshotProduct {
    const subject = { productId: product.id, categoryId };
    const priceOf = (baseKurus: number) => effectiveUnitPrice(rules, subject, baseKurus, channel, at);
    const own = priceOf(product.priceKurus);
    const variants = product.variants.map((variant) => ({
      ...variant,
      priceKurus: priceOf(variant.priceKurus).priceKurus,
    }));
    const isSame =
      own.priceKurus === product.priceKurus &&
      variants.every(({ priceKurus }, index) => priceKurus === product.variants[index]?.priceKurus);
    // An unchanged product is returned as the same object and gets no entry in the map.
    if (isSame) return product;
    happyHour.set(product.id, own.ruleName ?? '');
    return { ...product, priceKurus: own.priceKurus, variants };
  }

  const categories = menu.categories.map((category) => ({
    ...category,
    products: category.products.map((product) => priced(product, category.id)),
  }));
  // Without an entry the new categories are dropped and the caller gets back the very menu it
  // passed in.
  return { menu: happyHour.size > 0 ? { ...menu, categories } : menu, happyHour };
}
