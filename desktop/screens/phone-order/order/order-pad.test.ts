/*
 * Takes an order pad from its prefill, or from an order being changed, through staff's actions to
 * the request that sendOrder makes. A fake bridge stands in for the menu, the cloud and the local
 * store. begin() covers the usual start: it builds the pad, settles the price rules and awaits
 * updateMenu, which is what turns an earlier order into lines. Tests that need another menu, clock
 * or cloud at the start wire the pad themselves. Midway, service.answer swaps the replies and
 * service.asked tells what went out, so a test can lose an answer and then look at the next
 * attempt.
 */
import { directDraft } from '@core/menu/product-picker';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { fetchPriceRules } from '@screens/order-parts/price-rules';
import type { CustomerAddressDto, CustomerDto } from '@shared/domain/customers/customer';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import type { OrderDto } from '@shared/domain/orders/order';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, onTestFinished, test, vi } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { anOrder } from '../../../../tests/fixtures/order';
import { aPriceRule } from '../../../../tests/fixtures/price-rule';
import { missingParts } from './missing-parts';
import { addAddress, pickCustomer, readCustomer, removeAddress } from './order-customer';
import { effectiveFeeKurus, totalsOf } from './order-draft';
import { ORDER_KINDS } from './order-kinds';
import { readPriceRules, updateMenu } from './order-menu';
import { createOrderPad } from './order-pad';
import { createInput } from './order-request';
import { canConfirm } from './pad-state';
import { sendOrder } from './send-order';

/**
 * Two characters complete the last group of the id. 'd2' is the künefe and 'd3' the ayran of the
 * fixtures; '99' is on no menu.
 */
const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
/**
 * Tests go by position: the first kind is delivery, the second pickup.
 */
const [, pickup] = ORDER_KINDS;
/**
 * Drafted from the plain menu, so it carries 22,000 whatever the hour. Tests in which a happy hour
 * must lower the price draft from the pad's own priced menu instead.
 */
const kunefe = directDraft(aMenu().categories[1]!.products[0]!);

/**
 * Has no coordinates by default, so a test in which distance decides the fee must pass lat and
 * lng.
 */
const anAddress = (end: string, changes: Partial<CustomerAddressDto> = {}): CustomerAddressDto => ({
  id: id(end),
  label: null,
  fullText: `Adres ${end}`,
  district: null,
  directions: null,
  building: null,
  floor: null,
  door: null,
  lat: null,
  lng: null,
  ...changes,
});

const aCustomer = (end: string, addresses: CustomerAddressDto[] = []): CustomerDto => ({
  id: id(end),
  name: `Müşteri ${end}`,
  phone: '+905320000000',
  note: null,
  birthDay: null,
  birthMonth: null,
  orderCount: 0,
  lastOrderAt: null,
  archivedAt: null,
  addresses,
});

async function begin(prefill: OrderPrefill | null = null, edited: OrderDto | null = null) {
  const service = fakeBridge({ 'menu:get': aMenu });
  const pad = createOrderPad(prefill, edited);
  // An empty list means that the rules are known and that there are none, so an added dish gets a
  // told price. While the rules are unknown the price is left out of the request. This also
  // replaces whatever createOrderPad took from knownPriceRules().
  pad.change(() => ({ priceRules: [] }));
  const skipped = await updateMenu(pad, false);
  // `state` is the getter itself, so each call reads the pad as it is then, not as it was when
  // begin() ended.
  return { service, pad, skipped, state: pad.store.getState };
}

test('a repeated order costs what it costs today, and names what is gone', async () => {
  const earlier = anOrder();
  // The old 19,000 has to give way to the menu's 22,000, while the third item, whose id the menu
  // lacks, yields no line and only its name.
  earlier.items[1]!.unitPriceKurus = 19_000;
  earlier.items[2]!.productId = id('99');
  const { skipped, state } = await begin({ repeatOrder: earlier });
  expect(state().lines.map((line) => line.priceOverrideKurus ?? line.unitPriceKurus)).toEqual([
    18_500, 22_000,
  ]);
  expect(skipped).toEqual(['Ayran']);
});

