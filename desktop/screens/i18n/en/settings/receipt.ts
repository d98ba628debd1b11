/*
 * English texts for editing the receipt's header and footer and choosing what is printed on it.
 */
import type { receipt as turkish } from '../../tr/settings/receipt';

/**
 * `sections` is the heading of the choices, while `section` holds the label of each one.
 * `unitPrices` includes a sample, two items at 185.00 each.
 */
export const receipt: typeof turkish = {
  title: 'Receipt',
  header: 'Receipt Header',
  headerPlaceholder: 'Below the restaurant name, e.g. tax no',
  footer: 'Receipt Footer',
  footerPlaceholder: 'E.g. Enjoy your meal!',
  sections: 'Printed on the receipt',
  save: 'Save',
  saved: 'Receipt saved',
  section: {
    qr: 'Courier QR code',
    shopAddress: 'Restaurant address',
    shopPhone: 'Restaurant phone',
    confirmationCode: 'Platform confirmation code',
    distance: 'Distance',
    customerPhone: 'Customer phone',
    customerOrderCount: "Customer's order count",
    unitPrices: 'Unit price (2 x 185.00)',
  },
};
