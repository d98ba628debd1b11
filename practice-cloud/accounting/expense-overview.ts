/*
 * Answers the overview route: what was earned, spent and left over in a period, next to an earlier
 * period and split into days. The route parses the query into one period, selects sales and
 * expenses for it once, and derives the sums from these. totalsOf makes its own selection, since
 * it also serves the earlier period.
 */
import type { ExpenseOverviewDto, OverviewTotals } from '@shared/records/accounting/expenses';
import { daysBetween, resolvePeriod, shiftDay } from '@shared/records/reports/report-period';
import type { Core } from '../core/core';
import type { Period } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { cashOf, collectedBy, sum, totalKurus } from '../reports/figures';
import {
  amountOf,
  askedPeriod,
  businessDateOf,
  monthBefore,
  paidFromDrawer,
  soldIn,
  spentIn,
} from './money-in-period';

function totalsOf(restaurant: Restaurant, period: Period): OverviewTotals {
  const revenueKurus = totalKurus(soldIn(restaurant, period));
  const expenseKurus = sum(spentIn(restaurant, period), amountOf);
  const { from, to } = period;
  return { from, to, revenueKurus, expenseKurus, netKurus: revenueKurus - expenseKurus };
}

/**
 * Lists both ends too, so a period of one day gives one entry.
 */
function daysOf({ from, to }: Period): string[] {
  return Array.from({ length: daysBetween(from, to) + 1 }, (_, index) => shiftDay(from, index));
}

// What the expenses leave of the revenue, day by day.
export function openExpenseOverview({ app, enter }: Core) {
  app.get('/expenses/overview', async (request): Promise<ExpenseOverviewDto> => {
    const { restaurant } = enter(request);
    const period = askedPeriod(request.query);
    const length = daysBetween(period.from, period.to) + 1;
    // A month is set against the whole month before, whatever their lengths. Other periods move
    // back by their own length: the 8th to the 14th is 7 days and is compared with the 1st to the
    // 7th.
    const before = period.month
      ? resolvePeriod({ month: monthBefore(period.month) })
      : { ...period, from: shiftDay(period.from, -length), to: shiftDay(period.to, -length) };
    const spent = spentIn(restaurant, period);
    const unpaid = spent.filter(({ isPaid }) => !isPaid);
    const sold = soldIn(restaurant, period);
    const dateOf = businessDateOf(restaurant);
    // Two day rules meet here: expenseKurus goes by spentOn, cashExpenseKurus by the day on which
    // the bill was paid. A bill from March paid in cash in April is an expense of March but leaves
    // the drawer in April.
    return {
      ...totalsOf(restaurant, period),
      unpaidKurus: sum(unpaid, amountOf),
      unpaidCount: unpaid.length,
      expenseCount: spent.length,
      cashRevenueKurus: cashOf(restaurant, sold),
      cashExpenseKurus: paidFromDrawer(restaurant, period),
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
          cashRevenueKurus: cashOf(restaurant, onDay),
          cashExpenseKurus: paidFromDrawer(restaurant, { from: date, to: date }),
        };
      }),
    };
  });
}