test.each([
  { name: 'repeated', priceKurus: 25_000 },
  { name: 'changed', priceKurus: 22_000 },
])(
  'an order that is $name finds a dish which the office has only just put on the menu',
  async ({ name, priceKurus }) => {
    const known = aMenu();
    const newest = aMenu();
    // Taken out of the known menu only; the newest one comes from its own aMenu() call and still
    // has the dish.
    const [kunefe] = known.categories[1]!.products.splice(0, 1);
    newest.categories[1]!.products[0]!.priceKurus = priceKurus;
    // The bridge gets the asksCloud flag of readMenu as its argument. That lets one fake serve the
    // known menu first and the newest one on the second read.
    fakeBridge({ 'menu:get': (isNewest) => (isNewest ? newest : known) });
    const order = anOrder();
    // Only the repeated order waits for the newest menu and takes its 25,000. For a changed order
    // updateMenu skips that second read, and the line keeps the 22,000 that was agreed.
    const pad =
      name === 'changed' ? createOrderPad(null, order) : createOrderPad({ repeatOrder: order }, null);
    pad.change(() => ({ priceRules: [] }));
    expect(await updateMenu(pad, false)).toEqual([]);
    const line = pad.store.getState().lines.find(({ productId }) => productId === kunefe!.id);
    expect(line?.unitPriceKurus).toBe(priceKurus);
  },
);

test('a repeated order that lacks a dish is there soon, also while the cloud is slow', async () => {
  // The clock has to be faked before updateMenu starts, or its one-second limit would run on a
  // real timer that the test can't move.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const repeatOrder = anOrder();
  repeatOrder.items[2]!.productId = id('99');
  // The known menu answers at once, the newest never does, so only the time limit can end the
  // wait.
  fakeBridge({ 'menu:get': (isNewest) => (isNewest ? new Promise(() => {}) : aMenu()) });
  const pad = createOrderPad({ repeatOrder }, null);
  let skipped: string[] = [];
  // Not awaited: the promise settles only once the clock below has been moved on.
  updateMenu(pad, false).then((names) => (skipped = names));
  // 1500 ms lies past the 1000 ms that updateMenu waits. The async variant also lets the promise
  // callbacks run between timers.
  await vi.advanceTimersByTimeAsync(1500);
  expect([pad.store.getState().lines.length, skipped]).toEqual([2, ['Ayran']]);
});

/**
 * From minute 0 to minute 0 counts as the whole day, so a test without a faked clock may run at
 * any hour. Passing 19 * 60 ends the rule at 19:00.
 */
const halfPrice = (productId: string, endMinute = 0) =>
  aPriceRule({
    days: [...WEEKDAYS],
    startMinute: 0,
    endMinute,
    scope: 'PRODUCTS',
    productIds: [productId],
    percent: 50,
  });

test('a repeated order waits for the prices of this hour, and is billed at them', async () => {
  const repeatOrder = anOrder();
  const rules = { rules: [halfPrice(repeatOrder.items[0]!.productId!)] };
  fakeBridge({ 'menu:get': aMenu, 'api:request': cloud({ 'GET /menu/price-rules': rules }) });
  // No rules are set by hand here: they have to arrive during updateMenu, before the lines are
  // told. Half of 18,500 is 9250; the other two dishes are outside the rule and keep 22,000 and
  // 4000.
  const pad = createOrderPad({ repeatOrder }, null);
  await updateMenu(pad, false);
  expect(
    createInput(pad.store.getState(), aMenu()).items.map(({ unitPriceKurus }) => unitPriceKurus),
  ).toEqual([9250, 22_000, 4000]);
});

test('a happy hour that is known holds from the first dish on, also while the cloud is slow', async () => {
  const rules = { rules: [halfPrice(kunefe.productId!)] };
  const service = fakeBridge({ 'menu:get': aMenu, 'api:request': cloud({ 'GET /menu/price-rules': rules }) });
  // This first fetch succeeds, so the rules are known before the pad exists. After it the cloud
  // goes silent, and createOrderPad can only take them from knownPriceRules().
  await fetchPriceRules();
  service.answer({ 'api:request': () => new Promise(() => {}) });
  const pad = createOrderPad({}, null);
  await updateMenu(pad, false);
  // Drafted from the priced menu, which already carries the hour's price: 50 percent off 22,000
  // gives 11,000.
  pad.add(directDraft(pad.store.getState().priced!.menu.categories[1]!.products[0]!));
  expect(createInput(pad.store.getState(), aMenu()).items).toMatchObject([{ unitPriceKurus: 11_000 }]);
});

