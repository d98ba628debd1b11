import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { businessDateAt, istanbulBusinessDate, normalStartHour } from '@shared/domain/time/istanbul';
import {
  type CashLedgerDto,
  cashOpeningInputSchema,
  createExpenseInputSchema,
  EXPENSE_CATEGORIES,
  type ExpenseDto,
  type ExpenseOverviewDto,
  type ExpenseSummaryDto,
  type OverviewTotals,
  updateExpenseInputSchema,
} from '@shared/records/accounting/expenses';
import {
  accountingPeriodQuerySchema,
  daysBetween,
  monthQuerySchema,
  resolvePeriod,
  shiftDay,
} from '@shared/records/reports/report-period';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { paymentsOf } from '../core/payments';
import { perRestaurant } from '../core/per-restaurant';
import { isIn, type Period } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { collectedBy, soldOf, sum, totalKurus } from '../reports/figures';
import { auditLog, logMoney } from './audit-log';
import { employeeCards } from './employee-book';
import { expenses } from './expense-book';

type ById = { Params: { id: string } };

const amountOf = ({ amountKurus }: ExpenseDto) => amountKurus;

const monthBefore = (month: string) => shiftDay(`${month}-01`, -1).slice(0, 7);

// What was in the drawer on the first of a month. The practice restaurant counted it this month and the last.
const openings = perRestaurant(({ practice }) => {
  const month = istanbulBusinessDate(Date.now()).slice(0, 7);
  return new Map<string, number>(
    practice === 1
      ? [
          [month, 1_250_000],
          [monthBefore(month), 1_000_000],
        ]
      : [],
  );
});

const spentIn = (restaurant: Restaurant, { from, to }: Period) =>
  expenses(restaurant).filter(({ spentOn }) => spentOn >= from && spentOn <= to);

const fromDrawer = (paid: readonly ExpenseDto[]) =>
  sum(
    paid.filter(({ isPaid, paidVia }) => isPaid && paidVia === 'CASH'),
    amountOf,
  );

// An evening that ends after midnight belongs to its own day, as at the day close.
function businessDateOf({ settings }: Restaurant) {
  const startHour = normalStartHour(settings.businessDayStartHour);
  return ({ orderDate, createdAt }: OrderDto) =>
    startHour === 0 ? orderDate : businessDateAt(new Date(createdAt), startHour);
}

function soldIn(restaurant: Restaurant, period: Period): OrderDto[] {
  const sold = soldOf(restaurant.orders);
  // Hours of the clock are counted on the days of the clock.
  if (period.fromTime || period.toTime) return sold.filter(isIn(period));
  const dateOf = businessDateOf(restaurant);
  return sold.filter((order) => dateOf(order) >= period.from && dateOf(order) <= period.to);
}

function cashOf(restaurant: Restaurant, period: Period): number {
  const payments = soldIn(restaurant, period).flatMap((order) => paymentsOf(restaurant, order));
  return sum(
    payments.filter(({ paymentMethod }) => paymentMethod === 'CASH'),
    ({ amountKurus }) => amountKurus,
  );
}

function totalsOf(restaurant: Restaurant, period: Period): OverviewTotals {
  const revenueKurus = totalKurus(soldIn(restaurant, period));
  const expenseKurus = sum(spentIn(restaurant, period), amountOf);
  const { from, to } = period;
  return { from, to, revenueKurus, expenseKurus, netKurus: revenueKurus - expenseKurus };
}

function daysOf({ from, to }: Period): string[] {
  return Array.from({ length: daysBetween(from, to) + 1 }, (_, index) => shiftDay(from, index));
}

function ledgerOf(restaurant: Restaurant, month: string): CashLedgerDto {
  const { from, to } = resolvePeriod({ month });
  const today = businessDateAt(Date.now(), restaurant.settings.businessDayStartHour);
  const onToday = { from: today, to: today };
  const openingKurus = openings(restaurant).get(month) ?? null;
  const cashIncomeKurus = cashOf(restaurant, { from, to });
  const cashExpenseKurus = fromDrawer(spentIn(restaurant, { from, to }));
  const before = monthBefore(month);
  return {
    month,
    openingKurus,
    cashIncomeKurus,
    cashExpenseKurus,
    closingKurus: (openingKurus ?? 0) + cashIncomeKurus - cashExpenseKurus,
    previousClosingKurus: openings(restaurant).has(before) ? ledgerOf(restaurant, before).closingKurus : null,
    todayCashIncomeKurus: cashOf(restaurant, onToday),
    todayCashExpenseKurus: fromDrawer(spentIn(restaurant, onToday)),
  };
}

