/*
 * Plays a sleeping computer on a fake clock.
 */
import { expect, test, vi } from 'vitest';
import { watchSleep } from './sleep';

test('a night with the lid closed is noticed once', () => {
  vi.useFakeTimers();
  const onResume = vi.fn();
  watchSleep(onResume);
  vi.advanceTimersByTime(10 * 60_000);
  expect(onResume).not.toHaveBeenCalled();
  // Moves the clock without firing timers: the next beat finds a gap of hours.
  vi.setSystemTime(Date.now() + 8 * 60 * 60_000);
  vi.advanceTimersByTime(60_000);
  expect(onResume).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
