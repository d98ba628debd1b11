/*
 * Keeps the monthly opening balance of each restaurant's cash drawer and works out what it should
 * hold from cash taken in and paid out. Reading derives the ledger afresh; setting an opening
 * stores it, logs the change and answers the new ledger.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { type CashLedgerDto, cashOpeningInputSchema } from '@shared/records/accounting/expenses';
import { monthQuerySchema, resolvePeriod } from '@shared/records/reports/report-period';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import { businessToday } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { logMoney } from './audit-log';
import { cashIn, monthBefore, paidFromDrawer } from './money-in-period';

// What was in the drawer on the first of a month. The practice restaurant counted it this month and the last.
const openings = perRestaurant(({ practice }) => {
  // The first seven characters of the date are year and month, such as "2026-03", the key of the
  // map.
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

/**
 * An uncounted opening is reported as null but enters the closing as zero. An opening of 1,250,000
 * with 300,000 in and 100,000 out closes at 1,450,000.
 */
function ledgerOf(restaurant: Restaurant, month: string): CashLedgerDto {
  const { from, to } = resolvePeriod({ month });
  // Today's figures are for the current business day, whichever month is asked for.
  const today = businessToday(restaurant);
  const onToday = { from: today, to: today };
  const openingKurus = openings(restaurant).get(month) ?? null;
  const cashIncomeKurus = cashIn(restaurant, { from, to });
  const cashExpenseKurus = paidFromDrawer(restaurant, { from, to });
  // The month before is worked out by the same function, which goes back until a month has no
  // recorded opening.
  const before = monthBefore(month);
  return {
    month,
    openingKurus,
    cashIncomeKurus,
    cashExpenseKurus,
    closingKurus: (openingKurus ?? 0) + cashIncomeKurus - cashExpenseKurus,
    previousClosingKurus: openings(restaurant).has(before) ? ledgerOf(restaurant, before).closingKurus : null,
    todayCashIncomeKurus: cashIn(restaurant, onToday),
    todayCashExpenseKurus: paidFromDrawer(restaurant, onToday),
  };
}

// What the drawer should hold.
export function openCashLedger({ app, enter, enterAsOwner }: Core) {
  app.get('/expenses/cash', async (request) => {
    const { restaurant } = enter(request);
    return ledgerOf(restaurant, monthQuerySchema.parse(request.query).month);
  });

  app.put('/expenses/cash/opening', async (request) => {
    const { restaurant, user } = enterAsOwner(request);
    const { month } = monthQuerySchema.parse(request.query);
    const { openingKurus } = cashOpeningInputSchema.parse(request.body);
    // Has to be read before the new value replaces it, as the log holds both.
    const fromKurus = openings(restaurant).get(month) ?? null;
    openings(restaurant).set(month, openingKurus);
    logMoney(restaurant, user.name, 'CASH_OPENING_SET', { fromKurus, toKurus: openingKurus });
    return ledgerOf(restaurant, month);
  });
}
