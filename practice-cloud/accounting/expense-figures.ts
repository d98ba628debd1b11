/*
 * Works out the summary by category, the overview with its comparison, and the cash ledger of a
 * month from a restaurant's orders and expenses. Expenses are picked by expensesOf and orders by
 * soldIn, and the sums are built on those two selections. Cash spent is counted here on the
 * spentOn day of a paid cash expense. The ledger also needs the opening counts in cashOpenings,
 * which are kept by month and may be absent.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { businessDateAt, istanbulBusinessDate, normalStartHour } from '@shared/domain/time/istanbul';
import {
  type CashLedgerDto,
  EXPENSE_CATEGORIES,
  type ExpenseDto,
  type ExpenseOverviewDto,
  type ExpenseSummaryDto,
  type OverviewDayDto,
  type OverviewTotals,
} from '@shared/records/accounting/expenses';
import {
  type AccountingPeriodQuery,
  daysBetween,
  resolvePeriod,
  shiftDay,
} from '@shared/records/reports/report-period';
import { paymentsOf } from '../core/payments';
import { perRestaurant } from '../core/per-restaurant';
import { isIn, periodBefore } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { collectedBy, soldOf, sum, totalKurus } from '../reports/figures';
import { expenses } from './expense-book';

type Days = { from: string; to: string };

/**
 * Steps one day back from the first of the month, which also crosses the year: 2026-01 becomes
 * 2026-01-01, then 2025-12-31, then 2025-12.
 */
export const monthBefore = (month: string) => shiftDay(`${month}-01`, -1).slice(0, 7);

// By month. The practice restaurants have counted their till since last month.
export const cashOpenings = perRestaurant(({ practice }) => {
  const openings = new Map<string, number>();
  const month = istanbulBusinessDate(Date.now()).slice(0, 7);
  // Other restaurants start with an empty map, so their ledger has no opening until a count is
  // set.
  if (practice) openings.set(monthBefore(month), 750_000).set(month, 1_250_000);
  return openings;
});

/**
 * Both ends count; year-month-day strings compare in order of time.
 */
export const expensesOf = (restaurant: Restaurant, { from, to }: Days) =>
  expenses(restaurant).filter(({ spentOn }) => spentOn >= from && spentOn <= to);

const costKurus = (booked: readonly ExpenseDto[]) => sum(booked, ({ amountKurus }) => amountKurus);

/**
 * Unpaid bills have not touched the till yet, and those paid another way never do.
 */
const paidInCash = (booked: readonly ExpenseDto[]) =>
  costKurus(booked.filter(({ isPaid, paidVia }) => isPaid && paidVia === 'CASH'));

/**
 * Goes by payment and not by order, so an order paid partly in cash adds just its cash part.
 */
const cashOf = (restaurant: Restaurant, sold: readonly OrderDto[]) =>
  sum(
    sold.flatMap((order) => paymentsOf(restaurant, order)),
    ({ paymentMethod, amountKurus }) => (paymentMethod === 'CASH' ? amountKurus : 0),
  );

// An evening that ends after midnight belongs to its own day, as at the day close.
function businessDateOf({ settings }: Restaurant) {
  // With a start hour of 0 the order's own orderDate stands; any other hour dates the order anew
  // from createdAt.
  const startHour = normalStartHour(settings.businessDayStartHour);
  return ({ orderDate, createdAt }: OrderDto) =>
    startHour === 0 ? orderDate : businessDateAt(new Date(createdAt), startHour);
}

/**
 * Returns the orders together with the rule that dates them. Whoever splits them into days must
 * use this dateOf, because another rule could put an order on a day outside the period and the
 * days would no longer add up to the total.
 */
function soldIn(restaurant: Restaurant, { from, to, fromTime, toTime }: Days & AccountingPeriodQuery) {
  const sold = soldOf(restaurant.orders);
  // Hours of the clock are counted on the days of the clock.
  if (fromTime || toTime) {
    const dateOf = ({ createdAt }: OrderDto) => istanbulBusinessDate(new Date(createdAt));
    return { sold: sold.filter(isIn({ from, to, fromTime, toTime })), dateOf };
  }
  const dateOf = businessDateOf(restaurant);
  return {
    sold: sold.filter((order) => {
      const date = dateOf(order);
      return date >= from && date <= to;
    }),
    dateOf,
  };
}

/**
 * Categories without expenses are left out: the empty array vanishes in flatMap. The month is that
 * of the first day, even when the period runs on into the next.
 */
export function summaryOf(restaurant: Restaurant, query: AccountingPeriodQuery): ExpenseSummaryDto {
  const { from, to } = resolvePeriod(query);
  const booked = expensesOf(restaurant, { from, to });
  return {
    month: from.slice(0, 7),
    totalKurus: costKurus(booked),
    byCategory: EXPENSE_CATEGORIES.flatMap((category) => {
      const own = booked.filter((expense) => expense.category === category);
      return own.length > 0 ? { category, totalKurus: costKurus(own), count: own.length } : [];
    }),
  };
}

