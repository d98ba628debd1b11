/*
 * Follows table bills through the till, from opening to payment, and checks their sums to the
 * kuruş. floor sets fixed charges, 1500 kuruş cover per guest and 10 percent service, and gives
 * helpers that address tables by name. sums reduces a bill to items, discount, surcharge and grand
 * total, where the last is the first less the second plus the third. The table of cases at the end
 * holds requests that must be answered with 409.
 */
import { newId } from '@shared/domain/ids/new-id';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { auditLogEntryDtoSchema } from '@shared/domain/orders/order-history';
import { tablesBoardSchema } from '@shared/records/tables/tables-board';
import { describe, expect } from 'vitest';
import * as z from 'zod';
import type { Cloud } from '../cloud';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { paymentsOf } from '../core/payments';
import { signInAt, type Till } from '../till';

// A one-off line, so that the figures below stand for themselves.
const line = (name: string, unitPriceKurus: number, qty = 1) => ({ name, unitPriceKurus, qty });

/**
 * at gives back the raw answer, for refusals and for calls that answer two bills. bill parses the
 * body as one order, so the test fails there if the call was refused.
 */
function floor({ restaurant }: Cloud, till: Till) {
  restaurant.settings.tableCharges = { coverPerPersonKurus: 1500, servicePercent: 10 };
  const id = (name: string) => restaurant.tables.find((table) => table.name === name)!.id;
  const at = (name: string, call: string, body?: object) =>
    till.ask('POST', `/tables/${id(name)}/${call}`, body);
  const bill = async (name: string, call: string, body: object) =>
    orderDtoSchema.parse((await at(name, call, body)).body);
  return {
    id,
    at,
    bill,
    // Each opening gets a new id and so counts as a new bill; a test that repeats an opening has
    // to call bill with its own id.
    open: (name: string, items: object[], guestCount?: number) =>
      bill(name, 'open', { clientGeneratedId: newId(), items, guestCount }),
  };
}

const sums = ({ itemsTotalKurus, discountKurus, surchargeKurus, grandTotalKurus }: OrderDto) => [
  itemsTotalKurus,
  discountKurus,
  surchargeKurus,
  grandTotalKurus,
];

const bothBills = z.object({ from: orderDtoSchema, into: orderDtoSchema });

cloudTest(
  'service follows the items, cover the guests, and a typed surcharge stays',
  async ({ cloud, till }) => {
    const { bill, open } = floor(cloud, till);
    // Two guests bring 3000 cover, and 10 percent of 10 000 brings 1000 service. With the 500
    // typed in below, the surcharge is 4500.
    const { items } = await open('B-1', [line('Adana', 10_000)], 2);
    expect(sums(await bill('B-1', 'discount', { discountKurus: 0, surchargeKurus: 500 }))).toEqual([
      10_000, 0, 4500, 14_500,
    ]);
    // Three ayran add 12 000, so service rises to 2200 while cover and the typed 500 stay: 5700 in
    // all.
    const second = await bill('B-1', 'rounds', { items: [line('Ayran', 4000, 3)] });
    expect(second.items.map(({ productName }) => productName)).toEqual(['Adana', 'Ayran']);
    expect(sums(second)).toEqual([22_000, 0, 5700, 27_700]);

    const ayran = `items/${second.items[1]!.id}/adjust`;
    expect(sums(await bill('B-1', ayran, { delta: -1 }))).toEqual([18_000, 0, 5300, 23_300]);
    // The new unit price holds for both ayran left, so the items fall from 18 000 to 16 000 and
    // service to 1600.
    expect(sums(await bill('B-1', ayran, { unitPriceKurus: 3000 }))).toEqual([16_000, 0, 5100, 21_100]);
    // A bill that was empty for a moment still pays its service.
    await bill('B-1', `items/${items[0]!.id}/adjust`, { delta: -1 });
    // This and the next call take off the last two ayran. Without lines there is no service, and
    // 3000 cover plus the typed 500 remain.
    await bill('B-1', ayran, { delta: -1 });
    expect(sums(await bill('B-1', ayran, { delta: -1 }))).toEqual([0, 0, 3500, 3500]);
    // Service comes back with the first line: 100 on top of the 3500.
    expect(sums(await bill('B-1', 'rounds', { items: [line('Çay', 1000)] }))).toEqual([1000, 0, 3600, 4600]);
  },
);

