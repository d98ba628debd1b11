/*
 * Covers the reading side of winback: who has stopped ordering, who is next in the queue, and how
 * many came back after a message. Customers are sorted into segments by the days since their last
 * order. Queries arrive as address texts and are converted before their ranges are checked, and
 * the lists of rows share one upper limit.
 */
import { fromText } from '@shared/fields/query';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { winbackOptOutRefSchema } from './opt-out';
import { sendingFields, WINBACK_DEFAULT_DAYS, winbackDaysSchema } from './winback-settings';

export const WINBACK_LIST_LIMIT = 300;

export const WINBACK_SEGMENTS = ['risk', 'lost', 'dormant'] as const;
export type WinbackSegment = (typeof WINBACK_SEGMENTS)[number];

/**
 * Each is the first day of its segment, and a segment ends where the next begins.
 */
export const WINBACK_SEGMENT_RISK_DAYS = 30;
export const WINBACK_SEGMENT_LOST_DAYS = 60;
export const WINBACK_SEGMENT_DORMANT_DAYS = 180;

/**
 * The longest wait is tested first, since 200 days would also pass the two lower limits. So 29
 * days gives null, 30 'risk', 60 'lost' and 180 'dormant'. The order of the checks has to stay as
 * it is.
 */
export function winbackSegmentOf(daysSinceLastOrder: number): WinbackSegment | null {
  if (daysSinceLastOrder >= WINBACK_SEGMENT_DORMANT_DAYS) return 'dormant';
  if (daysSinceLastOrder >= WINBACK_SEGMENT_LOST_DAYS) return 'lost';
  return daysSinceLastOrder >= WINBACK_SEGMENT_RISK_DAYS ? 'risk' : null;
}

const count = integer.min(0);

/**
 * `includeOptedOut` is compared with the text 'true', because turning 'false' into a boolean
 * directly would give true. Its default is a text as well, since it still runs through the
 * transform. 'optedOut' can be asked for like a segment, though `winbackSegmentOf` never returns
 * it.
 */
export const winbackListQuerySchema = z.object({
  days: fromText(winbackDaysSchema).default(WINBACK_DEFAULT_DAYS),
  includeOptedOut: z
    .enum(['true', 'false'])
    .default('false')
    .transform((text) => text === 'true'),
  segment: z.enum([...WINBACK_SEGMENTS, 'optedOut']).optional(),
});

/**
 * A row stands for someone who has ordered, hence at least one order and a last order that can't
 * be null. Customer lists loosen exactly these fields.
 */
export const winbackRowSchema = z.object({
  customerId: uuid,
  name: z.string(),
  phone: z.string(),
  orderCount: integer.min(1),
  totalSpentKurus: count,
  lastOrderAt: instant,
  daysSince: count,
  lastContactAt: instant.nullable(),
  optedOut: z.boolean(),
  // Staff can't undo what the customer decided.
  optedOutByCustomer: z.boolean(),
  optOut: winbackOptOutRefSchema,
});
export type WinbackRow = z.infer<typeof winbackRowSchema>;

export const winbackListSchema = z.array(winbackRowSchema).max(WINBACK_LIST_LIMIT);

/**
 * The counts feed `winbackBatchSize`: with 120 eligible, a cap of 50 and 20 sent today, 30 go out.
 * If the cap was lowered to 10 after those 20, the difference is negative and the size is 0.
 */
export const winbackQueueDtoSchema = z.object({
  // Before the daily cap; may exceed the items.
  eligibleCount: count,
  dailyCap: sendingFields.dailyCap,
  sentToday: count,
  // In sending order.
  items: winbackListSchema,
});
export type WinbackQueueDto = z.infer<typeof winbackQueueDtoSchema>;

// How many messages a run started now would send.
export const winbackBatchSize = ({
  eligibleCount,
  dailyCap,
  sentToday,
}: Pick<WinbackQueueDto, 'eligibleCount' | 'dailyCap' | 'sentToday'>): number =>
  Math.max(0, Math.min(eligibleCount, dailyCap - sentToday));

export const WINBACK_OVERVIEW_WINDOW_DAYS = 30;

/**
 * Has its own range from 7 days; the list query above starts at `WINBACK_DAYS_MIN`, because there
 * the days mean time without an order and not a period looked back on.
 */
export const winbackOverviewQuerySchema = z.object({
  days: fromText(integer.min(7).max(365)).default(WINBACK_OVERVIEW_WINDOW_DAYS),
});

/**
 * The keys under `segments` repeat `WINBACK_SEGMENTS` by hand, so a new segment has to be added in
 * both places.
 */
export const winbackOverviewSchema = z.object({
  segments: z.object({ risk: count, lost: count, dormant: count }),
  optedOut: count,
  sent: count,
  returned: count,
  returnedRevenueKurus: count,
  waiting: count,
  windowDays: integer.min(1),
});
export type WinbackOverview = z.infer<typeof winbackOverviewSchema>;

export const winbackReturnedRowSchema = z.object({
  customerId: uuid,
  name: z.string(),
  phone: z.string(),
  // The first message in the window, and the first closed order after it.
  messagedAt: instant,
  returnedAt: instant,
  ordersSince: integer.min(1),
  spentSinceKurus: count,
});
export type WinbackReturnedRow = z.infer<typeof winbackReturnedRowSchema>;

export const winbackReturnedListSchema = z.array(winbackReturnedRowSchema).max(WINBACK_LIST_LIMIT);
