import { expect, test } from 'vitest';
import { comparisonScope, comparisonSentence, formatRangeDates } from './comparison';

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

test('a comparison names one day or both ends of the periods', () => {
  const march = { from: '2025-03-01', to: '2025-03-31' };
  const day = { from: '2025-03-05', to: '2025-03-05' };
  expect(formatRangeDates(march, 'tr')).toBe('01.03.2025 – 31.03.2025');
  expect(formatRangeDates(day, 'en')).toBe('05/03/2025');

  const translate = (key: string, values = {}) => [key, ...Object.values(values)].join(' | ');
  expect(comparisonSentence(day, day, 'tr', translate)).toBe(
    'reports.genel.compare.sentenceDay | 05.03.2025 | 05.03.2025',
  );
  expect(comparisonSentence(march, day, 'tr', translate)).toBe(
    'reports.genel.compare.sentenceSpan | 01.03.2025 – 31.03.2025 | 05.03.2025',
  );
});