test('what was told before the prices of this hour were known is left to the cloud', async () => {
  fakeBridge({ 'menu:get': aMenu });
  const pad = createOrderPad({}, null);
  await Promise.all([updateMenu(pad, false), readPriceRules(pad)]);
  pad.add(kunefe);
  pad.add(kunefe);
  // Three ways for a line to get its price: the first is added while the rules are unknown and
  // goes out without one, the second has 20,000 set by staff, the third is added once the rules
  // are known and carries 22,000.
  pad.setLinePrice(pad.store.getState().lines[1]!.id, 20_000, null);
  pad.change(() => ({ priceRules: [] }));
  pad.add(kunefe);
  expect(
    createInput(pad.store.getState(), aMenu()).items.map(({ unitPriceKurus }) => unitPriceKurus),
  ).toEqual([undefined, 20_000, 22_000]);
});

test('a happy hour ends for a screen that is left open, but not for what the customer has heard', async () => {
  // Only Date is faked, so real timers and promises go on working while begin() is awaited.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-22T18:59:00+03:00') });
  onTestFinished(() => void vi.useRealTimers());
  const { pad, state } = await begin();
  const kunefeNow = () => directDraft(state().priced!.menu.categories[1]!.products[0]!);
  pad.change(() => ({ priceRules: [halfPrice(kunefe.productId!, 19 * 60)] }));
  pad.add(kunefeNow());

  vi.setSystemTime(new Date('2026-12-22T19:00:00+03:00'));
  // An empty change is enough to price the menu anew, because every change passes through
  // withPrices. Without it the pad would still show the prices of 18:59.
  pad.change(() => ({}));
  pad.add(kunefeNow());
  expect(state().lines.map(({ unitPriceKurus }) => unitPriceKurus)).toEqual([11_000, 22_000]);
});

test('who would rather fetch a new order pays what a pickup costs, and all else stays as it was told', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-22T18:59:00+03:00') });
  onTestFinished(() => void vi.useRealTimers());
  const { pad, state } = await begin();
  const add = () => pad.add(directDraft(state().priced!.menu.categories[1]!.products[0]!));
  // Two rules for one dish: half price on every channel until 19:00, and 10 percent off all day
  // for pickup only.
  const half = halfPrice(kunefe.productId!, 19 * 60);
  const pickupRule = { ...halfPrice(kunefe.productId!), percent: 10, channels: ['PICKUP' as const] };
  pad.change(() => ({ priceRules: [half, pickupRule] }));
  add();
  vi.setSystemTime(new Date('2026-12-22T19:00:00+03:00'));
  pad.change(() => ({}));
  // Added after 19:00, so these three start at the full 22,000, while the first line was told
  // 11,000.
  for (let line = 0; line < 3; line += 1) add();
  const [, , portion, agreed] = state().lines;
  // One and a half portions: 1.5 × 22,000 = 33,000. The last line gets a price of its own with no
  // portion.
  pad.setLinePrice(portion!.id, 33_000, 1.5);
  pad.setLinePrice(agreed!.id, 20_000, null);
  const told = () => createInput(state(), aMenu()).items.map(({ unitPriceKurus }) => unitPriceKurus);

  // Pickup takes 10 percent off the lines at the ordinary price: 22,000 becomes 19,800 and 33,000
  // becomes 29,700. The happy hour's 11,000 and the agreed 20,000 stay. Going back to delivery
  // restores 22,000 and 33,000.
  pad.pickKind(pickup);
  expect(told()).toEqual([11_000, 19_800, 29_700, 20_000]);
  pad.pickKind(ORDER_KINDS[0]);
  expect(told()).toEqual([11_000, 22_000, 33_000, 20_000]);
});

