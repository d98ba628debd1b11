import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import {
  PRICE_RULE_CHANNELS,
  type PriceRuleDto,
  type PriceRuleInput,
  priceRuleInputSchema,
} from '@shared/domain/pricing/price-rules';

// A rule while it is edited: both prices keep their value while staff switch between them.
export type RuleDraft = Omit<PriceRuleInput, 'percent' | 'fixedPriceKurus'> & {
  percent: number;
  fixedPriceKurus: number;
};

export const NEW_RULE: RuleDraft = {
  name: '',
  active: true,
  days: [...WEEKDAYS],
  startMinute: 16 * 60,
  endMinute: 19 * 60,
  scope: 'CATEGORY',
  categoryIds: [],
  productIds: [],
  kind: 'PERCENT',
  percent: 20,
  fixedPriceKurus: 0,
  channels: [...PRICE_RULE_CHANNELS],
};

export const ruleDraft = ({ id, ...rule }: PriceRuleDto): RuleDraft => ({
  ...rule,
  percent: rule.percent ?? NEW_RULE.percent,
  fixedPriceKurus: rule.fixedPriceKurus ?? NEW_RULE.fixedPriceKurus,
});

// Null: something is missing.
export const ruleInput = (draft: RuleDraft): PriceRuleInput | null =>
  priceRuleInputSchema.safeParse({
    ...draft,
    percent: draft.kind === 'PERCENT' ? draft.percent : null,
    fixedPriceKurus: draft.kind === 'FIXED' ? draft.fixedPriceKurus : null,
  }).data ?? null;

// What only makes sense together.
const PARTS: readonly (keyof RuleDraft)[][] = [
  ['name'],
  ['active'],
  ['days'],
  ['startMinute', 'endMinute'],
  ['scope', 'categoryIds', 'productIds'],
  ['kind', 'percent', 'fixedPriceKurus'],
  ['channels'],
];

// A rule is stored whole: what was edited here goes into the newest one, so that another till's change stays.
export function mergeRule(opened: RuleDraft, edited: RuleDraft, newest: RuleDraft): RuleDraft {
  const changed = PARTS.filter((part) => part.some((name) => edited[name] !== opened[name])).flat();
  return { ...newest, ...Object.fromEntries(changed.map((name) => [name, edited[name]])) };
}
