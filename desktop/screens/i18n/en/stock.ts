/*
 * English title for stock, typed by its Turkish counterpart.
 */
import type { stock as turkish } from '../tr/stock';

export const stock: typeof turkish = {
  title: 'Stock',
};
