/*
 * Tests the store and pricing routes through a till: which calls each platform offers, how a timed
 * closing ends, and what a price push answers. askFor turns a platform's name into its account's
 * path, so the tests can speak of platforms rather than ids. Later steps build on the state that
 * earlier ones left, so the order of calls within a test matters.
 */
import type { PlatformPricePushResult } from '@shared/records/integrations/platform-pricing';
import type { PlatformStoreInfo } from '@shared/records/integrations/store-details';
import { expect, vi } from 'vitest';
import { cloudTest } from '../cloud-test';
import type { Restaurant } from '../core/restaurant';
import type { Till } from '../till';

/**
 * Takes the restaurant's first account on the platform; a platform without one makes the test
 * throw here.
 */
const askFor =
  ({ platformAccounts }: Restaurant, till: Till) =>
  (platform: string, method: string, path: string, body?: object) => {
    const { id } = platformAccounts.find((account) => account.platform === platform)!;
    return till.ask(method, `/integrations/accounts/${id}${path}`, body);
  };

cloudTest('each platform refuses what it does not offer', async ({ cloud, till }) => {
  const ask = askFor(cloud.restaurant, till);
  // The bodies have to be valid, since a refused body would drop a path from the result just as a
  // missing feature does.
  const calls: [string, string, object?][] = [
    ['POST', '/store/close', { minutes: 15 }],
    ['POST', '/store/busy', { busy: false }],
    ['POST', '/store/courier', { enabled: true }],
    ['POST', '/store/prep-time', { minutes: 25 }],
    ['POST', '/store/delivery-time', { min: 30, max: 45 }],
    ['GET', '/store/working-hours'],
    ['PUT', '/store/daily-hours', { open: '10:00', close: '22:00' }],
    ['GET', '/store/delivery-areas'],
    ['GET', '/store/payment-methods'],
    ['GET', '/store/reviews'],
    ['GET', '/store/claims'],
  ];
  // Promise.all keeps the answers in the order of the calls, so the index pairs them up. The
  // expected lists below therefore follow the order of `calls`, too.
  const offered = async (platform: string) => {
    const answers = await Promise.all(calls.map((call) => ask(platform, ...call)));
    return calls.flatMap(([, path], index) =>
      answers[index]!.status < 300 ? [path.replace('/store/', '')] : [],
    );
  };
  expect({
    GETIR: await offered('GETIR'),
    TRENDYOL: await offered('TRENDYOL'),
    TIKLA_GELSIN: await offered('TIKLA_GELSIN'),
    FUUDY: await offered('FUUDY'),
    MIGROS: await offered('MIGROS'),
  }).toEqual({
    GETIR: ['close', 'busy', 'courier', 'prep-time', 'working-hours', 'delivery-areas', 'payment-methods'],
    TRENDYOL: ['delivery-time', 'working-hours', 'delivery-areas', 'reviews', 'claims'],
    TIKLA_GELSIN: ['daily-hours', 'delivery-areas', 'payment-methods'],
    FUUDY: [],
    MIGROS: [],
  });
});

cloudTest('a store that was closed for a while opens by itself', async ({ cloud, till }) => {
  const ask = askFor(cloud.restaurant, till);
  const isOpen = async () => ((await ask('GETIR', 'GET', '/store/info')).body as PlatformStoreInfo).open;
  // Sets the clock 15 minutes back, so that a closing of 15 minutes ends at the real present and
  // the test needn't wait. Only Date is faked, which leaves the timers that requests may depend on
  // running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 15 * 60_000 });
  await ask('GETIR', 'POST', '/store/close', { minutes: 15 });
  // Asked while the clock is still set back, so the store is closed. The second answer comes on
  // the real clock, which has reached the end of the pause.
  const states = [await isOpen()];
  vi.useRealTimers();
  states.push(await isOpen());
  expect(states).toEqual([false, true]);
});

cloudTest('prices go out once the rule is saved, and too steep ones are refused', async ({ cloud, till }) => {
  const ask = askFor(cloud.restaurant, till);
  const rule = { enabled: true, commissionPct: 30, commissionVatPct: 0, paymentFeePct: 0, extraPct: 0 };
  const push = async (fixedKurus: number) => {
    await ask('TRENDYOL', 'PUT', '/pricing', { ...rule, fixedKurus, rounding: 'none' });
    const { items } = (await ask('TRENDYOL', 'POST', '/pricing/push')).body as PlatformPricePushResult;
    // Reduced to the distinct statuses in sorted order, so the expectation doesn't depend on the
    // number or order of dishes.
    return [...new Set(items.map(({ status }) => status))].sort();
  };
  // No rule is saved yet, so this has to run before the first call of the helper, which saves one.
  expect((await ask('TRENDYOL', 'POST', '/pricing/push')).status).toBe(409);
  // The awaits run from left to right, and each push sees what the one before it sent. The second
  // repeats the same prices. The third adds a fixed 10000 kurus, which takes some dishes past
  // twice their menu price while others still go out.
  expect([await push(0), await push(0), await push(10_000)]).toEqual([
    ['SENT'],
    ['UNCHANGED'],
    ['FAILED', 'SENT'],
  ]);
  // The rule is enabled but names no chain menu, so it can be saved and GETIR refuses only the
  // push.
  await ask('GETIR', 'PUT', '/pricing', { ...rule, fixedKurus: 0, rounding: 'none' });
  expect((await ask('GETIR', 'POST', '/pricing/push')).body).toEqual({
    message: 'integrations.getir_no_chain_menu',
  });
});
