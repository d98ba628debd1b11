/*
 * Turns one stored audit row into a translated sentence. The action picks the translation, and
 * small readers check each value of the row's untyped meta before it is shown, so a wrong or
 * absent value becomes a dash or a plainer sentence instead of an error. For a paid expense the
 * name and amount come from the expense itself, looked up by id, and not from the row.
 */
import type { Translate } from '@core/translate';
import { formatKurus } from '@shared/domain/money/kurus';
import type { AdminAuditRow } from '@shared/domain/orders/order-history';
import { EXPENSE_CATEGORIES, type ExpenseDto } from '@shared/records/accounting/expenses';
import { expenseDateLabel } from './expense-dates';

// The log lists this many rows until staff ask for all.
export const AUDIT_VISIBLE_ROWS = 10;

type FindExpense = (id: string) => ExpenseDto | undefined;

const MISSING = '—';

// Whatever an older version wrote into the log, a row can still be read.

const money = (value: unknown) => (Number.isSafeInteger(value) ? formatKurus(value as number) : MISSING);

/**
 * Only the shape is checked before the label is made, so 'yesterday' gives a dash and '2025-03-04'
 * gives 04.03.
 */
const dayOf = (value: unknown) =>
  typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value) ? expenseDateLabel(value, false) : MISSING;

/**
 * Empty text becomes null, so that ?? in the callers moves on to the next choice.
 */
const textOf = (value: unknown) => (typeof value === 'string' && value !== '' ? value : null);

/**
 * Tries the title, then the translated category, then the category's raw text, then a dash. The
 * raw text keeps a category readable that is not in the list and so has no translation key to rely
 * on.
 */
function nameOf(translate: Translate, title: unknown, category: unknown): string {
  const known = EXPENSE_CATEGORIES.find((one) => one === category);
  return textOf(title) ?? (known ? translate(`expenseCategory.${known}`) : (textOf(category) ?? MISSING));
}

export function describeExpenseAudit(
  translate: Translate,
  { action, meta: storedMeta }: Pick<AdminAuditRow, 'action' | 'meta'>,
  findExpense?: FindExpense,
): string {
  const meta = storedMeta ?? {};
  // These are functions so that a value is read and translated only in the case that uses it.
  const expense = () => ({
    title: nameOf(translate, meta.title, meta.category),
    amount: money(meta.amountKurus),
  });
  const cash = () => ({ courier: textOf(meta.courierName) ?? MISSING, amount: money(meta.amountKurus) });
  const change = () => ({ from: money(meta.fromKurus), to: money(meta.toKurus) });

  switch (action) {
    case 'CASH_OPENING_SET':
      return translate('preacc.audit.cashOpening', change());
    case 'EXPENSE_CREATED':
      return translate('preacc.audit.expenseCreated', expense());
    case 'EXPENSE_DELETED':
      return translate('preacc.audit.expenseDeleted', expense());
    case 'EXPENSE_PAID': {
      // Without a lookup, a text id or a match, the result is falsy and the sentence names no
      // expense.
      const paid = typeof meta.expenseId === 'string' && findExpense?.(meta.expenseId);
      if (!paid) return translate('preacc.audit.expensePaid');
      const title = nameOf(translate, paid.title, paid.category);
      return translate('preacc.audit.expensePaidNamed', { title, amount: money(paid.amountKurus) });
    }
    case 'DAY_OPENING_SAVED': {
      const date = dayOf(meta.businessDate);
      // The loose comparison catches both null and undefined. An earlier amount of 0 is a real one
      // and reads as a change.
      return meta.fromKurus == null
        ? translate('preacc.audit.dayOpening', { date, amount: money(meta.toKurus) })
        : translate('preacc.audit.dayOpeningChanged', { date, ...change() });
    }
    case 'COURIER_CASH_RECEIVED':
      return translate('preacc.audit.courierCashReceived', cash());
    case 'COURIER_CASH_REMOVED':
      return translate('preacc.audit.courierCashRemoved', cash());
    case 'DAY_CLOSE_SAVED':
      return translate(meta.overwrite === true ? 'preacc.audit.dayCloseChanged' : 'preacc.audit.dayClose', {
        date: dayOf(meta.businessDate),
        result: describeDifference(translate, meta.differenceKurus),
      });
    default:
      return action;
  }
}

function describeDifference(translate: Translate, difference: unknown): string {
  // Anything but a number counts as no difference, so an absent value reads as an even day.
  const kurus = typeof difference === 'number' ? difference : 0;
  if (kurus === 0) return translate('preacc.audit.dayEven');
  // The sentence itself says short or over, so the amount loses its sign: -2500 becomes short by
  // ₺25,00.
  return kurus < 0
    ? translate('preacc.audit.dayShort', { amount: money(-kurus) })
    : translate('preacc.audit.dayOver', { amount: money(kurus) });
}
