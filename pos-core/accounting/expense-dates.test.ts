/*
 * Checks the Turkish date texts and the two period questions, at a week that spans two years.
 */
import { expect, test } from 'vitest';
import { expenseDateLabel, fullDateLabel, isOutsidePeriod, periodNeedsYear } from './expense-dates';

test('days are written the Turkish way', () => {
  expect(expenseDateLabel('2025-03-04', false)).toBe('04.03');
  expect(expenseDateLabel('2025-03-04', true)).toBe('04.03.25');
  expect(fullDateLabel('2025-03-04')).toBe('04.03.2025');
});

test('a week across New Year needs years and holds both its ends', () => {
  // This week runs from Monday 30 December to Sunday 5 January, so the 29th and the 6th are the
  // nearest days outside.
  const week = { mode: 'week', anchor: '2025-01-01' } as const;
  expect(periodNeedsYear(week, '2025-01-01')).toBe(true);
  expect(periodNeedsYear({ mode: 'day', anchor: '2025-01-01' }, '2025-12-31')).toBe(false);
  const days = ['2024-12-29', '2024-12-30', '2025-01-05', '2025-01-06'];
  expect(days.map((day) => isOutsidePeriod(day, week))).toEqual([true, false, false, true]);
});
