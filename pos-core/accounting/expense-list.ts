/*
 * Filters, sorts and totals expenses for a list. The status of an expense is derived from its
 * payment, its due day and today; the sorting and the overdue count both rest on it. The functions
 * leave the rows they are given as they are and return new arrays or figures.
 */
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { ExpenseCategory, ExpenseDto } from '@shared/records/accounting/expenses';

export type ExpenseStatus =
  | { kind: 'paid' | 'unpaid'; due: null }
  // Payable until that day, or already late.
  | { kind: 'due' | 'overdue'; due: string };

export function expenseStatus(
  { isPaid, dueOn }: Pick<ExpenseDto, 'isPaid' | 'dueOn'>,
  today: string,
): ExpenseStatus {
  if (isPaid) return { kind: 'paid', due: null };
  if (!dueOn) return { kind: 'unpaid', due: null };
  // A bill due today isn't late yet; ISO days compare correctly as text.
  return { kind: dueOn < today ? 'overdue' : 'due', due: dueOn };
}

export const ALL_CATEGORIES = 'ALL';

export type ExpenseFilter = {
  category: ExpenseCategory | typeof ALL_CATEGORIES;
  status: 'all' | 'unpaid';
  query: string;
};

export const EMPTY_RECORD_FILTER: Readonly<ExpenseFilter> = {
  category: ALL_CATEGORIES,
  status: 'all',
  query: '',
};

/**
 * A query of spaces alone doesn't count as a filter, just as it hides nothing in the search.
 */
export const isFilterActive = ({ category, status, query }: ExpenseFilter) =>
  category !== ALL_CATEGORIES || status !== 'all' || query.trim() !== '';

type CategoryLabel = (category: ExpenseCategory) => string;

export function filterExpenses(
  rows: readonly ExpenseDto[],
  { category, status, query }: ExpenseFilter,
  labelOf: CategoryLabel,
): ExpenseDto[] {
  // A blank query becomes an empty needle, which is found in every text, so it needs no case of
  // its own.
  const needle = lowerTr(query.trim());
  return rows.filter(
    (expense) =>
      (category === ALL_CATEGORIES || category === expense.category) &&
      (status === 'all' || !expense.isPaid) &&
      searchableText(expense, labelOf).includes(needle),
  );
}

// A line for each field: no search matches the end of one and the beginning of the next.
const searchableText = (expense: ExpenseDto, labelOf: CategoryLabel) =>
  [
    expense.title,
    expense.note,
    expense.vendor,
    expense.documentNo,
    expense.employeeName,
    labelOf(expense.category),
  ]
    .map((text) => lowerTr(text ?? ''))
    .join('\n');

/**
 * Lower ranks come first.
 */
const STATUS_RANK: Record<ExpenseStatus['kind'], number> = { overdue: 0, due: 1, unpaid: 2, paid: 3 };

// Among unpaid expenses the most urgent come first.
export function sortForStatus(
  rows: readonly ExpenseDto[],
  status: ExpenseFilter['status'],
  today: string,
): ExpenseDto[] {
  // A copy in the given order, so the caller may change the result without touching the rows.
  if (status === 'all') return [...rows];
  // Sorts but doesn't filter: paid rows that are still in the list go to its end.
  return rows
    .map((expense) => {
      const { kind, due } = expenseStatus(expense, today);
      // Expenses without a due day are ordered by the day they were spent on, the oldest first.
      return { expense, rank: STATUS_RANK[kind], day: due ?? expense.spentOn };
    })
    .sort((a, b) => a.rank - b.rank || a.day.localeCompare(b.day))
    .map(({ expense }) => expense);
}

export const unpaidCount = (rows: readonly ExpenseDto[]) => rows.filter(({ isPaid }) => !isPaid).length;

export const overdueCount = (rows: readonly ExpenseDto[], today: string) =>
  rows.filter((expense) => expenseStatus(expense, today).kind === 'overdue').length;

type Counted = Pick<ExpenseDto, 'amountKurus' | 'isPaid'>;

const sumKurus = (rows: readonly Counted[]) => rows.reduce((sum, { amountKurus }) => sum + amountKurus, 0);

/**
 * The unpaid sum is a part of the total, not an addition to it.
 */
export const expenseTotals = (rows: readonly Counted[]) => ({
  count: rows.length,
  totalKurus: sumKurus(rows),
  unpaidKurus: sumKurus(rows.filter(({ isPaid }) => !isPaid)),
});
