/*
 * Checks what `change` reports for a deletion whose request failed, depending on whether the rule
 * is still in the list that is read afterwards.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import { usePress } from '@screens/kit/use-press';
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aPriceRule } from '../../../../tests/fixtures/price-rule';
import { usePriceRules } from './use-price-rules';

const rule = aPriceRule();

// `isGone` says both whether the fake cloud drops the rule and what `change` must return.
test.each([
  { name: 'whose answer got lost', status: 0, isGone: true },
  { name: 'that another till has made already', status: 404, isGone: true },
  { name: 'that the cloud refuses', status: 403, isGone: false },
])('a deletion $name', async ({ status, isGone }) => {
  let rules = [rule];
  fakeBridge({
    'api:request': (method) => {
      if (method === 'GET') return { ok: true, status: 200, body: { rules } };
      if (isGone) rules = [];
      // Even a deletion that worked answers with a failure here, so only reading the list again
      // can tell the cases apart.
      return { ok: false, status, body: null };
    },
  });
  const { result } = renderHook(() => usePriceRules(usePress()));
  const { change, remove } = result.current;
  expect(await act(() => change(() => remove(rule)))).toBe(isGone);
});
