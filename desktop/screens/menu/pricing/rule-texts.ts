/*
 * Turns a price rule into the four texts of its row: when it holds, for what, in which channels
 * and at what price. Names of categories and products come from the menu, as the rule holds only
 * their ids.
 */
import { allProducts } from '@core/menu/menu-editing';
import type { Translate } from '@core/translate';
import { formatMoney } from '@screens/base/format';
import { minuteToClock, WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';

/**
 * Shown for a scope in which no id is found in the menu.
 */
const NONE = '—';

// A rule in words, as its row in the list shows it.
export const ruleTexts = (t: Translate, rule: PriceRuleDto, categories: readonly MenuSnapshotCategory[]) => ({
  window: [daysText(t, rule), hoursText(t, rule)].join(' · '),
  scope: scopeNames(rule, categories).join(', ') || NONE,
  channels: rule.channels.map((channel) => t(`menu.pricing.channel.${channel}`)).join(', '),
  price:
    rule.kind === 'PERCENT'
      ? t('menu.pricing.percentOff', { pct: rule.percent })
      : formatMoney(rule.fixedPriceKurus ?? 0),
});

/**
 * The order of the days does not matter for "every day"; otherwise they are listed in the rule's
 * own order.
 */
const daysText = (t: Translate, { days }: PriceRuleDto) =>
  WEEKDAYS.every((day) => days.includes(day))
    ? t('menu.pricing.everyDay')
    : days.map((day) => t(`menu.pricing.day.${day}`)).join(' ');

/**
 * Equal start and end mean the whole day, not an empty window. From 960 to 1140 reads 16:00–19:00.
 */
const hoursText = (t: Translate, { startMinute, endMinute }: PriceRuleDto) =>
  startMinute === endMinute
    ? t('menu.pricing.allDay')
    : `${minuteToClock(startMinute)}–${minuteToClock(endMinute)}`;

/**
 * Walks the menu and not the ids, so names come in menu order, and an id that the menu no longer
 * has is left out.
 */
function scopeNames(rule: PriceRuleDto, categories: readonly MenuSnapshotCategory[]): string[] {
  if (rule.scope === 'CATEGORY') {
    return categories.filter(({ id }) => rule.categoryIds.includes(id)).map(({ name }) => name);
  }
  return allProducts(categories)
    .filter(({ product }) => rule.productIds.includes(product.id))
    .map(({ product }) => product.name);
}