cloudTest('bills are split, merged and moved without losing a kuruş', async ({ cloud, till }) => {
  const { id, at, bill, open } = floor(cloud, till);
  const first = await open('B-1', [line('Adana', 10_000, 3), line('Ayran', 4000)], 3);
  await bill('B-1', 'discount', { discountKurus: 1000 });
  const lines = [{ orderItemId: first.items[0]!.id, qty: 2 }];

  const split = bothBills.parse((await at('B-1', 'split', { toTableId: id('B-2'), lines })).body);
  // One Adana and the ayran stay, 14 000 together. The discount and the whole cover stay with
  // them, so the surcharge is 4500 plus 1400 service.
  expect(sums(split.from)).toEqual([14_000, 1000, 5900, 18_900]);
  // The bill made for B-2 has no cover, so its surcharge is service alone.
  expect(sums(split.into)).toEqual([20_000, 0, 2000, 22_000]);

  const merged = bothBills.parse((await at('B-1', 'merge', { intoTableId: id('B-2') })).body);
  expect(merged.from).toMatchObject({ status: 'CANCELLED', grandTotalKurus: 0 });
  // Service is worked out on all 34 000, giving 3400, and the cover of 4500 and the discount come
  // over from B-1.
  expect(sums(merged.into)).toEqual([34_000, 1000, 7900, 40_900]);
  expect(merged.into).toMatchObject({ tableCharges: { guests: 3, coverKurus: 4500 } });

  const moved = await bill('B-2', 'move', { toTableId: id('B-1') });
  expect(moved).toMatchObject({ id: merged.into.id, tableName: 'BAHÇE / B-1' });
  const board = tablesBoardSchema.parse((await till.ask('GET', '/tables/board')).body);
  const [b1, b2] = board.areas.flatMap(({ tables }) => tables).filter(({ name }) => /^B-[12]$/.test(name));
  // itemCount counts lines, not units: the split left the Adana on two lines, of one and two
  // units, next to the ayran.
  expect(b1?.openOrder).toMatchObject({ id: moved.id, itemCount: 3, grandTotalKurus: 40_900 });
  expect(b2?.openOrder).toBeNull();
});

cloudTest('a bill is paid to the kuruş, and only the owner waives charges', async ({ cloud, till }) => {
  const { id, at, bill, open } = floor(cloud, till);
  await open('B-1', [line('Adana', 10_000)], 2);
  // 10 000 less 500 with the charges waived leaves 9500 due, so 5500 and 4000 fit, while 4001 is
  // one kuruş too much.
  const pay = (...kurus: number[]) => ({
    paymentMethod: 'CASH',
    discountKurus: 500,
    waiveTableCharges: true,
    payments: [
      { method: 'CASH', amountKurus: kurus[0] },
      { method: 'MEAL_CARD', mealCardBrand: 'TICKET', amountKurus: kurus[1] },
    ],
  });
  const staff = await signInAt(cloud, PRACTICE_STAFF);
  // The amounts would fit here, so it is the waiver that staff are refused.
  expect(await staff.ask('POST', `/tables/${id('B-1')}/close`, pay(5500, 4000))).toMatchObject({
    status: 403,
  });
  expect((await at('B-1', 'close', pay(5500, 4001))).body).toEqual({ message: 'tables.tender_mismatch' });
  const paid = await bill('B-1', 'close', pay(5500, 4000));

  expect(paid).toMatchObject({ status: 'COMPLETED', grandTotalKurus: 9500 });
  expect(paymentsOf(cloud.restaurant, paid)).toEqual([
    { paymentMethod: 'CASH', mealCardBrand: null, paymentLabel: null, amountKurus: 5500 },
    { paymentMethod: 'MEAL_CARD', mealCardBrand: 'TICKET', paymentLabel: null, amountKurus: 4000 },
  ]);
});

