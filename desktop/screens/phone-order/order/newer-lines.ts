import { toEditedItems } from '@core/cart/order-items';
import { mapOrderToCartLines } from '@core/cart/reorder';
import { bridge } from '@screens/base/bridge';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderPad } from './order-pad';

// The cloud replaces an order's lines as a whole. Whatever another till has made of them meanwhile comes into the cart,
// before the lines that staff added here. True: they have to look again.
export async function takeNewerLines({ store, change }: OrderPad, { id }: OrderDto): Promise<boolean> {
  const found = await bridge.orders.get(id).catch(() => null);
  const { priced, storedLines, lines } = store.getState();
  if (!found || !priced || !storedLines) return false;

  const newerLines = mapOrderToCartLines(priced.menu, found.order, { keepPrices: true }).lines;
  const newest = JSON.stringify(toEditedItems(newerLines));
  // As staff took them over; or as they have them now, saved by a press whose answer got lost.
  if ([storedLines, lines].some((known) => JSON.stringify(toEditedItems(known)) === newest)) return false;

  const added = lines.filter((line) => storedLines.every((stored) => stored.id !== line.id));
  change(() => ({ storedLines: newerLines, lines: [...newerLines, ...added] }));
  return true;
}
