/*
 * English column headings for the menu's products and options.
 */
import type { col as turkish } from '../../tr/menu/col';

export const col: typeof turkish = {
  active: 'Active',
  delta: 'Price difference',
  modifier: 'Option',
  onSale: 'On sale',
  price: 'Price',
  product: 'Product',
};
