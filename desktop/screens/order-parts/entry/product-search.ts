/*
 * Narrows a menu to the categories that still have an active product, and to the hits that the
 * query and the chosen category leave.
 */
import { filterMenuProducts, type MenuHit } from '@core/menu/menu-search';
import { activeInOrder } from '@core/menu/sort-order';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

// Null: the products of every category.
export type ChosenCategory = string | null;

export const offeredCategories = ({ categories }: MenuSnapshot) =>
  activeInOrder(categories).filter(({ products }) => products.some(({ active }) => active));

// Whoever searches, searches the whole menu.
export function shownHits(menu: MenuSnapshot, query: string, categoryId: ChosenCategory): MenuHit[] {
  const hits = filterMenuProducts(menu, query);
  // A query of blanks counts as none: with ' ' the chosen category still narrows the hits, with
  // 'ay' it does not.
  return categoryId === null || query.trim() ? hits : hits.filter((hit) => hit.categoryId === categoryId);
}
