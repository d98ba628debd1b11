import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import {
  durationStatsSchema,
  hourOfDaySchema,
  reportRangeSchema,
} from '@shared/records/reports/report-period';
import * as z from 'zod';
import { callOutcomeSchema } from './calls';

export const callRingBucketKeySchema = z.enum(['lt5', 'lt10', 'lt20', 'lt30', 'gte30']);
export type CallRingBucketKey = z.infer<typeof callRingBucketKeySchema>;

type CallRingBucket = { key: CallRingBucketKey; minSeconds: number; maxSeconds: number | null };

// A ring of exactly `maxSeconds` belongs to the next bucket.
export const CALL_RING_BUCKETS: readonly CallRingBucket[] = [
  { key: 'lt5', minSeconds: 0, maxSeconds: 5 },
  { key: 'lt10', minSeconds: 5, maxSeconds: 10 },
  { key: 'lt20', minSeconds: 10, maxSeconds: 20 },
  { key: 'lt30', minSeconds: 20, maxSeconds: 30 },
  { key: 'gte30', minSeconds: 30, maxSeconds: null },
];

const count = integer.min(0);
const share = z.number().min(0).max(1);

export const callCountsSchema = z.object({
  callCount: count,
  answeredCount: count,
  missedCount: count,
  avgAnswerSeconds: z.number().nullable(),
});

// `callback` is the caller's next ring, an answered one before any other.
export const callReportMissedRowSchema = z.object({
  id: uuid,
  calledAt: instant,
  phone: z.string(),
  customerId: uuid.nullable(),
  customerName: z.string().nullable(),
  ringSeconds: z.number().min(0).nullable(),
  resultedInOrderId: uuid.nullable(),
  callback: z
    .object({
      callId: uuid,
      calledAt: instant,
      minutesAfter: z.number().min(0),
      outcome: callOutcomeSchema.nullable(),
    })
    .nullable(),
});
export type CallReportMissedRow = z.infer<typeof callReportMissedRowSchema>;

// Without a staff id the row counts the calls that nobody took on.
export const callReportStaffRowSchema = z.object({
  staffId: z.string().min(1).nullable(),
  name: z.string().nullable(),
  callCount: count,
  convertedCount: count,
  conversionRate: share.nullable(),
  avgOrderKurus: count.nullable(),
});

const callTotalsSchema = z.object({
  callCount: count,
  answeredCount: count,
  missedCount: count,
  unknownCount: count,
  answerRate: share.nullable(),
  convertedCount: count,
  timedCount: count,
});

// A lost call brought no order, and nobody answered when the caller tried again.
const missedTotalsSchema = z.object({
  ring: durationStatsSchema,
  convertedCount: count,
  calledBackCount: count,
  calledBackMissedCount: count,
  lostCount: count,
});

const ringBucketRowSchema = z.object({
  key: callRingBucketKeySchema,
  answeredCount: count,
  missedCount: count,
});

// `missedCalls` may hold only the newest of `missedCallsTotal`. An older cloud sends no staff.
export const callReportSchema = z.object({
  range: reportRangeSchema,
  totals: callTotalsSchema,
  answer: durationStatsSchema.extend({ within10Rate: share.nullable() }),
  missed: missedTotalsSchema,
  buckets: z.array(ringBucketRowSchema).length(CALL_RING_BUCKETS.length),
  hourly: z.array(callCountsSchema.extend({ hour: hourOfDaySchema })).length(24),
  daily: z.array(callCountsSchema.extend({ date: isoDate })),
  missedCalls: z.array(callReportMissedRowSchema),
  missedCallsTotal: count,
  staff: z.array(callReportStaffRowSchema).default(() => []),
  truncated: z.boolean(),
});
export type CallReport = z.infer<typeof callReportSchema>;
