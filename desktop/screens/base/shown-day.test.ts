/*
 * Follows the day that a tab shows across midnight on a fake clock. `openTab` wraps the hook in
 * small actions: choose a day, press a key, let hours pass with their timers, or move the clock on
 * without them. A store can be handed in, so that two tabs in turn share one.
 */
import { act, cleanup, fireEvent, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createShownDay, useShownDay } from './shown-day';

const HOUR_MS = 3_600_000;

beforeEach(() => {
  // Two hours before midnight in UTC, so a wait of three hours ends on the 25th.
  vi.useFakeTimers({ now: Date.parse('2026-12-24T22:00:00Z') });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * Taken in UTC, so the tests give the same dates in whatever time zone they run.
 */
const today = () => new Date().toISOString().slice(0, 10);

function openTab(store = createShownDay()) {
  const { result } = renderHook(() => useShownDay(store, today()));
  return {
    day: () => result.current,
    choose: (date: string) => act(() => result.current.choose(date)),
    touch: () => act(() => fireEvent.keyDown(document.body, { key: 'a' })),
    wait: (hours: number) => act(() => vi.advanceTimersByTimeAsync(hours * HOUR_MS)),
    // The clock goes on, and no timer has heard of it yet.
    sleep: (hours: number) => vi.setSystemTime(Date.now() + hours * HOUR_MS),
  };
}

test('a tab that nobody touches shows today', async () => {
  const tab = openTab();
  await tab.wait(3);
  expect(tab.day()).toMatchObject({ date: '2026-12-25', isLeftOver: false });
});

test('a day that staff work on stays over midnight, until six hours after the last key', async () => {
  const tab = openTab();
  tab.touch();
  await tab.wait(5);
  expect(tab.day()).toMatchObject({ date: '2026-12-24', isLeftOver: true });
  tab.touch();
  // Ten hours after opening, but only five after the second key; the 1.1 hours below make it 6.1.
  await tab.wait(5);
  expect(tab.day().date).toBe('2026-12-24');
  await tab.wait(1.1);
  expect(tab.day()).toMatchObject({ date: '2026-12-25', isLeftOver: false });
});

test('a picked day stays as long, also for whoever leaves the tab meanwhile', async () => {
  const store = createShownDay();
  openTab(store).choose('2026-12-20');
  cleanup();
  const tab = openTab(store);
  expect(tab.day()).toMatchObject({ date: '2026-12-20', isLeftOver: false });
  await tab.wait(6.1);
  expect(tab.day().date).toBe('2026-12-25');
});

test('the first press on a computer that has slept keeps no day of before', async () => {
  const tab = openTab();
  tab.touch();
  // Now it is 18:00 on the 25th, with the timers still where they were.
  tab.sleep(20);
  tab.touch();
  await tab.wait(0.1);
  expect(tab.day().date).toBe('2026-12-25');
});
