/*
 * Drives the whole phone order screen through its labels and buttons, against a fake bridge that
 * answers in place of the device and the cloud. `open` renders the screen and returns helpers to
 * type, press, park it and change the next answer. What the screen reports to its surroundings is
 * gathered in one list, `told`, in the order it happens. Time is faked, so a step takes effect
 * once the clock is moved, which most helpers do by themselves. The texts looked for are the
 * Turkish ones, which is why the translations are started first.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { PAPER_OUT_MS } from '@screens/base/paper-out';
import type { ScreenProps } from '@screens/base/views/screen-props';
import type { CreateOrderOutcome } from '@shared/device/order-creation';
import type { PrintJob, PrintJobStatus } from '@shared/device/print-jobs';
import type { CustomerDto } from '@shared/domain/customers/customer';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Activity } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { anOrder } from '../../../../tests/fixtures/order';
import { aPriceRule } from '../../../../tests/fixtures/price-rule';
import PhoneOrder from './phone-order';

beforeEach(() => {
  vi.useFakeTimers();
});
// The screen is taken down while the fake clock is still in place, so its timers are cleared on
// the clock that set them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * Moves the clock by 250 ms and lets promises finish along the way. Being inside `act`, the
 * resulting state is drawn before the test goes on.
 */
const settle = () => act(() => vi.advanceTimersByTimeAsync(250));

/**
 * Carries the id of the order that the fake bridge creates, so the job can be matched to it. The
 * cast stands in for the other fields of a print job.
 */
const aPaper = (status: PrintJobStatus) => ({ orderId: anOrder().id, status }) as PrintJob;

async function open(props: Partial<ScreenProps['order']> = {}) {
  // Read at each request and not when the bridge is made, so `answer` changes what the next order
  // gets.
  let outcome: CreateOrderOutcome = { mode: 'online', order: anOrder() };
  const service = fakeBridge({
    'menu:get': aMenu,
    'customers:search': () => [],
    'orders:create': () => outcome,
    'print:queue:list': () => [aPaper('done')],
  });
  const told: string[] = [];
  // A hidden Activity keeps the state of the screen but undoes its effects, and they run again
  // when it is shown. That is what another call in between does to an order. The given props come
  // last, so a test can replace any default.
  const order = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <PhoneOrder
        prefill={null}
        editOrder={null}
        active
        parkedCount={0}
        onOpenParked={() => {}}
        onDirtyChange={(isBegun, customer) => told.push(isBegun ? `begun for ${customer}` : 'empty')}
        onBack={() => told.push('back')}
        showToast={(text) => told.push(text)}
        {...props}
      />
    </Activity>
  );
  const { rerender } = render(order('visible'));
  await settle();
  // Some fields are found by label and others by placeholder. The second lookup throws, so a wrong
  // name fails at once.
  const field = (name: string) =>
    (screen.queryByLabelText(name) ?? screen.getByPlaceholderText(name)) as HTMLInputElement;
  return {
    service,
    told,
    field,
    answer: (next: CreateOrderOutcome) => {
      outcome = next;
    },
    park: () => rerender(order('hidden')),
    parkAndResume: async () => {
      rerender(order('hidden'));
      rerender(order('visible'));
      await settle();
    },
    // Counts the requests that were made, whatever came back: a refused order counts too.
    sent: () => service.asked.filter(({ channel }) => channel === 'orders:create').length,
    type: async (name: string, value: string) => {
      fireEvent.change(field(name), { target: { value } });
      await settle();
    },
    press: async (name: string | RegExp) => {
      fireEvent.click(screen.getByRole('button', { name }));
      await settle();
    },
    // Goes to whatever has the focus, as a real key would, so the test also covers where the focus
    // is at that moment.
    ctrlEnter: async () => {
      fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Enter', ctrlKey: true });
      await settle();
    },
  };
}

