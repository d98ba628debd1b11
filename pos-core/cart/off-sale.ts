import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import type { CartLine } from './cart-line';
import { menuLine, productsOnSale } from './reorder';

// So the cloud refuses what the menu has lost since it came into the cart. The newest menu tells which lines are meant.
const OFF_SALE = [
  'orders.item_unavailable',
  'orders.invalid_item',
  'orders.variant_required',
  'orders.modifier_rule',
];

export const isOffSaleRefusal = (errorKey: string) => OFF_SALE.includes(errorKey);

export function linesOffSale(menu: MenuSnapshot | null, lines: readonly CartLine[]): CartLine[] {
  if (!menu) return [];
  const products = productsOnSale(menu);
  return lines.filter((line) => {
    const product = line.productId && products.get(line.productId);
    return line.productId && !(product && menuLine(product, line));
  });
}