/**
 * Hours of the clock narrow the revenue but not the expenses, which are booked to a day without a
 * time.
 */
function totalsOf(restaurant: Restaurant, days: Days & AccountingPeriodQuery): OverviewTotals {
  const revenueKurus = totalKurus(soldIn(restaurant, days).sold);
  const expenseKurus = costKurus(expensesOf(restaurant, days));
  const { from, to } = days;
  return { from, to, revenueKurus, expenseKurus, netKurus: revenueKurus - expenseKurus };
}

// A month is compared with the month before, anything else with as many days.
function previousDays(query: AccountingPeriodQuery, { from, to }: Days): Days {
  if (!query.month) return periodBefore({ from, to });
  return resolvePeriod({ month: monthBefore(query.month) });
}

/**
 * Revenue and expenses are each selected once and then reused for the cash figures and the days,
 * so the parts match the whole. The earlier period goes through the same totalsOf, with the same
 * hours.
 */
export function overviewOf(restaurant: Restaurant, query: AccountingPeriodQuery): ExpenseOverviewDto {
  const { fromTime, toTime } = query;
  const { from, to } = resolvePeriod(query);
  const days = { from, to, fromTime, toTime };
  const { from: previousFrom, to: previousTo } = previousDays(query, days);
  const { sold, dateOf } = soldIn(restaurant, days);
  const booked = expensesOf(restaurant, days);
  const unpaid = booked.filter(({ isPaid }) => !isPaid);
  return {
    ...totalsOf(restaurant, days),
    unpaidKurus: costKurus(unpaid),
    unpaidCount: unpaid.length,
    expenseCount: booked.length,
    cashRevenueKurus: cashOf(restaurant, sold),
    cashExpenseKurus: paidInCash(booked),
    revenueByMethod: collectedBy(restaurant, sold, ({ paymentMethod }) => paymentMethod).map(
      ({ key: paymentMethod, totalKurus }) => ({ paymentMethod, totalKurus }),
    ),
    previous: totalsOf(restaurant, { from: previousFrom, to: previousTo, fromTime, toTime }),
    days: Array.from({ length: daysBetween(from, to) + 1 }, (_, index): OverviewDayDto => {
      // Index 0 is the first day and the last index is the final one, so days without sales or
      // expenses still appear, with zeros.
      const date = shiftDay(from, index);
      const soldThen = sold.filter((order) => dateOf(order) === date);
      const bookedThen = booked.filter(({ spentOn }) => spentOn === date);
      return {
        date,
        revenueKurus: totalKurus(soldThen),
        expenseKurus: costKurus(bookedThen),
        cashRevenueKurus: cashOf(restaurant, soldThen),
        cashExpenseKurus: paidInCash(bookedThen),
      };
    }),
  };
}

function cashIn(restaurant: Restaurant, days: Days) {
  return {
    incomeKurus: cashOf(restaurant, soldIn(restaurant, days).sold),
    expenseKurus: paidInCash(expensesOf(restaurant, days)),
  };
}

/**
 * A missing count is taken as 0 for the closing sum but stays null in openingKurus, so callers can
 * tell it from a till counted empty. With 1,250,000 at the start, 300,000 in and 100,000 out, the
 * month closes at 1,450,000 kuruş.
 */
function monthCash(restaurant: Restaurant, month: string) {
  const { incomeKurus, expenseKurus } = cashIn(restaurant, resolvePeriod({ month }));
  const openingKurus = cashOpenings(restaurant).get(month) ?? null;
  return {
    openingKurus,
    incomeKurus,
    expenseKurus,
    closingKurus: (openingKurus ?? 0) + incomeKurus - expenseKurus,
  };
}

/**
 * The figures for today don't depend on the month asked for. The previous closing is null when
 * that month had no opening count, as its sum would then start from an assumed 0.
 */
export function ledgerOf(restaurant: Restaurant, month: string): CashLedgerDto {
  const { openingKurus, incomeKurus, expenseKurus, closingKurus } = monthCash(restaurant, month);
  const previous = monthCash(restaurant, monthBefore(month));
  const today = businessDateAt(Date.now(), restaurant.settings.businessDayStartHour);
  const todayCash = cashIn(restaurant, { from: today, to: today });
  return {
    month,
    openingKurus,
    cashIncomeKurus: incomeKurus,
    cashExpenseKurus: expenseKurus,
    closingKurus,
    previousClosingKurus: previous.openingKurus === null ? null : previous.closingKurus,
    todayCashIncomeKurus: todayCash.incomeKurus,
    todayCashExpenseKurus: todayCash.expenseKurus,
  };
}
