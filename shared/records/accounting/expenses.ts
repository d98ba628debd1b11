/*
 * Checks expenses as they are entered, marked as paid and read back, and the reports that set them
 * against income: a month's summary, the cash ledger and the overview of a period. Categories and
 * ways of paying are constant lists that feed both the runtime check and the type, and the
 * employees' statements use the same lists. Input fields may be left out, whereas the records sent
 * back carry null in their place.
 */
import { PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { hasChanges } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { countedKurusSchema } from './counted-money';

/**
 * A new entry reaches the type, the input, the summary and the employees' statements at once.
 * Taking one out makes records that still carry it fail their check.
 */
export const EXPENSE_CATEGORIES = [
  'RAW_MATERIAL',
  'PAYROLL',
  'SGK',
  'RENT',
  'UTILITIES',
  'COMMISSION',
  'PACKAGING',
  'GIVEAWAY',
  'WASTE',
  'STAFF_MEAL',
  'OTHER',
] as const;
export type ExpenseCategory = (typeof EXPENSE_CATEGORIES)[number];

export const EXPENSE_PAID_VIA = ['CASH', 'BANK', 'CARD'] as const;
export type ExpensePaidVia = (typeof EXPENSE_PAID_VIA)[number];

/**
 * These limits hold on entry. expenseDtoSchema reads the texts back without them, so lowering one
 * does not make longer, older texts unreadable.
 */
export const EXPENSE_TEXT_MAX = { note: 300, title: 120, vendor: 120, documentNo: 60 } as const;
/**
 * Inclusive, so both 0 and 100 pass as a rate.
 */
export const VAT_RATE_MAX = 100;

// The amount includes the VAT.
export const createExpenseInputSchema = z.object({
  category: z.enum(EXPENSE_CATEGORIES),
  amountKurus: integer.min(1),
  paidVia: z.enum(EXPENSE_PAID_VIA).default('CASH'),
  isPaid: z.boolean().default(true),
  note: trimmedText(0, EXPENSE_TEXT_MAX.note).optional(),
  employeeId: uuid.optional(),
  spentOn: isoDate,
  title: trimmedText(0, EXPENSE_TEXT_MAX.title).optional(),
  vendor: trimmedText(0, EXPENSE_TEXT_MAX.vendor).optional(),
  documentNo: trimmedText(0, EXPENSE_TEXT_MAX.documentNo).optional(),
  vatRate: integer.min(0).max(VAT_RATE_MAX).optional(),
  dueOn: isoDate.optional(),
});
/**
 * Inferred from the checked result, not from what is sent: `paidVia` and `isPaid` are required
 * here, because the defaults have filled them in by then.
 */
export type CreateExpenseInput = z.infer<typeof createExpenseInputSchema>;

// An expense can be marked as paid. Anything else is put right by a new one.
export const updateExpenseInputSchema = z
  .object({ isPaid: z.boolean(), paidVia: z.enum(EXPENSE_PAID_VIA) })
  .partial()
  .refine(hasChanges, 'preaccounting.empty_patch');

/**
 * The nullable fields must be present even when they are empty: null passes, a missing key does
 * not.
 */
export const expenseDtoSchema = z.object({
  id: uuid,
  category: z.enum(EXPENSE_CATEGORIES),
  amountKurus: integer,
  paidVia: z.enum(EXPENSE_PAID_VIA),
  isPaid: z.boolean(),
  note: z.string().nullable(),
  employeeId: uuid.nullable(),
  employeeName: z.string().nullable(),
  spentOn: isoDate,
  createdAt: instant,
  title: z.string().nullable(),
  vendor: z.string().nullable(),
  documentNo: z.string().nullable(),
  vatRate: integer.nullable(),
  dueOn: isoDate.nullable(),
});
export type ExpenseDto = z.infer<typeof expenseDtoSchema>;

/**
 * The schema checks each number by itself. That the categories add up to `totalKurus` is up to
 * whoever builds the summary.
 */
export const expenseSummaryDtoSchema = z.object({
  month: z.string(),
  totalKurus: integer,
  byCategory: z.array(
    z.object({ category: z.enum(EXPENSE_CATEGORIES), totalKurus: integer, count: integer }),
  ),
});
export type ExpenseSummaryDto = z.infer<typeof expenseSummaryDtoSchema>;

// Without an opening balance the closing is reckoned from 0, and the next month is offered nothing to carry over.
export const cashLedgerDtoSchema = z.object({
  month: z.string(),
  openingKurus: integer.nullable(),
  cashIncomeKurus: integer,
  cashExpenseKurus: integer,
  closingKurus: integer,
  previousClosingKurus: integer.nullable(),
  todayCashIncomeKurus: integer,
  todayCashExpenseKurus: integer,
});
export type CashLedgerDto = z.infer<typeof cashLedgerDtoSchema>;

/**
 * Shares its check with the amounts counted at the day close, so a new limit there applies here as
 * well.
 */
export const cashOpeningInputSchema = z.object({ openingKurus: countedKurusSchema });

// Expenses count on the day they were spent, paid or not; cash is what really came into or left the drawer.
export const overviewDayDtoSchema = z.object({
  date: isoDate,
  revenueKurus: integer,
  expenseKurus: integer,
  cashRevenueKurus: integer,
  cashExpenseKurus: integer,
});
export type OverviewDayDto = z.infer<typeof overviewDayDtoSchema>;

/**
 * Kept apart from the overview because it is used twice there: for the period itself and for the
 * one in `previous`.
 */
export const overviewTotalsSchema = z.object({
  from: isoDate,
  to: isoDate,
  revenueKurus: integer,
  expenseKurus: integer,
  netKurus: integer,
});
export type OverviewTotals = z.infer<typeof overviewTotalsSchema>;

/**
 * `previous` takes the bare totals, not this extended schema, so an earlier period brings no days,
 * no split by method and no `previous` of its own.
 */
export const expenseOverviewDtoSchema = overviewTotalsSchema.extend({
  unpaidKurus: integer,
  unpaidCount: integer,
  expenseCount: integer,
  cashRevenueKurus: integer,
  cashExpenseKurus: integer,
  revenueByMethod: z.array(z.object({ paymentMethod: z.enum(PAYMENT_METHODS), totalKurus: integer })),
  previous: overviewTotalsSchema,
  days: z.array(overviewDayDtoSchema),
});
export type ExpenseOverviewDto = z.infer<typeof expenseOverviewDtoSchema>;
