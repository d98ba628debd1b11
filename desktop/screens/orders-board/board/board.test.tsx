/*
 * Drives the whole board through its buttons against a faked service and checks what comes out:
 * the message staff read, the changes that were sent, and the orders that were acknowledged. A
 * test opens a board with its own orders and, where the reply matters, an `answer` function that
 * picks calls by path or body; undefined leaves a call to the fake. Another till is played by
 * changing the order at the service and pushing 'orders:changed', or by a single read that tells
 * more than the list does.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { cleanup, fireEvent, screen, waitFor, within } from '@testing-library/react';
import { afterEach, describe, expect, test } from 'vitest';
import { aDispatchOrder } from '../../../../tests/fixtures/dispatch-board';
import { idOf, openBoard, order, refuse } from './board.fake';

// `screen` searches the whole document, so a board left over from the test before would give the
// role queries two matches, and they throw on that.
afterEach(cleanup);

// Looked up anew each time: an order changes its place with its status.
const buttonOf = (number: number, name: string) =>
  waitFor(() => {
    // The number is matched as a whole text, so #4 would not find #42. Going up to the `li` keeps
    // the search within one order, since other rows have buttons of the same name.
    const row = screen.getByText(`#${number}`).closest('li') as HTMLElement;
    return within(row).getByRole<HTMLButtonElement>('button', { name });
  });
/**
 * Waits until the button is there, not until it is enabled. A click on a disabled button does
 * nothing, so a test that presses again must first wait for `disabled` to be false.
 */
const press = async (number: number, name: string) => fireEvent.click(await buttonOf(number, name));
/**
 * Takes the first message that is found and does not wait for it to change.
 */
const said = async () => (await screen.findByRole('status')).textContent;

const fromTrendyol = { channel: 'TRENDYOL', platform: 'TRENDYOL', status: 'NEW' } as const;

const SERVER_ERROR = 'Sunucu hatası — lütfen tekrar deneyin';

describe('accepting', () => {
  // The form in which the fake lists a change: method, path, then the status asked for. A
  // cancellation has its reason after a comma.
  const ACCEPTED = 'POST /orders/42/status ACCEPTED';
  const PREPARING = 'POST /orders/42/status PREPARING';

  // `refused` is the target status that the service turns down and `status` the code it does so
  // with. Two rows differ in the code alone: a 409 on PREPARING still counts as accepted, while a
  // 500 on the same step is told as an error.
  test.each([
    {
      name: "a platform's order goes no further by itself",
      changes: fromTrendyol,
      sent: [ACCEPTED],
      says: 'Sipariş #42 onaylandı',
    },
    {
      name: 'our own goes to the kitchen too, unless somebody was quicker',
      refused: 'PREPARING',
      status: 409,
      sent: [ACCEPTED, PREPARING],
      says: 'Sipariş #42 onaylandı',
    },
    {
      name: 'no good news covers what the kitchen did not get',
      refused: 'PREPARING',
      status: 500,
      sent: [ACCEPTED, PREPARING],
      says: SERVER_ERROR,
    },
    {
      name: 'an order that is gone goes on ringing',
      refused: 'ACCEPTED',
      status: 409,
      sent: [ACCEPTED],
      says: SERVER_ERROR,
    },
  ])('$name', async ({ changes, refused, status = 0, sent, says }) => {
    const board = openBoard({
      orders: [order(42, { status: 'NEW', ...changes })],
      // Goes by the `to` of the body, as both steps post to the same path. So ACCEPTED can go
      // through and PREPARING be refused within one press.
      answer: ({ body }) => (refused && Reflect.get(body, 'to') === refused ? refuse(status) : undefined),
    });
    await press(42, 'Onayla');
    expect(await said()).toBe(says);
    expect(board.changes).toEqual(sent);
    // Acknowledging hangs on the ACCEPTED step alone: when only PREPARING is refused, 42 has still
    // been acknowledged.
    expect(board.acknowledged).toEqual(refused === 'ACCEPTED' ? [] : [idOf(42)]);
  });
});

test('an order that is done frees the buttons of no other', async () => {
  // Does nothing until the call for 41 arrives and puts the real resolver here.
  let answerLate = () => {};
  openBoard({
    orders: [order(41, fromTrendyol), order(42, fromTrendyol)],
    answer: ({ call }) =>
      call === 'POST /orders/41/status'
        ? new Promise((done) => {
            // Keeps the answer for 41 in the test's hands, so that 42 can run to its end in
            // between.
            answerLate = () => done(refuse(500));
          })
        : undefined,
  });
  await press(41, 'Onayla');
  await press(42, 'Onayla');
  // The next button on 42 shows that its accepting is through. Only then does it mean something
  // that 41 is still disabled.
  await buttonOf(42, 'Hazırlığa Al');
  expect((await buttonOf(41, 'Onayla')).disabled).toBe(true);
  answerLate();
  // The refusal leaves 41 a new order, so it is the same button that comes back enabled.
  await waitFor(async () => expect((await buttonOf(41, 'Onayla')).disabled).toBe(false));
});

