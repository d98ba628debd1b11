/*
 * Checks that price rules change the menu only at the right hour, on the right channel and for the
 * right products, and that the same menu object comes back when no price changes. The fixtures
 * supply the menu and a rule, which is aimed at the first category unless a test says otherwise.
 */
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';
import { expect, test } from 'vitest';
import { aMenu } from '../../tests/fixtures/menu';
import { aPriceRule } from '../../tests/fixtures/price-rule';
import { applyPriceRules } from './priced-menu';

const menu = aMenu();
const [grill, sweets] = menu.categories as [(typeof menu.categories)[0], (typeof menu.categories)[0]];

const aRule = (changes: Partial<PriceRuleDto> = {}) => aPriceRule({ categoryIds: [grill.id], ...changes });

// A Tuesday, 17:00 in İstanbul.
const AT = new Date('2026-12-22T14:00:00.000Z');

test('a rule lowers its products and their variants while its hours last, and names itself', () => {
  const { menu: priced, happyHour } = applyPriceRules(menu, [aRule()], 'DELIVERY', AT);
  expect(priced.categories[0]?.products[0]).toMatchObject({
    priceKurus: 12_000,
    variants: [{ priceKurus: 13_875 }],
  });
  // The second category isn't in the rule, so its products must keep their prices.
  expect(priced.categories[1]?.products).toEqual(sweets.products);
  expect([...happyHour.values()]).toEqual(['Öğleden sonra']);
});

// 16:00 UTC is 19:00 in İstanbul, when the rule is over. The last case has a rule in force whose
// fixed price equals the current one, which must not count as happy hour.
test.each([
  { name: 'after its hours', rules: [aRule()], channel: 'DELIVERY', at: new Date('2026-12-22T16:00:00Z') },
  { name: 'on another channel', rules: [aRule()], channel: 'PICKUP', at: AT },
  { name: 'for a platform', rules: [aRule()], channel: null, at: AT },
  {
    name: 'with the price unchanged',
    rules: [aRule({ categoryIds: [sweets.id], kind: 'FIXED', fixedPriceKurus: 22_000 })],
    channel: 'DELIVERY',
    at: AT,
  },
] as const)('the menu itself is given back $name', ({ rules, channel, at }) => {
  const priced = applyPriceRules(menu, rules, channel, at);
  expect(priced.menu).toBe(menu);
  expect(priced.happyHour.size).toBe(0);
});
