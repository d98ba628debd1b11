/*
 * Searches and filters the stock items, counts and values them, and fits a saved item into the
 * list. Archived items appear only in their own view and add nothing to the count of low ones or
 * to the total.
 */
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { formatStockQuantity, type StockUnit } from '@shared/records/stock/stock-quantity';

export const STOCK_VIEWS = ['all', 'low', 'archived'] as const;
export type StockView = (typeof STOCK_VIEWS)[number];

/**
 * The collator's compare is already bound to it, so it can be used on its own.
 */
const { compare } = new Intl.Collator('tr');

// "KIRMIZI", "kırmızı" and "kirmizi" are one word to whoever searches.
const foldSearch = (text: string) => lowerTr(text).replaceAll('ı', 'i').trim();

/**
 * The texts are searched as one, joined by spaces, with null as nothing. A blank search matches
 * whatever it is given.
 */
export const matches = (search: string, ...texts: (string | null)[]) =>
  foldSearch(texts.map((text) => text ?? '').join(' ')).includes(foldSearch(search));

/**
 * 'all' means all active items: archived ones fail the first test there and in 'low'.
 */
export const filterStockItems = (items: readonly StockItemDto[], search: string, view: StockView) =>
  items.filter(
    ({ name, active, isLow }) =>
      active === (view !== 'archived') && (view !== 'low' || isLow) && matches(search, name),
  );

export const lowCount = (items: readonly StockItemDto[]) =>
  items.filter(({ active, isLow }) => active && isLow).length;

export const stockTotalValue = (items: readonly StockItemDto[]) =>
  items.reduce((sum, { active, valueKurus }) => (active ? sum + valueKurus : sum), 0);

// A changed item keeps its place until the list is read again; a new one is put in order.
export function withStockItem(items: readonly StockItemDto[], changed: StockItemDto): StockItemDto[] {
  if (items.some(({ id }) => id === changed.id)) {
    return items.map((item) => (item.id === changed.id ? changed : item));
  }
  // Sorting works in place, so it is done on the copy and the caller's list keeps its order.
  return [...items, changed].sort((a, b) => compare(a.name, b.name));
}

export const signedQuantity = (quantityMilli: number, unit: StockUnit) =>
  `${quantityMilli > 0 ? '+' : ''}${formatStockQuantity(quantityMilli, unit)}`;
