/*
 * Plays a page that hangs, on a fake clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { watchPulse } from './pulse';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a page that hangs is told of once, and again when it answers', async () => {
  const told: boolean[] = [];
  let answer = () => {};
  const stop = watchPulse(
    () => new Promise<void>((resolve) => (answer = resolve)),
    (isResponsive) => told.push(isResponsive),
  );

  // The beat at 5 s asks, the one at 10 s finds no answer and tells; those at 15 s and 20 s stay
  // silent.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(told).toEqual([false]);
  answer();
  await vi.advanceTimersByTimeAsync(0);
  expect(told).toEqual([false, true]);

  stop();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(told).toEqual([false, true]);
});
