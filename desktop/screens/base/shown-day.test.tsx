/*
 * Tests the shown day in a drawn tab, where key presses reach the hook only through the element
 * that carries `hands`. The fake clock starts half an hour before midnight UTC, and the tests move
 * it by minutes around the limit of one hour.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useShownDay } from './shown-day';

const MINUTE_MS = 60_000;

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse('2026-12-24T23:30:00Z') });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

function Tab() {
  const { date, choose, hands } = useShownDay(new Date().toISOString().slice(0, 10));
  return (
    <main {...hands}>
      <output>{date}</output>
      <button type="button" onClick={() => choose('2026-12-20')} />
    </main>
  );
}

const day = () => screen.getByRole('status').textContent;
const pick = () => fireEvent.click(screen.getByRole('button'));
/**
 * Pressed on the button, inside `main`, whose capture handler hears it first.
 */
const type = () => fireEvent.keyDown(screen.getByRole('button'), { key: 'a' });
const wait = (minutes: number) => act(() => vi.advanceTimersByTimeAsync(minutes * MINUTE_MS));

test('the day on show stays past its end, until an hour after the last key', async () => {
  render(<Tab />);
  // It is 00:15 on the 25th, but only 45 minutes since the tab opened.
  await wait(45);
  expect(day()).toBe('2026-12-24');
  type();
  await wait(59);
  expect(day()).toBe('2026-12-24');
  // In a call that rings above the tab.
  fireEvent.keyDown(document.body, { key: 'a' });
  // Exactly 60 minutes after the key at 00:15. The press on the body did not pass through `main`,
  // so it prolonged nothing.
  await wait(1);
  expect(day()).toBe('2026-12-25');
});

test('a picked day stays as long, and not for whoever leaves the tab', async () => {
  render(<Tab />);
  pick();
  await wait(59);
  expect(day()).toBe('2026-12-20');
  await wait(1);
  expect(day()).toBe('2026-12-25');
  pick();
  // The picked day is state of the component and goes with it.
  cleanup();
  render(<Tab />);
  expect(day()).toBe('2026-12-25');
});

test('the first press on a computer that has slept keeps no day of before', async () => {
  render(<Tab />);
  // The clock goes on, and no timer has heard of it yet.
  vi.setSystemTime(Date.now() + 600 * MINUTE_MS);
  // The hook's minute is still 23:30, no later than the last touch, so this press is not recorded.
  // Once the clock ticks, ten hours have passed and today wins.
  type();
  await wait(1);
  expect(day()).toBe('2026-12-25');
});
