/*
 * English texts for taking an order: finding products, picking options, choosing a customer and
 * address, and confirming. They also cover the special paths, such as editing an existing order,
 * parking a cart when another call comes in, and saving offline under a provisional number until
 * the connection returns.
 */
import type { order as turkish } from '../tr/order';

/**
 * Some texts promise behaviour, so they must change with it: parked carts are cleared at midnight,
 * switching to a new order discards the cart, and deleting an address leaves earlier orders as
 * they are. The distance estimate multiplies the straight line by 1.3, so 2 km counts as 2.6 km.
 * In picker, count takes {{n}} and {{max}}, as in '1/3', while {{count}} in underMin and overMax
 * is the limit itself and not the number picked.
 */
export const order: typeof turkish = {
  cart: {
    empty: 'Cart is empty — start searching for products',
    notePlaceholder: 'Line note (e.g. no spice)',
  },
  confirmHint: 'Confirm with Ctrl+Enter',
  confirmPending: 'Sending…',
  confirmWithTotal: 'Confirm Order · {{total}}',
  created: 'Order #{{number}} taken and printed',
  createdOffline:
    'Offline — order saved as PROVISIONAL #{{number}}, it will sync when the connection returns',
  customer: {
    addressDeleteFailed: 'Could not delete the address',
    addressDeleted: 'Address deleted',
    addressOptional: 'Address (required for delivery)',
    deleteAddressBody:
      '“{{address}}” will be removed from the customer’s saved addresses. Orders already sent there keep their address.',
    deleteAddressTitle: 'Delete this address?',
    noAddress: 'No saved address',
    searchPlaceholder: 'Search by name or phone…',
  },
  editTitle: 'Edit order #{{number}}',
  edited: 'Order #{{number}} updated',
  error: { addressRequired: 'Select or enter an address for delivery', title: 'Order could not be taken:' },
  parked: {
    button: 'Parked carts ({{count}})',
    hint: 'Carts parked when another call came in. Cleared at midnight.',
  },
  picker: {
    basePrice: 'Base price · {{price}}',
    confirmWithPrice: 'Add to Cart · {{total}}',
    count: '{{n}}/{{max}}',
    duplicate: 'The same option cannot be picked twice',
    noOptions: 'No active options in this group — the product cannot be ordered',
    notePlaceholder: 'e.g. no onions, no pickles, well done',
    overMax: 'At most {{count}} can be picked',
    rule: '(min {{min}}, max {{max}})',
    ruleMin: 'choose at least {{min}}',
    underMin: 'Pick at least {{count}}',
  },
  quickNotes: { lineOpen: 'Add a quick note to this line', open: 'Quick notes' },
  quickProduct: {
    hint: 'Not saved to the menu; the line exists only on this order.',
    namePlaceholder: 'e.g. Extra sauce',
  },
  repeatSkipped: '{{count}} item(s) are no longer on the menu and were not added: {{items}}',
  replaceConfirm:
    'An order is in progress and the cart is not empty. Switching to the new order will DISCARD the current cart. Continue?',
  saveEdit: 'Save changes · {{total}}',
  search: {
    noMenu: 'Menu not loaded yet — the first sync needs an internet connection',
    noResults: 'No products found',
    placeholder: 'Search products… (↑/↓ select, Enter add)',
  },
  suggestions: { count: 'In {{count}} orders' },
  totals: {
    feeEstimate: 'Estimated distance (straight line × 1.3)',
    negative: 'Grand total cannot be negative — check the discount',
    outOfZone: 'Out of zone',
  },
};
