/*
 * Drives the order detail modal through its buttons and labelled fields, against a fake bridge
 * whose cloud answers are set by method and path. The helper open renders the modal, feeds edited
 * orders back in as a parent would, and hands out the requests made, so the tests can check both
 * what staff see and what reaches the cloud. Buttons and fields are found by their Turkish texts,
 * which the i18n import at the top has to load first.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { useWindowToast } from '@screens/kit/window-toast';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import { cleanup, fireEvent, render, renderHook, screen, waitFor, within } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { OrderDetailModal } from './order-detail-modal';

afterEach(cleanup);

const HAKAN = '019b3f60-5a00-7a10-8c00-0000000000b1';
const ILKER = '019b3f60-5a00-7a10-8c00-0000000000b2';
/**
 * The last row lacks an id and the other fields. Tests that pick the second courier therefore also
 * show that one bad row doesn't cost the good ones.
 */
const COURIERS = [
  { id: HAKAN, name: 'Hakan Tunç', phone: '0532 000 00 01', active: true },
  { id: ILKER, name: 'İlker Sezer', phone: '0532 000 00 02', active: true },
  { name: 'a broken row' },
];

/**
 * A test's own answers are spread last, so they replace the default couriers and rating where the
 * keys match.
 */
function open(order: OrderDto, answers: Parameters<typeof cloud>[0] = {}, restaurantId?: string) {
  const service = fakeBridge({
    'session:get': () => null,
    'api:request': cloud({
      'GET /dispatch/couriers': COURIERS,
      [`GET /orders/${order.id}/rating`]: { rating: null },
      ...answers,
    }),
  });
  // Plays the parent by rendering the modal again with a newer order. It is called by onEdited
  // after a save, and directly by a test where another till changes the order. It reads rerender
  // only when called, by which time render has set it.
  const follow = (newest: OrderDto) => rerender(detail(newest));
  const onEdited = vi.fn(follow);
  const onClose = vi.fn();
  const detail = (shown: OrderDto) => (
    <OrderDetailModal
      order={shown}
      onClose={onClose}
      onReprint={() => {}}
      onEdited={onEdited}
      restaurantId={restaurantId}
    />
  );
  const { rerender, unmount } = render(detail(order));
  // Leaves out the other channels. The args of a request are method, path, body and options, in
  // that order.
  const requests = () =>
    service.asked.flatMap(({ channel, args }) => (channel === 'api:request' ? [args] : []));
  // Reads are dropped so that a test can compare the whole list of writes without counting the
  // GETs around them.
  const changes = () => requests().filter(([method]) => method !== 'GET');
  return { onEdited, follow, onClose, requests, changes, unmount };
}

/**
 * Waits for the button, as some appear only after an answer, such as the courier button that needs
 * the courier list. The fill helper doesn't wait, so the form must be open before it is used.
 */
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
const fill = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

/**
 * The paths in the answers use this id for orders built by other calls too, so the fixture has to
 * give the same id each time.
 */
const { id } = anOrder();
const delivered = anOrder({ status: 'DELIVERED', courierId: HAKAN });

test('a delivered order gets another courier first, then what else was put right', async () => {
  const saved = { ...delivered, courierId: ILKER, grandTotalKurus: 70_500 };
  const { onEdited, changes } = open(delivered, {
    [`POST /dispatch/orders/${id}/reassign`]: {},
    [`PATCH /orders/${id}`]: saved,
  });
  await press('Düzenle');
  fill('Ödeme Yöntemi', 'MEAL_CARD');
  fill('Toplam', '705');
  fill('Kurye', ILKER);
  fill('Sipariş Notu', '  ');
  await press('Kaydet');

  await waitFor(() => expect(onEdited).toHaveBeenCalledWith(saved));
  // The order of the list matters: the courier goes first. The note of two blanks is trimmed and
  // sent as an empty text, the brand comes along without being picked, and 705 becomes 70500
  // kuruş, reached with a discount of 1500 and no fee.
  expect(changes().map(([method, path, body]) => [method, path, body])).toEqual([
    ['POST', `/dispatch/orders/${id}/reassign`, { courierId: ILKER }],
    [
      'PATCH',
      `/orders/${id}`,
      {
        paymentMethod: 'MEAL_CARD',
        mealCardBrand: 'MULTINET',
        note: '',
        discountKurus: 1500,
        deliveryFeeKurus: 0,
      },
    ],
  ]);
  // The save button is gone because a successful save closes the form.
  expect(screen.queryByRole('button', { name: 'Kaydet' })).toBeNull();
});

