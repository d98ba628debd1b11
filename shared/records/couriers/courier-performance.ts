/*
 * Describes reports on couriers' deliveries as zod schemas, with the types inferred from them. One
 * set of figures is the base: with an id and a name it becomes a courier's row, with head counts
 * the summary over couriers. The detail report joins summary, rows, hours, days and late
 * deliveries, while the list carries single deliveries in the same shape as the late ones. Both
 * state their range and the method behind the numbers. Fields are checked one by one, so totals
 * and ratios must already agree when they get here.
 */
import { ORDER_CHANNELS, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import { courierRatingSummarySchema, ratingStarsSchema } from '@shared/records/reports/ratings';
import {
  durationStatsSchema,
  hourOfDaySchema,
  reportRangeSchema,
} from '@shared/records/reports/report-period';
import * as z from 'zod';

/**
 * Zero is a valid count, and anything below it fails the parse.
 */
const count = integer.min(0);
/**
 * A fraction and not a percentage: 0.125 means 12.5 percent, and 12.5 itself is refused.
 */
const share = z.number().min(0).max(1);

// Why the way back to the shop could not be read from the courier's positions.
export const returnBasisReasonSchema = z.enum(['shop_not_set', 'range_over_7_days', 'pings_expired']);

/**
 * `returnBasisReason` must be sent even when there is nothing to explain, then as null; leaving
 * out the key fails the parse.
 */
export const courierPerfMethodSchema = z.object({
  lateThresholdMinutes: integer.min(1),
  lateThresholdIsDefault: z.boolean(),
  returnBasis: z.enum(['pings', 'pickup']),
  returnBasisReason: returnBasisReasonSchema.nullable(),
  gpsAvailable: z.boolean(),
});
export type CourierPerfMethod = z.infer<typeof courierPerfMethodSchema>;

/**
 * Whole kuruş, so 42000 is 420 lira and no amount has a fraction. The parts are not added up
 * against `totalKurus` here.
 */
export const courierMoneySplitSchema = z.object({
  totalKurus: integer,
  cashKurus: integer,
  cardAtDoorKurus: integer,
  mealCardKurus: integer,
  prepaidKurus: integer,
  otherKurus: integer,
  collectedAtDoorKurus: integer,
});

// A tour is every package in hand before its first drop. `routeMeters` sums the roads from the shop to each
// address, `gpsMeters` is what the courier really travelled. Durations are minutes.
export const courierPerfFiguresSchema = z.object({
  deliveredCount: count,
  lateCount: count,
  lateRate: share.nullable(),
  cancelledOnRouteCount: count,
  readyToPickup: durationStatsSchema,
  outbound: durationStatsSchema,
  orderToDoor: durationStatsSchema,
  returnToShop: durationStatsSchema,
  tourCount: count,
  multiDropTourCount: count,
  maxTourSize: count,
  routeMeters: count,
  routeMeasuredCount: count,
  gpsMeters: count.nullable(),
  minutesPerKm: z.number().nullable(),
  onDutyMinutes: count,
  busyMinutes: count,
  idleMinutes: count.nullable(),
  utilization: share.nullable(),
  deliveriesPerHour: z.number().nullable(),
  firstDeliveredAt: instant.nullable(),
  lastDeliveredAt: instant.nullable(),
  money: courierMoneySplitSchema,
  rating: courierRatingSummarySchema.nullish(),
});
/**
 * `rating` may be missing, null or a summary, so readers must handle all three. The other nullable
 * figures have to be present, with null for no value.
 */
export type CourierPerfFigures = z.infer<typeof courierPerfFiguresSchema>;

/**
 * Built on the shared figures, so a field added there becomes part of this row and of the summary
 * at once.
 */
export const courierPerfRowSchema = courierPerfFiguresSchema.extend({
  courierId: uuid,
  courierName: z.string(),
});
export type CourierPerfRow = z.infer<typeof courierPerfRowSchema>;

/**
 * Serves both `summary` and `previous` in the detail report, which keeps the two comparable field
 * by field.
 */
export const courierPerfSummarySchema = courierPerfFiguresSchema.extend({
  courierCount: count,
  onShiftCourierCount: count,
});
export type CourierPerfSummary = z.infer<typeof courierPerfSummarySchema>;

/**
 * The detail report takes exactly 24 of these, so an hour without deliveries still needs its row,
 * with counts of 0 and an average that may be null.
 */
export const courierPerfHourSchema = z.object({
  hour: hourOfDaySchema,
  deliveredCount: count,
  lateCount: count,
  avgOrderToDoorMinutes: z.number().nullable(),
});
export type CourierPerfHour = z.infer<typeof courierPerfHourSchema>;

/**
 * Unlike the hours, the days have no fixed number in the detail report, and an empty list passes.
 */
export const courierPerfDaySchema = z.object({
  date: isoDate,
  deliveredCount: count,
  lateCount: count,
  avgOrderToDoorMinutes: z.number().nullable(),
  totalKurus: integer,
});

/**
 * All three numbers start at 1, so a zero-based index fails the parse. A delivery outside any tour
 * has null in place of this object.
 */
const tourPlaceSchema = z.object({
  index: integer.min(1),
  size: integer.min(1),
  position: integer.min(1),
});

/**
 * Once there is a rating, the courier's stars are required, while the food's stars and the comment
 * may be null but not left out.
 */
const deliveryRatingSchema = z.object({
  courierStars: ratingStarsSchema,
  foodStars: ratingStarsSchema.nullable(),
  comment: z.string().nullable(),
});

// `paymentFrom` is the method before the courier changed it at the door. On time is null, never 0 minutes late.
// The return to the shop stands on a tour's last drop only.
export const courierDeliveryRowSchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  orderDate: isoDate,
  courierId: uuid,
  courierName: z.string(),
  status: z.enum(['DELIVERED', 'COMPLETED', 'CANCELLED']),
  channel: z.enum(ORDER_CHANNELS),
  paymentMethod: z.enum(PAYMENT_METHODS),
  paymentLabel: z.string().nullable(),
  paymentFrom: z.enum(PAYMENT_METHODS).nullable().default(null),
  paymentLabelFrom: z.string().nullable().default(null),
  grandTotalKurus: integer,
  customerName: z.string().nullable(),
  customerPhone: z.string().nullable().default(null),
  district: z.string().nullable(),
  addressText: z.string().nullable(),
  createdAt: instant,
  readyAt: instant.nullable(),
  pickupAt: instant.nullable(),
  pickupSource: z.enum(['courier', 'status']).nullable(),
  deliveredAt: instant.nullable(),
  distanceMeters: integer.nullable(),
  readyToPickupMinutes: z.number().nullable(),
  outboundMinutes: z.number().nullable(),
  orderToDoorMinutes: z.number().nullable(),
  lateByMinutes: z.number().positive().nullable(),
  tour: tourPlaceSchema.nullable(),
  returnMinutes: z.number().nullable(),
  returnSource: z.enum(['ping', 'pickup']).nullable(),
  rating: deliveryRatingSchema.nullish(),
});
/**
 * This is the parsed form: `paymentFrom`, `paymentLabelFrom` and `customerPhone` are present even
 * if the sender left them out, because their defaults fill in null. `rating` has no default and
 * can stay undefined.
 */
export type CourierDeliveryRow = z.infer<typeof courierDeliveryRowSchema>;

// `late` may hold only the first of `lateTotal` late deliveries.
export const courierPerformanceDetailSchema = z.object({
  range: reportRangeSchema,
  method: courierPerfMethodSchema,
  summary: courierPerfSummarySchema,
  previous: courierPerfSummarySchema.nullable(),
  couriers: z.array(courierPerfRowSchema),
  hourly: z.array(courierPerfHourSchema).length(24),
  daily: z.array(courierPerfDaySchema),
  late: z.array(courierDeliveryRowSchema),
  lateTotal: count,
});
export type CourierPerformanceDetail = z.infer<typeof courierPerformanceDetailSchema>;

/**
 * `courierId` is null when the list names no single courier, but the key is required. Here a flag
 * tells that rows were cut off, where the detail report gives a total instead.
 */
export const courierDeliveryListSchema = z.object({
  range: reportRangeSchema,
  method: courierPerfMethodSchema,
  courierId: uuid.nullable(),
  rows: z.array(courierDeliveryRowSchema),
  truncated: z.boolean(),
});
export type CourierDeliveryList = z.infer<typeof courierDeliveryListSchema>;
