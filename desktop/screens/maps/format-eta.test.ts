/*
 * Checks the time and distance text in Turkish and English, where only the decimal sign differs,
 * and what remains of it when a part is unknown.
 */
import { expect, test } from 'vitest';
import { formatEta } from './format-eta';

// 1150 m is the halfway case, 1.15 shown as 1.2.
test.each([
  { minutes: 14, meters: 1234, tr: '14 dk · 1,2 km', en: '14 dk · 1.2 km' },
  { minutes: 14, meters: 1150, tr: '14 dk · 1,2 km', en: '14 dk · 1.2 km' },
  { minutes: 14, meters: 3000, tr: '14 dk · 3 km', en: '14 dk · 3 km' },
  { minutes: 0, meters: null, tr: '0 dk', en: '0 dk' },
  { minutes: null, meters: 500, tr: null, en: null },
])('$minutes minutes and $meters m', ({ minutes, meters, tr, en }) => {
  expect(formatEta(minutes, meters, 'tr')).toBe(tr);
  expect(formatEta(minutes, meters, 'en')).toBe(en);
});
