import { ORDER_CHANNELS, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { hourOfDaySchema, reportRangeSchema } from './report-period';

const salesSchema = z.object({
  orderCount: integer,
  grossKurus: integer,
  discountKurus: integer,
  grandTotalKurus: integer,
});

export const daySummaryRowSchema = salesSchema.extend({
  channel: z.enum(ORDER_CHANNELS),
  paymentMethod: z.enum(PAYMENT_METHODS),
});

export const daySummarySchema = z.object({
  from: isoDate,
  to: isoDate,
  byChannelPayment: z.array(daySummaryRowSchema),
  totals: salesSchema,
});

// Platform lines that were never mapped, and lines of deleted products, have a name only.
export const topProductRowSchema = z.object({
  productId: uuid.nullable(),
  productName: z.string(),
  qty: integer,
  grandTotalKurus: integer,
});

export const hourlyRowSchema = z.object({
  hour: hourOfDaySchema,
  orderCount: integer,
  grandTotalKurus: integer,
});
export type HourlyRow = z.infer<typeof hourlyRowSchema>;

export const hourlySchema = z.array(hourlyRowSchema);

// Day 0 is Monday.
export const heatmapCellSchema = z.object({
  day: integer.min(0).max(6),
  hour: integer.min(0).max(23),
  orderCount: integer,
  grandTotalKurus: integer,
});

// `weekdays` says how many Mondays, Tuesdays … the period holds, so that a cell can be shown as an average.
export const heatmapSchema = z.object({
  range: reportRangeSchema,
  cells: z.array(heatmapCellSchema),
  weekdays: z.array(integer.min(0)).length(7),
});
export type Heatmap = z.infer<typeof heatmapSchema>;

export const DAILY_REPORT_MAX_RECIPIENTS = 3;
export const EMAIL_ADDRESS_MAX = 254;

export const dailyReportEmailSchema = z
  .object({
    enabled: z.boolean(),
    to: z.array(z.email().max(EMAIL_ADDRESS_MAX)).max(DAILY_REPORT_MAX_RECIPIENTS),
    hour: integer.min(0).max(23),
  })
  .refine(({ enabled, to }) => !enabled || to.length > 0, {
    path: ['to'],
    message: 'dailyReportEmail.no_recipient',
  });
export type DailyReportEmail = z.infer<typeof dailyReportEmailSchema>;

// A cloud may keep addresses that are refused here.
export const dailyReportEmailStoredSchema = z.object({
  ...dailyReportEmailSchema.shape,
  to: z.array(z.string()),
});

export const defaultDailyReportEmail = (): DailyReportEmail => ({ enabled: false, to: [], hour: 23 });