// The cart has to outlive the refusal, so the second Ctrl+Enter sends the same order without
// anything being entered again.
test('a refused order stays as it is, and goes out when it is right', async () => {
  const { told, answer, press, ctrlEnter, field } = await open();
  await press('Tezgah');
  await press(/^Künefe/);
  answer({
    mode: 'error',
    errorKey: 'orders.invalid_totals',
    issues: [{ path: 'items.0', message: 'qty' }],
  });
  await ctrlEnter();
  expect(screen.getByRole('alert').textContent).toContain('items.0: qty');
  expect(screen.getByRole('list', { name: 'Sepet' }).children).toHaveLength(1);

  answer({ mode: 'online', order: anOrder() });
  await ctrlEnter();
  // The success is told after the pad has reported itself empty, so the last three entries are
  // checked in their order.
  expect(told.slice(-3)).toEqual(['empty', 'empty', 'Sipariş #42 alındı ve yazdırıldı']);
  // Ready for the next one.
  expect(screen.queryByRole('alert')).toBeNull();
  expect(screen.getByRole('button', { name: 'Tezgah' }).getAttribute('aria-pressed')).toBe('true');
  expect(document.activeElement).toBe(field('Ürün ara… (↑/↓ seç, Enter ekle)'));
});

test('an order that is on its way rests until it is refused, and staff go on where they were', async () => {
  const { service, press, ctrlEnter, field } = await open();
  await press('Tezgah');
  await press(/^Künefe/);
  // A placeholder until the order is sent: the bridge then puts the resolver of its promise here.
  // Calling it before Ctrl+Enter would answer nothing.
  let answer = (_: CreateOrderOutcome) => {};
  service.answer({ 'orders:create': () => new Promise((resolve) => (answer = resolve)) });
  const note = field('Sipariş Notu');
  note.focus();
  await ctrlEnter();
  // The promise is still open, so the part of the screen with the note has to be inert now.
  expect(note.closest('[inert]')).toBeTruthy();
  // As browsers do.
  note.blur();
  // The refusal has to lift the inert state and also return the focus to the note, which lost it
  // meanwhile.
  answer({ mode: 'error', errorKey: 'orders.invalid_totals' });
  await settle();
  expect([note.closest('[inert]'), document.activeElement]).toEqual([null, note]);
});

