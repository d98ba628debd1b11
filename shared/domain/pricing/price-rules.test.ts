/*
 * Pins down when a price rule is in force, which rule channel an order falls under, which price
 * and rule win, and what an incomplete rule reports. Cases start from one complete rule and change
 * only the fields they are about. Times are given as a weekday and a clock reading in Istanbul,
 * because rules are judged by that clock.
 */
import { istanbulInstant } from '@shared/domain/time/istanbul';
import { listIssues } from '@shared/fields/issues';
import { describe, expect, test } from 'vitest';
import {
  effectiveUnitPrice,
  type PriceRuleDto,
  priceRuleActiveAt,
  priceRuleInputSchema,
  pricingChannelOf,
} from './price-rules';

// 21 December 2026 is a Monday.
const DATES = { mon: '2026-12-21', fri: '2026-12-25', sat: '2026-12-26' };
/**
 * Cuts the clock at fixed places, so hours need two digits: '01:30' becomes minute 90.
 */
const at = (day: keyof typeof DATES, clock: string) =>
  istanbulInstant(DATES[day], Number(clock.slice(0, 2)) * 60 + Number(clock.slice(3)));

/**
 * Equal start and end make this rule last all day on Monday and Friday. `change` is spread last so
 * that it wins, and it may also make the rule incomplete, as the last test does.
 */
const rule = (change: Partial<PriceRuleDto> = {}): PriceRuleDto => ({
  id: 'happy-hour',
  name: 'Mutlu saatler',
  active: true,
  days: ['mon', 'fri'],
  startMinute: 0,
  endMinute: 0,
  scope: 'CATEGORY',
  categoryIds: ['drinks'],
  productIds: [],
  kind: 'PERCENT',
  percent: 20,
  fixedPriceKurus: null,
  channels: ['TABLE'],
  ...change,
});

describe('a rule is in force', () => {
  type Case = { window: Partial<PriceRuleDto>; day: keyof typeof DATES; clock: string; inForce: boolean };
  const afternoon = { startMinute: 16 * 60, endMinute: 19 * 60 };
  // Ends at minute 120 but starts at 1320, so it runs from Friday 22:00 to Saturday 02:00.
  const fridayNight: Partial<PriceRuleDto> = { days: ['fri'], startMinute: 22 * 60, endMinute: 2 * 60 };

  // The start minute belongs to the window and the end minute does not. Friday 01:30 is out
  // because those hours belong to Thursday's window, and Saturday 23:30 because no window opens on
  // Saturday. The empty change leaves the whole-day rule, which stops at midnight.
  test.each<Case>([
    { window: afternoon, day: 'mon', clock: '16:00', inForce: true },
    { window: afternoon, day: 'mon', clock: '19:00', inForce: false },
    { window: afternoon, day: 'sat', clock: '17:00', inForce: false },
    { window: { ...afternoon, active: false }, day: 'mon', clock: '17:00', inForce: false },
    { window: fridayNight, day: 'fri', clock: '23:30', inForce: true },
    { window: fridayNight, day: 'sat', clock: '01:30', inForce: true },
    { window: fridayNight, day: 'sat', clock: '02:00', inForce: false },
    { window: fridayNight, day: 'fri', clock: '01:30', inForce: false },
    { window: fridayNight, day: 'sat', clock: '23:30', inForce: false },
    { window: {}, day: 'fri', clock: '23:59', inForce: true },
    { window: {}, day: 'sat', clock: '00:00', inForce: false },
  ])('$day $clock in $window: $inForce', ({ window, day, clock, inForce }) => {
    expect(priceRuleActiveAt(rule(window), at(day, clock))).toBe(inForce);
  });

  // Only 'sun' is listed, so this holds only if the day before Monday is found to be Sunday.
  test('on Sunday night until Monday morning', () => {
    const sundayNight = rule({ days: ['sun'], startMinute: 22 * 60, endMinute: 2 * 60 });
    expect(priceRuleActiveAt(sundayNight, at('mon', '01:00'))).toBe(true);
  });
});

// WALK_IN becomes TABLE through its fulfilment. GETIR gives null although it is a delivery,
// because platforms are ruled out first.
test.each([
  ['TABLE', 'DINE_IN', 'TABLE'],
  ['WALK_IN', 'DINE_IN', 'TABLE'],
  ['PHONE', 'PICKUP', 'PICKUP'],
  ['WHATSAPP', 'DELIVERY', 'DELIVERY'],
  ['GETIR', 'DELIVERY', null],
] as const)('an order by %s for %s is priced as %s', (channel, fulfilment, expected) => {
  expect(pricingChannelOf(channel, fulfilment)).toBe(expected);
});

describe('the price of an ayran', () => {
  const cheaper = (id: string, percent: number) => rule({ id, name: id, percent });
  const fixed = (fixedPriceKurus: number) => rule({ id: 'fixed', kind: 'FIXED', fixedPriceKurus });

  // From 4000, 10 percent off gives 3600 and 20 percent off gives 3200. A tie keeps the earlier
  // rule, since only a strictly lower price replaces it. The fixed 5000 holds because the first
  // matching rule is not compared with the menu.
  test.each([
    { name: 'the menu price without a rule', rules: [], priceKurus: 4_000, ruleId: null },
    {
      name: 'the lowest of two rules',
      rules: [cheaper('a', 10), cheaper('b', 20)],
      priceKurus: 3_200,
      ruleId: 'b',
    },
    {
      name: 'the first of equal rules',
      rules: [cheaper('a', 20), cheaper('b', 20)],
      priceKurus: 3_200,
      ruleId: 'a',
    },
    { name: 'a fixed price above the menu', rules: [fixed(5_000)], priceKurus: 5_000, ruleId: 'fixed' },
    {
      name: 'not that of other categories',
      rules: [rule({ categoryIds: ['soups'] })],
      priceKurus: 4_000,
      ruleId: null,
    },
    {
      name: 'not that of other channels',
      rules: [rule({ channels: ['PICKUP'] })],
      priceKurus: 4_000,
      ruleId: null,
    },
  ])('$name', ({ rules, priceKurus, ruleId }) => {
    const product = { productId: 'ayran', categoryId: 'drinks' };
    expect(effectiveUnitPrice(rules, product, 4_000, 'TABLE', at('mon', '12:00'))).toMatchObject({
      priceKurus,
      ruleId,
    });
  });

  test('is the menu price on a platform, and half a kuruş is rounded up', () => {
    const product = { productId: 'ayran', categoryId: 'drinks' };
    const price = (channel: 'TABLE' | null) =>
      effectiveUnitPrice([cheaper('a', 15)], product, 10, channel, at('mon', '12:00')).priceKurus;

    // 15 percent off 10 is 8.5, rounded to 9. With a null channel the base price comes back before
    // a rule is looked at.
    expect(price(null)).toBe(10);
    expect(price('TABLE')).toBe(9);
  });
});

test('an unfinished rule tells everything that is missing', () => {
  // PERCENT lacks its percentage and PRODUCTS has an empty list. Both messages must arrive
  // together, as one failed check does not stop the next; the category still filled in raises
  // nothing.
  const { id, ...draft } = rule({ percent: null, scope: 'PRODUCTS' });
  const { error } = priceRuleInputSchema.safeParse(draft);

  expect(listIssues(error!)).toEqual([
    { path: 'percent', message: 'percent required' },
    { path: 'productIds', message: 'pick a product' },
  ]);
});
