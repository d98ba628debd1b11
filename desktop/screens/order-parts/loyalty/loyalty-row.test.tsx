/*
 * Runs the loyalty row against a fake bridge whose answers each test lays down by method and path.
 * It checks what the row shows and which orders reach `onOrderChange`, from finding a card to
 * using its reward and taking it back. Where a request changes the card, the test keeps it in a
 * variable that later answers read.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { OrderLoyaltyDto } from '@shared/domain/customers/loyalty';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { LoyaltyRow } from './loyalty-row';
import { stampDots } from './stamp-dots';

afterEach(cleanup);

const order = anOrder();
const path = `/orders/${order.id}/loyalty`;

/**
 * The numbers belong together: 13 stamps at 10 for a reward make one reward ready and 3 towards
 * the next. A test that changes one of them has to keep the others in step.
 */
const aCard = (changes: Partial<OrderLoyaltyDto> = {}): OrderLoyaltyDto => ({
  enabled: true,
  customerId: 'c1',
  customerName: 'Ayşe Yılmaz',
  stamps: 13,
  progress: 3,
  needed: 10,
  rewardsReady: 1,
  reward: { type: 'DISCOUNT', amountKurus: 20_000 },
  rewardValueKurus: 20_000,
  redeemedKurus: null,
  orderStamps: 1,
  ...changes,
});

/**
 * Answers may be plain values or functions; a function is needed where the answer changes or the
 * sent body matters.
 */
function open(answers: Parameters<typeof cloud>[0], readOnlyReward = false) {
  const service = fakeBridge({ 'api:request': cloud(answers) });
  const onOrderChange = vi.fn();
  render(<LoyaltyRow orderId={order.id} onOrderChange={onOrderChange} readOnlyReward={readOnlyReward} />);
  return { service, onOrderChange };
}

test('a card is found by phone, and its reward used and taken back', async () => {
  // Without a customer the row begins with the phone form. The GET answer reads this variable at
  // each request, so what the other requests assign is what a later one finds.
  let card = aCard({ customerId: null });
  const { onOrderChange } = open({
    [`GET ${path}`]: () => ({ ok: true, status: 200, body: card }),
    [`POST ${path}/customer`]: (body) => {
      // The outer blanks are gone, those between the digits are sent as typed.
      expect(body).toEqual({ phone: '0532 000 00 00' });
      card = aCard();
      return { ok: true, status: 200, body: card };
    },
    [`POST ${path}/redeem`]: () => {
      card = aCard({ rewardsReady: 0, redeemedKurus: 20_000 });
      // Using the reward answers with the order, not with the card. Its discount grows from 5000
      // by the reward's 20 000 to 25 000.
      return { ok: true, status: 200, body: { ...order, discountKurus: 25_000 } };
    },
    [`DELETE ${path}/redeem`]: () => {
      card = aCard();
      return { ok: true, status: 200, body: order };
    },
  });
  const phone = await screen.findByLabelText('Müşteri telefonu');
  const attach = screen.getByRole('button', { name: 'Karta bağla' });
  // Nine digits, but 13 characters with the blanks around them: the button stays disabled only if
  // the length is taken after trimming.
  fireEvent.change(phone, { target: { value: '  053200000  ' } });
  expect(attach).toHaveProperty('disabled', true);
  fireEvent.change(phone, { target: { value: ' 0532 000 00 00 ' } });
  fireEvent.click(attach);

  fireEvent.click(await screen.findByRole('button', { name: 'Ödülü kullan · ₺200,00' }));
  fireEvent.click(await screen.findByRole('button', { name: 'Geri al' }));
  await screen.findByRole('button', { name: 'Ödülü kullan · ₺200,00' });
  // One order for using the reward and one for taking it back, in this sequence; attaching the
  // card reports none.
  expect(onOrderChange.mock.calls.map(([changed]) => changed.discountKurus)).toEqual([25_000, 5000]);
});

test('a reward that was used although its answer got lost takes off what it is worth', async () => {
  let card = aCard();
  const { onOrderChange } = open({
    [`GET ${path}`]: () => ({ ok: true, status: 200, body: card }),
    [`GET /orders/${order.id}`]: { ...order, discountKurus: 25_000 },
    // The reward is used at the service, yet the caller gets a failure with status 0 as if the
    // connection had broken. The changed order can then come only from the GET above.
    [`POST ${path}/redeem`]: () => {
      card = aCard({ rewardsReady: 0, redeemedKurus: 20_000 });
      return { ok: false, status: 0 };
    },
  });
  fireEvent.click(await screen.findByRole('button', { name: /Ödülü kullan/ }));
  await screen.findByText('Ödül kullanıldı · −₺200,00');
  // Told exactly once, although the request itself seemed to fail.
  expect(onOrderChange.mock.calls.map(([changed]) => changed.discountKurus)).toEqual([25_000]);
  expect(screen.queryByRole('alert')).toBeNull();
});

// The first message has a text of its own. The second has none, so the general one has to appear
// instead of a bare key.
test.each([
  { message: 'loyalty.order_closed', text: 'Sipariş kapanmış.' },
  { message: 'loyalty.something_new', text: 'Sadakat kartı işlemi yapılamadı.' },
])('a refusal is explained: $message', async ({ message, text }) => {
  const { onOrderChange } = open({
    [`GET ${path}`]: aCard(),
    [`POST ${path}/redeem`]: () => ({ ok: false, status: 409, body: { message } }),
  });
  fireEvent.click(await screen.findByRole('button', { name: /Ödülü kullan/ }));
  expect((await screen.findByRole('alert')).textContent).toBe(text);
  // A refusal changed nothing, so no order may be passed on.
  expect(onOrderChange).not.toHaveBeenCalled();
});

test('a closed order keeps its reward', async () => {
  // The last argument makes the reward read-only: it stays visible, but the button to take it back
  // is gone.
  open({ [`GET ${path}`]: aCard({ redeemedKurus: 20_000 }) }, true);
  expect(await screen.findByText('Ödül kullanıldı · −₺200,00')).toBeDefined();
  expect(screen.queryByRole('button')).toBeNull();
});

test('a restaurant without stamp cards sees none', async () => {
  const { service } = open({ [`GET ${path}`]: aCard({ enabled: false }) });
  // The missing text alone would prove little before anything was asked, so the test first waits
  // for the request.
  await waitFor(() => expect(service.asked.some(({ channel }) => channel === 'api:request')).toBe(true));
  expect(screen.queryByText('Sadakat kartı')).toBeNull();
});

test('more stamps than can be counted at a glance are only a number', () => {
  expect(stampDots(1, 3)).toEqual([true, false, false]);
  // Twelve is the last number that still gets dots; with 13 the list is empty.
  expect(stampDots(12, 12)).toHaveLength(12);
  expect(stampDots(1, 13)).toEqual([]);
});
