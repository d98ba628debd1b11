/*
 * Ranks the expense categories of a summary by money, sets those without any apart, and folds a
 * long ranking into a few lines. The ranking is meant to go through rankCategories first, because
 * topCategories cuts the list in the order it gets.
 */
import {
  EXPENSE_CATEGORIES,
  type ExpenseCategory,
  type ExpenseSummaryDto,
} from '@shared/records/accounting/expenses';

// As the screens list them, also when their totals are equal.
export const CATEGORY_ORDER = EXPENSE_CATEGORIES;

export type CategoryTotal = ExpenseSummaryDto['byCategory'][number];

export function rankCategories(rows: readonly CategoryTotal[]) {
  const byCategory = new Map(rows.map((row) => [row.category, row]));
  // Walks the fixed order instead of the rows: the sort is stable, so equal totals keep that
  // order.
  const ranked = CATEGORY_ORDER.flatMap((category) => byCategory.get(category) ?? [])
    .filter(({ totalKurus }) => totalKurus > 0)
    .sort((a, b) => b.totalKurus - a.totalKurus);
  const zero = CATEGORY_ORDER.filter((category) => !ranked.some((row) => row.category === category));
  return { ranked, zero };
}

// At most `limit` lines: what doesn't fit is folded into the last one.
export function topCategories(ranked: readonly CategoryTotal[], limit: number) {
  if (ranked.length <= limit) return { shown: [...ranked], rest: null };
  // The last line is reserved for the rest: five rows with a limit of 4 show three and fold two.
  const items = ranked.slice(limit - 1);
  const totalKurus = items.reduce((sum, row) => sum + row.totalKurus, 0);
  return { shown: ranked.slice(0, limit - 1), rest: { count: items.length, totalKurus, items } };
}

export const noteRequiredFor = (category: ExpenseCategory) => category === 'OTHER';
export const needsEmployee = (category: ExpenseCategory) => category === 'PAYROLL' || category === 'SGK';
