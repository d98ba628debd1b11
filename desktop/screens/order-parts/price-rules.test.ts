import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { expect, test } from 'vitest';
import { aPriceRule } from '../../../tests/fixtures/price-rule';
import { fetchPriceRules } from './price-rules';

test('rules that cannot be read are no rules', async () => {
  const rules = [aPriceRule()];
  const service = fakeBridge({ 'api:request': cloud({ 'GET /menu/price-rules': { rules } }) });
  expect(await fetchPriceRules()).toEqual(rules);

  service.answer({ 'api:request': cloud({ 'GET /menu/price-rules': { rules: [{ id: 1 }] } }) });
  expect(await fetchPriceRules()).toEqual([]);
  service.answer({
    'api:request': () => {
      throw new Error('the service is busy');
    },
  });
  expect(await fetchPriceRules()).toEqual([]);
});
