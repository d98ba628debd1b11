import { expect, test } from 'vitest';
import { comingDay, pastDay } from './typed-day';

test.each([
  { today: '2026-12-29', typed: '2026-01-09', coming: '2027-01-09', past: '2026-01-09' },
  { today: '2027-01-01', typed: '2027-12-28', coming: '2027-12-28', past: '2026-12-28' },
  { today: '2026-12-29', typed: '2026-06-29', coming: '2026-06-29', past: '2026-06-29' },
  { today: '2027-01-01', typed: '2027-07-03', coming: '2027-07-03', past: '2027-07-03' },
  { today: '2028-12-29', typed: '2028-02-29', coming: '2029-03-01', past: '2028-02-29' },
])(
  '$typed, typed on $today, is $coming for a booking and $past for an expense',
  ({ today, typed, ...meant }) => {
    expect({ coming: comingDay(typed, today), past: pastDay(typed, today) }).toEqual(meant);
  },
);
