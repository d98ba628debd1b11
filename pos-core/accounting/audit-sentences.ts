import type { Translate } from '@core/translate';
import { formatKurus } from '@shared/domain/money/kurus';
import type { AdminAuditRow } from '@shared/domain/orders/order-history';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { expenseDateLabel } from './expense-dates';

// The log lists this many rows until staff ask for all.
export const AUDIT_VISIBLE_ROWS = 10;

// Where the catalogue keeps the sentences and the names of the categories.
export type AuditTextKeys = { audit: string; category: string };

type FindExpense = (id: string) => ExpenseDto | undefined;

const MISSING = '—';

// Whatever an older version wrote into the log, a row can still be read.

const money = (value: unknown) => (Number.isSafeInteger(value) ? formatKurus(value as number) : MISSING);

const dayOf = (value: unknown) =>
  typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? expenseDateLabel(value, false) : MISSING;

const textOf = (value: unknown) => (typeof value === 'string' && value !== '' ? value : null);

function nameOf(translate: Translate, keys: AuditTextKeys, title: unknown, category: unknown): string {
  const name = textOf(title);
  if (name) return name;
  return textOf(category) ? translate(`${keys.category}.${category}`) : MISSING;
}

export function describeExpenseAudit(
  translate: Translate,
  { action, meta: storedMeta }: Pick<AdminAuditRow, 'action' | 'meta'>,
  keys: AuditTextKeys,
  findExpense?: FindExpense,
): string {
  const meta = storedMeta ?? {};
  const say = (event: string, values?: Record<string, string>) => translate(`${keys.audit}.${event}`, values);
  const expense = () => ({
    title: nameOf(translate, keys, meta.title, meta.category),
    amount: money(meta.amountKurus),
  });
  const cash = () => ({ courier: textOf(meta.courierName) ?? MISSING, amount: money(meta.amountKurus) });
  const change = () => ({ from: money(meta.fromKurus), to: money(meta.toKurus) });

  switch (action) {
    case 'CASH_OPENING_SET':
      return say('cashOpening', change());
    case 'EXPENSE_CREATED':
      return say('expenseCreated', expense());
    case 'EXPENSE_DELETED':
      return say('expenseDeleted', expense());
    case 'EXPENSE_PAID': {
      const paid = typeof meta.expenseId === 'string' && findExpense?.(meta.expenseId);
      if (!paid) return say('expensePaid');
      const title = nameOf(translate, keys, paid.title, paid.category);
      return say('expensePaidNamed', { title, amount: money(paid.amountKurus) });
    }
    case 'DAY_OPENING_SAVED': {
      const date = dayOf(meta.businessDate);
      return meta.fromKurus == null
        ? say('dayOpening', { date, amount: money(meta.toKurus) })
        : say('dayOpeningChanged', { date, ...change() });
    }
    case 'COURIER_CASH_RECEIVED':
      return say('courierCashReceived', cash());
    case 'COURIER_CASH_REMOVED':
      return say('courierCashRemoved', cash());
    case 'DAY_CLOSE_SAVED':
      return say(meta.overwrite === true ? 'dayCloseChanged' : 'dayClose', {
        date: dayOf(meta.businessDate),
        result: describeDifference(say, meta.differenceKurus),
      });
    default:
      return action;
  }
}

function describeDifference(
  say: (event: string, values?: Record<string, string>) => string,
  difference: unknown,
): string {
  const kurus = typeof difference === 'number' ? difference : 0;
  if (kurus === 0) return say('dayEven');
  return kurus < 0 ? say('dayShort', { amount: money(-kurus) }) : say('dayOver', { amount: money(kurus) });
}
