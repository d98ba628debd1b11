/*
 * Describes the sales reports by channel, table, product and payment as zod schemas and derives
 * the TypeScript types from them, so that check and type cannot drift apart. Small row schemas are
 * reused: payment rows and hourly rows have the same shape in the channel and the table report.
 * The checks written here look at fields one by one; none compares a total with its rows, so
 * whoever builds a report must keep them in step.
 */
import { MEAL_CARD_BRANDS, ORDER_CHANNELS } from '@shared/domain/vocabulary/enumerations';
import { integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { hourlyRowSchema } from './daily-reports';
import { CHANNEL_SCOPES, PAYMENT_GROUPS } from './report-groups';
import { reportRangeSchema } from './report-period';

/**
 * Sets no lower bound of its own on these figures, unlike most of those for tables below.
 */
export const channelPerfSchema = z.object({
  orderCount: integer,
  netKurus: integer,
  avgBasketKurus: integer,
  cancelledKurus: integer,
});
export type ChannelPerf = z.infer<typeof channelPerfSchema>;

/**
 * A field added here also becomes required in the channel, table and payment reports, since the
 * payment report extends this row.
 */
export const channelPaymentSchema = z.object({ payment: z.enum(PAYMENT_GROUPS), totalKurus: integer });
export type ChannelPayment = z.infer<typeof channelPaymentSchema>;

export const channelSourceSchema = z.object({
  channel: z.enum(ORDER_CHANNELS),
  orderCount: integer,
  totalKurus: integer,
});

// An older cloud sends neither the previous payments nor the previous sources.
export const channelReportSchema = z.object({
  scope: z.enum(CHANNEL_SCOPES),
  range: reportRangeSchema,
  previousRange: reportRangeSchema,
  perf: channelPerfSchema,
  previousPerf: channelPerfSchema,
  payments: z.array(channelPaymentSchema),
  previousPayments: z.array(channelPaymentSchema).default(() => []),
  bySource: z.array(channelSourceSchema),
  previousBySource: z.array(channelSourceSchema).default(() => []),
  loyalty: z.object({ newCustomers: integer, returningCustomers: integer }),
  delivery: z.object({ avgDistanceMeters: integer.nullable(), totalDiscountKurus: integer }),
  hourly: z.array(hourlyRowSchema),
  previousHourly: z.array(hourlyRowSchema),
});
/**
 * Inferred from the parsed output, so the two lists with a default are not optional for readers of
 * the type.
 */
export type ChannelReport = z.infer<typeof channelReportSchema>;

/**
 * Shared by each table's row and the totals, so both carry the same figures. Only `netKurus` may
 * fall below zero, and a null `avgMinutes` is kept apart from an average of 0.
 */
const tableFiguresSchema = z.object({
  orderCount: integer.min(0),
  netKurus: integer,
  avgBasketKurus: integer.min(0),
  avgMinutes: integer.min(0).nullable(),
  cancelledCount: integer.min(0),
  cancelledKurus: integer.min(0),
  removedItemQty: integer.min(0),
  discountKurus: integer.min(0),
});

export const tableReportRowSchema = tableFiguresSchema.extend({
  tableId: uuid,
  tableName: z.string(),
  areaName: z.string(),
  payments: z.array(channelPaymentSchema),
  hourly: z.array(hourlyRowSchema),
});
export type TableReportRow = z.infer<typeof tableReportRowSchema>;

// `open` tells of the bills that are open right now. They belong to no period and to no total.
export const tableReportSchema = z.object({
  range: reportRangeSchema,
  rows: z.array(tableReportRowSchema),
  totals: tableFiguresSchema,
  open: z.object({ orderCount: integer.min(0), runningKurus: integer.min(0) }),
  hourly: z.array(hourlyRowSchema),
  payments: z.array(channelPaymentSchema),
});
export type TableReport = z.infer<typeof tableReportSchema>;

/**
 * `productId` may be null, but the name is required, so a row without an id can still be shown.
 * The shares are plain numbers and may have decimals.
 */
export const productReportRowSchema = z.object({
  productId: uuid.nullable(),
  productName: z.string(),
  qty: integer,
  totalKurus: integer,
  qtySharePct: z.number(),
  revenueSharePct: z.number(),
});
export type ProductReportRow = z.infer<typeof productReportRowSchema>;

/**
 * Carries no product id, so the name is the only link to the rows of the product report.
 * `peakDate` may be null, while `peakQty` must still be a number.
 */
export const productDailyRowSchema = z.object({
  productName: z.string(),
  days: z.array(z.object({ date: isoDate, qty: integer, totalKurus: integer })),
  totalQty: integer,
  dailyAverageQty: z.number(),
  peakDate: isoDate.nullable(),
  peakQty: integer,
});
export type ProductDailyRow = z.infer<typeof productDailyRowSchema>;

// Two products that `count` orders held together.
export const basketPairSchema = z.object({ a: z.string(), b: z.string(), count: integer });
export type BasketPair = z.infer<typeof basketPairSchema>;

/**
 * `pairCount` and `totalPairs` are sent as figures of their own and are not checked against the
 * length of `pairs`.
 */
export const productReportSchema = z.object({
  range: reportRangeSchema,
  totals: z.object({ itemCount: integer, productCount: integer, netKurus: integer }),
  rows: z.array(productReportRowSchema),
  daily: z.array(productDailyRowSchema),
  basket: z.object({
    analyzedOrders: integer,
    pairCount: integer,
    totalPairs: integer,
    pairs: z.array(basketPairSchema),
  }),
});
export type ProductReport = z.infer<typeof productReportSchema>;

export const paymentReportRowSchema = channelPaymentSchema.extend({
  orderCount: integer,
  sharePct: z.number(),
});
export type PaymentReportRow = z.infer<typeof paymentReportRowSchema>;

/**
 * A brand outside `MEAL_CARD_BRANDS` makes the whole report unreadable, not just its row.
 */
export const paymentReportSchema = z.object({
  range: reportRangeSchema,
  totals: z.object({ collectionCount: integer, totalKurus: integer }),
  rows: z.array(paymentReportRowSchema),
  byMealCardBrand: z.array(
    z.object({ brand: z.enum(MEAL_CARD_BRANDS), orderCount: integer, totalKurus: integer }),
  ),
});
export type PaymentReport = z.infer<typeof paymentReportSchema>;
