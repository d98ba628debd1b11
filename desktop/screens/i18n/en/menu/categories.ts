/*
 * English texts for listing, adding, editing and deleting menu categories.
 */
import type { categories as turkish } from '../../tr/menu/categories';

export const categories: typeof turkish = {
  delete: 'Delete category',
  edit: 'Edit Category',
  empty: 'No categories yet',
  new: 'New Category',
  title: 'Categories',
};
