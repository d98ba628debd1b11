/*
 * Checks the data of a day's cash close on its way in and out: the count that staff send, the
 * couriers' handovers, the expected figures and the saved result. The exported types are inferred
 * from the schemas, so a check and its type change together. Amounts that people count go through
 * countedKurusSchema, while expected and saved ones are plain integers. dayCloseDtoSchema brings
 * the parts of one day together, and dayCloseLines works on the same types.
 */
import { adminAuditRowSchema } from '@shared/domain/orders/order-history';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import { monthQuerySchema } from '@shared/records/reports/report-period';
import * as z from 'zod';
import { COUNTED_KURUS_MAX, countedKurusSchema } from './counted-money';

/**
 * Inclusive: a close with 100 couriers passes, one with 101 is refused.
 */
export const DAY_CLOSE_MAX_COURIERS = 100;
export const DAY_CLOSE_NOTE_MAX = 500;
export const HANDOVER_NOTE_MAX = 200;

/**
 * Has no field for cash, because dayCloseLines takes a courier's cash from the handovers.
 */
export const dayCloseCourierInputSchema = z.object({ courierId: uuid, cardKurus: countedKurusSchema });
export type DayCloseCourierInput = z.infer<typeof dayCloseCourierInputSchema>;

// The counted cash includes what the couriers handed over: it went into the drawer.
export const dayCloseInputSchema = z.object({
  businessDate: isoDate,
  openingCashKurus: countedKurusSchema,
  cashKurus: countedKurusSchema,
  cardKurus: countedKurusSchema,
  couriers: z.array(dayCloseCourierInputSchema).max(DAY_CLOSE_MAX_COURIERS),
  note: trimmedText(0, DAY_CLOSE_NOTE_MAX).nullish(),
});
export type DayCloseInput = z.infer<typeof dayCloseInputSchema>;

/**
 * The opening cash without the rest, so that it can be sent before the evening's amounts are
 * known.
 */
export const dayCloseOpeningInputSchema = z.object({
  businessDate: isoDate,
  openingCashKurus: countedKurusSchema,
});

/**
 * At least 1 kuruş, so a handover can neither be empty nor take money back by a negative amount.
 */
export const courierCashHandoverInputSchema = z.object({
  businessDate: isoDate,
  courierId: uuid,
  amountKurus: integer.min(1).max(COUNTED_KURUS_MAX),
  note: trimmedText(0, HANDOVER_NOTE_MAX).nullish(),
});

export const dayCloseQuerySchema = z.object({ date: isoDate });

/**
 * The same schema object as the reports use: a change to the month query there changes this one as
 * well.
 */
export const dayCloseHistoryQuerySchema = monthQuerySchema;

// What the day's orders and expenses say should be there. `otherKurus` is revenue that nobody counts in the
// evening: meal cards, online payments, sales on account and the restaurant's own methods.
export const dayCloseExpectedSchema = z.object({
  revenueKurus: integer,
  otherKurus: integer,
  cashExpenseKurus: integer,
  shop: z.object({ cashKurus: integer, cardKurus: integer }),
  couriers: z.array(
    z.object({
      courierId: z.string(),
      name: z.string(),
      cashKurus: integer,
      cardKurus: integer,
      orderCount: integer,
    }),
  ),
});
export type DayCloseExpected = z.infer<typeof dayCloseExpectedSchema>;

/**
 * `note` and `receivedByName` may be null but not left out. The input is looser with its note,
 * where both are fine.
 */
export const courierCashHandoverDtoSchema = z.object({
  id: z.string(),
  courierId: z.string(),
  amountKurus: integer,
  note: z.string().nullable(),
  receivedByName: z.string().nullable(),
  createdAt: instant,
});
export type CourierCashHandoverDto = z.infer<typeof courierCashHandoverDtoSchema>;

/**
 * Unlike the input, this holds the courier's cash beside the card total. Name and order count are
 * not part of it.
 */
export const storedCourierSchema = z.object({
  courierId: z.string(),
  cashKurus: integer,
  cardKurus: integer,
});

const openingCountSchema = z.object({
  cashKurus: integer,
  countedAt: instant,
  countedByName: z.string().nullable(),
});

/**
 * The difference is kept with the count, so a reader need not work it out again. It has to allow
 * negative numbers, as dayCloseLines goes below 0 when money is missing.
 */
const savedDayCloseSchema = z.object({
  openingCashKurus: integer,
  cashKurus: integer,
  cardKurus: integer,
  couriers: z.array(storedCourierSchema),
  note: z.string().nullable(),
  differenceKurus: integer,
  closedAt: instant,
  closedByName: z.string().nullable(),
});

// `saved` is null until the day is closed. The morning's count is compared with the cash of the day closed before.
export const dayCloseDtoSchema = z.object({
  businessDate: isoDate,
  expected: dayCloseExpectedSchema,
  opening: openingCountSchema.nullable(),
  saved: savedDayCloseSchema.nullable(),
  handovers: z.array(courierCashHandoverDtoSchema),
  previousCashKurus: integer.nullable(),
  log: z.array(adminAuditRowSchema),
});
export type DayCloseDto = z.infer<typeof dayCloseDtoSchema>;

/**
 * Just enough for a list of closed days; the amounts behind a difference are in the `saved` part
 * of dayCloseDtoSchema.
 */
export const dayCloseHistoryRowSchema = z.object({
  businessDate: isoDate,
  differenceKurus: integer,
  closedAt: instant,
});
export type DayCloseHistoryRow = z.infer<typeof dayCloseHistoryRowSchema>;
