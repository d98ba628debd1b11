/*
 * Works out what a product costs under a restaurant's price rules at a given moment. An order is
 * first mapped to a rule channel, or to null if rules do not concern it. The list of rules is then
 * walked in order: a rule counts when its channel, its categories or products and its time window
 * on Istanbul's clock all match. The result names the winning rule beside the price. Nothing is
 * stored here, so the caller supplies the moment, and the order of the list matters.
 */
import { MINUTES_PER_DAY, WEEKDAYS, type Weekday } from '@shared/domain/delivery/weekdays';
import { istanbulClock } from '@shared/domain/time/istanbul';
import {
  type FulfilmentType,
  type OrderChannel,
  PLATFORM_ORDER_CHANNELS,
} from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const PRICE_RULE_CHANNELS = ['TABLE', 'DELIVERY', 'PICKUP'] as const;
export type PriceRuleChannel = (typeof PRICE_RULE_CHANNELS)[number];

export const PRICE_RULE_SCOPES = ['CATEGORY', 'PRODUCTS'] as const;

export const PRICE_RULE_KINDS = ['PERCENT', 'FIXED'] as const;

// The platforms set their own prices.
export const PLATFORM_CHANNELS: readonly OrderChannel[] = PLATFORM_ORDER_CHANNELS;

export const PRICE_RULE_NAME_MAX = 60;

/**
 * Runs from 0 to 1439, so an end at midnight is written 0: 22:00 to midnight is 1320 to 0 and
 * takes the overnight path.
 */
const minuteOfDay = integer.min(0).max(MINUTES_PER_DAY - 1);
const ids = z
  .array(z.string().min(1).max(64))
  .max(300)
  .default(() => []);

// An end before the start is on the next day; an end equal to the start means the whole day.
export const priceRuleFields = {
  name: trimmedText(1, PRICE_RULE_NAME_MAX),
  active: z.boolean().default(true),
  days: z.array(z.enum(WEEKDAYS)).min(1).max(WEEKDAYS.length),
  startMinute: minuteOfDay,
  endMinute: minuteOfDay,
  scope: z.enum(PRICE_RULE_SCOPES),
  categoryIds: ids,
  productIds: ids,
  kind: z.enum(PRICE_RULE_KINDS),
  percent: integer.min(1).max(90).nullable().default(null),
  fixedPriceKurus: integer.min(0).max(100_000_000).nullable().default(null),
  channels: z.array(z.enum(PRICE_RULE_CHANNELS)).min(1).max(PRICE_RULE_CHANNELS.length),
};

/**
 * Each check looks only at the kind or scope that was chosen, which single fields cannot do.
 * Leftovers of the other choice are accepted: a PERCENT rule may still hold a fixed price, and
 * pricing ignores it.
 */
export const priceRuleInputSchema = z
  .object(priceRuleFields)
  .refine(({ kind, percent }) => kind !== 'PERCENT' || percent !== null, {
    error: 'percent required',
    path: ['percent'],
  })
  .refine(({ kind, fixedPriceKurus }) => kind !== 'FIXED' || fixedPriceKurus !== null, {
    error: 'fixed price required',
    path: ['fixedPriceKurus'],
  })
  .refine(({ scope, categoryIds }) => scope !== 'CATEGORY' || categoryIds.length > 0, {
    error: 'pick a category',
    path: ['categoryIds'],
  })
  .refine(({ scope, productIds }) => scope !== 'PRODUCTS' || productIds.length > 0, {
    error: 'pick a product',
    path: ['productIds'],
  });
export type PriceRuleInput = z.infer<typeof priceRuleInputSchema>;

/**
 * Has the fields but not the checks between them, so a PERCENT rule with a null percentage parses
 * here. The fallbacks in ruleUnitPriceKurus cover that case.
 */
export const priceRuleDtoSchema = z.object({ ...priceRuleFields, id: z.string().min(1) });
export type PriceRuleDto = z.infer<typeof priceRuleDtoSchema>;

export const priceRuleListSchema = z.object({ rules: z.array(priceRuleDtoSchema) });
export type PriceRuleList = z.infer<typeof priceRuleListSchema>;

