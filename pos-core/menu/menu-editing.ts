import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { MenuHit } from './menu-search';
import { bySortOrder } from './sort-order';

// Everything on the menu, also what is off sale, in its order.
export const allProducts = (categories: readonly MenuSnapshotCategory[]): MenuHit[] =>
  categories
    .toSorted(bySortOrder)
    .flatMap(({ id, name, products }) =>
      products.toSorted(bySortOrder).map((product) => ({ categoryId: id, categoryName: name, product })),
    );

export function findProducts(categories: readonly MenuSnapshotCategory[], query: string): MenuHit[] {
  const needle = lowerTr(query.trim());
  if (!needle) return [];
  return allProducts(categories).filter(({ product }) => lowerTr(product.name).includes(needle));
}

export type Placed = { id: string; sortOrder: number };

// Which rows get another number when one of a list, as it is shown, moves by a place. None at either end.
export function moveWithinOrder(rows: readonly Placed[], id: string, direction: 'up' | 'down'): Placed[] {
  const from = rows.findIndex((row) => row.id === id);
  const to = from + (direction === 'up' ? -1 : 1);
  const moved = rows[from];
  if (!moved || !rows[to]) return [];
  return rows
    .toSpliced(from, 1)
    .toSpliced(to, 0, moved)
    .flatMap((row, sortOrder) => (row.sortOrder === sortOrder ? [] : [{ id: row.id, sortOrder }]));
}

// What was picked in a list that began as `before`, applied to that list as it is now.
export function mergePicked(before: readonly string[], picked: readonly string[], now: readonly string[]) {
  const kept = picked.filter((id) => now.includes(id) || !before.includes(id));
  return [...kept, ...now.filter((id) => !before.includes(id) && !picked.includes(id))];
}

// Every row of the menu by its id, with its name and what holds it: null for a category.
export function menuRows(categories: readonly MenuSnapshotCategory[]) {
  const rows = new Map<string, { name: string; parentId: string | null }>();
  const add = (parentId: string | null) => (row: { id: string; name: string }) =>
    void rows.set(row.id, { name: row.name, parentId });
  for (const category of categories) {
    add(null)(category);
    for (const product of category.products) {
      add(category.id)(product);
      product.variants.forEach(add(product.id));
      for (const group of product.modifierGroups) group.modifiers.forEach(add(group.id));
    }
  }
  return rows;
}
