/*
 * Renders single tiles from plain props and compares the whole text of the button with one string,
 * so the wording, the order of the lines and what hides what are checked together. The cases lay a
 * few facts over the props of a free table in service. Two more tests cover when a click reaches
 * onSelect and how wide an area's panel is.
 */
import '@screens/i18n/start';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { areaPanelWidth } from './area-panel';
import { TableTile, type TableTileProps } from './table-tile';

// getByRole throws when it finds more than one button, so the tile of the case before must have
// left the document.
afterEach(cleanup);

const free: TableTileProps = {
  tableId: 'table-1',
  name: 'Masa 4',
  areaName: 'Salon',
  active: true,
  totalKurus: null,
  elapsedMin: null,
  draftKurus: null,
  draftElapsedMin: null,
  reservationTime: null,
  reservationParty: null,
  qrBadge: null,
  kitchenReady: false,
  onSelect: () => {},
};
/**
 * Amounts are in hundredths of a lira: 31 000 reads ₺310,00 and 128 000 reads ₺1.280,00.
 */
const draft = { draftKurus: 31_000, draftElapsedMin: 6 };
const bill = { totalKurus: 128_000, elapsedMin: 42 };
const guests = { reservationTime: '20:30', reservationParty: 4 };

test.each([
  { name: 'a free table', facts: {}, expected: 'Masa 4Boş' },
  { name: 'one with guests to come', facts: guests, expected: 'Masa 4Rez. 20:30 · 4 kişi' },
  { name: 'unsent lines', facts: { ...draft, ...guests }, expected: 'Masa 4Gönderilmedi · 6 dk₺310,00' },
  { name: 'a bill, and unsent lines', facts: { ...bill, ...draft }, expected: 'Masa 442 dk₺1.280,00' },
  {
    name: 'a bill whose food is ready, and guests who come later',
    facts: { ...bill, ...guests, kitchenReady: true, qrBadge: 'Hesap' },
    expected: 'HesapMasa 4Hazır42 dk · Rez. 20:30₺1.280,00',
  },
  { name: 'a table out of service', facts: { active: false, ...guests }, expected: 'Masa 4Kapalı' },
  {
    name: 'one out of service with an open bill',
    facts: { active: false, ...bill },
    expected: 'Masa 442 dk₺1.280,00',
  },
])('a tile tells of $name', ({ facts, expected }) => {
  render(<TableTile {...free} {...facts} />);
  // textContent joins the spans without a space, hence "Masa 4" and "42 dk" become "Masa 442 dk".
  expect(screen.getByRole('button').textContent).toBe(expected);
});

test('a table out of service can be opened only to end its bill', () => {
  const onSelect = vi.fn();
  const { rerender } = render(<TableTile {...free} active={false} onSelect={onSelect} />);
  fireEvent.click(screen.getByRole('button'));
  expect(onSelect).not.toHaveBeenCalled();
  rerender(<TableTile {...free} {...bill} active={false} onSelect={onSelect} />);
  fireEvent.click(screen.getByRole('button'));
  expect(onSelect).toHaveBeenCalledWith('table-1', 'Salon');
});

test('an area is as wide as its tables in one row', () => {
  // An empty area is as wide as one with a single table. Each further table adds 160, its own 148
  // and 12 more: 182 + 2 × 160 = 502.
  expect([0, 1, 3].map((count) => areaPanelWidth(count, 148))).toEqual([182, 182, 502]);
});