test('a card at the door comes back with the delivery, unless staff have picked another payment since', () => {
  const pad = createOrderPad(null, null);
  const pick = (method: 'CARD_AT_DOOR' | 'CARI') => pad.pickPayment({ key: method, method, label: null });
  const paidAs = (kind: (typeof ORDER_KINDS)[number]) => {
    pad.pickKind(kind);
    return pad.store.getState().payment.method;
  };
  pick('CARD_AT_DOOR');
  // The array is evaluated from left to right, so pickup is picked before delivery. The pad
  // remembers the card while pickup shows cash.
  expect([paidAs(pickup), paidAs(ORDER_KINDS[0])]).toEqual(['CASH', 'CARD_AT_DOOR']);
  paidAs(pickup);
  // Picking a payment clears the remembered one, so going back to delivery has no card to restore.
  pick('CARI');
  expect(paidAs(ORDER_KINDS[0])).toBe('CARI');
});

test('a change sends only what staff changed, at the agreed prices', async () => {
  const order = anOrder({ fulfilmentType: 'PICKUP' });
  // Differs from the menu's 22,000, so the last request below shows whether the agreed price was
  // kept.
  order.items[1]!.unitPriceKurus = 19_000;
  const { service, pad, state } = await begin(null, order);
  const path = `/orders/${order.id}`;
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: order, [`PATCH ${path}`]: order }) });
  const sent = () => service.asked.filter(({ channel }) => channel === 'api:request');

  // Nothing has changed, so the order counts as edited without any request, not even one that
  // reads it.
  expect(await sendOrder(pad)).toEqual({ kind: 'edited', order });
  expect(sent()).toEqual([]);

  // A blank note is trimmed to '', which takes the note off. The customer is cleared by a flag of
  // its own, since merely leaving customerId out would say nothing.
  pad.change(() => ({ customer: null, addressId: null, note: ' ' }));
  expect(await sendOrder(pad)).toEqual({ kind: 'edited', order });
  expect(sent().at(-1)?.args.slice(0, 3)).toEqual(['PATCH', path, { clearCustomer: true, note: '' }]);

  // One line changed, yet all three go out, because the item list is sent as a whole. The second
  // keeps its 19,000.
  pad.changeCart({ type: 'increment', id: state().lines[1]!.id });
  await sendOrder(pad);
  expect(sent().at(-1)?.args[2]).toMatchObject({
    items: [
      { qty: 2, note: 'Birinde soğan olmasın', modifiers: expect.any(Array) },
      { productId: id('d2'), qty: 2, unitPriceKurus: 19_000, modifiers: [] },
      { productId: id('d3'), qty: 3, unitPriceKurus: 4_000, modifiers: [] },
    ],
  });
});

test('lines that another till has changed meanwhile stay, and those added here follow', async () => {
  const order = anOrder();
  const { service, pad, state } = await begin(null, order);
  // The hole skips the second item: the other till has removed the künefe and raised the first
  // dish to 5.
  const [first, , ...others] = order.items;
  const now = anOrder({ items: [{ ...first!, qty: 5 }, ...others] });
  const path = `/orders/${order.id}`;
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: now, [`PATCH ${path}`]: now }) });
  pad.add(kunefe);

  // The first attempt is refused so that staff can look at the merged order. The cloud's lines
  // replace the ones that were opened, and the künefe added here comes after them.
  expect(await sendOrder(pad)).toBeNull();
  expect(state().refusal?.errorKey).toBe('dispatch.assign_conflict');
  expect(state().lines.map(({ productName, qty }) => [productName, qty])).toEqual([
    ['Adana Dürüm', 5],
    ['Ayran', 3],
    ['Künefe', 1],
  ]);

  // The cloud saves them, but neither its answer nor the next one comes through.
  const added = { ...order.items[1]!, qty: 1, note: null, unitPriceKurus: 22_000 };
  const saved = { ...now, items: [...now.items, added] };
  // Reading works until the PATCH goes out. From then on both calls fail, so the pad can't learn
  // whether its change was saved.
  let isDown = false;
  const lost = () => ({ ok: false, status: 0, body: null });
  service.answer({
    'api:request': cloud({
      [`GET ${path}`]: () => (isDown ? lost() : { ok: true, status: 200, body: now }),
      [`PATCH ${path}`]: () => {
        isDown = true;
        return lost();
      },
    }),
  });
  expect(await sendOrder(pad)).toBeNull();
  pad.add(kunefe);
  // The cloud now holds the line from the lost attempt. The pad must know it as its own: taken for
  // another till's change it would be refused again, or added twice.
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: saved, [`PATCH ${path}`]: saved }) });
  expect(await sendOrder(pad)).toEqual({ kind: 'edited', order });
  // Two lines from the cloud, the künefe of the lost attempt and the one added after it.
  expect(state().lines).toHaveLength(4);
});

