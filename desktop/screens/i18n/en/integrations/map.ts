/*
 * English texts for linking platform items to products and options on the restaurant's own menu.
 */
import type { map as turkish } from '../../tr/integrations/map';

/**
 * An item without a platform id can't be mapped, which is what noExternalId tells the user.
 * variantNone is a real choice and not an empty state: it maps to the product itself.
 */
export const map: typeof turkish = {
  action: 'Map',
  brand: 'Brand',
  empty: 'No unmapped platform items',
  externalName: 'Platform item',
  kindLabel: 'Type',
  last: 'Last',
  modalTitle: 'Map "{{name}}"',
  noExternalId: 'No platform id — this item cannot be mapped',
  noMenu: 'Menu not loaded yet — the first sync needs an internet connection',
  platform: 'Platform',
  saved: 'Mapping saved — you can retry the failed events',
  searchModifier: 'Search the menu for an option',
  searchProduct: 'Search the menu for a product',
  seen: 'Seen',
  subtitle: 'Items that came from a platform but match nothing on the menu',
  title: 'Mapping',
  variant: 'Portion',
  variantNone: 'No portion (the product itself)',
  kind: {
    modifier: 'Option',
    product: 'Product',
  },
};
