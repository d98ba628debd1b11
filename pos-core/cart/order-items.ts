import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { OrderItemInput } from '@shared/domain/orders/create-order';
import { type CartLine, type CartModifier, lineBaseKurus, linePerUnitKurus, lineRepriced } from './cart-line';

// Without a price of its own, a line is priced by the cloud from the menu.
function toOrderItem(line: CartLine, ownPriceKurus: number | null): OrderItemInput {
  const note = line.note.trim();
  const common = { qty: line.qty, ...(note && { note }) };
  if (line.productId === null) {
    return { name: line.productName, unitPriceKurus: linePerUnitKurus(line), ...common, modifiers: [] };
  }
  return {
    productId: line.productId,
    ...(line.variantId && { variantId: line.variantId }),
    ...common,
    ...(ownPriceKurus !== null && { unitPriceKurus: ownPriceKurus }),
    modifiers: line.modifiers.map(({ modifierId }) => ({ modifierId })),
  };
}

export const toOrderItems = (lines: readonly CartLine[]) =>
  lines.map((line) => toOrderItem(line, lineRepriced(line) ? lineBaseKurus(line) : null));

const isPriceTold = ({ isPriceOpen, priceOverrideKurus }: CartLine) =>
  !isPriceOpen || typeof priceOverrideKurus === 'number';

// For all that is sent: what the customer was told is billed, whatever the menu says by then. Where nobody could know it,
// the cloud decides. Options always cost what the menu says: where `menu` has another price for one than the line, the dish
// makes up for it.
export function toToldItems(
  lines: readonly CartLine[],
  menu: Pick<MenuSnapshot, 'categories'> | null = null,
): OrderItemInput[] {
  const products = menu?.categories.flatMap((category) => category.products) ?? [];
  function dishKurus({ productId, modifiers }: CartLine, toldKurus: number) {
    const groups = products.find(({ id }) => id === productId)?.modifierGroups ?? [];
    const options = groups.flatMap((group) => group.modifiers);
    const priceOf = ({ modifierId, priceDeltaKurus }: CartModifier) =>
      options.find(({ id }) => id === modifierId)?.priceDeltaKurus ?? priceDeltaKurus;
    return modifiers.reduce((left, option) => left - priceOf(option), toldKurus);
  }
  return lines.map((line) =>
    toOrderItem(line, isPriceTold(line) ? Math.max(0, dishKurus(line, linePerUnitKurus(line))) : null),
  );
}
