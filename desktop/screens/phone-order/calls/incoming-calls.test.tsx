/*
 * Renders IncomingCalls against a fake bridge and follows a call from its ring to the order
 * prefill or to the missed line. open() mounts the component and must come first; ring() then
 * pushes calls, and press() and write() act as staff do, finding controls by their Turkish texts,
 * which the i18n import provides. Orders land in the taken array instead of on an order screen.
 * The deck and the auto-open setting outlive a test, so afterEach resets them, and the tests let
 * time go by through pass().
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import * as chime from '@screens/base/sounds/play-chime';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import type { LocalOrder } from '@shared/device/local-order';
import type { Caller, IncomingCallPush } from '@shared/domain/calls/calls';
import type { CustomerAddressDto } from '@shared/domain/customers/customer';
import { newId } from '@shared/domain/ids/new-id';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { setCallAutoOpen } from './call-auto-open';
import { IncomingCalls } from './incoming-calls';
import { callDeck } from './use-call-deck';

const anAddress = (changes: Partial<CustomerAddressDto> = {}): CustomerAddressDto => ({
  id: newId(),
  label: 'Ev',
  fullText: 'Moda Cad. No: 48',
  district: null,
  directions: null,
  building: null,
  floor: null,
  door: null,
  lat: null,
  lng: null,
  ...changes,
});
/**
 * Shared by the tests, which compare ids. It stands first in aCustomer, which makes it the address
 * of an order that opens by itself.
 */
const home = anAddress();
const work = anAddress({ label: 'İş', fullText: 'Bahariye Cad. No: 3' });

const aCustomer = (changes: Partial<Caller> = {}): Caller => ({
  id: newId(),
  name: 'Zeynep Kaya',
  note: null,
  addresses: [home, work],
  recentOrders: [],
  ...changes,
});

/**
 * A new id each time keeps the deck from taking a second call for a repeat. The number stays the
 * same, so silencing one of these calls silences the others too.
 */
const aCall = (changes: Partial<IncomingCallPush> = {}): IncomingCallPush => ({
  id: newId(),
  phone: { e164: '+905321112233', raw: '05321112233', isMasked: false },
  calledAt: '2026-12-22T17:00:00.000Z',
  customer: null,
  ...changes,
});

const recentOrders = [
  {
    id: newId(),
    dailyNumber: 4,
    createdAt: '2026-12-20T17:00:00.000Z',
    grandTotalKurus: 1,
    itemsSummary: '',
  },
];

