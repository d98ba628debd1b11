import { withPriceTold } from '@core/cart/cart-line';
import { mapOrderToCartLines } from '@core/cart/reorder';
import { readMenu } from '@screens/base/menu';
import { fetchPriceRules } from '@screens/order-parts/price-rules';
import type { OrderPad } from './order-pad';

const PRICES_WAIT_MS = 1000;

// A slow cloud keeps nobody waiting.
const withinPatience = (reading: Promise<unknown>) =>
  Promise.race([reading, new Promise((resolve) => setTimeout(resolve, PRICES_WAIT_MS))]);

// Answers with the names of those lines of the earlier order that the menu no longer has.
export async function updateMenu(pad: OrderPad, isOutdated: boolean): Promise<string[]> {
  const { store, change } = pad;
  async function read(asksCloud: boolean) {
    const menu = await readMenu(asksCloud);
    change(() => ({ isMenuRead: true, menu }));
  }
  await read(isOutdated);
  const opened = store.getState();
  if (opened.earlierOrder && !opened.edited) {
    // Staff tell the customer at once what it costs at this hour. What the known menu lacks may be new.
    await withinPatience(Promise.all([readPriceRules(pad), isOutdated || read(true)]));
  }

  const { priced, priceRules, earlierOrder, edited } = store.getState();
  if (!priced || !earlierOrder) return [];
  // A change keeps the prices agreed with the customer; a repeated order costs what it costs today.
  const earlier = mapOrderToCartLines(priced.menu, earlierOrder, { keepPrices: edited !== null });
  const lines = earlier.lines.map((line) => withPriceTold(line, priceRules));
  change((state) => ({
    earlierOrder: null,
    lines: [...lines, ...state.lines],
    storedLines: edited && lines,
  }));
  return earlier.skipped;
}

export async function readPriceRules({ change }: OrderPad) {
  const priceRules = await fetchPriceRules();
  if (priceRules) change(() => ({ priceRules }));
}
