/*
 * Presses the two top bar buttons under fake timers and checks what they show and how often they
 * call back. Each press and wait runs in an async act, so the state set by settled promises is
 * rendered before the next check.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BarRefreshButton } from './bar-refresh-button';
import { BarSaveButton } from './bar-save-button';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const press = () => act(async () => void fireEvent.click(screen.getByRole('button')));
const wait = (ms: number) => act(async () => void vi.advanceTimersByTime(ms));
const shown = () => screen.getByRole('button').textContent;

test('the save button says for a while that everything was saved', async () => {
  // The first press rejects and the second answers false, and after both the button must still
  // offer to save. The fourth finds the list empty and falls back to true.
  const answers = [() => Promise.reject(new Error('closed')), async () => false, async () => true];
  render(<BarSaveButton onSave={() => answers.shift()?.() ?? Promise.resolve(true)} />);
  await press();
  await press();
  expect(shown()).toBe('Kaydet');
  await press();
  await wait(1000);
  await press();
  // The fourth press drops the timer of the third, which had 600 ms left, so the text stands for
  // the full 1600 ms from here.
  await wait(1599);
  expect(shown()).toBe('Kaydedildi');
  await wait(1);
  expect(shown()).toBe('Kaydet');
});

test('a refresh runs once, however often it is pressed', async () => {
  const runs: (() => void)[] = [];
  render(<BarRefreshButton onRefresh={() => new Promise<void>((done) => runs.push(done))} />);
  await press();
  await press();
  expect(runs).toHaveLength(1);
  expect(screen.getByRole('button', { busy: true })).toBeDefined();
  await act(async () => runs[0]?.());
  await press();
  expect(runs).toHaveLength(2);
});