test.each([
  {
    errorKey: 'orders.variant_required',
    change: (dish: MenuSnapshotProduct) => {
      dish.variants = [{ id: id('v1'), name: 'Büyük', priceKurus: 30_000, active: true, sortOrder: 0 }];
    },
  },
  {
    errorKey: 'orders.modifier_rule',
    change: (dish: MenuSnapshotProduct) => {
      dish.modifierGroups = [
        { id: id('g1'), name: 'Kaymak', minSelect: 1, maxSelect: 1, sortOrder: 0, modifiers: [] },
      ];
    },
  },
])('a refusal $errorKey names the line that is meant', async ({ errorKey, change }) => {
  const { service, pad, state } = await begin();
  // A pickup needs no customer or address here, so the dish is the only part left for missingParts
  // to name.
  pad.pickKind(pickup);
  pad.add(kunefe);
  const newest = aMenu();
  change(newest.categories[1]!.products[0]!);
  service.answer({ 'menu:get': () => newest, 'orders:create': () => ({ mode: 'error', errorKey }) });
  expect(await sendOrder(pad)).toBeNull();
  // Polls, because the newest menu may reach the pad only after sendOrder has answered. The line
  // has neither a variant nor a modifier, so it no longer fits the changed dish.
  await vi.waitFor(() => expect(missingParts(state())).toEqual([{ key: 'soldOut', items: ['Künefe'] }]));
});

test('an order that this computer itself fails to store, as on a full disk, is told as refused', async () => {
  const { service, pad, state } = await begin();
  pad.pickKind(pickup);
  pad.add(kunefe);
  vi.spyOn(console, 'error').mockReturnValueOnce();
  service.answer({ 'orders:create': () => Promise.reject(new Error('disk full')) });
  expect(await sendOrder(pad)).toBeNull();
  // The order can still be confirmed after the refusal, so staff may simply try again.
  expect([state().refusal?.errorKey, canConfirm(state())]).toEqual(['common.serverError', true]);
});

test("another till's dish is not taken off unseen while the newest order can't be read", async () => {
  const order = anOrder();
  const { service, pad, state } = await begin(null, order);
  pad.add(kunefe);
  // Only the PATCH has an answer. Since items go out as a whole list, sending it without having
  // read the newest order could drop a dish that another till added.
  service.answer({ 'api:request': cloud({ [`PATCH /orders/${order.id}`]: order }) });
  expect(await sendOrder(pad)).toBeNull();
  expect(state().refusal?.errorKey).toBe('common.serverError');
  expect(service.asked.filter(({ args }) => args[0] === 'PATCH')).toEqual([]);
});

