import type { CartLine } from '@core/cart/cart-line';
import { toEditedItems } from '@core/cart/order-items';
import { mapOrderToCartLines } from '@core/cart/reorder';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { OrderPad } from './order-pad';
import { editInput } from './order-request';
import type { OrderPadState } from './pad-state';

type Lines = readonly CartLine[];

const isSame = (some: Lines, others: Lines) =>
  JSON.stringify(toEditedItems(some)) === JSON.stringify(toEditedItems(others));

// By a press whose answer got lost. The cloud has put its own price on what was new.
const isSaved = (newest: Lines, sent: Lines) => {
  const [some, others] = [newest, sent].map((lines) =>
    JSON.stringify(toEditedItems(lines), (field, value) => (field === 'unitPriceKurus' ? undefined : value)),
  );
  return some === others;
};

const readOrder = (id: string) => readCloudOrNull(`/orders/${encodeURIComponent(id)}`, orderDtoSchema);

// Whether a change whose answer got lost has arrived: then nothing is left to change.
export async function isEditSaved(sent: OrderPadState, { id }: OrderDto): Promise<boolean> {
  const now = await readOrder(id);
  if (!now || !sent.priced) return false;
  const { lines } = mapOrderToCartLines(sent.priced.menu, now, { keepPrices: true });
  return isSaved(lines, sent.lines) && editInput(sent, now, sent.lines) === null;
}

// The cloud replaces an order's lines as a whole. Whatever another till has made of them meanwhile comes into the cart,
// before the lines that staff added here. True: they have to look again. The cloud itself is asked: its news of another
// till may still be on its way here.
export async function takeNewerLines({ store, change }: OrderPad, { id }: OrderDto): Promise<boolean> {
  const now = await readOrder(id);
  const { priced, storedLines, lines } = store.getState();
  if (!now || !priced || !storedLines) return false;

  const newerLines = mapOrderToCartLines(priced.menu, now, { keepPrices: true }).lines;
  if (isSame(newerLines, storedLines) || isSaved(newerLines, lines)) return false;

  const added = lines.filter((line) => storedLines.every((stored) => stored.id !== line.id));
  change(() => ({ storedLines: newerLines, lines: [...newerLines, ...added] }));
  return true;
}
