/*
 * Exercises the order endpoints through a signed-in till, against a cloud started anew for every
 * test. The feed's `push` is replaced by a recorder, so tests can see what was announced and that
 * a refused order announced nothing. `line` and `phoneOrder` build request bodies from the running
 * cloud's menu and customers, and `order` parses an answer with the schema, which also checks its
 * shape.
 */
import { newId } from '@shared/domain/ids/new-id';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { orderHistoryDtoSchema } from '@shared/domain/orders/order-history';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Cloud, startCloud } from '../cloud';
import { REGULAR } from '../customers/practice-customers';
import { dishNamed } from '../menu/menu';
import { signInAt } from '../till';

let cloud: Cloud;
let till: Awaited<ReturnType<typeof signInAt>>;
const pushed: unknown[][] = [];

beforeEach(async () => {
  cloud = await startCloud();
  till = await signInAt(cloud);
  pushed.length = 0;
  // Set up after the sign-in, so only pushes from the test itself are recorded. The array is
  // emptied rather than replaced because all tests share it.
  vi.spyOn(cloud.feed, 'push').mockImplementation((...push) => void pushed.push(push));
});
afterEach(() => cloud.close());

/**
 * Looks up dish and options by their menu names. An option that the dish does not offer makes
 * `find` return undefined, and reading its id then throws here, before any request is sent.
 */
function line(dishName: string, ...options: string[]) {
  const { id, modifierGroups } = dishNamed(cloud.restaurant, dishName);
  const offered = modifierGroups.flatMap(({ modifiers }) => modifiers);
  const modifiers = options.map((option) => ({
    modifierId: offered.find(({ name }) => name === option)!.id,
  }));
  return { productId: id, qty: 1, modifiers };
}

/**
 * Every call makes a new id, so two calls are two orders; a test of repeated sending must keep the
 * body. `changes` comes last and can also blank a field, as `addressId: undefined` does.
 */
const phoneOrder = (changes = {}) => ({
  clientGeneratedId: newId(),
  channel: 'PHONE',
  fulfilmentType: 'DELIVERY',
  paymentMethod: 'CASH',
  customerId: REGULAR.id,
  addressId: cloud.restaurant.customers[0]!.addresses[0]!.id,
  deliveryFeeKurus: 3000,
  discountKurus: 1000,
  items: [
    { ...line('Adana Dürüm', 'Acılı', 'Lavaşsız', 'Kaşar peyniri'), qty: 2 },
    { name: 'Doğum günü pastası', unitPriceKurus: 25_000, qty: 1 },
  ],
  ...changes,
});

const order = (answer: { body: unknown }): OrderDto => orderDtoSchema.parse(answer.body);

test('an order is priced from the menu, moves to the door and tells its life', async () => {
  // The grand total is 88,000 for the items plus 3,000 delivery fee less 1,000 discount, which
  // makes 90,000.
  const taken = order(await till.ask('POST', '/orders', phoneOrder()));
  // Twice (280 + 45 − 10) lira and a cake.
  expect(taken).toMatchObject({
    dailyNumber: 1,
    status: 'NEW',
    customerName: REGULAR.name,
    itemsTotalKurus: 88_000,
    grandTotalKurus: 90_000,
    addressDistrict: 'Kadıköy',
  });
  expect(taken.distanceMeters).toBeGreaterThan(0);

  // Taken out before the moves, because the comparison further down needs the earlier stamp even
  // if the stored order is changed in place.
  const { updatedAt } = cloud.book.find(cloud.restaurant, taken.id);
  const path = `/orders/${taken.id}`;
  const move = (to: string) => till.ask('POST', `${path}/status`, { to });
  expect(await move('READY')).toEqual({ status: 409, body: { message: 'orders.illegal_transition' } });
  // Awaited one by one, as a move is judged against the status that the previous one left. The
  // courier is assigned between READY and ON_THE_WAY, and the expected history shows no action for
  // that.
  for (const to of ['ACCEPTED', 'PREPARING', 'READY']) await move(to);
  const courierId = cloud.restaurant.couriers[0]!.id;
  await till.ask('POST', `/dispatch/orders/${taken.id}/assign`, { courierId });
  for (const to of ['ON_THE_WAY', 'DELIVERED', 'COMPLETED']) await move(to);

  const closed = order(await till.ask('GET', path));
  expect(closed).toMatchObject({ status: 'COMPLETED', courierName: 'Hakan Tunç' });
  expect(cloud.book.find(cloud.restaurant, taken.id).updatedAt! > updatedAt!).toBe(true);
  const { events } = orderHistoryDtoSchema.parse((await till.ask('GET', `${path}/history`)).body);
  expect(events.map(({ action }) => action).join(' ')).toBe(
    'NEW ACCEPTED PREPARING READY ON_THE_WAY DELIVERED COMPLETED',
  );

  // The same order also makes news at the branch, so pushes are first narrowed to this restaurant
  // before their sequence is checked.
  const heard = pushed.filter(([restaurantId]) => restaurantId === cloud.restaurant.id);
  expect(heard[0]).toEqual([cloud.restaurant.id, 'order.created', expect.objectContaining({ id: taken.id })]);
  expect(heard.map(([, event]) => event)).toContain('kitchen.ready');
  const news = { restaurantId: cloud.restaurant.id, kind: 'order_created' };
  expect(pushed).toContainEqual([cloud.branch.id, 'branch.changed', news]);
});

