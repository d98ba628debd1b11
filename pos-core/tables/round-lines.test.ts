import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { expect, test } from 'vitest';
import { anOrder } from '../../tests/fixtures/order';
import { findRound, roundLineIds } from './round-lines';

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
