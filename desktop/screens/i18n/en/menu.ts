import type { menu as turkish } from '../tr/menu';

export const menu: typeof turkish = {
  activeFor: '{{name}} active',
  attach: {
    none: 'No modifier groups attached',
    title: '{{name}} — option groups',
  },
  categories: {
    empty: 'No categories yet',
  },
  category_in_use: 'The category has products — delete or move them first',
  deleteConfirm: 'Delete "{{name}}"?',
  form: {
    absolutePrice: 'Price (the full price when this portion is chosen)',
    imageUploading: 'Uploading…',
    priceDelta: 'Price Delta (may be negative)',
  },
  groups: {
    empty: 'No option groups yet',
    pick: 'Pick a modifier group on the left',
    rule: 'min {{min}}, max {{max}}',
  },
  in_use: 'This record was used in past orders — it cannot be deleted, deactivate it instead',
  lastModifierWarning:
    'Removing the LAST active option of "{{group}}" — products carrying this group become unorderable. Continue?',
  modifiers: {
    empty: 'No options in this group',
  },
  not_found: 'Record not found — refresh the menu',
  onSaleFor: '{{name}} on sale',
  price_locked: 'Only the owner can change menu prices in this branch.',
  pricing: {
    deleteConfirm: 'Delete rule “{{name}}”?',
    empty: 'No price rules yet',
    hint: 'Discount or fixed price for categories or products in a day/time window; never applied to platform orders.',
    invalid: 'Incomplete rule: name, at least one day, a scope and a channel are required.',
    percentOff: '{{pct}}% off',
    windowHint: 'An end before the start crosses midnight; equal times mean all day.',
  },
  products: {
    empty: 'No products in this category',
  },
  search: 'Search products',
  searchEmpty: 'No matching products',
  searchTitle: 'Search: “{{query}}”',
  select_rule: 'Min selections cannot exceed max selections',
  soldOut: 'Sold out',
  stockOut: 'Sold out (stock)',
  tabs: {
    groups: 'Modifier groups',
    pricing: 'Price rules',
    products: 'Products',
  },
  title: 'Menu Management',
  unavailable: 'Menu could not be loaded — check the server connection',
  variants: {
    empty: "No portions — the product's own price applies",
  },
};
