/*
 * Looks for the lines of one round on a table's bill, first by the ids in the cloud's reply, then
 * by comparing dishes where ids alone don't tell. One round of two dishes is held against bills
 * that are put together from the fixture's lines. Since a cloud may open new lines or raise the
 * quantity of old ones, both ways are covered, with and without an answer.
 */
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { expect, test } from 'vitest';
import { anOrder } from '../../tests/fixtures/order';
import { findJoinedRound, findRound, joinedLineIds, roundLineIds } from './round-lines';

test.each([
  { name: 'a new round', reply: { items: [{ id: 'b' }, { id: 'a' }, { id: 'c' }] }, expected: ['b', 'c'] },
  { name: 'nothing new', reply: { items: [{ id: 'a' }] }, expected: [] },
  { name: 'a line without an id', reply: { items: [{ id: 7 }, { id: 'c' }] }, expected: ['c'] },
  { name: 'a reply without lines', reply: { ok: true }, expected: undefined },
])('lines for the kitchen: $name', ({ reply, expected }) => {
  // Each line is parsed by itself, so an id of 7 costs only that line. Without a list of items the
  // result is undefined, which differs from an empty one.
  expect(roundLineIds([{ id: 'a' }], reply)).toEqual(expected);
});

const [durum, kunefe, ayran] = anOrder().items;
/**
 * The first dish goes out without a price and matches at any. The second names 22,000, and its
 * line must have the same.
 */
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
  { name: 'lines that the bill had before', before: [kunefe!], items: [durum, kunefe], isThere: false },
  { name: 'only its first line', items: [ayran, durum], isThere: false },
  { name: 'another quantity', items: [{ ...durum!, qty: 1 }, kunefe], isThere: false },
  { name: 'another price', items: [durum, { ...kunefe!, unitPriceKurus: 1 }], isThere: false },
  { name: 'an option less', items: [{ ...durum!, modifiers: [] }, kunefe], isThere: false },
])('a round without an answer on its bill: $name', ({ before = [], items, isThere }) => {
  // Lines from before are taken out first, and then the round must stand in one unbroken run. In
  // the first case that run starts at index 1, behind the ayran.
  const found = findRound(
    before,
    items.map((item) => item!),
    asSent,
  );
  expect(found).toEqual(isThere ? [durum!.id, kunefe!.id] : null);
});

const [durumId, kunefeId, ayranId] = [durum!.id, kunefe!.id, ayran!.id];
const kunefeNow = (qty: number) => ({ ...kunefe!, qty });

test.each([
  { name: 'each has its own line', added: [durumId, kunefeId], items: [ayran!, durum!, kunefe!], joined: [] },
  {
    name: 'one has joined that of an earlier round',
    added: [durumId],
    items: [kunefeNow(3), ayran!, durum!],
    joined: [kunefeId],
  },
  {
    name: "one has joined another till's, whose next dish looks like it",
    added: [durumId, ayranId],
    items: [kunefeNow(2), durum!, ayran!],
    joined: [kunefeId],
  },
  {
    name: 'all have joined earlier ones',
    added: [],
    items: [{ ...durum!, qty: 4 }, kunefeNow(2), ayran!],
    joined: [kunefeId, durumId],
  },
  {
    name: 'an earlier one has another note',
    added: [],
    items: [{ ...durum!, note: null }, kunefeNow(2)],
    joined: [kunefeId],
  },
])('dishes of a round where $name', ({ added, items, joined }) => {
  // Quantities play no part here: a dish without a line among the added ones is looked for on the
  // whole bill. The results come last to first, and a line with another note is no match even if
  // its dish is missing.
  expect(joinedLineIds(added, items, asSent)).toEqual(joined);
});

/**
 * Both lines start at 1, so growth can be read off directly: kunefeNow(2) has gained the 1 that
 * was sent.
 */
const [durumBefore, kunefeBefore] = [durumId, kunefeId].map((id) => ({ id, qty: 1 }));
const surely = (...lineIds: string[]) => ({ lineIds, isSure: true });
const maybe = (...lineIds: string[]) => ({ lineIds, isSure: false });

test.each([
  {
    name: 'one dish has joined its line',
    items: [kunefeNow(2), ayran!, durum!],
    found: surely(durumId, kunefeId),
  },
  {
    name: 'both have',
    before: [durumBefore!, kunefeBefore!],
    items: [{ ...durum!, qty: 3 }, kunefeNow(2)],
    found: surely(kunefeId, durumId),
  },
  { name: 'only one dish is there', items: [kunefeNow(1), durum!], found: null },
  {
    name: 'another till has added some, too',
    items: [kunefeNow(3), durum!],
    found: maybe(durumId, kunefeId),
  },
  {
    name: 'another till has the same in lines of its own',
    before: [],
    items: [kunefe!, ayran!, durum!],
    found: maybe(kunefeId, durumId),
  },
  {
    name: 'an older program wrote down no quantities',
    before: [{ id: kunefeId, qty: null }],
    items: [kunefeNow(2), durum!],
    found: null,
  },
])('a round without an answer where $name', ({ before = [kunefeBefore!], items, found }) => {
  // Growth is weighed against what was sent. A kunefe at 3 has gained 2 for 1 sent, so the find is
  // unsure, and at 1 it has gained nothing, so the round isn't there. Two new lines for two dishes
  // are unsure as well, since nothing has joined. A quantity of null counts as no growth.
  expect(findJoinedRound(before, items, asSent)).toEqual(found);
});
