/*
 * Schemas for the report overview and the comparison by hour, both of which set a current period
 * against a previous one. In the overview the two sides share one window schema, and each window
 * carries its own range. Figures arrive already worked out: no sum is checked against its parts.
 */
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { hourlyRowSchema } from './daily-reports';
import { CHANNEL_GROUPS, PAYMENT_GROUPS } from './report-groups';
import { reportRangeSchema } from './report-period';

/**
 * The base of the channel and payment lines, which add the name of their group to it.
 */
export const overviewBucketSchema = z.object({ orderCount: integer, totalKurus: integer });
export type OverviewBucket = z.infer<typeof overviewBucketSchema>;

/**
 * The average isn't nullable, so a window without orders needs a number here too.
 */
export const overviewSalesSchema = z.object({
  orderCount: integer,
  grossKurus: integer,
  discountKurus: integer,
  netKurus: integer,
  avgBasketKurus: integer,
});

/**
 * The platform figures stand beside the totals; there is no separate field for the rest.
 */
export const overviewCancellationsSchema = z.object({
  platformCount: integer,
  platformKurus: integer,
  totalCount: integer,
  totalKurus: integer,
});

// Booked by the day in the expenses, so these costs say nothing about a few hours of it.
export const overviewOperationalSchema = z.object({
  giveawayKurus: integer,
  wasteKurus: integer,
  staffMealKurus: integer,
  totalKurus: integer,
});

// A group without sales may be missing.
export const overviewWindowSchema = z.object({
  range: reportRangeSchema,
  sales: overviewSalesSchema,
  cancellations: overviewCancellationsSchema,
  channels: z.array(overviewBucketSchema.extend({ channel: z.enum(CHANNEL_GROUPS) })),
  payments: z.array(overviewBucketSchema.extend({ payment: z.enum(PAYMENT_GROUPS) })),
  operational: overviewOperationalSchema,
});
export type OverviewWindow = z.infer<typeof overviewWindowSchema>;

export const reportOverviewSchema = z.object({
  current: overviewWindowSchema,
  previous: overviewWindowSchema,
});
export type ReportOverview = z.infer<typeof reportOverviewSchema>;

/**
 * An hourly row without its hour.
 */
const hourlyTotalsSchema = z.object({ orderCount: integer, grandTotalKurus: integer });

/**
 * The rows are bare lists, so both ranges stand beside them. No length is demanded of either list:
 * match rows by their hour, not by their position.
 */
export const hourlyComparisonSchema = z.object({
  range: reportRangeSchema,
  previousRange: reportRangeSchema,
  current: z.array(hourlyRowSchema),
  previous: z.array(hourlyRowSchema),
  totals: hourlyTotalsSchema,
  previousTotals: hourlyTotalsSchema,
});
export type HourlyComparison = z.infer<typeof hourlyComparisonSchema>;
