/*
 * Checks the till's menu search, which covers only active categories and products, and the choice
 * of the hit that Enter takes. Turkish letters matter throughout: dotted and dotless i are
 * different letters, and "c" doesn't stand for "ç".
 */
import type { MenuSnapshotCategory, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { expect, test } from 'vitest';
import { filterMenuProducts, meantHit } from './menu-search';

const product = (name: string, sortOrder: number, active = true) =>
  ({ name, sortOrder, active }) as MenuSnapshotProduct;
const category = (name: string, sortOrder: number, products: MenuSnapshotProduct[], active = true) =>
  ({ id: name, name, sortOrder, products, active }) as MenuSnapshotCategory;

/**
 * The first category begins with a dotless "I", so "ıç" finds it by name and returns its active
 * products, while "İÇ" finds only "İçli Köfte".
 */
const menu = {
  categories: [
    category('Içecekler', 2, [product('Şalgam', 2), product('Ayran', 1), product('Kola', 3, false)]),
    category('Kebaplar', 1, [product('İçli Köfte', 1), product('Adana', 2)]),
    category('Tatlılar', 3, [product('Künefe', 1)], false),
  ],
};

test.each([
  { query: '  ', found: ['İçli Köfte', 'Adana', 'Ayran', 'Şalgam'] },
  { query: 'KEBAP', found: ['İçli Köfte', 'Adana'] },
  { query: 'İÇ', found: ['İçli Köfte'] },
  { query: 'ıç', found: ['Ayran', 'Şalgam'] },
  { query: 'ic', found: [] },
  { query: 'künefe', found: [] },
])('"$query" finds $found', ({ query, found }) => {
  expect(filterMenuProducts(menu, query).map((hit) => hit.product.name)).toEqual(found);
});

test.each([
  { query: 'ayran', meant: 'Ayran' },
  { query: ' AYRAN', meant: 'Ayran' },
  { query: 'ayr', meant: 'Yayık Ayran' },
])('"$query" means $meant', ({ query, meant }) => {
  // "Yayık Ayran" is sorted first, so "ayran" must pass over it to the exact name. "ayr" equals no
  // name and falls back to the first hit.
  const drinks = category('İçecekler', 1, [product('Yayık Ayran', 1), product('Ayran', 2)]);
  const hits = filterMenuProducts({ categories: [drinks] }, query);
  expect(hits[meantHit(hits, query)]?.product.name).toBe(meant);
});
