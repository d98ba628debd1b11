/*
 * Drives OrderPricingCache with a fake client whose reply each test sets through `answer`, while
 * `asked` collects the requested paths. Fake timers stand in for the clock, so the time limit is
 * tested without waiting.
 */
import type { ServerResult } from '@shared/device/server-result';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { OrderPricingCache } from './order-pricing-cache';

const pricing = {
  orderId: '019b3f60-5a00-7a10-8c00-000000000001',
  discountLines: [],
  deliveryFeeListKurus: 3000,
  freeDelivery: false,
  distanceMeters: null,
  distanceEstimated: false,
  tierUpToMeters: null,
  minBasketKurus: 0,
  creditSpentKurus: 0,
  creditEarnKurus: 0,
  creditEarnedKurus: null,
};
const found = { ok: true, status: 200, body: pricing };

let answer: (path: string) => ServerResult | Promise<ServerResult>;
let asked: string[];
let cache: OrderPricingCache;
beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  answer = () => found;
  cache = new OrderPricingCache({
    async request(_, path) {
      asked.push(path);
      return answer(path);
    },
  });
});
afterEach(() => {
  vi.useRealTimers();
});

test('a print waits a second and a half at most, and what comes later serves the next', async () => {
  // The reply takes 3000 ms, twice as long as ensure waits.
  answer = () => new Promise((resolve) => setTimeout(resolve, 3000, found));
  cache.prefetch('a/b');
  // Joins the request that prefetch has started, which is why one path is expected at the end.
  const waiting = cache.ensure('a/b');

  await vi.advanceTimersByTimeAsync(1500);
  expect(await waiting).toBe(null);
  await vi.advanceTimersByTimeAsync(1500);

  expect(cache.get('a/b')).toEqual(pricing);
  // The slash in the id is encoded, or it would split the path.
  expect(asked).toEqual(['/orders/a%2Fb/pricing']);
});

test.each([
  {
    name: 'that has none is not asked for again',
    first: { ok: false, status: 404, body: null },
    second: null,
  },
  { name: 'that can not be read neither', first: { ok: true, status: 200, body: {} }, second: null },
  {
    name: 'is asked for again after a failure',
    first: { ok: false, status: 503, body: null },
    second: pricing,
  },
])('an order $name', async ({ first, second }) => {
  answer = () => first;
  expect(await cache.ensure('1')).toBe(null);
  // The second reply is good in all cases, so a null after it means that the first answer was
  // remembered: 404 and an unreadable body are, 503 is not.
  answer = () => found;
  expect(await cache.ensure('1')).toEqual(second);
});

test('of more than 500 the one that was used longest ago goes', async () => {
  for (let order = 0; order < 500; order += 1) await cache.ensure(`${order}`);
  // Reading moves '0' to the end, which leaves '1' as the oldest when the 501st order comes in.
  // has() doesn't move anything, so the checks below don't disturb the order.
  cache.get('0');
  await cache.ensure('500');
  expect([cache.has('0'), cache.has('1'), cache.has('2')]).toEqual([true, false, true]);
});
