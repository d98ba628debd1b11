/*
 * Checks the Turkish and English period titles against exact strings while the process runs in New
 * York time, so a label that fell back on local time would show the day before. The table drives
 * periodLabel through its day, week, month and custom paths, and the last test covers the shorter
 * day labels.
 */
import { expect, test } from 'vitest';
import { monthTitle, periodLabel, readoutDayLabel, weekdayLabel } from './period-titles';

// West of Greenwich a day read as UTC midnight is still the day before.
process.env.TZ = 'America/New_York';

test.each([
  { selection: { mode: 'day', anchor: '2025-03-03' }, tr: '3 Mart 2025', en: '3 March 2025' },
  { selection: { mode: 'week', anchor: '2025-03-05' }, tr: '3–9 Mart 2025', en: '3–9 March 2025' },
  { selection: { mode: 'week', anchor: '2025-03-01' }, tr: '24 Şub – 2 Mar 2025', en: '24 Feb – 2 Mar 2025' },
  {
    selection: { mode: 'custom', anchor: '2024-12-30', until: '2025-01-02' },
    tr: '30 Ara 2024 – 2 Oca 2025',
    en: '30 Dec 2024 – 2 Jan 2025',
  },
  { selection: { mode: 'custom', anchor: '2025-03-03' }, tr: '3 Mart 2025', en: '3 March 2025' },
  { selection: { mode: 'month', anchor: '2025-03-01' }, tr: 'Mart 2025', en: 'March 2025' },
] as const)('a $selection.mode reads "$tr"', ({ selection, tr, en }) => {
  expect(periodLabel(selection, 'tr')).toBe(tr);
  expect(periodLabel(selection, 'en')).toBe(en);
});

test('a day keeps its date west of Greenwich', () => {
  // Proves that the zone setting took effect: the date-only string means UTC midnight, which is
  // 19:00 on 28 February in New York.
  expect(new Date('2025-03-01').getDate()).toBe(28);
  expect(monthTitle('2025-03', 'tr')).toBe('Mart 2025');
  expect(weekdayLabel('2025-03-03', 'tr')).toBe('Pzt');
  expect(readoutDayLabel('2025-03-03', 'tr', true)).toBe('Pazartesi 3 Mart');
  expect(readoutDayLabel('2025-03-03', 'en', false)).toBe('3 March');
});
