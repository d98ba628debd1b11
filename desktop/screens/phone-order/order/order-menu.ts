import { mapOrderToCartLines } from '@core/cart/reorder';
import { readMenu } from '@screens/base/menu';
import { fetchPriceRules } from '@screens/menu/price-rules';
import type { OrderPad } from './order-pad';

// Answers with the names of those lines of the earlier order that the menu no longer has.
export async function updateMenu({ store, change }: OrderPad, isOutdated: boolean): Promise<string[]> {
  const menu = await readMenu(isOutdated);
  change(() => ({ isMenuRead: true, menu }));

  const { priced, earlierOrder, edited } = store.getState();
  if (!priced || !earlierOrder) return [];
  // A change keeps the prices agreed with the customer; a repeated order costs what it costs today.
  const { lines, skipped } = mapOrderToCartLines(priced.menu, earlierOrder, { keepPrices: edited !== null });
  change((state) => ({
    earlierOrder: null,
    lines: lines.length > 0 ? lines : state.lines,
    storedLines: edited && skipped.length === 0 ? lines : null,
  }));
  return skipped;
}

export async function readPriceRules({ change }: OrderPad) {
  const priceRules = await fetchPriceRules();
  change(() => ({ priceRules }));
}
