/*
 * English texts for copying a menu to other branches, from choosing categories and targets through
 * the preview of differences to the result, along with refusals and the price lock.
 */
import type { branches as turkish } from '../tr/branches';

/**
 * Counts come in two styles. applied has _one and _other forms chosen by count, so 1 gives 'Menu
 * copied to 1 branch.'. countNew, countPrice and countSame take a plain n with no plural choice,
 * and passing count to them would leave {{n}} unfilled.
 */
export const branches: typeof turkish = {
  not_owner: 'You are not the owner of this branch.',
  owner_only: 'Branch tools are for the restaurant owner only.',
  same_restaurant: 'This restaurant cannot be its own target.',
  unknown_category: 'A selected category was not found; refresh the menu.',
  lock: {
    hint: 'Staff cannot change prices; the owner can.',
    title: 'Branch cannot change prices',
  },
  menu: {
    allCategories: 'Whole menu',
    applied_one: 'Menu copied to {{count}} branch.',
    applied_other: 'Menu copied to {{count}} branches.',
    apply: 'Apply',
    categories: 'Categories',
    copyPrices: 'Copy prices too',
    copyPricesHint: 'When off, existing prices are left alone.',
    countNew: 'New {{n}}',
    countPrice: 'Price change {{n}}',
    countSame: 'Unchanged {{n}}',
    noChanges: 'No changes.',
    open: 'Copy to Branches',
    preview: 'Preview',
    showUnchanged: 'Show unchanged',
    targets: 'Target branches',
    title: 'Copy Menu to Branches',
    col: {
      from: 'Current',
      kind: 'Type',
      name: 'Name',
      status: 'Status',
      to: 'New',
    },
    kind: {
      category: 'Category',
      modifier: 'Option',
      modifierGroup: 'Option group',
      product: 'Product',
      variant: 'Portion',
    },
    status: {
      new: 'New',
      price_changed: 'Price changes',
      unchanged: 'Unchanged',
    },
  },
};
