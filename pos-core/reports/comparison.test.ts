/*
 * Checks how a range's length picks the scope, and how two ranges become one translated sentence.
 */
import { expect, test } from 'vitest';
import { comparisonScope, comparisonSentence } from './comparison';

// Length alone decides, also across a month's end: 26 February to 4 March 2025 is 3 + 4 = 7 days.
// The first 27 days of February fall just short of monthly, and 1 March to 1 April, with 32, is
// just over.
test.each([
  { from: '2025-03-05', to: '2025-03-05', scope: 'daily' },
  { from: '2025-02-26', to: '2025-03-04', scope: 'weekly' },
  { from: '2025-03-01', to: '2025-03-14', scope: 'custom' },
  { from: '2025-02-01', to: '2025-02-27', scope: 'custom' },
  { from: '2025-02-01', to: '2025-02-28', scope: 'monthly' },
  { from: '2025-03-01', to: '2025-03-31', scope: 'monthly' },
  { from: '2025-03-01', to: '2025-04-01', scope: 'custom' },
])('$from to $to compares $scope', ({ scope, ...range }) => {
  expect(comparisonScope(range)).toBe(scope);
});

test.each([
  { locale: 'tr', sentence: 'sentenceDay: 05.03.2025, 01.03.2025 – 31.03.2025' },
  { locale: 'en', sentence: 'sentenceDay: 05/03/2025, 01/03/2025 – 31/03/2025' },
])('a comparison names a day or both ends of a period ($locale)', ({ locale, sentence }) => {
  // Returns the key and the values in their order, so the test sees which key was chosen and that
  // the present period comes first.
  const translate = (key: string, values = {}) => `${key}: ${Object.values(values).join(', ')}`;
  const day = { from: '2025-03-05', to: '2025-03-05' };
  const month = { from: '2025-03-01', to: '2025-03-31' };
  expect(comparisonSentence(day, month, locale, translate)).toBe(`reports.genel.compare.${sentence}`);
  // The present range picks the key, even though the earlier one is a single day here.
  expect(comparisonSentence(month, day, locale, translate)).toMatch(
    /^reports\.genel\.compare\.sentenceSpan:/,
  );
});
