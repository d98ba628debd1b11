import '@screens/i18n/start';
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { anOrder } from '../../../../../tests/fixtures/order';
import { createTableService } from '../../service/create-table-service';
import { PriceDialog } from './price-dialog';

afterEach(cleanup);

const charges = { guests: 2, coverPerPersonKurus: 1500, coverKurus: 3000, servicePercent: 10 };
const bill = anOrder({
  channel: 'TABLE',
  itemsTotalKurus: 20_000,
  // With an extra charge of 500.
  surchargeKurus: 5500,
  tableCharges: { ...charges, serviceKurus: 2000 },
});

test.each([
  { name: 'a discount', mode: 'discount', amountKurus: 1000, total: '₺240,00', error: null },
  { name: 'another extra charge', mode: 'surcharge', amountKurus: 1000, total: '₺260,00', error: null },
  {
    name: 'a discount that is too high',
    mode: 'discount',
    amountKurus: 20_001,
    total: '₺50,00',
    error: 'Tutarlar geçersiz — indirim genel toplamı aşamaz',
  },
] as const)("a bill's new price counts cover and service: $name", ({ mode, amountKurus, total, error }) => {
  const dialog = { kind: 'price', mode, amountKurus } as const;
  render(<PriceDialog service={createTableService()} dialog={dialog} bill={bill} />);
  expect(screen.getByRole('status').textContent).toBe(total);
  expect(screen.queryByText(/geçersiz/)?.textContent ?? null).toBe(error);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Uygula' }).disabled).toBe(error !== null);
});
