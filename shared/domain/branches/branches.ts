/*
 * Validates the branch list, the price lock switch and the report that sets branches side by side,
 * and derives the TypeScript types from the same schemas. A report row is the set of figures plus
 * the branch's identity and top product, while the totals are the figures alone. Two helpers
 * decide whether the branch tools apply and turn counts into percentages.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import { reportRangeSchema } from '@shared/records/reports/report-period';
import * as z from 'zod';

export const BRANCH_TOOLS_MIN_BRANCHES = 2;

export const restaurantIdSchema = trimmedText(1, 64);

// `current` is the restaurant that is signed in. A locked branch's staff can't change menu prices.
export const branchSummarySchema = z.object({
  id: z.string(),
  name: z.string(),
  current: z.boolean(),
  priceLocked: z.boolean(),
});
export type BranchSummary = z.infer<typeof branchSummarySchema>;

export const branchListSchema = z.object({ branches: z.array(branchSummarySchema) });
export type BranchList = z.infer<typeof branchListSchema>;

export const branchPriceLockInputSchema = z.object({ locked: z.boolean() });

// Counts are those of closed orders.
export const branchFiguresSchema = z.object({
  orderCount: integer.min(0),
  revenueKurus: integer,
  avgBasketKurus: integer,
  deliveryCount: integer.min(0),
  dineInCount: integer.min(0),
  pickupCount: integer.min(0),
  cancelCount: integer.min(0),
  cancelKurus: integer,
  avgDeliveryMinutes: z.number().min(0).nullable(),
});
export type BranchFigures = z.infer<typeof branchFiguresSchema>;

/**
 * Built on the schema that `totals` uses, so a figure added there becomes required in the rows and
 * in the totals alike.
 */
export const branchReportRowSchema = branchFiguresSchema.extend({
  restaurantId: z.string(),
  name: z.string(),
  topProduct: z.object({ name: z.string(), qty: integer.min(0) }).nullable(),
});

export const branchReportSchema = z.object({
  range: reportRangeSchema,
  rows: z.array(branchReportRowSchema),
  totals: branchFiguresSchema,
});
export type BranchReport = z.infer<typeof branchReportSchema>;

/**
 * The signed-in restaurant counts too if it is in the list: two entries are enough.
 */
export const hasBranchTools = (branches: readonly BranchSummary[]) =>
  branches.length >= BRANCH_TOOLS_MIN_BRANCHES;

// Percent with one decimal.
export const fulfilmentSharePct = (count: number, total: number) =>
  total <= 0 ? 0 : Math.round((count / total) * 1000) / 10;