test.each([
  { name: 'arrived', arrives: true },
  { name: 'did not arrive', arrives: false },
])('a change whose answer got lost is told as it is: it $name', async ({ arrives }) => {
  const order = anOrder();
  const { service, pad } = await begin(null, order);
  pad.add(kunefe);
  pad.change(() => ({ note: 'zil bozuk' }));
  const path = `/orders/${order.id}`;
  const added = {
    ...order.items[1]!,
    productId: kunefe.productId,
    qty: 1,
    note: null,
    unitPriceKurus: 22_000,
  };
  const saved = { ...order, note: 'zil bozuk', items: [...order.items, added] };
  // What the cloud holds. The PATCH moves it on only in the first case, though its answer is lost
  // in both, so only reading the order again can tell them apart.
  let now = order;
  service.answer({
    'api:request': cloud({
      [`GET ${path}`]: () => ({ ok: true, status: 200, body: now }),
      [`PATCH ${path}`]: () => {
        if (arrives) now = saved;
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  // The result carries the order as it was opened, not the saved one with its new line and note.
  expect(await sendOrder(pad)).toEqual(arrives ? { kind: 'edited', order } : null);
});

test('what staff take back is taken back in the cloud, too, when nobody heard whether it had arrived', async () => {
  const order = anOrder({ customerId: null, customerName: null, addressId: null, fulfilmentType: 'PICKUP' });
  const { service, pad } = await begin(null, order);
  const path = `/orders/${order.id}`;
  const { note, discountKurus } = pad.store.getState();
  pickCustomer(pad, aCustomer('c1'));
  pad.add(kunefe);
  pad.change(() => ({ discountKurus: discountKurus + 1000, note: 'zil bozuk' }));
  const lost = () => ({ ok: false, status: 0, body: null });
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: order, [`PATCH ${path}`]: lost }) });
  expect(await sendOrder(pad)).toBeNull();

  // Everything is back to what was opened, so a plain comparison would find nothing to send. The
  // cloud may hold the lost change, however, so each field in it goes out again with its old
  // value.
  pad.change(({ storedLines }) => ({ discountKurus, note, customer: null, lines: storedLines! }));
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: order, [`PATCH ${path}`]: order }) });
  expect(await sendOrder(pad)).toEqual({ kind: 'edited', order });
  // clearCustomer is sent although the order had no customer when it was opened: the lost request
  // had named one. Payment, fee and kind were not part of that request and stay out.
  expect(service.asked.at(-1)?.args[2]).toEqual({
    items: [expect.anything(), expect.anything(), expect.anything()],
    clearCustomer: true,
    discountKurus,
    note,
  });
});

test('a dish that the menu has lost since stays on an order being changed', async () => {
  const order = anOrder();
  order.items[2]!.productId = id('99');
  const { service, pad, skipped, state } = await begin(null, order);
  const path = `/orders/${order.id}`;
  service.answer({ 'api:request': cloud({ [`GET ${path}`]: order, [`PATCH ${path}`]: order }) });
  // Unlike a repeated order, a changed one keeps the dish, so no name is skipped and the total is
  // still the order's own.
  expect([skipped, totalsOf(state())?.grandTotalKurus]).toEqual([[], order.grandTotalKurus]);

  pad.pickPayment({ key: 'CASH', method: 'CASH', label: null });
  await sendOrder(pad);
  expect(service.asked.at(-1)?.args[2]).toEqual({ paymentMethod: 'CASH' });
  // Once the items do go out, the dish has to be among them, or the whole list would take it off
  // the order.
  pad.add(kunefe);
  await sendOrder(pad);
  expect(service.asked.at(-1)?.args[2]).toMatchObject({ items: [{}, {}, { productId: id('99') }, {}] });
});

test('a new customer goes with the order, under the address that the call brought', async () => {
  const address = {
    fullText: 'Çınar Sok.',
    label: 'Ev',
    district: 'Moda',
    directions: 'Fırının yanı',
    lat: 41,
    lng: 29,
  };
  const prefill = { callLogId: id('77'), inlineCustomer: { name: '', phone: '0532 000 00 00', address } };
  const { service, pad, state } = await begin(prefill);
  service.answer({ 'orders:create': () => ({ mode: 'offline', order: anOrder({ dailyNumber: 7 }) }) });
  pad.add(kunefe);
  // The call brought a phone number and an address but an empty name, which keeps the order from
  // being confirmed.
  expect(canConfirm(state())).toBe(false);
  pad.changeNewCustomer({ name: ' Ayşe ', details: { building: ' 12 ', floor: '', door: '' } });

  expect(await sendOrder(pad)).toMatchObject({ kind: 'createdOffline', order: { dailyNumber: 7 } });
  // Name and building go out trimmed, the empty floor and door are left out, and the blank note is
  // not sent at all.
  expect(service.asked.at(-1)?.args).toEqual([
    {
      order: {
        channel: 'PHONE',
        fulfilmentType: 'DELIVERY',
        items: [{ productId: id('d2'), qty: 1, unitPriceKurus: 22_000, modifiers: [] }],
        customer: { name: 'Ayşe', phone: '0532 000 00 00', address: { ...address, building: '12' } },
        deliveryFeeKurus: 3000,
        discountKurus: 0,
        surchargeKurus: 0,
        paymentMethod: 'CASH',
        callLogId: id('77'),
      },
      print: { receipt: true },
      customer: null,
    },
  ]);
});

