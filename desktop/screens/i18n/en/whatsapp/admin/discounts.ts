/*
 * Holds the English texts for three kinds of discount (all products, wallet credit, first order)
 * and for the rows of a worked example.
 */
import type { discounts as turkish } from '../../../tr/whatsapp/admin/discounts';

/**
 * The limits in the error texts are plain words, 1 to 90 for `all` and 1 to 50 for `credit`, so
 * they do not follow a change in the limits they describe. In `how.rows.percent` the % sign
 * belongs to the text: 10 gives "10% discount".
 */
export const discounts: typeof turkish = {
  all: {
    errRate: 'The rate must be between 1 and 90.',
    options: 'Apply to options too',
    rate: 'Discount rate',
    title: 'Discount on All Products',
  },
  credit: {
    ceiling: 'Wallet limit',
    errCeiling: 'The wallet limit must be at least ₺1.00.',
    errRate: 'The rate must be between 1 and 50.',
    minBasket: 'Minimum basket',
    rate: 'Earning rate',
    title: 'Earn as You Eat · Wallet',
  },
  first: {
    amount: 'Discount amount',
    errAmount: 'Enter the discount amount.',
    minBasket: 'Minimum basket',
    title: 'First Order Discount',
  },
  how: {
    example: 'Worked example',
    rows: {
      credit: 'Wallet',
      earn: 'Earned on delivery',
      fee: 'Delivery fee',
      feeFree: 'Free',
      first: 'First order',
      percent: '{{percent}}% discount',
      subtotal: 'Subtotal',
      total: 'Total',
    },
  },
};
