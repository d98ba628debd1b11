/*
 * Checks that `fetchPriceRules` hands on a readable list, and gives an empty one instead of
 * failing when it cannot read the answer or the request throws.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { PriceRuleDto } from '@shared/domain/pricing/price-rules';
import { expect, test } from 'vitest';
import { fetchPriceRules } from './price-rules';

const rule: PriceRuleDto = {
  id: 'rule-1',
  name: 'Öğleden sonra',
  active: true,
  days: ['mon'],
  startMinute: 960,
  endMinute: 1140,
  scope: 'CATEGORY',
  categoryIds: ['019b3f60-0000-7000-8101-000000000001'],
  productIds: [],
  kind: 'PERCENT',
  percent: 25,
  fixedPriceKurus: null,
  channels: ['DELIVERY'],
};

test('rules that cannot be read are no rules', async () => {
  const rules = [rule];
  const service = fakeBridge({ 'api:request': cloud({ 'GET /menu/price-rules': { rules } }) });
  expect(await fetchPriceRules()).toEqual(rules);

  // The answer itself succeeds here, but a numeric `id` with no other fields does not fit the
  // schema.
  service.answer({ 'api:request': cloud({ 'GET /menu/price-rules': { rules: [{ id: 1 }] } }) });
  expect(await fetchPriceRules()).toEqual([]);
  service.answer({
    'api:request': () => {
      // Stands for a call that fails without any answer; the error must not reach the caller.
      throw new Error('the service is busy');
    },
  });
  expect(await fetchPriceRules()).toEqual([]);
});
