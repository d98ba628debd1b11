/*
 * Renders the heatmap card with two busy hours and checks its texts in Turkish, first by arrow key
 * and then after the switch to revenue.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { HeatmapCard } from './heatmap-card';

afterEach(cleanup);

test('the busy hours of the week can be read off by keyboard, in orders and in money', () => {
  // Each weekday occurs twice, so 9 orders show as 4,5, and 250001 kurus halve to 125000.5 and
  // round to ₺1.250,01.
  const heatmap = {
    range: { from: '2026-12-07', to: '2026-12-20' },
    weekdays: [2, 2, 2, 2, 2, 2, 2],
    cells: [
      { day: 5, hour: 23, orderCount: 9, grandTotalKurus: 250_001 },
      { day: 6, hour: 0, orderCount: 4, grandTotalKurus: 400_000 },
    ],
  };
  render(<HeatmapCard heatmap={heatmap} isWidened={false} />);
  expect(screen.getByText('En yoğun: Cmt 23:00–00:00 · ort. 4,5 sipariş')).toBeDefined();

  const cell = (name: string) => screen.getByRole('img', { name });
  fireEvent.focus(cell('Cmt 23:00 · 4,5 sipariş'));
  // The step from Saturday's last hour has to cross into Sunday's row.
  fireEvent.keyDown(cell('Cmt 23:00 · 4,5 sipariş'), { key: 'ArrowRight' });
  expect(document.activeElement).toBe(cell('Paz 00:00 · 2 sipariş'));
  expect(screen.getByText('Paz 00:00–01:00 · ort. 2 sipariş')).toBeDefined();

  fireEvent.click(screen.getByRole('button', { name: 'Ciro' }));
  expect(cell('Cmt 23:00 · ₺1.250,01')).toBeDefined();
});
