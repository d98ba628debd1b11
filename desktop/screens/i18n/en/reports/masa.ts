/*
 * English texts for the table-order report: period totals, rows per table, hourly activity and the
 * currently open tabs. Two rules are explained to the reader in the notes and hints. Open tabs are
 * a snapshot outside the selected period, and figures that were not recorded stay blank instead of
 * showing zero.
 */
import type { masa as turkish } from '../../tr/reports/masa';

/**
 * `openNote` and `hint.open` state the same rule, as do `unrecordedNote` and the hints for
 * `covers`, `extraFee` and `refund`, so edit them together. `unrecordedNote` says "three figures",
 * which matches those three metrics; recording one of them makes the sentence wrong.
 */
export const masa: typeof turkish = {
  empty: 'No table orders in this range.',
  hourlyDesc: 'Whole restaurant, tabs per hour',
  hourlyTitle: 'Table Orders — Hourly Activity',
  minuteUnit: 'min',
  noAvgMinutesNote: 'no tab closed',
  openNote:
    'Open tabs show the room as it is now; they do not belong to the selected period and are not added to the totals above.',
  unrecordedNote:
    'The program does not record the three figures below. A zero would read as if they had been measured, so they are left blank.',
  col: {
    area: 'Area',
    avgBasket: 'Avg. Basket',
    avgMinutes: 'Avg. Time',
    cancelled: 'Cancelled',
    cancelledAmount: 'Cancelled Amount',
    discount: 'Discount',
    net: 'Revenue',
    orders: 'Tabs',
    removed: 'Removed Items',
    table: 'Table',
    totals: 'House Total',
  },
  hint: {
    avgMinutes:
      'Average time from opening a tab to its payment. Blank when no tab was closed; “0 min” would read as if tables emptied at once.',
    covers: 'The number of guests at a table is not recorded. A zero would read as a measurement.',
    extraFee:
      'Table orders carry no extra fee or service charge; the delivery fee belongs to delivery orders. A zero would read as a measurement.',
    open: 'The room as it is now. It belongs to no period and is never added to the period totals.',
    refund: 'Refunds are not recorded. A zero would read as a measurement.',
  },
  metric: {
    avgBasket: 'Average Basket',
    avgMinutes: 'Average Table Time',
    covers: 'Number of Guests',
    extraFee: 'Total Extra Charges',
    netRevenue: 'Net Revenue',
    openAmount: 'Open Tabs, Amount',
    openCount: 'Open Tabs, Number',
    orderCount: 'Closed Tabs',
    refund: 'Refunded Amount',
  },
  section: {
    hourly: 'Hourly Activity',
    open: 'Open Tabs',
    payments: 'By Payment',
    rows: 'By Table',
    summary: 'Table Summary',
    unrecorded: 'Figures Not Recorded',
  },
};
