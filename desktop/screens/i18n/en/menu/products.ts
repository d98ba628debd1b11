/*
 * English texts for the products in a category; {{count}} picks the singular or plural, '1
 * portion' or '2 portions'.
 */
import type { products as turkish } from '../../tr/menu/products';

export const products: typeof turkish = {
  count_one: '{{count}} product',
  count_other: '{{count}} products',
  edit: 'Edit Product',
  empty: 'No products in this category',
  new: 'New Product',
  title: 'Products',
  variantCount_one: '{{count}} portion',
  variantCount_other: '{{count}} portions',
};
