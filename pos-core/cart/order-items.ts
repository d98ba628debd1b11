import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { type CartLine, lineBaseKurus, linePerUnitKurus, lineRepriced } from './cart-line';

function toOrderItem(line: CartLine, hasOwnPrice: boolean): OrderItemInput {
  const note = line.note.trim();
  const common = { qty: line.qty, ...(note && { note }) };
  if (line.productId === null) {
    return { name: line.productName, unitPriceKurus: linePerUnitKurus(line), ...common, modifiers: [] };
  }
  return {
    productId: line.productId,
    ...(line.variantId && { variantId: line.variantId }),
    ...common,
    // Without a price of its own, a line is priced by the cloud from the menu.
    ...(hasOwnPrice && { unitPriceKurus: lineBaseKurus(line) }),
    modifiers: line.modifiers.map(({ modifierId }) => ({ modifierId })),
  };
}

export const toOrderItems = (lines: readonly CartLine[]) =>
  lines.map((line) => toOrderItem(line, lineRepriced(line)));

// For all that is sent: what the customer was told is billed, whatever the menu says by then. Where nobody could know it,
// the cloud decides.
export const toToldItems = (lines: readonly CartLine[]) =>
  lines.map((line) => toOrderItem(line, !line.isPriceOpen || typeof line.priceOverrideKurus === 'number'));
