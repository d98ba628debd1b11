/*
 * Checks the call schemas at their edges: what a push must say, what an older record may leave
 * out, which day ranges a query accepts, and how a typed device key is brought into one form. It
 * also proves that the ring buckets neither overlap nor leave a gap at their borders, and that a
 * report needs a row for each hour.
 */
import { expect, test } from 'vitest';
import { CALL_RING_BUCKETS, callReportSchema } from './call-report';
import { callerIdDeviceKeySchema } from './caller-id-devices';
import { callListQuerySchema, callLogRowSchema, incomingCallPushSchema } from './calls';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';
const calledAt = '2026-12-22T17:00:00.000Z';

test('a ring of an unknown caller says so', () => {
  const ring = { id, phone: { e164: null, raw: '0850 000 00 00', isMasked: true }, calledAt, customer: null };
  // Drops the key itself, which is something other than sending it as null.
  const { customer, ...unsaid } = ring;

  expect(incomingCallPushSchema.parse(ring)).toEqual(ring);
  // `customer` is nullable but not optional, so leaving it out is refused.
  expect(incomingCallPushSchema.safeParse(unsaid).success).toBe(false);
});

test('a call of an older phone app has no outcome', () => {
  const call = {
    id,
    phone: '05320000000',
    calledAt,
    customerId: null,
    customerName: null,
    resultedInOrderId: null,
  };

  // The two missing fields are filled with null, and everything else passes through unchanged.
  expect(callLogRowSchema.parse(call)).toEqual({ ...call, outcome: null, ringSeconds: null });
  expect(callLogRowSchema.safeParse({ ...call, ringSeconds: -1 }).success).toBe(false);
});

// Values are texts, as they come from a query string. An empty `days` is refused instead of
// falling back to 7, since the default stands in only for an absent value. A complete range still
// leaves `days` at 7, so a reader of the query has to look at `from` and `to` first.
test.each([
  { query: {}, days: 7 },
  { query: { days: '14' }, days: 14 },
  { query: { from: '2026-03-02', to: '2026-03-02' }, days: 7 },
  { query: { from: '2026-03-02' }, refusal: { path: ['to'], message: 'calls.range_pair' } },
  { query: { to: '2026-03-02' }, refusal: { path: ['to'], message: 'calls.range_pair' } },
  {
    query: { from: '2026-03-02', to: '2026-03-01' },
    refusal: { path: ['to'], message: 'calls.range_order' },
  },
  { query: { days: '0' }, refusal: { path: ['days'] } },
  { query: { days: '91' }, refusal: { path: ['days'] } },
  { query: { days: '' }, refusal: { path: ['days'] } },
])('the calls of $query', ({ query, days, refusal }) => {
  const { data, error } = callListQuerySchema.safeParse(query);
  // A refused query has no data, which matches the undefined `days` of the refusal rows.
  expect(data?.days).toBe(days);
  // Compared as whole arrays, so a second, unexpected issue fails the test as well.
  expect(error?.issues ?? []).toMatchObject(refusal ? [refusal] : []);
});

// The values sit on and just below the borders: 4.9 is still `lt5`, while 5 is already `lt10`.
test.each([
  { seconds: 0, key: 'lt5' },
  { seconds: 4.9, key: 'lt5' },
  { seconds: 5, key: 'lt10' },
  { seconds: 10, key: 'lt20' },
  { seconds: 29.9, key: 'lt30' },
  { seconds: 30, key: 'gte30' },
  { seconds: 600, key: 'gte30' },
])('a ring of $seconds seconds counts once, as $key', ({ seconds, key }) => {
  // Uses filter rather than find, so that a ring falling into two buckets would show up as two
  // keys.
  const buckets = CALL_RING_BUCKETS.filter(
    ({ minSeconds, maxSeconds }) => seconds >= minSeconds && (maxSeconds === null || seconds < maxSeconds),
  );
  expect(buckets.map((bucket) => bucket.key)).toEqual([key]);
});

/**
 * Exactly the 26 characters a key has after its prefix.
 */
const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

test.each([
  { name: 'as shown', typed: `MKCID-${letters}`, accepted: true },
  { name: 'in small letters and groups', typed: ' mkcid- abcdefgh ijklmnop\tqrstuvwxyz\n', accepted: true },
  { name: 'with a digit that keys never have', typed: `MKCID-1${letters.slice(1)}`, accepted: false },
  { name: 'with a character too few', typed: `MKCID-${letters.slice(1)}`, accepted: false },
  { name: 'with a character too many', typed: `MKCID-${letters}2`, accepted: false },
])('a device key typed $name', ({ typed, accepted }) => {
  // The parsed value is the tidied key, not the typed one: spaces, tabs and line breaks are gone
  // and the letters are capitals.
  const { data, error } = callerIdDeviceKeySchema.safeParse(typed);
  expect(data).toBe(accepted ? `MKCID-${letters}` : undefined);
  expect(error?.issues[0]?.message).toBe(accepted ? undefined : 'invalid device key');
});

test('a call report covers all hours of the day', () => {
  const counts = { callCount: 0, answeredCount: 0, missedCount: 0, avgAnswerSeconds: null };
  // With no calls to measure there is no average or median, so these are null rather than 0.
  const untimed = { count: 0, avg: null, median: null, p90: null, max: null };
  const report = {
    range: { from: '2026-12-22', to: '2026-12-22' },
    totals: {
      callCount: 0,
      answeredCount: 0,
      missedCount: 0,
      unknownCount: 0,
      answerRate: null,
      convertedCount: 0,
      timedCount: 0,
    },
    answer: { ...untimed, within10Rate: null },
    missed: { ring: untimed, convertedCount: 0, calledBackCount: 0, calledBackMissedCount: 0, lostCount: 0 },
    buckets: CALL_RING_BUCKETS.map(({ key }) => ({ key, answeredCount: 0, missedCount: 0 })),
    hourly: Array.from({ length: 24 }, (_, hour) => ({ ...counts, hour: `${hour}`.padStart(2, '0') })),
    daily: [{ ...counts, date: '2026-12-22' }],
    missedCalls: [],
    missedCallsTotal: 0,
    truncated: false,
  };

  expect(callReportSchema.parse(report)).toEqual({ ...report, staff: [] });
  // Without its first hour the list has 23 rows, and the schema insists on 24.
  expect(callReportSchema.safeParse({ ...report, hourly: report.hourly.slice(1) }).success).toBe(false);
});
