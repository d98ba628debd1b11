import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { expect, test } from 'vitest';
import { describeExpenseAudit } from './audit-sentences';

/**
 * Just the three fields that the sentence is made from. The unnamed expense has to fall back on
 * its category.
 */
const expenses: Record<string, Partial<ExpenseDto>> = {
  rent: { title: 'Mart kirası', category: 'RENT', amountKurus: 500_000 },
  unnamed: { title: null, category: 'SGK', amountKurus: 12_345 },
};

// "key" or "key(value, value)".
const describeRow = (action: string, meta: Record<string, unknown> | null) =>
  describeExpenseAudit(
    (key, values) => (values ? `${key}(${Object.values(values).join(', ')})` : key),
    { action, meta },
    (id) => expenses[id] as ExpenseDto,
  );

// The values print in the order in which the code lists them, so reordering those fields breaks a
// row here even though a real translation would read the same. A dash marks a value that could not
// be read: 100.5 is no whole number of kuruş, and '100' is text. An opening that was 0 before
// still counts as changed, while one without an earlier amount does not. An action that has no
// sentence comes back as it is.
test.each([
  ['CASH_OPENING_SET', { fromKurus: null, toKurus: 150_000 }, 'preacc.audit.cashOpening(—, ₺1.500,00)'],
  ['CASH_OPENING_SET', { fromKurus: 100 }, 'preacc.audit.cashOpening(₺1,00, —)'],
  ['CASH_OPENING_SET', { fromKurus: 100.5, toKurus: '100' }, 'preacc.audit.cashOpening(—, —)'],
  [
    'EXPENSE_CREATED',
    { title: 'Un', category: 'RAW_MATERIAL', amountKurus: 100 },
    'preacc.audit.expenseCreated(Un, ₺1,00)',
  ],
  [
    'EXPENSE_DELETED',
    { title: '', category: 'RENT', amountKurus: 100 },
    'preacc.audit.expenseDeleted(expenseCategory.RENT, ₺1,00)',
  ],
  ['EXPENSE_PAID', { expenseId: 'rent' }, 'preacc.audit.expensePaidNamed(Mart kirası, ₺5.000,00)'],
  ['EXPENSE_PAID', { expenseId: 'unnamed' }, 'preacc.audit.expensePaidNamed(expenseCategory.SGK, ₺123,45)'],
  ['EXPENSE_PAID', { expenseId: 'of another month' }, 'preacc.audit.expensePaid'],
  ['EXPENSE_PAID', null, 'preacc.audit.expensePaid'],
  [
    'DAY_OPENING_SAVED',
    { businessDate: '2025-03-04', toKurus: 100 },
    'preacc.audit.dayOpening(04.03, ₺1,00)',
  ],
  [
    'DAY_OPENING_SAVED',
    { businessDate: 'yesterday', fromKurus: 0, toKurus: 100 },
    'preacc.audit.dayOpeningChanged(—, ₺0,00, ₺1,00)',
  ],
  [
    'COURIER_CASH_RECEIVED',
    { courierName: 'Ali', amountKurus: 100 },
    'preacc.audit.courierCashReceived(Ali, ₺1,00)',
  ],
  ['COURIER_CASH_REMOVED', { amountKurus: 100 }, 'preacc.audit.courierCashRemoved(—, ₺1,00)'],
  [
    'DAY_CLOSE_SAVED',
    { businessDate: '2025-03-04', overwrite: true, differenceKurus: -2500 },
    'preacc.audit.dayCloseChanged(04.03, preacc.audit.dayShort(₺25,00))',
  ],
  [
    'DAY_CLOSE_SAVED',
    { businessDate: '2025-03-04', differenceKurus: 2500 },
    'preacc.audit.dayClose(04.03, preacc.audit.dayOver(₺25,00))',
  ],
  ['DAY_CLOSE_SAVED', { businessDate: '2025-03-04' }, 'preacc.audit.dayClose(04.03, preacc.audit.dayEven)'],
  ['SAFE_MOVED', {}, 'SAFE_MOVED'],
])('%s with %o', (action, meta, sentence) => {
  // An expense id that the lookup does not know and a row without any meta both lead to the
  // sentence that names no expense.
  expect(describeRow(action, meta)).toBe(sentence);
});