// What the restaurant spends, what that leaves of its revenue, and what the drawer should hold.
export function openExpenses({ app, enter, enterAsOwner }: Core) {
  function askedPeriod(query: unknown): Period & { month?: string } {
    const { month, fromTime, toTime, ...asked } = accountingPeriodQuerySchema.parse(query);
    const { from, to } = resolvePeriod({ month, ...asked });
    return { from, to, ...(month && { month }), ...(fromTime && { fromTime }), ...(toTime && { toTime }) };
  }

  function expenseOf(restaurant: Restaurant, expenseId: string): ExpenseDto {
    const expense = expenses(restaurant).find(({ id }) => id === expenseId);
    if (!expense) throw new CloudError(404, 'preaccounting.expense_not_found');
    return expense;
  }

  app.get('/expenses', async (request): Promise<ExpenseDto[]> => {
    const { restaurant } = enter(request);
    return spentIn(restaurant, askedPeriod(request.query)).sort(
      (a, b) => b.spentOn.localeCompare(a.spentOn) || b.createdAt.localeCompare(a.createdAt),
    );
  });

  app.post('/expenses', async (request) => {
    const { restaurant, user } = enter(request);
    const input = createExpenseInputSchema.parse(request.body);
    const employee = employeeCards(restaurant).find(({ id }) => id === input.employeeId);
    if (input.employeeId && !employee) throw new CloudError(404, 'preaccounting.employee_not_found');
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
    const isNews = !expense.isPaid;
    Object.assign(expense, updateExpenseInputSchema.parse(request.body));
    if (isNews && expense.isPaid) logMoney(restaurant, user.name, 'EXPENSE_PAID', { expenseId: expense.id });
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
        const own = spent.filter((expense) => expense.category === category);
        return { category, totalKurus: sum(own, amountOf), count: own.length };
      }),
    };
  });

  app.get('/expenses/overview', async (request): Promise<ExpenseOverviewDto> => {
    const { restaurant } = enter(request);
    const period = askedPeriod(request.query);
    const length = daysBetween(period.from, period.to) + 1;
    const before = period.month
      ? resolvePeriod({ month: monthBefore(period.month) })
      : { ...period, from: shiftDay(period.from, -length), to: shiftDay(period.to, -length) };
    const spent = spentIn(restaurant, period);
    const unpaid = spent.filter(({ isPaid }) => !isPaid);
    const sold = soldIn(restaurant, period);
    const dateOf = businessDateOf(restaurant);
    return {
      ...totalsOf(restaurant, period),
      unpaidKurus: sum(unpaid, amountOf),
      unpaidCount: unpaid.length,
      expenseCount: spent.length,
      cashRevenueKurus: cashOf(restaurant, period),
      cashExpenseKurus: fromDrawer(spent),
      revenueByMethod: collectedBy(restaurant, sold, ({ paymentMethod }) => paymentMethod).map(
        ({ key, totalKurus }) => ({ paymentMethod: key, totalKurus }),
      ),
      previous: totalsOf(restaurant, before),
      days: daysOf(period).map((date) => {
        const onDay = sold.filter((order) => dateOf(order) === date);
        const spentThen = spent.filter(({ spentOn }) => spentOn === date);
        return {
          date,
          revenueKurus: totalKurus(onDay),
          expenseKurus: sum(spentThen, amountOf),
          cashRevenueKurus: sum(
            onDay
              .flatMap((order) => paymentsOf(restaurant, order))
              .filter(({ paymentMethod }) => paymentMethod === 'CASH'),
            ({ amountKurus }) => amountKurus,
          ),
          cashExpenseKurus: fromDrawer(spentThen),
        };
      }),
    };
  });

  app.get('/expenses/cash', async (request) => {
    const { restaurant } = enter(request);
    return ledgerOf(restaurant, monthQuerySchema.parse(request.query).month);
  });

  app.put('/expenses/cash/opening', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const { month } = monthQuerySchema.parse(request.query);
    const { openingKurus } = cashOpeningInputSchema.parse(request.body);
    const fromKurus = openings(restaurant).get(month) ?? null;
    openings(restaurant).set(month, openingKurus);
    logMoney(restaurant, user.name, 'CASH_OPENING_SET', { fromKurus, toKurus: openingKurus });
    return ledgerOf(restaurant, month);
  });

  app.get('/expenses/audit', async (request) => {
    const { restaurant } = enter(request);
    const { month } = monthQuerySchema.parse(request.query);
    return auditLog(restaurant).filter(({ at }) => istanbulBusinessDate(new Date(at)).startsWith(month));
  });
}