beforeEach(() => {
  vi.useFakeTimers();
  // Events go by the clock of the test, too.
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => performance.now());
});
afterEach(() => {
  cleanup();
  callDeck.clearQueue();
  setCallAutoOpen(false);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Goes second by second, each in its own act, so that React applies what one tick changed before
 * the next one runs.
 */
async function pass(seconds: number) {
  for (let second = 0; second < seconds; second++) await act(() => vi.advanceTimersByTimeAsync(1000));
}

async function open(answers: Parameters<typeof cloud>[0] = {}) {
  const taken: OrderPrefill[] = [];
  const service = fakeBridge({
    // Each time another restaurant, which knows nothing of the last one's calls.
    'session:get': () => ({ id: newId(), name: 'Deniz', role: 'STAFF', restaurantId: newId() }),
    'api:request': cloud(answers),
  });
  // As the root does.
  const take = (prefill: OrderPrefill) => {
    taken.push(prefill);
    // Takes the call off the deck, which closes the popup; the component does not do so itself.
    callDeck.takeActive();
  };
  render(<IncomingCalls isSignedIn isTakingOrder={false} onTakeOrder={take} />);
  // Lets the answer to session:get arrive and its effects run before the first call rings.
  await act(async () => {});
  const ring = (call: IncomingCallPush) => act(async () => service.push('callerid:incoming', call));
  return { taken, service, ring };
}

/**
 * getByRole throws unless exactly one button has the name, so a press also checks that it is there
 * and unique.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));
const write = (label: string, value: string) =>
  act(async () => fireEvent.change(screen.getByLabelText(label), { target: { value } }));

test('a call rings for 45 seconds, and again two minutes after staff first reacted', async () => {
  const play = vi.spyOn(chime, 'safePlay').mockReturnValue();
  const { ring } = await open();
  await ring(aCall());
  await pass(60);
  // A whole minute passes, yet the 15 plays all belong to the first 45 seconds, one every three.
  expect(play).toHaveBeenCalledTimes(15);

  // Shift alone writes nothing, yet any key on the window counts as a reaction and silences the
  // number.
  await act(async () => fireEvent.keyDown(window, { key: 'Shift' }));
  await pass(119);
  expect(play).toHaveBeenCalledTimes(15);
  // The silence ends one second into this minute, which leaves room for another full 45 seconds
  // and 15 plays.
  await pass(60);
  expect(play).toHaveBeenCalledTimes(30);
});

test('an answered call is silent', async () => {
  const play = vi.spyOn(chime, 'safePlay').mockReturnValue();
  const { ring, service } = await open();
  const call = aCall();
  await ring(call);
  await pass(1);
  await act(async () => service.push('callerid:updated', { id: call.id, outcome: 'ANSWERED' }));
  await pass(60);
  expect(play).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('status').textContent).toBe('Açıldı');
});

test('a new caller becomes a new customer of the order', async () => {
  const { ring, taken } = await open();
  const call = aCall();
  await ring(call);
  await pass(1);
  await press('Yeni Kayıt');
  await write('İsim', '  ');
  await act(async () => fireEvent.keyDown(window, { key: 'Enter', ctrlKey: true }));
  expect(taken).toEqual([]);

  await write('İsim', ' Selin Ak ');
  await write('Adres', 'Moda Cad. No: 5 ');
  await act(async () => fireEvent.keyDown(window, { key: 'Enter', ctrlKey: true }));
  // Name and address arrive trimmed, while the label and the district were never typed here but
  // come from the form.
  expect(taken).toEqual([
    {
      callLogId: call.id,
      inlineCustomer: {
        name: 'Selin Ak',
        phone: '0532 111 22 33',
        address: { label: 'Ev', district: 'Merkez', fullText: 'Moda Cad. No: 5' },
      },
    },
  ]);
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('an address that is still being written is saved first and once, and the order goes there', async () => {
  const customer = aCustomer({ recentOrders });
  const saved = anAddress({ fullText: 'Rıhtım Cad. No: 9', district: 'Merkez' });
  // The save hangs until this is called, which leaves time to look at the locked form; status 0
  // with no body stands for an answer that never came.
  let lose = () => {};
  const post = vi.fn(
    () =>
      new Promise<{ ok: false; status: 0; body: null }>((resolve) => {
        lose = () => resolve({ ok: false, status: 0, body: null });
      }),
  );
  const answers = { [`POST /customers/${customer.id}/addresses`]: post };
  const { ring, taken, service } = await open(answers);
  await ring(aCall({ customer }));
  await press('Adres Ekle');
  await write('Adres', 'Rıhtım Cad. No: 9');
  await press('Siparişe Git');
  const isResting = () => screen.getByLabelText('Adres').closest('fieldset')?.disabled;
  expect(isResting()).toBe(true);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Tekrarla' }).disabled).toBe(true);
  await act(async () => lose());
  expect(isResting()).toBe(false);
  expect(taken).toEqual([]);
  expect(screen.getByText('Adres kaydedilemedi')).toBeTruthy();

  // The cloud had saved it: only its answer got lost.
  const now = { ...customer, phone: '+905321112233', orderCount: 0, lastOrderAt: null };
  const repeatOrder = anOrder();
  service.answer({
    'orders:get': () => ({ order: repeatOrder }) as LocalOrder,
    'api:request': cloud({
      ...answers,
      [`GET /customers/${customer.id}`]: { ...now, addresses: [home, work, saved] },
      [`PATCH /customers/addresses/${saved.id}`]: () => ({ ok: true, status: 204, body: null }),
    }),
  });
  // The draft is still there, so repeating an order tries the save again, and this time finds the
  // address in the customer's list.
  await press('Tekrarla');
  expect(taken).toMatchObject([{ addressId: saved.id, addresses: [home, work, saved], repeatOrder }]);
  // A second POST would have stored the same address twice.
  expect(post).toHaveBeenCalledTimes(1);
});

test('a new address takes no place of one that was given up when its answer got lost', async () => {
  const customer = aCustomer({ addresses: [home] });
  const [lost, second] = [
    anAddress({ fullText: 'Rıhtım Cad. No: 9' }),
    anAddress({ fullText: 'Moda Cad. 5' }),
  ];
  const path = `/customers/${customer.id}`;
  const now = { ...customer, phone: '+905321112233', orderCount: 0, lastOrderAt: null };
  const answers = [
    { ok: false, status: 0, body: null } as const,
    { ok: true, status: 201, body: second } as const,
  ];
  const post = vi.fn(() => answers.shift()!);
  const { ring, taken, service } = await open({ [`POST ${path}/addresses`]: post });
  await ring(aCall({ customer }));
  await press('Adres Ekle');
  await write('Adres', lost.fullText);
  await press('Adresi Kaydet');
  await press('Vazgeç');
  service.answer({
    'api:request': cloud({
      [`POST ${path}/addresses`]: post,
      [`GET ${path}`]: { ...now, addresses: [home, lost] },
    }),
  });
  await press('Adres Ekle');
  await write('Adres', second.fullText);
  await press('Siparişe Git');
  // The lost address now stands in the customer's list as well, but its text differs, so the new
  // one must be posted and chosen.
  expect(taken).toMatchObject([{ addressId: second.id }]);
  expect(post).toHaveBeenCalledTimes(2);
});

test('an answer that comes after staff closed the caller opens no order', async () => {
  // Replaced by the real resolver once the order is asked for, which lets the test answer after
  // closing.
  let answer = (_order: null) => {};
  const { ring, taken, service } = await open();
  service.answer({ 'orders:get': () => new Promise((resolve) => (answer = resolve)) });
  await ring(aCall({ customer: aCustomer({ recentOrders }) }));
  await press('Tekrarla');
  await press('Kapat');
  await act(async () => answer(null));
  expect(taken).toEqual([]);
  expect(screen.getByText('Kaçan çağrı')).toBeTruthy();
});

test('an address that is already gone counts as deleted, and the next one is chosen', async () => {
  const { ring, taken } = await open();
  await ring(aCall({ customer: aCustomer() }));
  // The first delete button belongs to home. open() was given no answer for the deletion, and the
  // address still has to leave the list.
  await act(async () => fireEvent.click(screen.getAllByRole('button', { name: 'Adresi sil' })[0]!));
  await press('Sil');
  await press('Siparişe Git');
  expect(taken).toMatchObject([{ addressId: work.id, addresses: [work] }]);
});

test('a caller who is read again keeps what staff typed, unless it turns out to be somebody else', async () => {
  const call = aCall();
  const customer = aCustomer({ addresses: [home] });
  const { ring } = await open();
  await ring({ ...call, customer });
  await press('Adres Ekle');
  await write('Adres', 'Rıhtım');
  // Same call and customer id, so the popup keeps its key and the draft survives while the second
  // address appears.
  await act(async () => callDeck.renew({ ...call, customer: { ...customer, addresses: [home, work] } }));
  expect(screen.getAllByRole('radio')).toHaveLength(2);
  expect(screen.getByLabelText<HTMLInputElement>('Adres').value).toBe('Rıhtım');

  // Another customer id changes the key, which mounts the popup anew without the draft.
  await act(async () => callDeck.renew({ ...call, customer: aCustomer() }));
  expect(screen.queryByLabelText('Adres')).toBeNull();
});

test('where this till opens orders by itself, only a call that finds nobody waiting does so, and is heard', async () => {
  const play = vi.spyOn(chime, 'safePlay').mockReturnValue();
  setCallAutoOpen(true);
  const { ring, taken } = await open();
  const [first, second] = [aCall({ customer: aCustomer() }), aCall()];
  await ring(first);
  expect(taken).toMatchObject([{ callLogId: first.id, addressId: home.id }]);
  await pass(10);
  // The call left the deck at once for the order, but still sounds one time.
  expect(play).toHaveBeenCalledTimes(1);

  setCallAutoOpen(false);
  await ring(second);
  setCallAutoOpen(true);
  // With the second call still waiting, the setting alone is not enough: this one joins the queue.
  await ring(aCall());
  expect(taken).toHaveLength(1);
});

test('no order opens by itself under the hands of staff who are writing, and none hears their next key', async () => {
  setCallAutoOpen(true);
  const { ring, taken } = await open();
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  const call = aCall();
  await ring(call);
  expect(taken).toEqual([]);
  field.remove();
  // Empties the deck, since a waiting call would also keep the next one from opening an order.
  await act(async () => callDeck.takeActive());

  const enter = () => fireEvent.keyDown(document.body, { key: 'Enter' });
  await ring(aCall());
  expect(taken).toHaveLength(1);
  // Answers whether anybody else may take the key.
  expect(enter()).toBe(false);
  await pass(1);
  expect(enter()).toBe(true);
});