test('an order whose answer was lost is there once when it is sent again', async () => {
  const input = phoneOrder();
  // The fault lets the order be stored but loses the answer, and only once, so the second sending
  // gets through.
  cloud.faults.set('POST /orders', { losesAnswer: true, times: 1 });
  await expect(till.ask('POST', '/orders', input)).rejects.toThrow();

  // The changed note tells the two sendings apart: a null note proves that the stored order came
  // back and the second body was ignored.
  const again = order(await till.ask('POST', '/orders', { ...input, note: 'yine' }));
  expect(again).toMatchObject({ id: input.clientGeneratedId, dailyNumber: 1, note: null });
  const today = await till.ask('GET', `/orders?date=${again.orderDate}`);
  expect(today.body).toMatchObject([{ id: again.id, note: null }]);

  // The id is not among the branch's own orders but is known to the cloud, so it is a conflict and
  // not a repeat.
  const elsewhere = await till.ask('POST', '/orders', input, cloud.branch.id);
  expect(elsewhere).toEqual({ status: 409, body: { message: 'orders.id_conflict' } });
});

// The changes are functions because the table is built when the module loads, before `beforeEach`
// has started a cloud whose menu `line` could read.
test.each([
  {
    name: 'an unknown dish',
    change: () => ({ items: [{ productId: newId(), qty: 1 }] }),
    key: 'invalid_item',
  },
  {
    name: 'a dish that is out of stock',
    change: () => ({ items: [line('Kazandibi')] }),
    key: 'item_unavailable',
  },
  {
    name: 'a soup without its size',
    change: () => ({ items: [line('Yayla Çorbası')] }),
    key: 'variant_required',
  },
  {
    name: 'a wrap that is hot and mild',
    change: () => ({ items: [line('Urfa Dürüm', 'Acılı', 'Acısız')] }),
    key: 'modifier_rule',
  },
  { name: 'a discount above the bill', change: () => ({ discountKurus: 99_000_000 }), key: 'invalid_totals' },
  { name: 'a delivery to nowhere', change: () => ({ addressId: undefined }), key: 'address_required' },
  { name: "somebody else's address", change: () => ({ addressId: newId() }), key: 'address_not_found' },
  { name: 'a table', change: () => ({ channel: 'TABLE', tableId: newId() }), key: 'table_via_tables' },
])('$name is refused and nothing is stored', async ({ change, key }) => {
  const answer = await till.ask('POST', '/orders', phoneOrder(change()));
  expect(answer.status).toBeGreaterThanOrEqual(400);
  expect(answer.status).toBeLessThan(500);
  expect(answer.body).toMatchObject({ message: `orders.${key}` });
  // A stored order is announced with 'order.created', so an empty list shows that the refusal came
  // first.
  expect(pushed).toEqual([]);
});

test('a changed order keeps what has run out since, but gets nothing else that has', async () => {
  const path = `/orders/${order(await till.ask('POST', '/orders', phoneOrder())).id}`;
  const cooked = phoneOrder().items;
  const soldOut = line('Künefe');
  // Both dishes run out after the order was taken, but only Adana Dürüm is on it. Hence the first
  // edit passes and the one that adds Künefe is refused.
  dishNamed(cloud.restaurant, 'Adana Dürüm').active = false;
  dishNamed(cloud.restaurant, 'Künefe').active = false;

  const edited = order(await till.ask('PATCH', path, { items: [...cooked, line('Ayran')] }));
  expect(edited.items.map(({ productName }) => productName)).toEqual([
    'Adana Dürüm',
    'Doğum günü pastası',
    'Ayran',
  ]);
  expect((await till.ask('PATCH', path, { items: [...cooked, soldOut] })).body).toEqual({
    message: 'orders.item_unavailable',
  });
});

test('a closed order lets only payment, note and total be put right', async () => {
  const taken = order(await till.ask('POST', '/orders', phoneOrder()));
  const path = `/orders/${taken.id}`;
  const items = [line('Ayran')];
  const edited = order(
    await till.ask('PATCH', path, { items, clearCustomer: true, fulfilmentType: 'PICKUP' }),
  );
  expect(edited).toMatchObject({ itemsTotalKurus: 4500, customerId: null, addressText: null });

  // A pickup order goes from READY straight to COMPLETED, without the courier's steps.
  for (const to of ['ACCEPTED', 'PREPARING', 'READY', 'COMPLETED']) {
    await till.ask('POST', `${path}/status`, { to });
  }
  expect((await till.ask('PATCH', path, { items })).body).toEqual({ message: 'orders.closed_limited_edit' });
  // The delivery fee was not part of the earlier edit and so stayed: 4,500 + 3,000 − 500 makes
  // 7,000.
  const payment = { paymentMethod: 'MEAL_CARD', mealCardBrand: 'SODEXO', discountKurus: 500 };
  expect(order(await till.ask('PATCH', path, payment))).toMatchObject({ ...payment, grandTotalKurus: 7000 });
});