test('an order is sent out step by step, and the first refusal ends it with its dialog open', async () => {
  let isReadyRefused = true;
  const board = openBoard({
    orders: [order(42, { status: 'PREPARING' })],
    // Picks out the READY step. The courier is assigned before it, and that call goes through.
    answer: ({ body }) => (isReadyRefused && Reflect.get(body, 'to') === 'READY' ? refuse(500) : undefined),
  });
  await press(42, 'Yola Çıkar');
  fireEvent.click(await screen.findByRole('button', { name: /Emre/ }));
  expect(await said()).toBe(SERVER_ERROR);
  const courierId = expect.stringMatching('POST /dispatch/orders/42/assign');
  // The list ends with READY: after the refusal no ON_THE_WAY was sent.
  expect(board.changes).toEqual([courierId, 'POST /orders/42/status READY']);

  isReadyRefused = false;
  // Empties the array in place, because the fake goes on writing to this same one. What follows is
  // then counted by itself.
  board.changes.length = 0;
  const skip = await screen.findByRole<HTMLButtonElement>('button', { name: 'Kuryesiz devam et' });
  // The dialog's buttons are disabled while the press before is still running, and a click would
  // be lost until then.
  await waitFor(() => expect(skip.disabled).toBe(false));
  fireEvent.click(skip);
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  // Without a courier there is no assign call, but the two status steps stay the same and in this
  // order.
  expect(board.changes).toEqual(['POST /orders/42/status READY', 'POST /orders/42/status ON_THE_WAY']);
});

