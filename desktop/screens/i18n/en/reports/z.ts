/*
 * English texts for the Z report: sales figures, breakdowns by channel, payment and courier, and
 * the outcome of printing.
 */
import type { z as turkish } from '../../tr/reports/z';

/**
 * `printWeb` covers the case where the report is open outside the desktop app, which is separate
 * from `printFailed`, an attempt that did not succeed.
 */
export const z: typeof turkish = {
  amount: 'Amount',
  cancelled: 'Cancelled / Rejected',
  cash: 'Cash',
  channel: 'Channel',
  count: 'Count',
  courier: 'Courier',
  courierCash: 'Cash to Hand Over',
  deliveryFee: 'Delivery Fees',
  discount: 'Discount',
  gross: 'Gross Sales',
  net: 'Net Revenue',
  orderCount: 'Number of Orders',
  payment: 'Payment',
  print: 'Print',
  printed: 'Z report sent to the printer',
  printFailed: 'Z report could not be printed',
  printWeb: 'Printing is available in the desktop app',
  surcharge: 'Extra Charges',
  section: {
    cancellations: 'Cancellations',
    channels: 'Channels',
    couriers: 'Couriers',
    payments: 'Payments',
    sales: 'Sales',
  },
};
