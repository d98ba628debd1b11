/*
 * Takes fetchPriceRules through a row of answers in which each step relies on what the cache kept
 * from the one before, so the order of the steps matters.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { expect, test } from 'vitest';
import { aPriceRule } from '../../../tests/fixtures/price-rule';
import { fetchPriceRules } from './price-rules';

test('without an answer the last rules hold, and none before the first', async () => {
  const service = fakeBridge();
  expect(await fetchPriceRules()).toBeNull();

  // Builds new objects on each call, so the toBe below can only hold if the cache kept its earlier
  // object.
  const answers = () => cloud({ 'GET /menu/price-rules': { rules: [aPriceRule()] } });
  service.answer({ 'api:request': answers() });
  const rules = await fetchPriceRules();
  expect(rules).toEqual([aPriceRule()]);
  service.answer({ 'api:request': answers() });
  expect(await fetchPriceRules()).toBe(rules);

  service.answer({ 'api:request': cloud({ 'GET /menu/price-rules': { rules: [{ id: 1 }] } }) });
  expect(await fetchPriceRules()).toBe(rules);
  service.answer({
    'api:request': () => {
      throw new Error('the service is busy');
    },
  });
  expect(await fetchPriceRules()).toBe(rules);
});