test('what comes late for one customer leaves the next one alone', async () => {
  const order = anOrder();
  const { service, pad, state } = await begin(null, order);
  const { customerId, addressText } = order;
  const read = { ...aCustomer('c1', [anAddress('a2', { fullText: addressText as string })]), id: customerId };
  service.answer({ 'api:request': cloud({ [`GET /customers/${customerId}`]: read }) });

  const next = aCustomer('c2', [anAddress('b1')]);
  // Started for the order's customer but not awaited, so the next customer is picked while the
  // reading is still under way.
  const late = readCustomer(pad, order);
  pickCustomer(pad, next);
  await late;
  // Both calls name the earlier customer. Even b1, which the next customer does have, must stay,
  // because it is removed on behalf of the other one.
  addAddress(pad, customerId as string, anAddress('a3'));
  removeAddress(pad, customerId as string, id('b1'));
  expect(state()).toMatchObject({
    customer: { id: next.id, addresses: next.addresses },
    addressId: id('b1'),
  });
});

test('the fee follows the address until staff type one', async () => {
  const { pad, state } = await begin();
  const settings = restaurantSettingsDtoSchema.parse({
    defaultDeliveryFeeKurus: 3500,
    phoneDeliveryFee: { mode: 'distance' },
    deliveryTiers: [{ upToMeters: 2000, minBasketKurus: 0, feeKurus: 2500 }],
    shopLat: 41,
    shopLng: 29,
  });
  const fee = () => state().deliveryFeeKurus;
  // 0.001 degrees of latitude is about 111 m, well within the 2000 m tier; the whole degree of the
  // next address is about 111 km.
  const near = anAddress('a1', { lat: 41.001, lng: 29 });
  const far = anAddress('a2', { lat: 42, lng: 29 });
  expect(fee()).toBe(3000);
  // The fee was changed since the menu was read.
  pad.readSettings(settings);
  expect(fee()).toBe(3500);
  pickCustomer(pad, aCustomer('c1', [near, far]));
  expect(fee()).toBe(2500);
  // Nobody delivers that far, and nobody knows what it would cost.
  pad.change(() => ({ addressId: far.id }));
  expect(fee()).toBe(2500);

  // A typed fee outlasts a change of address as well as a switch to pickup and back.
  pad.typeDeliveryFee(900);
  pad.change(() => ({ addressId: near.id }));
  pad.pickKind(pickup);
  pad.pickKind(ORDER_KINDS[0]);
  expect(fee()).toBe(900);
});

test('what is delivered after all costs the fee of a new delivery, also where nobody delivers', async () => {
  // The order's own fee of 0 belongs to the pickup. Once it is delivered, the 3000 of a new
  // delivery applies.
  const { pad, state } = await begin(null, anOrder({ fulfilmentType: 'PICKUP', deliveryFeeKurus: 0 }));
  pad.pickKind(ORDER_KINDS[0]);
  expect(effectiveFeeKurus(state())).toBe(3000);

  const settings = restaurantSettingsDtoSchema.parse({
    defaultDeliveryFeeKurus: 3500,
    phoneDeliveryFee: { mode: 'distance' },
    deliveryTiers: [{ upToMeters: 2000, minBasketKurus: 0, feeKurus: 2500 }],
    shopLat: 41,
    shopLng: 29,
  });
  const far = anAddress('a2', { lat: 42, lng: 29 });
  fakeBridge({ 'menu:get': aMenu });
  // The address is beyond the only tier from the start, so no earlier proposal can stand, as the
  // 2500 did in the test above. The default of 3500 is used.
  const first = createOrderPad({ customerId: id('c1'), addresses: [far], addressId: far.id }, null);
  first.readSettings(settings);
  await updateMenu(first, false);
  expect(effectiveFeeKurus(first.store.getState())).toBe(3500);
});
