import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { OrderDto } from '@shared/domain/orders/order';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { FiscalSaleDto, FiscalStateDto } from '@shared/records/fiscal/fiscal-register';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { anOrder } from '../../../../../tests/fixtures/order';
import { createTableService } from '../../service/create-table-service';
import { SheetDialogs } from '../sheet-dialogs';

afterEach(cleanup);

const AREA = '019b3f60-5a00-7a10-8c00-0000000000a1';
const TABLE = '019b3f60-5a00-7a10-8c00-000000000071';

const aBill = (discountKurus = 0): OrderDto =>
  anOrder({
    channel: 'TABLE',
    status: 'ACCEPTED',
    tableId: TABLE,
    deliveryFeeKurus: 0,
    discountKurus,
    grandTotalKurus: 72_000 - discountKurus,
  });

// At the table of this bill, after a press on "Hesabı Kapat".
async function closing(bill: OrderDto, answers: Parameters<typeof cloud>[0] = {}) {
  const { id, dailyNumber, grandTotalKurus, createdAt: openedAt } = bill;
  const openOrder = { id, dailyNumber, grandTotalKurus, openedAt, itemCount: bill.items.length };
  const table = { id: TABLE, areaId: AREA, name: 'B-1', sortOrder: 0, active: true, openOrder };
  const till = fakeBridge({
    'api:request': cloud({
      'GET /tables/board': { areas: [{ id: AREA, name: 'Bahçe', sortOrder: 0, tables: [table] }] },
      [`GET /orders/${id}`]: bill,
      ...answers,
    }),
  });
  const service = createTableService();
  const close = service.open(() => ({
    isOwner: true,
    settings: restaurantSettingsDtoSchema.parse({}),
    requests: [],
    reloadRequests: async () => {},
    tell: () => {},
    tellError: () => {},
  }));
  await service.loadBoard();
  service.selectTable(TABLE, 'Bahçe');
  render(<SheetDialogs service={service} />);
  const open = () => act(service.beginClose);
  await open();
  return {
    open,
    leave: () => act(service.closeDialog),
    end: close,
    closed: () => till.asked.filter(({ args }) => String(args[1]).endsWith('/close')).length,
  };
}

const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });
const type = (name: string, text: string) => fireEvent.change(field(name), { target: { value: text } });
const closeButton = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Kapat ve Öde/ });

test('Enter closes no bill: the cashier still has to say the change', async () => {
  const { closed, end } = await closing(aBill());
  type('Alınan Nakit', '1000');
  // What a browser does on Enter.
  await act(async () => field('Alınan Nakit').form?.requestSubmit());
  expect(closed()).toBe(0);
  await act(async () => closeButton().click());
  expect(closed()).toBe(1);
  end();
});

test('a part that cannot be read says why the bill is not closed', async () => {
  const { end } = await closing(aBill());
  act(() => field('Nakit').focus());
  type('Nakit', '1.250');
  act(() => field('Nakit').blur());
  expect(screen.getByRole('alert').textContent).toBe('Okunamadı, örn. 1250,50');
  expect(closeButton().disabled).toBe(true);
  end();
});

test('a bill is closed for nothing only when it cost nothing before', async () => {
  const first = await closing(aBill());
  type('İndirim', '720');
  expect([closeButton().textContent, closeButton().disabled]).toEqual(['Kapat ve Öde (₺0,00)', true]);
  cleanup();
  first.end();
  const { end } = await closing(aBill(72_000));
  expect([closeButton().textContent, closeButton().disabled]).toEqual(['Kapat ve Öde (₺0,00)', false]);
  end();
});

test('what guests have paid at the register is waited for, and taken over no more once its receipt was voided', async () => {
  const bill = aBill();
  const register: FiscalStateDto = {
    available: true,
    device: {
      provider: 'tokenx',
      merchantId: '1',
      branchId: '1',
      terminalId: 'AV0001',
      mode: 1,
      sectionNo: 1,
      sectionName: 'Yemek',
      taxPercent: 1000,
      pairedAt: '2026-12-01T09:00:00.000Z',
    },
  };
  let sale: FiscalSaleDto = {
    id: 'sale-1',
    orderId: bill.id,
    status: 'PAID',
    amountKurus: 72_000,
    payments: [{ method: 'CARD_IN_STORE', amountKurus: 72_000 }],
    receiptNo: 12,
    zNo: 3,
    createdAt: '2026-12-22T17:00:00.000Z',
    settledAt: '2026-12-22T17:01:00.000Z',
  };
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  const { open, leave, end } = await closing(bill, {
    'GET /fiscal/settings': register,
    [`GET /fiscal/orders/${bill.id}`]: async () => {
      await isAnswered;
      return { ok: true, status: 200, body: sale };
    },
  });
  const payment = () => screen.getByRole<HTMLSelectElement>('combobox', { name: 'Ödeme' }).value;
  const send = await screen.findByRole<HTMLButtonElement>('button', { name: 'Yazarkasaya gönder' });
  expect([send.disabled, closeButton().disabled]).toEqual([true, true]);
  answer();
  await screen.findByText('Ödendi · Fiş 12');
  expect([payment(), closeButton().disabled]).toEqual(['CARD_IN_STORE', false]);

  leave();
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  sale = { ...sale, status: 'VOIDED' };
  await open();
  await screen.findByRole('button', { name: 'Yazarkasaya gönder' });
  expect(payment()).toBe('CASH');
  end();
});
