/*
 * English log lines for bookkeeping events: day openings and closes, expenses and courier cash.
 */
import type { audit as turkish } from '../../tr/preacc/audit';

/**
 * dayEven, dayOver and dayShort are fragments in lower case that fit the {{result}} of a day
 * close, as in 'Day close 3 May: 20 short'. A corrected opening shows the old and new amounts, a
 * corrected close just the result.
 */
export const audit: typeof turkish = {
  cashOpening: 'Opening cash {{from}} → {{to}}',
  count: '{{count}} entries',
  courierCashReceived: '{{courier}} handed over cash: {{amount}}',
  courierCashRemoved: '{{courier}} cash handover undone: {{amount}}',
  dayClose: 'Day close {{date}}: {{result}}',
  dayCloseChanged: 'Day close corrected {{date}}: {{result}}',
  dayEven: 'till balanced',
  dayOpening: 'Morning opening {{date}}: {{amount}} in the till',
  dayOpeningChanged: 'Morning opening corrected {{date}}: {{from}} → {{to}}',
  dayOver: '{{amount}} over',
  dayShort: '{{amount}} short',
  empty: 'No entries this month',
  expenseCreated: 'Expense added: {{title}} · {{amount}}',
  expenseDeleted: 'Expense deleted: {{title}} · {{amount}}',
  expensePaid: 'Expense marked paid',
  expensePaidNamed: 'Expense paid: {{title}} · {{amount}}',
  latest: 'Latest: {{when}} · {{what}}',
  showAll: 'Show all ({{count}})',
  system: 'System',
  title: 'Logs',
};
