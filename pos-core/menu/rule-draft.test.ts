/*
 * Checks the way of a price rule through its form: from the stored rule to a draft, back to input,
 * and merged with a version that changed elsewhere.
 */
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';
import { expect, test } from 'vitest';
import { mergeRule, NEW_RULE, type RuleDraft, ruleDraft, ruleInput } from './rule-draft';

const soup: PriceRuleDto = {
  ...NEW_RULE,
  id: 'rule-1',
  name: 'Çorba saati',
  categoryIds: ['soups'],
  kind: 'FIXED',
  percent: null,
  fixedPriceKurus: 9000,
};

test('a rule comes back from its form as it was, whichever price was looked at', () => {
  const draft = ruleDraft(soup);
  // The stored percent is null, so the draft takes the 20 of a new rule, which is ready if staff
  // switch the kind.
  expect(draft.percent).toBe(20);
  const { id, ...input } = soup;
  expect(ruleInput(draft)).toEqual(input);
  expect(ruleInput({ ...draft, kind: 'PERCENT' })).toMatchObject({ percent: 20, fixedPriceKurus: null });
});

// Each case breaks one thing in a complete rule. "no product" only switches the scope, as the
// fixture's product list is empty.
test.each<[string, Partial<RuleDraft>]>([
  ['no name', { name: '  ' }],
  ['no day', { days: [] }],
  ['no channel', { channels: [] }],
  ['no category', { categoryIds: [] }],
  ['no product', { scope: 'PRODUCTS' }],
  ['91 percent', { kind: 'PERCENT', percent: 91 }],
])('a rule with %s is not complete', (_, changes) => {
  expect(ruleInput({ ...ruleDraft(soup), ...changes })).toBeNull();
});

test('a rule that another till has changed meanwhile keeps both changes', () => {
  const opened = ruleDraft(soup);
  const elsewhere = { ...opened, active: false, fixedPriceKurus: 8000 };
  expect(mergeRule(opened, { ...opened, endMinute: 60 }, elsewhere)).toEqual({ ...elsewhere, endMinute: 60 });
  const percent = { kind: 'PERCENT', percent: 10 } as const;
  // Kind and both prices travel together, so the 8000 set elsewhere gives way, but the switch to
  // inactive stays.
  expect(mergeRule(opened, { ...opened, ...percent }, elsewhere)).toMatchObject({
    ...percent,
    active: false,
  });
});
