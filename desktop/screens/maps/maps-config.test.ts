/*
 * Checks how the maps configuration is fetched, kept and replaced, with a faked bridge for the
 * cloud and a clock moved by hand. Failed requests are repeated until one succeeds, while an
 * unreadable answer counts as a success with the unconfigured default.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { ASK_AGAIN_MS } from '@screens/base/cloud-read';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadMapsConfig, UNCONFIGURED, useMapsConfig } from './maps-config';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const shop = { lat: 40.99, lng: 29.03 };
const config = { ...UNCONFIGURED, configured: true, provider: 'openfreemap', shop };
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

test('a cloud that can not be reached is asked again until it answers, and every screen hears of it', async () => {
  const service = fakeBridge();
  const { result } = renderHook(() => [useMapsConfig(), useMapsConfig()]);
  expect(result.current).toEqual([null, null]);
  // The first request has failed by now, which turns "not known yet" into the default.
  await wait(1);
  expect(result.current).toEqual([UNCONFIGURED, UNCONFIGURED]);
  await wait(ASK_AGAIN_MS);
  expect(result.current).toEqual([UNCONFIGURED, UNCONFIGURED]);

  service.answer({ 'api:request': cloud({ 'GET /maps/config': config }) });
  await wait(ASK_AGAIN_MS);
  expect(result.current).toEqual([config, config]);

  const asked = service.asked.length;
  await wait(3 * ASK_AGAIN_MS);
  // Once known, the configuration never goes stale, so no further request follows.
  expect(service.asked).toHaveLength(asked);
});

test('an answer that makes no sense is not asked for again', async () => {
  // The text 'yes' does not fit the schema, whose catch puts UNCONFIGURED in its place; the query
  // sees no error and has no reason to retry.
  const service = fakeBridge({ 'api:request': cloud({ 'GET /maps/config': { configured: 'yes' } }) });
  const { result } = renderHook(() => useMapsConfig());
  await wait(3 * ASK_AGAIN_MS);
  expect(result.current).toEqual(UNCONFIGURED);
  expect(service.asked.filter(({ channel }) => channel === 'api:request')).toHaveLength(1);
});

test('after a change everybody gets the newer answer, also who asked before it', async () => {
  const answers: ((shop: object | null) => void)[] = [];
  fakeBridge({
    'api:request': () =>
      new Promise((resolve) => {
        answers.push((shop) => resolve({ ok: true, status: 200, body: { ...config, shop } }));
      }),
  });
  const before = loadMapsConfig();
  // Forcing cancels the request still under way and starts a second one, so there are two answers
  // to give.
  const after = loadMapsConfig(true);
  answers[1]?.(shop);
  // The older answer comes last and without a shop; if it still counted, both results would lose
  // the shop.
  answers[0]?.(null);
  expect(await Promise.all([before, after])).toEqual([config, config]);
  expect(await loadMapsConfig()).toEqual(config);
  // The third call was served from the cache.
  expect(answers).toHaveLength(2);
});
