/*
 * Covers the stock list and the recipe drafts together, since drafts are priced from the same
 * items. The items are made by one helper that uses the name as id, so a test can name an item and
 * find it in a recipe line by the same word.
 */
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { expect, test } from 'vitest';
import {
  addDraftLine,
  draftPortionCost,
  isDraftDirty,
  mergeRecipe,
  productEntries,
  removeDraftLine,
  setDraftQuantity,
} from './recipe-draft';
import { filterStockItems, signedQuantity, stockTotalValue, withStockItem } from './stock-list';

const item = (name: string, changes: Partial<StockItemDto> = {}): StockItemDto => ({
  id: name,
  name,
  unit: 'kg',
  quantityMilli: 1000,
  minQuantityMilli: 0,
  unitCostKurus: 100,
  active: true,
  isLow: false,
  valueKurus: 100,
  updatedAt: '2026-12-23T09:00:00.000Z',
  ...changes,
});
const pepper = item('Kırmızı biber', { isLow: true });
const flour = item('Un', { active: false });
const ITEMS = [pepper, item('Ihlamur'), flour];
const names = (items: readonly StockItemDto[]) => items.map(({ name }) => name).join();

// 'KIRMIZI' and 'kirmizi' find the same item, and a search of one space counts as none. 'Un' is
// archived, so 'all' leaves it out.
test.each([
  { search: 'KIRMIZI', view: 'all', expected: 'Kırmızı biber' },
  { search: 'kirmizi', view: 'low', expected: 'Kırmızı biber' },
  { search: '', view: 'all', expected: 'Kırmızı biber,Ihlamur' },
  { search: ' ', view: 'archived', expected: 'Un' },
] as const)('"$search" among $view', ({ search, view, expected }) => {
  expect(names(filterStockItems(ITEMS, search, view))).toBe(expected);
});

test('a renamed item keeps its place, a new one is put in Turkish order, archived ones are worth nothing', () => {
  // The copy keeps the id of the old name, so it is replaced where it stands, although 'Zerdeçal'
  // would sort last.
  expect(names(withStockItem(ITEMS, { ...pepper, name: 'Zerdeçal' }))).toBe('Zerdeçal,Ihlamur,Un');
  expect(names(withStockItem(ITEMS, item('İncir')))).toBe('Ihlamur,İncir,Kırmızı biber,Un');
  // Two active items at 100 each; the archived one is left out.
  expect(stockTotalValue(ITEMS)).toBe(200);
  expect([500, 0, -500].map((milli) => signedQuantity(milli, 'kg'))).toEqual([
    '+0,500 kg',
    '0,000 kg',
    '-0,500 kg',
  ]);
});

test('a portion without lines of its own costs what the base does, rounded once', () => {
  // Each line costs 33.3 kuruş, together 99.9, which rounds to 100. Rounding line by line would
  // give 99.
  const base = ['a', 'b', 'c'].map((stockItemId) => ({ variantId: null, stockItemId, quantityMilli: 333 }));
  const items = [item('a'), item('b'), item('c'), flour];
  expect(draftPortionCost(base, 'large', items)).toEqual({ costKurus: 100, usesBase: true });
  expect(draftPortionCost(base, null, items)).toEqual({ costKurus: 100, usesBase: false });

  // The new line has quantity 0 and is dropped before pricing, so the portion still counts as
  // having none of its own.
  const added = addDraftLine(base, 'large', 'Un');
  expect(draftPortionCost(added, 'large', items).usesBase).toBe(true);
  // Above 0, this one line takes the place of all three base lines.
  const own = setDraftQuantity(added, 'large', 'Un', 500);
  // Archived: it is not taken from the stock.
  expect(draftPortionCost(own, 'large', items)).toEqual({ costKurus: 0, usesBase: false });

  // Drafts are compared by what would be sent, with the lines sorted: a line of 0 and a reversed
  // order change nothing, while 500 of 'Un' does.
  expect(
    [added, own, removeDraftLine(own, 'large', 'Un'), base.toReversed()].map((draft) =>
      isDraftDirty(draft, base),
    ),
  ).toEqual([false, true, false, false]);
});

test('a product shows the cost of its first portion that has a recipe', () => {
  const row = {
    productId: 'p',
    productName: 'Köfte',
    categoryName: 'Izgara',
    priceKurus: 0,
    marginKurus: 0,
    marginPct: null,
  };
  const rows = [
    { ...row, variantId: '1', variantName: 'Tek', costKurus: 0, hasRecipe: false },
    { ...row, variantId: '2', variantName: 'Bir buçuk', costKurus: 700, hasRecipe: true },
  ];
  // The first portion's 0 is passed over because it has no recipe; taken as a cost, it would hide
  // the 700.
  expect(productEntries(rows)).toEqual([{ id: 'p', name: 'Köfte', categoryName: 'Izgara', costKurus: 700 }]);
});

test('a saved recipe keeps the lines that another till has changed', () => {
  const line = (stockItemId: string, quantityMilli: number) => ({
    variantId: null,
    stockItemId,
    quantityMilli,
  });
  const opened = [line('Et', 100), line('Un', 50), line('Yağ', 5)];
  const edited = [line('Et', 120), line('Un', 50), line('Tuz', 0)];
  const newest = [line('Et', 100), line('Un', 60), line('Yağ', 5), line('Tuz', 2)];
  // 'Et' was changed here and wins with 120. 'Un' was not, so the other till's 60 stays. 'Yağ' was
  // removed here and goes. 'Tuz' at 0 equals not having it, so the newest 2 stays. Lines changed
  // here come last.
  expect(mergeRecipe(opened, edited, newest)).toEqual([line('Un', 60), line('Tuz', 2), line('Et', 120)]);
});
