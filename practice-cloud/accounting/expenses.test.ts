/*
 * Checks that the views on the same money agree: the list, the summary, the overview, the cash
 * ledger and the day close. The helper figures fetches four of them at once, so a test can compare
 * them with each other or before and after a change. The tests compare differences and sums
 * instead of fixed totals, because the practice data already holds expenses.
 */
import { businessDateAt } from '@shared/domain/time/istanbul';
import type { DayCloseDto } from '@shared/records/accounting/day-close';
import type {
  CashLedgerDto,
  ExpenseDto,
  ExpenseOverviewDto,
  ExpenseSummaryDto,
} from '@shared/records/accounting/expenses';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt, type Till } from '../till';

const today = businessDateAt(Date.now(), 0);
const month = today.slice(0, 7);

/**
 * The query steers the list, summary and overview, while the ledger is always that of the current
 * month.
 */
async function figures(till: Till, query: string) {
  const ask = async <Body>(path: string) => (await till.ask('GET', path)).body as Body;
  const [list, summary, overview, ledger] = await Promise.all([
    ask<ExpenseDto[]>(`/expenses?${query}`),
    ask<ExpenseSummaryDto>(`/expenses/summary?${query}`),
    ask<ExpenseOverviewDto>(`/expenses/overview?${query}`),
    ask<CashLedgerDto>(`/expenses/cash?month=${month}`),
  ]);
  return { list, summary, overview, ledger };
}

const sum = (amounts: readonly number[]) => amounts.reduce((total, kurus) => total + kurus, 0);

cloudTest('list, categories, days and till agree to the kuruş', async ({ till }) => {
  const { list, summary, overview, ledger } = await figures(till, `month=${month}`);
  const totalKurus = sum(list.map(({ amountKurus }) => amountKurus));
  expect(totalKurus).toBeGreaterThan(0);
  expect(summary.totalKurus).toBe(totalKurus);
  expect(sum(summary.byCategory.map((row) => row.totalKurus))).toBe(totalKurus);
  expect(overview.expenseKurus).toBe(totalKurus);
  expect(sum(overview.days.map(({ expenseKurus }) => expenseKurus))).toBe(totalKurus);
  // Also catches an order that is counted in the total but dated to a day outside the period.
  expect(sum(overview.days.map(({ revenueKurus }) => revenueKurus))).toBe(overview.revenueKurus);
  expect(sum(overview.revenueByMethod.map((row) => row.totalKurus))).toBe(overview.revenueKurus);
  expect(ledger).toMatchObject({
    cashIncomeKurus: overview.cashRevenueKurus,
    cashExpenseKurus: overview.cashExpenseKurus,
  });
});

cloudTest(
  'a bill takes cash from the till on the day on which it is paid in cash',
  async ({ cloud, till }) => {
    // A fixed day in the past, so that the day of the bill and the day of its payment differ.
    const query = 'from=2026-01-05&to=2026-01-05';
    const tillTonight = async () =>
      ((await till.ask('GET', `/day-close?date=${today}`)).body as DayCloseDto).expected.cashExpenseKurus;
    const spentBefore = await tillTonight();
    const before = await figures(till, query);
    const bill = { category: 'UTILITIES', amountKurus: 12_345, isPaid: false, spentOn: '2026-01-05' };
    const { id } = (await till.ask('POST', '/expenses', bill)).body as ExpenseDto;
    const open = await figures(till, query);
    expect(open.overview.unpaidKurus).toBe(before.overview.unpaidKurus + 12_345);
    // While unpaid, the bill raises the unpaid sum by 12,345 kuruş but leaves the till as it was.
    expect(open.ledger.closingKurus).toBe(before.ledger.closingKurus);

    const staff = await signInAt(cloud, PRACTICE_STAFF);
    // Staff may enter and pay bills, but deleting one takes the owner.
    expect((await staff.ask('DELETE', `/expenses/${id}`)).status).toBe(403);
    await staff.ask('PATCH', `/expenses/${id}`, { isPaid: true, paidVia: 'CASH' });
    const paid = await figures(till, query);
    // The cash leaves the current month's till although the bill is dated 2026-01-05, and the day
    // close of today shows the same 12,345 kuruş.
    expect(paid.ledger.closingKurus).toBe(before.ledger.closingKurus - 12_345);
    expect(paid.overview.unpaidKurus).toBe(before.overview.unpaidKurus);
    expect(await tillTonight()).toBe(spentBefore + 12_345);

    const log = (await till.ask('GET', `/expenses/audit?month=${month}`)).body;
    // Newest first and exactly two entries: the refused deletion must leave no trace in the log.
    expect(log).toMatchObject([{ action: 'EXPENSE_PAID' }, { action: 'EXPENSE_CREATED' }]);
  },
);

cloudTest("a month without a count goes on from last month's till", async ({ till }) => {
  const ledger = async (of: string) =>
    (await till.ask('GET', `/expenses/cash?month=${of}`)).body as CashLedgerDto;
  const { closingKurus } = await ledger(month);
  // Date.UTC counts months from 0, so the number of this month already means the next one: 7 for
  // July gives August, and 12 rolls over into January.
  const nextMonth = new Date(Date.UTC(Number(month.slice(0, 4)), Number(month.slice(5)), 1));
  const next = nextMonth.toISOString().slice(0, 7);
  expect(await ledger(next)).toMatchObject({ openingKurus: null, previousClosingKurus: closingKurus });
});
