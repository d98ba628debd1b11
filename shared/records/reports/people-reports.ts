/*
 * Schemas for the reports on couriers, cancelled orders, customers and the places deliveries go
 * to. Row schemas are defined first and then gathered into a report, which names the range it
 * answered for; the cancellations are the exception, being a plain list. Null stands for a value
 * that isn't known, while counts and sums are plain integers.
 */
import { ORDER_CHANNELS, PAYMENT_METHODS, STATUS_ACTORS } from '@shared/domain/vocabulary/enumerations';
import { fromText } from '@shared/fields/query';
import { instant, integer, isoDate, latitude, longitude, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { hourlyRowSchema } from './daily-reports';
import { PAYMENT_GROUPS } from './report-groups';
import { hourOfDaySchema, reportRangeSchema } from './report-period';

// Outbound runs from pick-up to the door, return from a tour's last door to the shop, total from order to door.
// What has a default is missing from an older cloud.
export const courierPerformanceRowSchema = z.object({
  courierId: uuid,
  courierName: z.string(),
  deliveredCount: integer,
  totalKurus: integer,
  cashKurus: integer,
  cardKurus: integer,
  onlineKurus: integer,
  otherKurus: integer,
  avgOutboundMinutes: z.number().nullable(),
  avgReturnMinutes: z.number().nullable().default(null),
  avgTotalMinutes: z.number().nullable().default(null),
  lateCount: integer.default(0),
  totalDistanceMeters: integer.default(0),
  onDutyMinutes: integer.default(0),
});

/**
 * An unknown distance is null here, whereas the distance total in the courier's row falls back to
 * 0. A total of 0 may therefore just mean that none was sent.
 */
export const courierOrderRowSchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  at: instant,
  courierId: uuid,
  courierName: z.string(),
  customerName: z.string().nullable(),
  addressText: z.string().nullable(),
  channel: z.enum(ORDER_CHANNELS),
  paymentMethod: z.enum(PAYMENT_METHODS),
  distanceMeters: integer.nullable(),
  grandTotalKurus: integer,
});
export type CourierOrderRow = z.infer<typeof courierOrderRowSchema>;

/**
 * The busiest hour is text of two digits, such as "09", not a number as in the heatmap. It and the
 * top channel may be null, as a period without deliveries has neither. Payments are summed by
 * group, but the order rows name the single method, so the two can't be matched by value.
 */
export const courierReportSchema = z.object({
  range: reportRangeSchema,
  rows: z.array(courierPerformanceRowSchema),
  summary: z.object({
    deliveredCount: integer,
    totalKurus: integer,
    busiestHour: hourOfDaySchema.nullable(),
    topChannel: z.enum(ORDER_CHANNELS).nullable(),
  }),
  byChannel: z.array(z.object({ channel: z.enum(ORDER_CHANNELS), deliveredCount: integer })),
  byPayment: z.array(z.object({ payment: z.enum(PAYMENT_GROUPS), totalKurus: integer })),
  hourly: z.array(hourlyRowSchema),
  orders: z.array(courierOrderRowSchema),
});
export type CourierReport = z.infer<typeof courierReportSchema>;

/**
 * Just these two statuses are accepted; a row with any other one fails the whole list.
 */
export const cancellationRowSchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  at: instant,
  status: z.enum(['CANCELLED', 'REJECTED']),
  channel: z.enum(ORDER_CHANNELS),
  cancelledBy: z.enum(STATUS_ACTORS).nullable(),
  cancelReason: z.string().nullable(),
  grandTotalKurus: integer,
});
export type CancellationRow = z.infer<typeof cancellationRowSchema>;

/**
 * No range comes with the rows, so the caller has to remember which period it asked for.
 */
export const cancellationsSchema = z.array(cancellationRowSchema);

// Orders and spend are those of the period; the last order is the customer's last ever.
export const customerReportRowSchema = z.object({
  customerId: uuid,
  name: z.string().nullable(),
  phone: z.string().nullable(),
  orderCount: integer,
  totalKurus: integer,
  lastOrderOn: isoDate.nullable(),
});
export type CustomerReportRow = z.infer<typeof customerReportRowSchema>;

/**
 * The count and sum taken over from the base row still mean the period, and the lifetime fields
 * stand beside them. The date of the last order stays nullable, though the days since then are
 * required.
 */
export const dormantCustomerRowSchema = customerReportRowSchema.extend({
  daysSinceLastOrder: integer,
  lifetimeOrderCount: integer,
  lifetimeTotalKurus: integer,
});
export type DormantCustomerRow = z.infer<typeof dormantCustomerRowSchema>;

/**
 * The first order is a required date, while the last one taken over from the base row may be null.
 */
export const newCustomerRowSchema = customerReportRowSchema.extend({ firstOrderOn: isoDate });
export type NewCustomerRow = z.infer<typeof newCustomerRowSchema>;

/**
 * The average has to be a number even where there were no orders.
 */
export const customerReportTotalsSchema = z.object({
  activeCustomers: integer,
  newCustomers: integer,
  returningCustomers: integer,
  orderCount: integer,
  totalKurus: integer,
  avgOrderKurus: integer,
});
export type CustomerReportTotals = z.infer<typeof customerReportTotalsSchema>;

/**
 * The lists may overlap: one customer can lead both by orders and by spend. Adding up rows
 * therefore doesn't give the totals, which are sent on their own.
 */
export const customerReportSchema = z.object({
  range: reportRangeSchema,
  totals: customerReportTotalsSchema,
  topByOrders: z.array(customerReportRowSchema),
  topBySpend: z.array(customerReportRowSchema),
  dormant: z.array(dormantCustomerRowSchema),
  newCustomers: z.array(newCustomerRowSchema),
});
export type CustomerReport = z.infer<typeof customerReportSchema>;

export const CUSTOMER_REPORT_MAX_ROWS = 50;
/**
 * A missing limit means 10. One outside 1 to 50 is refused, not moved to the nearest end, so 51 is
 * an error.
 */
export const customerReportLimitSchema = fromText(integer.min(1).max(CUSTOMER_REPORT_MAX_ROWS)).default(10);

/**
 * A longer list fails to parse, so cells must be cut to this number before the report is checked.
 */
export const DELIVERY_HEAT_MAX_CELLS = 1500;

/**
 * At least one order is required, so empty cells are left out of the list and not sent with 0.
 */
export const deliveryHeatCellSchema = z.object({
  lat: latitude,
  lng: longitude,
  orderCount: integer.min(1),
  grandTotalKurus: integer,
  district: z.string().nullable(),
});
export type DeliveryHeatCell = z.infer<typeof deliveryHeatCellSchema>;

// `totalOrders` counts the orders of cells that were cut from the list too.
export const deliveryHeatSchema = z.object({
  range: reportRangeSchema,
  cellMeters: integer.min(1),
  cells: z.array(deliveryHeatCellSchema).max(DELIVERY_HEAT_MAX_CELLS),
  totalOrders: integer.min(0),
  missingCoords: integer.min(0),
  truncated: z.boolean(),
});
export type DeliveryHeat = z.infer<typeof deliveryHeatSchema>;
