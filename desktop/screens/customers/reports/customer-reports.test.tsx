/*
 * Renders the customer reports over a fake bridge and checks which customers can be opened and
 * which month the figures on screen belong to. open loads December; a test that needs another
 * answer swaps it with service.answer before it presses the button that asks for it.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { CustomerReport } from '@shared/records/reports/people-reports';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { CustomerReports } from './customer-reports';

// In Istanbul this is 20:00 on 23 December, so the reports start with December. Just Date is
// faked; promises and timers run as usual.
vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-23T17:00:00.000Z') });
afterEach(cleanup);

const row = (customerId: string, name: string | null) => ({
  customerId,
  name,
  phone: null,
  orderCount: 2,
  totalKurus: 500,
  lastOrderOn: '2026-12-21',
});
const KNOWN = '0197a3c2-5b1e-7f00-9d3a-000000000001';
const ERASED = '7c4e91aa-5b1e-7f00-9d3a-000000000002';

/**
 * The number of active customers tells the reports apart. The 500 kuruş over 6 orders give the
 * average of 83.
 */
const reportOf = (from: string, to: string, activeCustomers: number): CustomerReport => ({
  range: { from, to, basis: 'businessDay' },
  totals: {
    activeCustomers,
    newCustomers: 1,
    returningCustomers: 2,
    orderCount: 6,
    totalKurus: 500,
    avgOrderKurus: 83,
  },
  topByOrders: [row(KNOWN, 'Ayşe'), row(ERASED, null)],
  topBySpend: [],
  newCustomers: [],
  dormant: [],
});
/**
 * Built in the same parameter order as the path in CustomerReports.
 */
const path = (from: string, to: string) => `GET /reports/customers?from=${from}&to=${to}&limit=50`;

const december = { [path('2026-12-01', '2026-12-31')]: reportOf('2026-12-01', '2026-12-31', 3) };

async function open() {
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud(december),
  });
  const opened: string[] = [];
  await act(async () =>
    render(
      <CustomerReports
        onRefresh={async () => {}}
        showToast={() => {}}
        canOpenCustomer={() => true}
        onOpenCustomer={(id) => opened.push(id)}
      />,
    ),
  );
  return { service, opened };
}

const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

test('a listed customer opens, an erased one is only told', async () => {
  const { opened } = await open();
  screen.getByText('müşteri başı ₺1,67');
  screen.getByText('Silinmiş kayıt #7C4E91AA');
  const buttons = screen.getAllByRole('button', { name: /^Bilgi/ });
  // Two rows are listed, but the erased one has no button.
  expect(buttons).toHaveLength(1);
  fireEvent.click(buttons[0]!);
  expect(opened).toEqual([KNOWN]);
});

test("no month's figures stand under another month, also when that one can't be read", async () => {
  const { service } = await open();
  let answer = (_: ServerResult) => {};
  // The request for November stays open until the test resolves it, so the wait itself can be
  // looked at.
  service.answer({
    'api:request': () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  });
  await press('Önceki');
  screen.getByText('1–31 Aralık 2026 · kayıtlı müşteriler');
  screen.getByText('3 müşteri, 6 sipariş.');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Dışa Aktar' }).disabled).toBe(true);

  // Knows no path, so October can't be read.
  service.answer({ 'api:request': cloud({}) });
  await press('Önceki');
  expect(screen.queryByText(/3 müşteri, 6 sipariş.|Bu dönemde kayıt yok/)).toBeNull();
  expect(screen.getAllByRole('alert').length).toBeGreaterThan(0);
  // November's answer comes when October is already chosen and must not be shown.
  await act(async () => answer({ ok: true, status: 200, body: reportOf('2026-11-01', '2026-11-30', 9) }));
  expect(screen.queryByText('9 müşteri, 6 sipariş.')).toBeNull();
});