/**
 * For the first day the index is -1, which at() reads as the last entry, so the week wraps round.
 */
export const previousWeekday = (day: Weekday): Weekday => WEEKDAYS.at(WEEKDAYS.indexOf(day) - 1)!;

type RuleWindow = Pick<PriceRuleInput, 'active' | 'days' | 'startMinute' | 'endMinute'>;

export function priceRuleActiveAt({ active, days, startMinute, endMinute }: RuleWindow, now: Date | number) {
  if (!active) return false;
  const { weekday, minutes } = istanbulClock(now);
  const opensToday = days.includes(weekday);
  // Must come before the overnight branch, which would carry a 10:00 to 10:00 rule into the next
  // morning. Here it covers the listed day from midnight to midnight.
  if (startMinute === endMinute) return opensToday;
  // The end is left out, so 16:00 to 19:00 and 19:00 to 22:00 never overlap.
  if (startMinute < endMinute) return opensToday && minutes >= startMinute && minutes < endMinute;
  // Past midnight it is still the window that opened the evening before.
  if (minutes < endMinute) return days.includes(previousWeekday(weekday));
  // What is left is at or after the end: for 22:00 to 02:00, 12:00 fails here and 23:30 passes on
  // a listed day.
  return opensToday && minutes >= startMinute;
}

// Null: rules never touch the order.
export function pricingChannelOf(channel: OrderChannel, fulfilment: FulfilmentType): PriceRuleChannel | null {
  // Comes before the fulfilment is read, or a platform's delivery would get the DELIVERY rules.
  if (PLATFORM_CHANNELS.includes(channel)) return null;
  if (channel === 'TABLE' || fulfilment === 'DINE_IN') return 'TABLE';
  return fulfilment;
}

type RulePrice = Pick<PriceRuleInput, 'kind' | 'percent' | 'fixedPriceKurus'>;

/**
 * Multiplies before dividing and rounds once: 15 percent off 10 is 850 / 100 = 8.5, so 9. A
 * missing percentage counts as 0 and a missing fixed price as the base, so an incomplete rule
 * leaves the price unchanged.
 */
export const ruleUnitPriceKurus = ({ kind, percent, fixedPriceKurus }: RulePrice, baseKurus: number) =>
  kind === 'FIXED' ? (fixedPriceKurus ?? baseKurus) : Math.round((baseKurus * (100 - (percent ?? 0))) / 100);

type PricedProduct = { productId: string; categoryId: string };

/**
 * Only the list that belongs to the scope is read; ids in the other one have no effect.
 */
export const ruleCovers = (
  rule: Pick<PriceRuleInput, 'scope' | 'categoryIds' | 'productIds'>,
  { productId, categoryId }: PricedProduct,
) =>
  rule.scope === 'CATEGORY' ? rule.categoryIds.includes(categoryId) : rule.productIds.includes(productId);

export type EffectivePrice = { priceKurus: number; ruleId: string | null; ruleName: string | null };

// The first rule that applies holds even above the menu's price; a later one must be cheaper than it.
export function effectiveUnitPrice(
  rules: readonly PriceRuleDto[],
  product: PricedProduct,
  baseKurus: number,
  channel: PriceRuleChannel | null,
  now: Date | number,
): EffectivePrice {
  let best: EffectivePrice = { priceKurus: baseKurus, ruleId: null, ruleName: null };
  if (channel === null) return best;
  for (const rule of rules) {
    if (!rule.channels.includes(channel) || !ruleCovers(rule, product) || !priceRuleActiveAt(rule, now)) {
      continue;
    }
    const priceKurus = ruleUnitPriceKurus(rule, baseKurus);
    // A null ruleId means no rule has matched yet. With a base of 4000, a fixed 5000 is taken
    // first and a later 20 percent rule then wins with 3200. On equal prices the earlier rule
    // stays.
    if (best.ruleId === null || priceKurus < best.priceKurus) {
      best = { priceKurus, ruleId: rule.id, ruleName: rule.name };
    }
  }
  return best;
}
