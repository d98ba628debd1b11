import type { CartLine } from '@core/cart/cart-line';
import { toToldItems } from '@core/cart/order-items';
import { mapOrderToCartLines } from '@core/cart/reorder';
import { findRound } from '@core/tables/round-lines';
import { sendCloud } from '@screens/base/cloud-send';
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import type { OrderEditInput } from '@shared/domain/orders/order-changes';
import type { OrderPad } from './order-pad';
import { editInput } from './order-request';
import type { OrderPadState } from './pad-state';

const readOrder = (id: string) =>
  sendCloud('GET', `/orders/${encodeURIComponent(id)}`, undefined, orderDtoSchema);

const hasJust = ({ items }: OrderDto, sent: readonly OrderItemInput[]) =>
  findRound([], items, sent)?.length === items.length;

// Whether a change whose answer got lost has arrived: then nothing is left to change.
export async function isEditSaved(sent: OrderPadState, { id }: OrderDto, edit: OrderEditInput) {
  const now = await readOrder(id);
  if (!now.ok || (edit.items && !hasJust(now.data, edit.items))) return false;
  return editInput(sent, now.data, sent.lines, sent.menu) === null;
}

const contentOf = (lines: readonly CartLine[]) => JSON.stringify(toToldItems(lines));

// The cloud replaces an order's lines as a whole. Whatever another till has made of them meanwhile comes into the cart,
// before the lines that staff added here, and they have to look again. The cloud itself is asked: its news of another till
// may still be on its way here. Answers why nothing can be sent yet.
export async function checkNewestLines(
  { store, change }: OrderPad,
  { id }: OrderDto,
): Promise<string | null> {
  const now = await readOrder(id);
  if (!now.ok) return now.errorKey;
  const { priced, storedLines, unheard, lines } = store.getState();
  if (!priced || !storedLines) return null;

  if (unheard?.edit.items && hasJust(now.data, unheard.edit.items)) {
    change(() => ({ storedLines: unheard.lines }));
    return null;
  }
  const newerLines = mapOrderToCartLines(priced.menu, now.data, { keepPrices: true }).lines;
  if (contentOf(newerLines) === contentOf(storedLines)) return null;

  const added = lines.filter((line) => storedLines.every((stored) => stored.id !== line.id));
  change(() => ({ storedLines: newerLines, lines: [...newerLines, ...added] }));
  return 'dispatch.assign_conflict';
}