test('no other payment can be chosen for an order that is on its way', async () => {
  const { service, press, ctrlEnter } = await open();
  await press('Tezgah');
  await press(/^Künefe/);
  // Never resolves, so the order stays on its way until the test ends.
  service.answer({ 'orders:create': () => new Promise(() => {}) });
  await press(/^Ödeme/);
  // Puts the focus inside the payment popover, so the shortcut comes from there. The popover has
  // to close, or a payment could still be picked for an order that has left.
  screen.getByRole('dialog').focus();
  await ctrlEnter();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('whoever takes the next call meanwhile hears that an order was refused', async () => {
  const { service, press, ctrlEnter, park, told } = await open();
  await press('Tezgah');
  await press(/^Künefe/);
  let answer = (_: CreateOrderOutcome) => {};
  service.answer({ 'orders:create': () => new Promise((resolve) => (answer = resolve)) });
  await ctrlEnter();
  // Parked before the answer comes, so an alert on this screen would be seen by nobody. The
  // refusal has to go out as a toast, which also says whose cart it was: here one without a
  // customer.
  park();
  answer({ mode: 'error', errorKey: 'orders.item_unavailable' });
  await settle();
  expect(told.at(-1)).toBe(
    'Müşterisiz sepet · Sipariş alınamadı: Siparişte satışta olmayan (bitti/pasif) kalem var',
  );
});

test('a happy hour that the office begins or ends reaches an open screen with the next minute', async () => {
  const { service } = await open();
  const price = () => screen.getByRole('button', { name: /^Künefe/ }).textContent;
  expect(price()).toContain('₺220,00');
  // Covers every weekday, so the result does not depend on the day of the run. It takes 50 percent
  // off the second category: ₺220,00 becomes ₺110,00.
  const happyHour = aPriceRule({
    days: [...WEEKDAYS],
    startMinute: 0,
    endMinute: 0,
    categoryIds: [aMenu().categories[1]!.id],
    percent: 50,
  });
  service.answer({ 'api:request': cloud({ 'GET /menu/price-rules': { rules: [happyHour] } }) });
  // Nothing is pressed and nothing is pushed here: a minute going by is enough for the screen to
  // take up the new rules.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(price()).toContain('₺110,00');
  service.answer({ 'api:request': cloud({ 'GET /menu/price-rules': { rules: [] } }) });
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(price()).toContain('₺220,00');
});

test('a discount below what was paid from the wallet is refused with that amount', async () => {
  const order = anOrder({ channel: 'WHATSAPP' });
  const { service, type } = await open({ editOrder: order });
  // 5000 kuruş of credit were spent on this order. The discount of ₺40 typed below is less than
  // those ₺50, so the change is refused.
  const pricing: OrderPricingDto = {
    orderId: order.id,
    discountLines: [],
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
  // The refusal itself holds no amount. The ₺50,00 in the alert comes from the pricing of the
  // order, which the bridge answers as well.
  const refused = { ok: false, status: 409, body: { message: 'orders.discount_below_credit' } };
  const path = `/orders/${order.id}`;
  service.answer({
    'api:request': cloud({ [`PATCH ${path}`]: () => refused, [`GET ${path}/pricing`]: pricing }),
  });
  await type('İndirim', '40');
  fireEvent.click(screen.getByRole('button', { name: /^Değişiklikleri Kaydet/ }));
  await settle();
  expect(screen.getByRole('alert').textContent).toContain('Bu siparişte ₺50,00 cüzdan kullanıldı');
});

test('a receipt that does not come out is told as a warning', async () => {
  const { press, ctrlEnter, told, service } = await open();
  service.answer({ 'print:queue:list': () => [aPaper('pending')] });
  await press('Tezgah');
  await press(/^Künefe/);
  await ctrlEnter();
  // The order is taken by now, but its paper is still pending, so the success must not be claimed
  // yet.
  expect(told).not.toContain('Sipariş #42 alındı ve yazdırıldı');
  await act(() => vi.advanceTimersByTimeAsync(PAPER_OUT_MS));
  expect(told.at(-1)).toBe('#42 · Yazdırma kuyruğuna eklendi');
});

// Three papers come out one by one. The wait has to start anew with each of them, as together they
// may take longer than one paper is given.
test('papers that follow each other slowly are no warning', async () => {
  const { press, ctrlEnter, told, service } = await open();
  const print = (...papers: PrintJobStatus[]) =>
    service.answer({ 'print:queue:list': () => papers.map(aPaper) });
  print('done', 'pending', 'pending');
  await press('Tezgah');
  await press(/^Künefe/);
  await ctrlEnter();
  for (const next of ['pending', 'done'] as const) {
    // Stops a second before the limit. The 250 ms that `ctrlEnter` has already let pass fit into
    // that second.
    await act(() => vi.advanceTimersByTimeAsync(PAPER_OUT_MS - 1000));
    print('done', 'done', next);
    // The counts are the same in both rounds, so the news that all is printed can come only from
    // the list that is read afterwards.
    service.push('print:queue:changed', { pending: 1, printing: 0, done: 2, failed: 0 });
    // Moves the clock by nothing and just lets the answers arrive, so the next round starts with
    // its full time.
    await act(() => vi.advanceTimersByTimeAsync(0));
  }
  expect(told.at(-1)).toBe('Sipariş #42 alındı ve yazdırıldı');
});

test('Ctrl+Enter sends nothing from beneath a dialog, from a parked order or with an unreadable amount', async () => {
  const { press, type, ctrlEnter, sent, field } = await open();
  await press('Gel-Al');
  await press(/^Künefe/);
  await press('+ Hızlı Ürün Ekle');
  await ctrlEnter();
  await press('Vazgeç');
  fireEvent.focus(field('İndirim'));
  // Two commas cannot be read as an amount. The focus and the blur are fired by hand because a
  // change event does not move the focus.
  await type('İndirim', '10,,');
  await ctrlEnter();
  // Covers both attempts so far: the one beneath the dialog and the one with the unreadable
  // discount.
  expect(sent()).toBe(0);
  await type('İndirim', '');
  fireEvent.blur(field('İndirim'));
  await ctrlEnter();
  expect(sent()).toBe(1);
  // Takes the first screen down, or the lookups below would find every button twice.
  cleanup();

  // The same order as the one that has just gone out, so `active` is what makes the difference.
  const parked = await open({ active: false });
  await parked.press('Gel-Al');
  await parked.press(/^Künefe/);
  await parked.ctrlEnter();
  expect(parked.sent()).toBe(0);
});

test('a number that nobody has opens the form of a new customer, who is not lost from then on', async () => {
  const { type, field, told } = await open();
  const search = 'İsim veya telefon ara…';
  await type(search, 'Zeynep');
  expect(screen.queryByLabelText('Telefon')).toBeNull();
  // The leading space stays in the search field but not in the phone number of the form.
  await type(search, ' 0532 000 00 00');
  expect(field('Telefon').value).toBe('0532 000 00 00');
  expect(field(search).value).toBe(' 0532 000 00 00');
  // A name being searched has begun an order for nobody yet. The number does name someone, and a
  // typed name then takes its place.
  expect(told).toEqual(['empty', 'begun for null', 'begun for 0532 000 00 00']);
  await type('İsim', 'Selin');
  expect(told.at(-1)).toBe('begun for Selin');
});

test('a number put right on a new customer is still right after another call', async () => {
  const { type, field, parkAndResume } = await open();
  await type('İsim veya telefon ara…', '0532 000 00 00');
  await type('Telefon', '0532 000 00 01');
  // Showing the screen again runs its effects while the search still holds the number ending in
  // 00. They must not write it over the corrected one.
  await parkAndResume();
  expect(field('Telefon').value).toBe('0532 000 00 01');
});

test('Enter in the middle of a customer search takes nobody of the last one', async () => {
  const { service, type, field } = await open();
  const named = (name: string) => ({ id: name, name, addresses: [] }) as Partial<CustomerDto> as CustomerDto;
  const all = [named('Ayla Ak'), named('Ayşe Koç')];
  service.answer({ 'customers:search': (wanted) => all.filter(({ name }) => name.startsWith(wanted)) });
  const search = field('İsim veya telefon ara…');
  await type(search.placeholder, 'Ay');

  // Enter follows without letting the clock move, so the results known are still those for 'Ay',
  // with Ayla Ak first. The test expects Ayşe Koç, so Enter has to wait for the search of what is
  // typed now.
  fireEvent.change(search, { target: { value: 'Ayşe' } });
  fireEvent.keyDown(search, { key: 'Enter' });
  await settle();
  expect(screen.getByRole('button', { name: 'Müşteriyi Kaldır' })).toBeTruthy();
  expect(screen.getByText('Ayşe Koç')).toBeTruthy();
});

test('after a number and Enter the next letters are a product, whenever the customer is found', async () => {
  const { service, field } = await open();
  service.answer({
    'customers:search': () => [
      { id: 'ayse', name: 'Ayşe Koç', addresses: [] } as Partial<CustomerDto> as CustomerDto,
    ],
  });
  const search = field('İsim veya telefon ara…');
  const products = field('Ürün ara… (↑/↓ seç, Enter ekle)');
  search.focus();
  fireEvent.change(search, { target: { value: '0532 000 00 00' } });
  fireEvent.keyDown(search, { key: 'Enter' });
  // The focus moves on at once, before the search has been answered.
  expect(document.activeElement).toBe(products);

  fireEvent.change(products, { target: { value: 'kün' } });
  products.setSelectionRange(3, 3);
  await settle();
  expect(screen.getByText('Ayşe Koç')).toBeTruthy();
  // The caret stays behind the three letters. If finding the customer selected the text again, the
  // next letter would replace 'kün'.
  expect([products.selectionStart, products.selectionEnd]).toEqual([3, 3]);
});

test('an order waits for the customer whom Enter has asked for, also while staff take the next call', async () => {
  const { service, press, field, park, sent } = await open();
  await press('Gel-Al');
  await press(/^Künefe/);
  let answer = (_: CustomerDto[]) => {};
  service.answer({ 'customers:search': () => new Promise((resolve) => (answer = resolve)) });
  const search = field('İsim veya telefon ara…');
  fireEvent.change(search, { target: { value: '0532 000 00 00' } });
  fireEvent.keyDown(search, { key: 'Enter' });
  // Pressed twice while the customer is still being looked up, which must not make two orders of
  // it.
  for (const _ of [1, 2]) fireEvent.keyDown(document.body, { key: 'Enter', ctrlKey: true });
  // Throws if the button is not there, so this checks that the screen shows the order as being
  // sent although no request has left.
  screen.getByRole('button', { name: 'Gönderiliyor…' });
  park();
  await settle();
  expect(sent()).toBe(0);

  // Arrives while the screen is hidden. The waiting order has to go out all the same, once and
  // with this customer.
  answer([{ id: 'ayse', name: 'Ayşe Koç', addresses: [] } as Partial<CustomerDto> as CustomerDto]);
  await settle();
  expect(sent()).toBe(1);
  const request = service.asked.find(({ channel }) => channel === 'orders:create');
  expect(request?.args[0]).toMatchObject({ order: { customerId: 'ayse' } });
});

test('an order goes out without the customer whom Enter has asked for only once staff know that', async () => {
  const { service, press, field, ctrlEnter, sent } = await open();
  await press('Gel-Al');
  await press(/^Künefe/);
  service.answer({ 'customers:search': () => [] });
  const search = field('İsim veya telefon ara…');
  fireEvent.change(search, { target: { value: '0532 000 00 00' } });
  // The answer is there before the next key, but not yet on screen.
  await act(async () => void fireEvent.keyDown(search, { key: 'Enter' }));
  // The first Ctrl+Enter brings the message that nobody was found and sends nothing. The second
  // one comes from staff who have seen it, so the order leaves without a customer.
  await ctrlEnter();
  screen.getByText(/Müşteri bulunamadı/);
  expect(sent()).toBe(0);
  await ctrlEnter();
  expect(sent()).toBe(1);
});

test('whatever was typed of a new address keeps the order from the old one', async () => {
  // The chosen address a1 would do for a delivery, so what holds the order back is the building
  // number typed into the new one.
  const prefill = { customerId: 'c1', customerName: 'Ayşe', addresses: [], addressId: 'a1' };
  const { press, type, ctrlEnter, sent, told } = await open({ prefill });
  await press(/^Künefe/);
  await press('Adres Ekle');
  await type('Bina No', '12');
  await ctrlEnter();
  expect(sent()).toBe(0);
  screen.getByText('Yeni adres henüz kaydedilmedi');
  await press('Adresi Kaydet');
  expect(told.at(-1)).toMatch(/^Adres yazılmamış/);
  // A building number alone is not enough to save, and the focus goes to the field that still has
  // to be filled in.
  expect(document.activeElement).toBe(screen.getByRole('combobox', { name: 'Adres' }));
});

test('without an address a delivery waits', async () => {
  const { press } = await open();
  const hint = 'Paket servis için adres seçin veya girin';
  await press(/^Künefe/);
  expect(screen.getByText(hint)).toBeTruthy();
  expect((screen.getByRole('button', { name: /^Siparişi Onayla/ }) as HTMLButtonElement).disabled).toBe(true);
  // A pickup needs no address, so the hint goes away without one being entered.
  await press('Gel-Al');
  expect(screen.queryByText(hint)).toBeNull();
});