test('an order without a courier gets one also where the cloud only moves it from one to another', async () => {
  const order = anOrder({ channel: 'TRENDYOL', platform: 'TRENDYOL', courierId: null });
  const { onEdited, changes } = open(order, {
    // Refusing with dispatch.not_assigned makes the save go on to the assign path. Neither answer
    // holds an order, so the expected one is the old order with the id and name of the picked
    // courier filled in.
    [`POST /dispatch/orders/${id}/reassign`]: () => ({
      ok: false,
      status: 409,
      body: { message: 'dispatch.not_assigned' },
    }),
    [`POST /dispatch/orders/${id}/assign`]: {},
  });
  await press('Kurye Değiştir');
  fill('Kurye', ILKER);
  await press('Kaydet');
  await waitFor(() =>
    expect(onEdited).toHaveBeenCalledWith({ ...order, courierId: ILKER, courierName: 'İlker Sezer' }),
  );
  expect(changes().at(-1)?.slice(0, 3)).toEqual([
    'POST',
    `/dispatch/orders/${id}/assign`,
    { courierId: ILKER },
  ]);
});

test('only what was changed is sent: another till may have put right the rest', async () => {
  const note = 'Kapıda kaldı';
  const saved = { ...delivered, note, grandTotalKurus: 70_500 };
  const { onEdited, changes, follow } = open(delivered, { [`PATCH /orders/${id}`]: saved });
  await press('Düzenle');
  fill('Sipariş Notu', note);
  // Another till changes the payment while the form is open. The modal keeps just the fields
  // changed here, so CASH shows up in the form but doesn't count as a correction.
  follow({ ...delivered, paymentMethod: 'CASH' });
  await press('Kaydet');
  await waitFor(() => expect(onEdited).toHaveBeenCalledTimes(1));
  await press('Düzenle');
  // The reopened form starts from the saved order, 70500 kuruş, and not from the earlier draft.
  expect(screen.getByLabelText('Toplam')).toHaveProperty('value', '705,00');
  await press('Kaydet');
  await waitFor(() => expect(onEdited).toHaveBeenCalledTimes(2));
  // One write for two saves: the second had nothing to send, yet it still reported the order
  // through onEdited.
  expect(changes().map(([, , body]) => body)).toEqual([{ note }]);
});

test('a change whose answer got lost is found in the order', async () => {
  const saved = { ...delivered, courierId: ILKER, paymentMethod: 'CASH' as const };
  // Status 0 with no body stands for an answer that never came. Both writes end this way, and
  // reading the order afterwards shows that the changes did arrive.
  const lost = () => ({ ok: false as const, status: 0, body: null });
  const { onEdited } = open(delivered, {
    [`POST /dispatch/orders/${id}/reassign`]: lost,
    [`PATCH /orders/${id}`]: lost,
    [`GET /orders/${id}`]: saved,
  });
  await press('Düzenle');
  fill('Ödeme Yöntemi', 'CASH');
  fill('Kurye', ILKER);
  await press('Kaydet');
  await waitFor(() => expect(onEdited).toHaveBeenCalledWith(saved));
});

test('a correction that is on its way is still there when it is refused', async () => {
  // Replaced once the PATCH comes in, so the test decides when the answer arrives and can act
  // while the save is still running.
  let refuse = () => {};
  const { onClose } = open(delivered, {
    [`PATCH /orders/${id}`]: () =>
      new Promise((answer) => {
        refuse = () => answer({ ok: false, status: 409, body: null });
      }),
  });
  await press('Düzenle');
  fill('Toplam', '705');
  await press('Kaydet');
  await press('Kapat');
  // Closing does nothing during the save. After the refusal is on screen, the same button works
  // again.
  expect(onClose).not.toHaveBeenCalled();
  refuse();
  await screen.findByRole('alert');
  await press('Kapat');
  expect(onClose).toHaveBeenCalled();
});

test('a correction that is refused after a call has closed the screen is told all the same', async () => {
  const showToast = vi.fn();
  // Mounted apart from the modal, so the toast listener is still there after the modal is
  // unmounted.
  renderHook(() => useWindowToast(showToast));
  let refuse = () => {};
  const { unmount } = open(delivered, {
    [`PATCH /orders/${id}`]: () =>
      new Promise((answer) => {
        refuse = () => answer({ ok: false, status: 409, body: null });
      }),
  });
  await press('Düzenle');
  fill('Toplam', '705');
  await press('Kaydet');
  unmount();
  refuse();
  // With the form gone, the refusal has to come as an error toast, and just once.
  await waitFor(() => expect(showToast).toHaveBeenCalledExactlyOnceWith(expect.any(String), 'err'));
});

/**
 * The wallet paid 5000 kuruş, which is both the STORE_CREDIT line and creditSpentKurus; the form
 * works with the latter.
 */
const pricing: OrderPricingDto = {
  orderId: id,
  discountLines: [{ kind: 'STORE_CREDIT', amountKurus: 5000, percent: null }],
  deliveryFeeListKurus: 3000,
  freeDelivery: false,
  distanceMeters: null,
  distanceEstimated: false,
  tierUpToMeters: null,
  minBasketKurus: 0,
  creditSpentKurus: 5000,
  creditEarnKurus: 0,
  creditEarnedKurus: null,
};