test('an order that another till has just taken from its courier gets the new one', async () => {
  const board = openBoard({
    orders: [order(42, { status: 'READY', courierId: idOf(7), courierName: 'Soner' })],
    // The board still believes that Soner has the order and so asks to reassign. This message
    // tells it that there is no courier to replace, and it goes on with a plain assign.
    answer: ({ call }) =>
      call.endsWith('/reassign')
        ? { ok: false, status: 409, body: { message: 'dispatch.not_assigned' } }
        : undefined,
  });
  await press(42, 'Kurye');
  fireEvent.click(await screen.findByRole('button', { name: /Emre/ }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(board.changes).toEqual([
    expect.stringContaining('POST /dispatch/orders/42/reassign'),
    expect.stringContaining('POST /dispatch/orders/42/assign'),
  ]);
});

describe('another till was the first to press', () => {
  // This one hasn't heard of it yet.
  const openLate = (before: Partial<OrderDto>, now: Partial<OrderDto>) =>
    openBoard({
      orders: [order(42, before)],
      // The list shows the order as it was before, a read of the order by itself shows how it is
      // now, and every POST gets a 409. The board has to look the order up to learn what the 409
      // meant.
      answer({ call }) {
        if (call === 'GET /orders/42') return { ok: true, status: 200, body: order(42, now) };
        return call.startsWith('POST') ? refuse(409) : undefined;
      },
    });

  // The same 409 ends in different ways. PREPARING lies beyond ACCEPTED, so the wish to accept has
  // been met; CANCELLED does not fulfil it; DELIVERED means that the order did leave.
  test.each([
    { name: 'Onayla', status: 'NEW', now: 'PREPARING', says: 'Sipariş #42 onaylandı' },
    { name: 'Onayla', status: 'NEW', now: 'CANCELLED', says: SERVER_ERROR },
    { name: 'Yola Çıkar', status: 'READY', now: 'DELIVERED', says: 'Sipariş 42 yola çıkarıldı' },
  ] as const)('$name of an order that is $now by now', async ({ name, status, now, says }) => {
    // With a courier already on the order, 'Yola Çıkar' goes out at once and opens no pick, so one
    // press is enough here.
    const courierId = idOf(7);
    openLate({ status, courierId }, { status: now, courierId });
    await press(42, name);
    expect(await said()).toBe(says);
  });

  test.each(['Kurye', 'Yola Çıkar'])('%s names the courier who has left with the order', async (name) => {
    // The list knows of no courier, so both buttons lead to the pick. Choosing Emre gets the 409,
    // and the message then names Soner, who really has the order.
    openLate({ status: 'READY' }, { status: 'ON_THE_WAY', courierId: idOf(7), courierName: 'Soner' });
    await press(42, name);
    fireEvent.click(await screen.findByRole('button', { name: /Emre/ }));
    expect(await said()).toBe('#42 · Yolda · Kurye: Soner');
    expect(screen.queryByRole('dialog')).toBeNull();
  });
});

test.each([
  { name: 'Kurye', status: 'CANCELLED', says: '#42 · İptal Edildi' },
  { name: 'İptal Et', status: 'CANCELLED', says: '#42 · İptal Edildi' },
  { name: 'Yola Çıkar', status: 'ON_THE_WAY', says: '#42 · Yolda' },
] as const)(
  '$name closes with a word when another till has made the order $status',
  async ({ name, status, says }) => {
    const board = openBoard({ orders: [order(42, { status: 'READY' })] });
    await press(42, name);
    // Throws if no dialog is open. Without this the last check would also pass for a button that
    // never opened one.
    screen.getByRole('dialog');
    // The order is changed before the push, so that what the board reads on hearing it is already
    // the new state.
    board.change(42, { status });
    board.service.push('orders:changed', undefined);
    await screen.findByText(says);
    expect(screen.queryByRole('dialog')).toBeNull();
  },
);

test('an order that was delivered without an answer is not refused when it is pressed again', async () => {
  let canAsk = false;
  const board = openBoard({
    orders: [order(42, { status: 'ON_THE_WAY' })],
    answer({ call }) {
      // The first press gets no usable answer. From the second on, the service says that the step
      // is not allowed, and a read of the order shows why: it is DELIVERED already.
      if (call === 'POST /orders/42/status') {
        return canAsk
          ? { ok: false, status: 409, body: { message: 'orders.illegal_transition' } }
          : refuse(503);
      }
      if (call !== 'GET /orders/42' || !canAsk) return;
      return { ok: true, status: 200, body: order(42, { status: 'DELIVERED' }) };
    },
  });
  await press(42, 'Teslim Et');
  expect(await said()).toBe(SERVER_ERROR);
  canAsk = true;
  // The button must be free again, or the second press would be lost.
  await waitFor(async () => expect((await buttonOf(42, 'Teslim Et')).disabled).toBe(false));
  await press(42, 'Teslim Et');
  await waitFor(() => expect(board.changes).toHaveLength(2));
  await waitFor(async () => expect((await buttonOf(42, 'Teslim Et')).disabled).toBe(false));
  expect(await said()).toBe(SERVER_ERROR);
});

test('a wish to cancel that was declined without an answer has been declined', async () => {
  openBoard({
    orders: [order(42, { cancelRequestedAt: new Date().toISOString() })],
    answer({ call }) {
      // The declining fails with a 503, but the order read afterwards no longer carries
      // `cancelRequestedAt`, so the wish was in fact declined.
      if (call.endsWith('/cancel-request/reject')) return refuse(503);
      return call === 'GET /orders/42' ? { ok: true, status: 200, body: order(42) } : undefined;
    },
  });
  await press(42, 'Reddet');
  // An enabled button means that the press has ended. Looking for the error text any earlier would
  // find nothing even if it were still to come.
  await waitFor(async () => expect((await buttonOf(42, 'Reddet')).disabled).toBe(false));
  expect(screen.queryByText('İptal isteği reddedilemedi')).toBeNull();
});

test('an order is cancelled for a reason, and a customer who asked for it has given one', async () => {
  const asked = { cancelRequestedAt: new Date().toISOString() };
  const board = openBoard({ orders: [order(42), order(43, asked)] });
  await press(42, 'İptal Et');
  const confirm = screen.getByRole<HTMLButtonElement>('button', { name: 'Siparişi İptal Et' });
  const reason = screen.getByRole('textbox');
  // Blanks alone are no reason, so the confirm button has to stay disabled.
  fireEvent.change(reason, { target: { value: '   ' } });
  expect(confirm.disabled).toBe(true);
  fireEvent.change(reason, { target: { value: ' Adres yanlış ' } });
  fireEvent.click(confirm);
  // Order 43 opens a dialog with the same confirm button, so the first one has to be gone before
  // that button is looked up.
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());

  await press(43, 'İptali onayla');
  // Nothing is typed here: the dialog comes with a reason filled in, as the customer asked for the
  // cancellation.
  fireEvent.click(screen.getByRole('button', { name: 'Siparişi İptal Et' }));
  await waitFor(() =>
    expect(board.changes).toEqual([
      'POST /orders/42/status CANCELLED,Adres yanlış',
      "POST /orders/43/status CANCELLED,Müşteri WhatsApp'tan iptal istedi",
    ]),
  );
});

test('an open detail follows its order, which another till cancels', async () => {
  const board = openBoard({ orders: [order(42, { status: 'PREPARING' })] });
  await press(42, 'Detay');
  // Bound to the element that is open now. A dialog that closed and opened anew would not satisfy
  // the queries below.
  const dialog = within(screen.getByRole('dialog'));
  // Makes sure that the button was there at first, so that its absence later is due to the
  // cancellation.
  dialog.getByRole('button', { name: 'Düzenle' });
  board.change(42, { status: 'CANCELLED' });
  board.service.push('orders:changed', undefined);
  await dialog.findByText('İptal Edildi');
  expect(dialog.queryByRole('button', { name: 'Düzenle' })).toBeNull();
});

describe('accepting by itself', () => {
  test('takes the newest first, then passes all on to the kitchen, and leaves table bills alone', async () => {
    const board = openBoard({
      restaurant: { autoAcceptOrders: true },
      orders: [
        order(43, fromTrendyol),
        order(42, { status: 'NEW', channel: 'WHATSAPP' }),
        order(41, { status: 'NEW', channel: 'WALK_IN', fulfilmentType: 'PICKUP' }),
        order(40, { status: 'ACCEPTED', channel: 'TABLE' }),
      ],
    });
    await waitFor(() => expect(board.changes).toHaveLength(4));
    // Both orders are accepted before either goes on to the kitchen, 43 ahead of 42. The Trendyol
    // order goes on to PREPARING too, which pressing 'Onayla' does not do. Walk-in order 41 and
    // table order 40 get no change.
    expect(board.changes).toEqual([
      'POST /orders/43/status ACCEPTED',
      'POST /orders/42/status ACCEPTED',
      'POST /orders/43/status PREPARING',
      'POST /orders/42/status PREPARING',
    ]);
    expect(board.acknowledged).toEqual([idOf(43), idOf(42)]);
  });

  test('asks once for an order that is refused, until the switch is turned', async () => {
    const board = openBoard({
      restaurant: { autoAcceptOrders: true },
      orders: [order(42, fromTrendyol)],
      answer: ({ call }) => (call.endsWith('/status') ? refuse(500) : undefined),
    });
    expect(await said()).toBe(SERVER_ERROR);
    // Order 43 is there to be seen: once its button shows, the board has read the new list, and 42
    // still has only its one request.
    board.state.orders = [order(43, { status: 'READY' }), ...board.state.orders];
    board.service.push('orders:changed', undefined);
    await buttonOf(43, 'Yola Çıkar');
    expect(board.changes).toEqual(['POST /orders/42/status ACCEPTED']);

    const turn = async () => {
      const autoAccept = screen.getByRole<HTMLButtonElement>('switch', { name: 'Otomatik Onay' });
      // The switch is disabled while its own change is under way, so the second turn has to wait
      // for the first.
      await waitFor(() => expect(autoAccept.disabled).toBe(false));
      fireEvent.click(autoAccept);
    };
    // Off and on again. Being switched on anew lets 42 be asked for once more, which makes two in
    // all.
    await turn();
    await turn();
    // Counts the accept requests alone, whatever else turning the switch has put on the list.
    await waitFor(() => expect(board.changes.filter((sent) => sent.endsWith('ACCEPTED'))).toHaveLength(2));
  });

  test('goes on with an order that staff accepted themselves', async () => {
    const board = openBoard({ orders: [order(42, fromTrendyol)] });
    // Pressed by hand, a platform's order stops at ACCEPTED. The switch, turned on afterwards, has
    // to pick it up from there.
    await press(42, 'Onayla');
    fireEvent.click(screen.getByRole('switch', { name: 'Otomatik Onay' }));
    await waitFor(() => expect(board.changes).toContain('POST /orders/42/status PREPARING'));
  });
});

test('who brings an order is known at once when staff come back, also while the line is down', async () => {
  const soner = { courierId: idOf(7), courierName: 'Soner' };
  let isLineDown = false;
  // The order carries only the courier's id. The name can come from nowhere but the dispatch
  // board.
  const board = openBoard({
    orders: [order(42, { status: 'READY', courierId: soner.courierId })],
    answer({ call }) {
      if (call !== 'GET /dispatch/board') return;
      return isLineDown ? refuse(0) : { ok: true, status: 200, body: { orders: [aDispatchOrder(soner)] } };
    },
  });
  await screen.findByText('Soner');
  isLineDown = true;
  await board.reopen();
  await buttonOf(42, 'Yola Çıkar');
  // Looked up without waiting, on purpose: the name has to be there together with the row, and
  // `findByText` would let it come late.
  screen.getByText('Soner');
});
