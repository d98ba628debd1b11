/*
 * Renders both charts with testing-library and checks what staff read and what the keys reach. The
 * helper hours fills in the same noon row for whichever period a test leaves out, so a test passes
 * an empty list when a period should have no sales. The interface texts looked up are Turkish, and
 * the i18n start import comes first for them.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { BarSeriesChart } from './bar-series-chart';
import { HourlyCompareChart } from './hourly-compare-chart';

afterEach(cleanup);

/**
 * Money is in kuruş: 34,500 is read as ₺345,00.
 */
const noon = [{ hour: '12', orderCount: 7, grandTotalKurus: 34_500 }];

const hours = (metric: 'orders' | 'revenue', current = noon, previous = noon) =>
  render(
    <HourlyCompareChart
      title="Ciro"
      unitLabel="Saatlik"
      metric={metric}
      current={current}
      previous={previous}
      currentTotal={34_500}
      previousTotal={0}
    />,
  );

test('each hour can be read off, with the arrow keys from one to the next', () => {
  hours('revenue', noon, []);
  const noonRead = screen.getByRole('img', {
    name: '12:00 · Mevcut Dönem ₺345,00 · Karşılaştırılan Dönem ₺0,00',
  });
  fireEvent.focus(noonRead);
  expect(screen.getByText('12:00').parentElement?.textContent).toContain('₺345,00');

  noonRead.focus();
  fireEvent.keyDown(noonRead, { key: 'ArrowRight' });
  expect(document.activeElement?.getAttribute('aria-label')).toMatch(/^13:00/);
  // One hour alone may be a Tab stop, and the arrow key has to move that stop together with the
  // focus.
  expect(screen.getAllByRole('img').filter(({ tabIndex }) => tabIndex === 0)).toEqual([
    document.activeElement,
  ]);
});

// A peak of 34,500 kuruş gives an axis up to ₺500, and a peak of 7 orders one up to 8.
test.each([
  { name: 'money', metric: 'revenue', current: noon, ticks: ['₺0', '₺250', '₺500'] },
  // Only the period before had sales.
  { name: 'counts', metric: 'orders', current: [], ticks: ['0', '4', '8'] },
] as const)('the axis for $name reaches the highest of both lines', ({ metric, current, ticks }) => {
  hours(metric, [...current]);
  // A tick may appear twice: in the counts case "0" is also the total of the period before.
  for (const tick of ticks) expect(screen.getAllByText(tick).length).toBeGreaterThan(0);
});

test('a chart without sales says so, beside its totals', () => {
  hours('orders', [], []);
  expect(screen.getByText('Bu aralıkta tamamlanan satış yok')).toBeDefined();
  expect(screen.queryByRole('img')).toBeNull();
});

test('ninety bars bear every eighth label', () => {
  const cells = Array.from({ length: 90 }, (_, day) => ({ key: `${day}`, label: `gün ${day}`, value: day }));
  render(<BarSeriesChart title="Ayran" unitLabel="Adet" cells={cells} labelEvery={8} emptyText="" />);
  expect(screen.getAllByText(/^gün/).map(({ textContent }) => textContent)).toEqual(
    [0, 8, 16, 24, 32, 40, 48, 56, 64, 72, 80, 88].map((day) => `gün ${day}`),
  );
});
