/*
 * Holds which category, product and query staff picked, and derives the visible rows from the
 * current menu on each change. Only ids are stored, so a renewed menu shows fresh data without any
 * syncing.
 */
import { allProducts, findProducts } from '@core/menu/menu-editing';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { useCallback, useMemo, useState } from 'react';

// What is chosen and searched among the products; it stays while another tab is open.
export function useShownProducts(categories: readonly MenuSnapshotCategory[]) {
  const [categoryId, setCategoryId] = useState<string | null>(null);
  const [productId, setProductId] = useState<string | null>(null);
  const [query, setQuery] = useState('');
  const [isSorting, setIsSorting] = useState(false);

  const searched = query.trim();
  // An id that is gone, or none yet, falls back to the first category; null is left for an empty
  // menu.
  const category = categories.find(({ id }) => id === categoryId) ?? categories[0] ?? null;
  const products = useMemo(() => allProducts(categories), [categories]);
  const rows = useMemo(
    () =>
      searched
        ? findProducts(categories, searched)
        : products.filter((hit) => hit.categoryId === category?.id),
    [categories, products, searched, category?.id],
  );

  // Choosing the open product again closes it.
  const chooseProduct = useCallback((id: string) => setProductId((known) => (known === id ? null : id)), []);

  function chooseCategory(id: string) {
    setCategoryId(id);
    setProductId(null);
    setQuery('');
  }

  // `chosen` is sought among all products, not the rows, so a search that hides the product leaves
  // it open.
  return {
    query,
    setQuery,
    searched,
    isSorting,
    setIsSorting,
    category,
    chooseCategory,
    rows,
    chosen: products.find(({ product }) => product.id === productId),
    chooseProduct,
    closeProduct: () => setProductId(null),
  };
}

export type ShownProducts = ReturnType<typeof useShownProducts>;