cloudTest(
  "today's bills are paid as staff say, also where nobody has looked before",
  async ({ cloud, till }) => {
    const { bill, open } = floor(cloud, till);
    const paid: OrderDto[] = [];
    // An occupied table refuses a second opening, so each bill is closed before the next one
    // opens. Payments are read only once all five are closed.
    while (paid.length < 5) {
      await open('B-1', [line('Adana', 10_000)]);
      paid.push(await bill('B-1', 'close', { paymentMethod: 'CASH' }));
    }
    const payments = paid.flatMap((each) => paymentsOf(cloud.restaurant, each));
    expect(payments.map(({ paymentMethod }) => paymentMethod)).toEqual(Array(5).fill('CASH'));
  },
);

cloudTest('a table opened twice has one bill, wherever its guests sit by now', async ({ cloud, till }) => {
  const { id, bill } = floor(cloud, till);
  const opening = { clientGeneratedId: newId(), items: [line('Adana', 10_000)] };
  await bill('B-1', 'open', opening);
  await bill('B-1', 'move', { toTableId: id('B-2') });
  // The second opening is sent to B-1 but carries a known id, so it answers the bill that now sits
  // at B-2 and opens no other.
  expect(await bill('B-1', 'open', opening)).toMatchObject({
    id: opening.clientGeneratedId,
    tableId: id('B-2'),
  });
  expect(cloud.restaurant.orders.filter((order) => order.id === opening.clientGeneratedId)).toHaveLength(1);
});

cloudTest('what never reached the kitchen is in the log', async ({ cloud, till }) => {
  const { at } = floor(cloud, till);
  // No bill is open at B-1, so orderId is null both in the entry and in its meta.
  await at('B-1', 'draft-removals', { name: 'Ayran', qty: 2, lineTotalKurus: 8000 });
  const { body } = await till.ask('GET', '/orders/audit-log?kind=removed');
  expect(z.array(auditLogEntryDtoSchema).parse(body)[0]).toMatchObject({
    action: 'DRAFT_LINE_REMOVED',
    orderId: null,
    tableName: 'BAHÇE / B-1',
    meta: { name: 'Ayran', qty: 2, orderId: null },
  });
});

describe('refused:', () => {
  cloudTest.for([
    ['a round where nobody sits', 'B-3', 'rounds', () => ({ items: [line('Çay', 1000)] }), 'not_open'],
    [
      'a second opening',
      'B-1',
      'open',
      () => ({ clientGeneratedId: newId(), items: [line('Çay', 1000)] }),
      'table_occupied',
    ],
    ['a move to occupied chairs', 'B-1', 'move', () => ({ toTableId: 'B-2' }), 'table_occupied'],
    ['a merge with itself', 'B-1', 'merge', () => ({ intoTableId: 'B-1' }), 'same_table'],
    ['a merge with nobody', 'B-1', 'merge', () => ({ intoTableId: 'B-3' }), 'not_open'],
    [
      'more units than there are',
      'B-1',
      'split',
      (item: string) => ({ toTableId: 'B-3', lines: [{ orderItemId: item, qty: 3 }] }),
      'split_invalid_lines',
    ],
    [
      'a split of everything',
      'B-1',
      'split',
      (item: string) => ({ toTableId: 'B-3', lines: [{ orderItemId: item }] }),
      'split_all',
    ],
    ['a release with something eaten', 'B-1', 'release', () => undefined, 'not_empty'],
  ] as const)('%s', async ([, table, call, body, key], { cloud, till }) => {
    const { id, at, open } = floor(cloud, till);
    // The cases rely on this floor: one line of two units at B-1, a bill at B-2 and nobody at B-3.
    // A split without qty takes both units, which is the whole bill.
    const { items } = await open('B-1', [line('Adana', 10_000, 2)]);
    await open('B-2', [line('Adana', 10_000)]);
    // The cases name tables where the routes want ids, so a string field that starts with B- is
    // swapped for that table's id. The lines of a split are an array and pass unchanged.
    const sent = Object.entries(body(items[0]!.id) ?? {}).map(([field, value]) => [
      field,
      typeof value === 'string' && value.startsWith('B-') ? id(value) : value,
    ]);
    const answer = await at(table, call, sent.length > 0 ? Object.fromEntries(sent) : undefined);
    expect(answer).toEqual({ status: 409, body: { message: `tables.${key}` } });
  });
});
