/*
 * Checks that saving the stock item dialog sends the edited fields alone, even if the item changes
 * underneath while it is open.
 */
import '@screens/i18n/start';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { StockItemDialog } from './stock-item-dialog';

afterEach(cleanup);

const flour: StockItemDto = {
  id: 'i1',
  name: 'Un',
  unit: 'kg',
  quantityMilli: 4000,
  minQuantityMilli: 1000,
  unitCostKurus: 2500,
  valueKurus: 10_000,
  isLow: false,
  active: true,
  updatedAt: '2026-03-05T06:07:00.000Z',
};

test('a new name leaves the cost alone that a purchase at another till has brought', async () => {
  const onChange = vi.fn(async () => true);
  const props = { isBusy: false, onChange, onClose: vi.fn() };
  const { rerender } = render(<StockItemDialog item={flour} {...props} />);
  // The dialog stays mounted and gets a newer item, whose cost has gone from 2500 to 3000.
  rerender(<StockItemDialog item={{ ...flour, unitCostKurus: 3000 }} {...props} />);
  fireEvent.change(screen.getByLabelText('Ad'), { target: { value: 'Baklava unu ' } });
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Kaydet' })));
  // The form still holds 2500, the cost at opening, so the cost counts as unchanged and stays out.
  // The name arrives without its trailing space.
  expect(onChange.mock.calls).toEqual([['PATCH', '/i1', { name: 'Baklava unu' }]]);
});
