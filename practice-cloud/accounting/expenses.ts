/*
 * Keeps the expense book: listing, entering, changing, deleting, summing by category, and the log
 * of money events. Entries are changed in place in the list that expenses returns for the
 * restaurant. When an unpaid bill becomes paid, the day goes into paidDays, which the cash figures
 * read to choose the drawer it came from. Creating, paying and deleting are each written to the
 * audit log under the user's name.
 */
import { newId } from '@shared/domain/ids/new-id';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import {
  createExpenseInputSchema,
  EXPENSE_CATEGORIES,
  type ExpenseDto,
  type ExpenseSummaryDto,
  updateExpenseInputSchema,
} from '@shared/records/accounting/expenses';
import { monthQuerySchema } from '@shared/records/reports/report-period';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { businessToday } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { sum } from '../reports/figures';
import { auditLog, logMoney } from './audit-log';
import { employeeCards } from './employee-book';
import { expenses, paidDays } from './expense-book';
import { amountOf, askedPeriod, spentIn } from './money-in-period';

type ById = { Params: { id: string } };

// What the restaurant spends.
export function openExpenses({ app, enter, enterAsOwner }: Core) {
  // Returns the stored entry itself, which PATCH then changes and DELETE finds again by identity.
  function expenseOf(restaurant: Restaurant, expenseId: string): ExpenseDto {
    const expense = expenses(restaurant).find(({ id }) => id === expenseId);
    if (!expense) throw new CloudError(404, 'preaccounting.expense_not_found');
    return expense;
  }

  app.get('/expenses', async (request): Promise<ExpenseDto[]> => {
    const { restaurant } = enter(request);
    // Latest day first, and within a day the entry made last. spentIn filters into a new array, so
    // the book keeps its order.
    return spentIn(restaurant, askedPeriod(request.query)).sort(
      (a, b) => b.spentOn.localeCompare(a.spentOn) || b.createdAt.localeCompare(a.createdAt),
    );
  });

  app.post('/expenses', async (request) => {
    const { restaurant, user } = enter(request);
    const input = createExpenseInputSchema.parse(request.body);
    const employee = employeeCards(restaurant).find(({ id }) => id === input.employeeId);
    // An expense without an employee is fine, but an id that matches no card is refused before
    // anything is stored.
    if (input.employeeId && !employee) throw new CloudError(404, 'preaccounting.employee_not_found');
    // The employee's name is copied at this moment, so renaming the card later leaves the expense
    // as it was. Empty texts are stored as null.
    const expense: ExpenseDto = {
      ...input,
      id: newId(),
      note: input.note || null,
      employeeId: employee?.id ?? null,
      employeeName: employee?.name ?? null,
      createdAt: new Date().toISOString(),
      title: input.title || null,
      vendor: input.vendor || null,
      documentNo: input.documentNo || null,
      vatRate: input.vatRate ?? null,
      dueOn: input.dueOn ?? null,
    };
    expenses(restaurant).push(expense);
    const { id, title, category, amountKurus } = expense;
    logMoney(restaurant, user.name, 'EXPENSE_CREATED', { expenseId: id, title, category, amountKurus });
    return expense;
  });

  app.patch<ById>('/expenses/:id', async (request) => {
    const { restaurant, user } = enter(request);
    const expense = expenseOf(restaurant, request.params.id);
    // Must be read before the assignment below, which overwrites isPaid on this same object.
    const isNews = !expense.isPaid;
    Object.assign(expense, updateExpenseInputSchema.parse(request.body));
    if (isNews && expense.isPaid) {
      // Only the step from unpaid to paid is recorded. A bill entered as paid has no day here, and
      // the drawer figures fall back to its spentOn.
      paidDays(restaurant).set(expense.id, businessToday(restaurant));
      logMoney(restaurant, user.name, 'EXPENSE_PAID', { expenseId: expense.id });
    }
    return expense;
  });

  app.delete<ById>('/expenses/:id', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const expense = expenseOf(restaurant, request.params.id);
    const all = expenses(restaurant);
    all.splice(all.indexOf(expense), 1);
    const { id, title, category, amountKurus } = expense;
    logMoney(restaurant, user.name, 'EXPENSE_DELETED', { expenseId: id, title, category, amountKurus });
    return {};
  });

  app.get('/expenses/summary', async (request): Promise<ExpenseSummaryDto> => {
    const { restaurant } = enter(request);
    const period = askedPeriod(request.query);
    const spent = spentIn(restaurant, period);
    return {
      month: period.month ?? period.from.slice(0, 7),
      totalKurus: sum(spent, amountOf),
      byCategory: EXPENSE_CATEGORIES.map((category) => {
        // Categories without expenses stay in the answer, with a total and count of 0.
        const own = spent.filter((expense) => expense.category === category);
        return { category, totalKurus: sum(own, amountOf), count: own.length };
      }),
    };
  });

  app.get('/expenses/audit', async (request) => {
    const { restaurant } = enter(request);
    const { month } = monthQuerySchema.parse(request.query);
    // The month goes by the date in Istanbul, not in UTC: an entry made at 22:30 UTC on the 31st
    // falls on the 1st there, and so in the next month.
    return auditLog(restaurant).filter(({ at }) => istanbulBusinessDate(new Date(at)).startsWith(month));
  });
}
