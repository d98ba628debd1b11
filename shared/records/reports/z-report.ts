import { MEAL_CARD_BRANDS, ORDER_CHANNELS, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { integer, isoDate } from '@shared/fields/values';
import * as z from 'zod';
import { reportRangeSchema } from './report-period';

export const zReportQuerySchema = z.object({ date: isoDate.optional() });

// One row for each meal card brand and each of the restaurant's own methods.
export const zReportPaymentRowSchema = z.object({
  method: z.enum(PAYMENT_METHODS),
  mealCardBrand: z.enum(MEAL_CARD_BRANDS).nullable(),
  paymentLabel: z.string().nullable(),
  orderCount: integer,
  totalKurus: integer,
});
export type ZReportPaymentRow = z.infer<typeof zReportPaymentRowSchema>;

// Gross holds items, delivery and surcharge before the discount; net is what the customers paid.
const totalsSchema = z.object({
  orderCount: integer,
  grossKurus: integer,
  discountKurus: integer,
  surchargeKurus: integer,
  deliveryFeeKurus: integer,
  netKurus: integer,
  cashKurus: integer,
});

// What closes one business day. Cancellations stand beside the sales and never in them.
export const zReportSchema = z.object({
  businessDate: isoDate,
  startHour: integer.min(0).max(23),
  range: reportRangeSchema,
  totals: totalsSchema,
  byChannel: z.array(z.object({ channel: z.enum(ORDER_CHANNELS), orderCount: integer, totalKurus: integer })),
  byPayment: z.array(zReportPaymentRowSchema),
  cancellations: z.object({ count: integer, totalKurus: integer }),
  couriers: z.array(
    z.object({
      courierId: z.string(),
      name: z.string(),
      orderCount: integer,
      totalKurus: integer,
      cashKurus: integer,
    }),
  ),
});
export type ZReport = z.infer<typeof zReportSchema>;
