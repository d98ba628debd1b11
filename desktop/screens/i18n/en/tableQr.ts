/*
 * English texts for QR codes on tables: printing and renewing them, and answering the orders,
 * waiter calls and bill requests that guests send.
 */
import type { tableQr as turkish } from '../tr/tableQr';

/**
 * `badge` and `kind` hold the same three labels under lower-case and upper-case keys, so a changed
 * word belongs in both. `codes.rotateMessage` warns that renewing stops the printed code from
 * working, which is why a new one must be printed for the table.
 */
export const tableQr: typeof turkish = {
  ack: 'Done',
  badge: {
    bill: 'Bill',
    order: 'QR order',
    waiter: 'Waiter',
  },
  codes: {
    download: 'Download the {{table}} QR code',
    print: 'Print',
    printHint: 'Scan for the menu',
    rotate: 'Renew QR code',
    rotateMessage: 'The old printed QR code stops working; print the new one for the table.',
    rotateTitle: 'Renew the QR code of {{table}}?',
    rotated: '{{table}}: QR code renewed',
    saveFailed: 'The QR code could not be saved',
    saved: 'Saved: {{file}}',
    title: 'QR Codes',
  },
  confirm: 'Approve',
  confirmed: '{{table}}: order sent to the kitchen',
  kind: {
    BILL: 'Bill',
    ORDER: 'QR order',
    WAITER: 'Waiter',
  },
  reject: 'Reject',
  rejected: '{{table}}: order rejected',
  request_closed: 'This request has been answered already',
  review: 'Review',
  reviewTitle: '{{table}} · QR order',
  settings: {
    calls: 'Waiter calls and bill requests',
    ordering: 'Ordering from the table',
    title: 'QR Menu',
  },
  stripTitle: 'Table requests',
  toast: {
    bill: '{{table}}: asking for the bill',
    order: '{{table}}: QR order waiting for approval',
    waiter: '{{table}}: calling a waiter',
  },
  total: 'Total',
};
