import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { expect, test } from 'vitest';
import { describeExpenseAudit } from './audit-sentences';

const KEYS = { audit: 'audit', category: 'category' };
const expenses: Record<string, Partial<ExpenseDto>> = {
  rent: { title: 'Mart kirası', category: 'RENT', amountKurus: 500_000 },
  unnamed: { title: null, category: 'SGK', amountKurus: 12_345 },
};

// "key" or "key(value, value)".
const describeRow = (action: string, meta: Record<string, unknown> | null) =>
  describeExpenseAudit(
    (key, values) => (values ? `${key}(${Object.values(values).join(', ')})` : key),
    { action, meta },
    KEYS,
    (id) => expenses[id] as ExpenseDto,
  );

test.each([
  ['CASH_OPENING_SET', { fromKurus: null, toKurus: 150_000 }, 'audit.cashOpening(—, ₺1.500,00)'],
  ['CASH_OPENING_SET', { fromKurus: 100 }, 'audit.cashOpening(₺1,00, —)'],
  ['CASH_OPENING_SET', { fromKurus: 100.5, toKurus: '100' }, 'audit.cashOpening(—, —)'],
  [
    'EXPENSE_CREATED',
    { title: 'Un', category: 'RAW_MATERIAL', amountKurus: 100 },
    'audit.expenseCreated(Un, ₺1,00)',
  ],
  [
    'EXPENSE_DELETED',
    { title: '', category: 'RENT', amountKurus: 100 },
    'audit.expenseDeleted(category.RENT, ₺1,00)',
  ],
  ['EXPENSE_PAID', { expenseId: 'rent' }, 'audit.expensePaidNamed(Mart kirası, ₺5.000,00)'],
  ['EXPENSE_PAID', { expenseId: 'unnamed' }, 'audit.expensePaidNamed(category.SGK, ₺123,45)'],
  ['EXPENSE_PAID', { expenseId: 'of another month' }, 'audit.expensePaid'],
  ['EXPENSE_PAID', null, 'audit.expensePaid'],
  ['DAY_OPENING_SAVED', { businessDate: '2025-03-04', toKurus: 100 }, 'audit.dayOpening(04.03, ₺1,00)'],
  [
    'DAY_OPENING_SAVED',
    { businessDate: 'yesterday', fromKurus: 0, toKurus: 100 },
    'audit.dayOpeningChanged(—, ₺0,00, ₺1,00)',
  ],
  [
    'COURIER_CASH_RECEIVED',
    { courierName: 'Ali', amountKurus: 100 },
    'audit.courierCashReceived(Ali, ₺1,00)',
  ],
  ['COURIER_CASH_REMOVED', { amountKurus: 100 }, 'audit.courierCashRemoved(—, ₺1,00)'],
  [
    'DAY_CLOSE_SAVED',
    { businessDate: '2025-03-04', overwrite: true, differenceKurus: -2500 },
    'audit.dayCloseChanged(04.03, audit.dayShort(₺25,00))',
  ],
  [
    'DAY_CLOSE_SAVED',
    { businessDate: '2025-03-04', differenceKurus: 2500 },
    'audit.dayClose(04.03, audit.dayOver(₺25,00))',
  ],
  ['DAY_CLOSE_SAVED', { businessDate: '2025-03-04' }, 'audit.dayClose(04.03, audit.dayEven)'],
  ['SAFE_MOVED', {}, 'SAFE_MOVED'],
])('%s with %o', (action, meta, sentence) => {
  expect(describeRow(action, meta)).toBe(sentence);
});