test('no discount falls below the wallet, and where one is refused all the same the form says how much it was', async () => {
  const { onEdited, changes } = open(
    { ...delivered, channel: 'WHATSAPP' },
    {
      [`GET /orders/${id}/pricing`]: pricing,
      // Refuses even though the discount matches the wallet, so that the message with the amount
      // can be checked.
      [`PATCH /orders/${id}`]: () => ({
        ok: false,
        status: 409,
        body: { message: 'orders.discount_below_credit' },
      }),
    },
  );
  // Waits until the pricing has arrived, so the form knows the wallet amount before the total is
  // typed.
  await screen.findByText('Cüzdan −₺50,00');
  await press('Düzenle');
  fill('Toplam', '740,00');
  await press('Kaydet');
  expect(await screen.findByText(/Bu siparişte ₺50,00 cüzdan kullanıldı/)).toBeDefined();
  expect(screen.getByLabelText('Toplam')).toHaveProperty('value', '740,00');
  // The discount stays at the 5000 of the wallet and the fee takes up the rest: 72000 − 5000 +
  // 7000 = 74000.
  expect(changes().map(([, , body]) => body)).toEqual([{ discountKurus: 5000, deliveryFeeKurus: 7000 }]);
  expect(onEdited).not.toHaveBeenCalled();
});

test('a total can be put right also when the wallet could not be read at first', async () => {
  const answers = [{ ok: false, status: 503, body: null }];
  const { changes } = open(
    { ...delivered, channel: 'WHATSAPP' },
    {
      // The first read takes the 503 out of the list; later reads find the list empty and get the
      // pricing.
      [`GET /orders/${id}/pricing`]: () => answers.pop() ?? { ok: true, status: 200, body: pricing },
      [`PATCH /orders/${id}`]: () => ({
        ok: false,
        status: 409,
        body: { message: 'orders.discount_below_credit' },
      }),
    },
  );
  await press('Düzenle');
  fill('Toplam', '740,00');
  await press('Kaydet');
  // The amount in the message proves that the wallet has been read again, so the second save can
  // reckon with it.
  await screen.findByText(/Bu siparişte ₺50,00 cüzdan kullanıldı/);
  await press('Kaydet');
  await waitFor(() => expect(changes()).toHaveLength(2));
  expect(changes()[1]?.[2]).toEqual({ discountKurus: 5000, deliveryFeeKurus: 7000 });
});

test("of a platform's order only the courier changes, and only to another one", async () => {
  const order = anOrder({ channel: 'TRENDYOL', platform: 'TRENDYOL', courierId: HAKAN });
  const { onEdited, changes } = open(order, { [`POST /dispatch/orders/${id}/reassign`]: {} });
  await press('Kurye Değiştir');
  const save = screen.getByRole('button', { name: 'Kaydet' });
  // The current courier is preselected, which is no change. The empty choice below isn't one
  // either, so the button opens up only for another courier.
  expect(save).toHaveProperty('disabled', true);
  fill('Kurye', '');
  expect(save).toHaveProperty('disabled', true);
  fill('Kurye', ILKER);
  fireEvent.click(save);
  await waitFor(() =>
    expect(onEdited).toHaveBeenCalledWith({ ...order, courierId: ILKER, courierName: 'İlker Sezer' }),
  );
  // The courier request is the only write, with no PATCH after it.
  expect(changes()).toHaveLength(1);
});

test('everything about an order of another restaurant is asked there, and its stamp card not at all', async () => {
  const branch = '019b3f60-0000-7000-8000-0000000000b9';
  const { requests } = open({ ...delivered, channel: 'WHATSAPP' }, {}, branch);
  // Pricing, rating and couriers make three; a read for the stamp card would be a fourth and fail
  // the test. The expected order matches that of the hooks in OrderDetailModal.
  await waitFor(() => expect(requests()).toHaveLength(3));
  expect(requests().map(([, path, , options]) => [path, options])).toEqual([
    [`/orders/${id}/pricing`, { restaurantId: branch }],
    [`/orders/${id}/rating`, { restaurantId: branch }],
    ['/dispatch/couriers', { restaurantId: branch }],
  ]);
});

test('the stars that a customer gave', async () => {
  open(delivered, {
    [`GET /orders/${id}/rating`]: {
      rating: {
        orderId: id,
        courierId: HAKAN,
        courierStars: 3,
        foodStars: null,
        comment: ' Geç geldi. ',
        createdAt: delivered.createdAt,
      },
    },
  });
  const stars = await screen.findByRole('img', { name: 'Kurye: 5 üzerinden 3' });
  expect(stars.textContent).toBe('Kurye ★★★☆☆');
  // With foodStars null there is no second row of stars, so the courier's is the only image.
  expect(within(stars.parentElement as HTMLElement).getAllByRole('img')).toHaveLength(1);
});
