import type { MenuSnapshot, MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { lowerTr } from '@shared/domain/text/lower-tr';
import { activeInOrder } from './sort-order';

export type MenuHit = { categoryId: string; categoryName: string; product: MenuSnapshotProduct };

// A category's name finds all that it holds; nothing typed finds the whole menu.
export function filterMenuProducts(
  { categories }: Pick<MenuSnapshot, 'categories'>,
  query: string,
): MenuHit[] {
  const needle = lowerTr(query.trim());
  const isHit = (name: string) => lowerTr(name).includes(needle);
  return activeInOrder(categories).flatMap(({ id, name, products }) => {
    const isWhole = isHit(name);
    return activeInOrder(products)
      .filter((product) => isWhole || isHit(product.name))
      .map((product) => ({ categoryId: id, categoryName: name, product }));
  });
}

// What Enter adds of them: "su" means the water, though "Sucuklu Pide" stands before it.
export const meantHit = (hits: readonly MenuHit[], query: string): number =>
  Math.max(
    0,
    hits.findIndex(({ product }) => lowerTr(product.name) === lowerTr(query.trim())),
  );
