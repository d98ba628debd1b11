import { mapOrderToCartLines } from '@core/cart/reorder';
import { readMenu } from '@screens/base/menu';
import { fetchPriceRules } from '@screens/order-parts/price-rules';
import type { OrderPad } from './order-pad';

const RULES_WAIT_MS = 1000;

// A slow cloud keeps nobody waiting.
const rulesRead = ({ store }: OrderPad) =>
  new Promise<void>((resolve) => {
    const look = () => store.getState().priceRules && end();
    const stop = store.subscribe(look);
    const timer = setTimeout(end, RULES_WAIT_MS);
    function end() {
      stop();
      clearTimeout(timer);
      resolve();
    }
    look();
  });

// Answers with the names of those lines of the earlier order that the menu no longer has.
export async function updateMenu(pad: OrderPad, isOutdated: boolean): Promise<string[]> {
  const { store, change } = pad;
  const menu = await readMenu(isOutdated);
  change(() => ({ isMenuRead: true, menu }));
  // Staff tell the customer at once what it costs at this hour.
  if (store.getState().earlierOrder) await rulesRead(pad);

  const { priced, earlierOrder, edited } = store.getState();
  if (!priced || !earlierOrder) return [];
  // A change keeps the prices agreed with the customer; a repeated order costs what it costs today.
  const { lines, skipped } = mapOrderToCartLines(priced.menu, earlierOrder, { keepPrices: edited !== null });
  change((state) => ({
    earlierOrder: null,
    lines: [...lines, ...state.lines],
    storedLines: edited && skipped.length === 0 ? lines : null,
  }));
  return skipped;
}

export async function readPriceRules({ change }: OrderPad) {
  const priceRules = await fetchPriceRules();
  change(() => ({ priceRules }));
}
