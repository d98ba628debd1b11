/*
 * Checks the helpers behind menu editing against a small menu built here: searching products,
 * renumbering a moved row, merging picked ids with another till's change, and listing option
 * groups. The expected values lean on how the fixtures are ordered and on which entries are
 * inactive, so changing a fixture shifts several results at once.
 */
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { expect, test } from 'vitest';
import { findProducts, mergePicked, moveWithinOrder } from './menu-editing';
import { isNeededOption, listOptionGroups } from './option-groups';

const group = (id: string, minSelect = 1) => ({ id, name: id, minSelect, maxSelect: 1, modifiers: [] });
const product = (name: string, ...groupIds: string[]) => ({
  id: name,
  name,
  priceKurus: 100,
  imageUrl: null,
  sortOrder: 0,
  active: name !== 'Işkın',
  stockOut: false,
  variants: [],
  modifierGroups: groupIds.map((id) => ({ ...group(id), sortOrder: 0 })),
});
const category = (name: string, sortOrder: number, products: ReturnType<typeof product>[]) =>
  ({ id: name, name, sortOrder, active: true, products }) satisfies MenuSnapshotCategory;

/**
 * The array order is the reverse of the sort order: "Bar" has 0 and "Salata" 1. Search results
 * must therefore begin with Bar's products, while the group list further down follows the array as
 * it stands.
 */
const MENU = [
  category('Salata', 1, [product('Işkın', 'sos', 'ekmek')]),
  category('Bar', 0, [product('İçecek', 'buz', 'sos'), product('Kola')]),
];

// Trimmed and lowered the Turkish way, " İÇ " becomes "iç" and "I" becomes "ı", so each finds a
// different product. "salata" finds nothing because only product names are searched here, not
// category names.
test.each([
  { query: ' İÇ ', names: ['İçecek'] },
  { query: 'I', names: ['Işkın'] },
  { query: 'k', names: ['İçecek', 'Kola', 'Işkın'] },
  { query: '  ', names: [] },
  { query: 'salata', names: [] },
])('"$query" finds $names, on sale or not', ({ query, names }) => {
  expect(findProducts(MENU, query).map((hit) => hit.product.name)).toEqual(names);
});

const rows = (...orders: number[]) => orders.map((sortOrder, index) => ({ id: 'abcd'[index]!, sortOrder }));

// With all numbers at 0, moving c up gives a, c, b, d, numbered 0 to 3. Row a already has 0 and is
// left out, so c, b and d are sent. For "gone" the index is -1 and its target is 0, an existing
// row, so the missing row itself has to stop the move.
test.each([
  { list: rows(0, 1, 2), id: 'b', way: 'up' as const, sent: { b: 0, a: 1 } },
  { list: rows(0, 0, 0, 0), id: 'c', way: 'up' as const, sent: { c: 1, b: 2, d: 3 } },
  { list: rows(0, 1, 2), id: 'a', way: 'up' as const, sent: {} },
  { list: rows(0, 1, 2), id: 'c', way: 'down' as const, sent: {} },
  { list: rows(0, 1), id: 'gone', way: 'down' as const, sent: {} },
])('$id goes $way: only rows with another number are sent', ({ list, id, way, sent }) => {
  const moved = moveWithinOrder(list, id, way);
  expect(Object.fromEntries(moved.map((row) => [row.id, row.sortOrder]))).toEqual(sent);
});

// Each letter is an id. In the third case b was there at the start and is gone now, so it's
// dropped, while c is a new pick and stays.
test.each([
  { name: 'nobody else was there', before: 'ab', picked: 'bca', now: 'ab', merged: 'bca' },
  { name: 'another till added d', before: 'ab', picked: 'abc', now: 'abd', merged: 'abcd' },
  { name: 'another till took b off', before: 'ab', picked: 'abc', now: 'a', merged: 'ac' },
  { name: 'both took b off', before: 'ab', picked: 'a', now: 'a', merged: 'a' },
])('groups are picked while $name', ({ before, picked, now, merged }) => {
  expect(mergePicked([...before], [...picked], [...now]).join('')).toBe(merged);
});

test('groups are listed once, with those that no dish carries yet', () => {
  // It shares its id with a group on the menu, whose version wins, so the name "older" must not
  // show up.
  const made = { ...group('sos', 0), name: 'older' };
  expect(listOptionGroups(MENU, [made, group('yeni')]).map(({ id, name }) => [id, name])).toEqual([
    ['sos', 'sos'],
    ['ekmek', 'ekmek'],
    ['buz', 'buz'],
    ['yeni', 'yeni'],
  ]);
});

test('only options that a dish needs are asked about', () => {
  const option = (id: string, active: boolean) => ({
    id,
    name: id,
    priceDeltaKurus: 0,
    sortOrder: 0,
    active,
  });
  const [mild, hot] = [option('mild', true), option('hot', false)];
  const needed = { ...group('acı'), modifiers: [mild, hot] };
  expect(isNeededOption(needed, mild)).toBe(true);
  expect(isNeededOption(needed, hot)).toBe(false);
  expect(isNeededOption({ ...needed, minSelect: 0 }, mild)).toBe(false);
  // With both options active, one remains beside mild. That satisfies a minimum of 1 but not one
  // of 2.
  const both = { ...needed, modifiers: [mild, { ...hot, active: true }] };
  expect(isNeededOption(both, mild)).toBe(false);
  expect(isNeededOption({ ...both, minSelect: 2 }, mild)).toBe(true);
});
