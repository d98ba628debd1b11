/*
 * Gathers the English texts for managing the menu: general messages and warnings at the top level,
 * and imported branches for categories, products, portions, option groups and price rules. attach,
 * modifiers and tabs are written in place.
 */
import type { menu as turkish } from '../tr/menu';
import { categories } from './menu/categories';
import { col } from './menu/col';
import { form } from './menu/form';
import { groups } from './menu/groups';
import { pricing } from './menu/pricing';
import { products } from './menu/products';
import { variants } from './menu/variants';

/**
 * Removing an active option can leave a group short of its minimum, and products with that group
 * can't be ordered then. lastModifierWarning is for the last active option, neededModifierWarning
 * for falling below {{min}}: with a minimum of 2 and two active options, removing one leaves 1. A
 * record used in past orders can't be deleted, so in_use points to deactivating it.
 */
export const menu: typeof turkish = {
  activeFor: '{{name}} active',
  category_in_use: 'The category has products — delete or move them first',
  deleteConfirm: 'Delete "{{name}}"?',
  in_use: 'This record was used in past orders — it cannot be deleted, deactivate it instead',
  inactive: 'Inactive',
  lastModifierWarning:
    'Removing the LAST active option of "{{group}}" — products carrying this group become unorderable. Continue?',
  neededModifierWarning:
    'At least {{min}} of "{{group}}" must be chosen, and fewer active options will be left — products carrying this group become unorderable. Continue?',
  not_found: 'Record not found — refresh the menu',
  onSaleFor: '{{name}} on sale',
  price_locked: 'Only the owner can change menu prices in this branch.',
  reorder: 'Reorder',
  search: 'Search products',
  searchEmpty: 'No matching products',
  searchTitle: 'Search: “{{query}}”',
  select_rule: 'Min selections cannot exceed max selections',
  soldOut: 'Sold out',
  stockOut: 'Sold out (stock)',
  title: 'Menu Management',
  unavailable: 'Menu could not be loaded — check the server connection',
  attach: {
    edit: 'Edit',
    none: 'No modifier groups attached',
    title: '{{name}} — option groups',
  },
  categories,
  col,
  form,
  groups,
  modifiers: {
    edit: 'Edit Option',
    empty: 'No options in this group',
    new: 'New Option',
  },
  pricing,
  products,
  tabs: {
    groups: 'Modifier groups',
    pricing: 'Price rules',
    products: 'Products',
  },
  variants,
};
