import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { expect, test } from 'vitest';
import { anOrder } from '../../tests/fixtures/order';
import { findRound, joinedLineIds, roundLineIds } from './round-lines';

test.each([
  { name: 'a new round', reply: { items: [{ id: 'b' }, { id: 'a' }, { id: 'c' }] }, expected: ['b', 'c'] },
  { name: 'nothing new', reply: { items: [{ id: 'a' }] }, expected: [] },
  { name: 'a line without an id', reply: { items: [{ id: 7 }, { id: 'c' }] }, expected: ['c'] },
  { name: 'a reply without lines', reply: { ok: true }, expected: undefined },
])('lines for the kitchen: $name', ({ reply, expected }) => {
  expect(roundLineIds([{ id: 'a' }], reply)).toEqual(expected);
});

const [durum, kunefe, ayran] = anOrder().items;
const asSent: OrderItemInput[] = [
  {
    productId: durum!.productId!,
    variantId: durum!.variantId!,
    qty: 2,
    note: 'Birinde soğan olmasın',
    modifiers: durum!.modifiers.map(({ modifierId }) => ({ modifierId: modifierId! })),
  },
  { productId: kunefe!.productId!, qty: 1, unitPriceKurus: 22_000, modifiers: [] },
];

test.each([
  { name: 'between rounds of other tills', items: [ayran, durum, kunefe, ayran], isThere: true },
  { name: 'lines that the bill had before', before: [kunefe!.id], items: [durum, kunefe], isThere: false },
  { name: 'only its first line', items: [ayran, durum], isThere: false },
  { name: 'another quantity', items: [{ ...durum!, qty: 1 }, kunefe], isThere: false },
  { name: 'another price', items: [durum, { ...kunefe!, unitPriceKurus: 1 }], isThere: false },
  { name: 'an option less', items: [{ ...durum!, modifiers: [] }, kunefe], isThere: false },
])('a round without an answer on its bill: $name', ({ before = [], items, isThere }) => {
  const found = findRound(
    before,
    items.map((item) => item!),
    asSent,
  );
  expect(found).toEqual(isThere ? [durum!.id, kunefe!.id] : null);
});

const [durumId, kunefeId, ayranId] = [durum!.id, kunefe!.id, ayran!.id];

test.each([
  { name: 'each has its own line', before: [ayranId], items: [ayran, durum, kunefe], joined: [] },
  {
    name: 'one has joined that of an earlier round',
    before: [kunefeId, ayranId],
    items: [{ ...kunefe!, qty: 3 }, ayran, durum],
    joined: [kunefeId],
  },
  {
    name: 'all have joined earlier ones',
    before: [durumId, kunefeId, ayranId],
    items: [{ ...durum!, qty: 4 }, { ...kunefe!, qty: 2 }, ayran],
    joined: [durumId, kunefeId],
  },
  {
    name: 'an earlier one has another note',
    before: [durumId, kunefeId],
    items: [
      { ...durum!, note: null },
      { ...kunefe!, qty: 2 },
    ],
    joined: [kunefeId],
  },
])('dishes of a round where $name', ({ before, items, joined }) => {
  const onBill = items.map((item) => item!);
  expect(joinedLineIds(before, onBill, asSent)).toEqual(joined);
});
