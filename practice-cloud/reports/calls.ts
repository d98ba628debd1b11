/*
 * Reports on telephone calls: how many were answered, how long they rang, which missed callers got
 * through later and what each member of staff made of their calls. Calls are first cut to the
 * period, then split by outcome, hour, day and taker. Missed calls are matched against the
 * restaurant's whole call list, as a later call may lie outside the period. The code counts on
 * calls being listed oldest first.
 */
import {
  CALL_RING_BUCKETS,
  type CallReport,
  type CallReportMissedRow,
} from '@shared/domain/calls/call-report';
import type { CallLogRow } from '@shared/domain/calls/calls';
import { istanbulBusinessDate, istanbulClock } from '@shared/domain/time/istanbul';
import { daysBetween, shiftDay } from '@shared/records/reports/report-period';
import { callsOf, callTakers } from '../calls/calls';
import { groupBy } from '../core/group-by';
import { isCancelled } from '../core/order-record';
import { isIn } from '../core/periods';
import { average, minutesBetween, totalKurus } from './figures';
import { type Asked, clockText, type Report } from './report';

const CALLBACK_MINUTES = 60;
/**
 * Cuts only the list that is sent. The counts come from the full list, and `truncated` tells that
 * rows were left out.
 */
const LISTED_MISSED = 100;
const QUICK_SECONDS = 10;

type Calls = readonly CallLogRow[];

const dayOf = ({ calledAt }: CallLogRow) => istanbulBusinessDate(new Date(calledAt));
const hourOf = ({ calledAt }: CallLogRow) => Math.floor(istanbulClock(new Date(calledAt)).minutes / 60);
/**
 * An outcome of null can be asked for as well, and gives the calls whose outcome is unknown.
 */
const withOutcome = (calls: Calls, outcome: CallLogRow['outcome']) =>
  calls.filter((call) => call.outcome === outcome);
/**
 * Null means there was nothing to measure, which a rate of 0 would hide.
 */
const share = (part: number, whole: number) => (whole === 0 ? null : part / whole);
/**
 * Calls without a ring time drop out, while a ring of 0 seconds stays, since `??` replaces only
 * null and undefined.
 */
const secondsOf = (calls: Calls) => calls.flatMap(({ ringSeconds }) => ringSeconds ?? []);

/**
 * Percentiles are values that occurred, not ones worked out between two. Of ten values p90 is the
 * ninth, at index 8; of four the median is the second. An empty list leads to index -1 and so to
 * null.
 */
function durationStats(seconds: readonly number[]) {
  const sorted = seconds.toSorted((a, b) => a - b);
  const at = (part: number) => sorted[Math.ceil(part * sorted.length) - 1] ?? null;
  return { count: sorted.length, avg: average(sorted), median: at(0.5), p90: at(0.9), max: at(1) };
}

const countsOf = (calls: Calls) => ({
  callCount: calls.length,
  answeredCount: withOutcome(calls, 'ANSWERED').length,
  missedCount: withOutcome(calls, 'MISSED').length,
  avgAnswerSeconds: average(secondsOf(withOutcome(calls, 'ANSWERED'))),
});

/**
 * Calls have no `orderDate`, so their day is worked out to fit the period test.
 */
const askedCalls = ({ restaurant, range }: Asked): Calls => {
  const isAskedFor = isIn(range);
  return callsOf(restaurant).filter((call) =>
    isAskedFor({ createdAt: call.calledAt, orderDate: dayOf(call) }),
  );
};

// The same caller's next ring within the hour, an answered one before any other.
function callbackOf(call: CallLogRow, ofCaller: Calls): CallReportMissedRow['callback'] {
  // More than 0 minutes rules out the call itself and those before it; exactly 60 still counts.
  const later = ofCaller.filter(({ calledAt }) => {
    const minutes = minutesBetween(call.calledAt, calledAt);
    return minutes > 0 && minutes <= CALLBACK_MINUTES;
  });
  // Both picks take the first match in list order. After a miss at 12:00, a miss at 12:05 and an
  // answer at 12:20 give the answer, 20 minutes after.
  const next = later.find(({ outcome }) => outcome === 'ANSWERED') ?? later[0];
  if (!next) return null;
  const { id: callId, calledAt, outcome } = next;
  return { callId, calledAt, outcome, minutesAfter: minutesBetween(call.calledAt, calledAt) };
}

function missedRows({ restaurant }: Asked, calls: Calls): CallReportMissedRow[] {
  // Also of later than the period: who was missed at its end may have got through.
  const byPhone = groupBy(callsOf(restaurant), ({ phone }) => phone);
  // The outcome is left out of the rows, as they are all missed, and put back only for
  // `callbackOf`. Reversing puts the newest first, so that the cut in the report drops the oldest.
  return withOutcome(calls, 'MISSED')
    .map(({ outcome: _, ...call }) => ({
      ...call,
      callback: callbackOf({ ...call, outcome: 'MISSED' }, byPhone.get(call.phone) ?? []),
    }))
    .reverse();
}

/**
 * Calls without a known taker share the group with the null key.
 */
function staffRows({ restaurant }: Asked, calls: Calls): CallReport['staff'] {
  const orders = new Map(restaurant.orders.map((order) => [order.id, order]));
  const takers = callTakers(restaurant);
  const rows = [...groupBy(calls, ({ id }) => takers.get(id)?.id ?? null)].map(([staffId, theirs]) => {
    // A call counts as converted here only if its order is found in the restaurant.
    const brought = theirs.flatMap(({ resultedInOrderId }) => orders.get(resultedInOrderId ?? '') ?? []);
    // A cancelled order still counts as brought in but not towards the average. Ten calls with
    // four orders, one of them cancelled, give a rate of 0.4 and an average over three.
    const kept = brought.filter((order) => !isCancelled(order));
    return {
      staffId,
      name: takers.get(theirs[0]!.id)?.name ?? null,
      callCount: theirs.length,
      convertedCount: brought.length,
      conversionRate: share(brought.length, theirs.length),
      avgOrderKurus: kept.length > 0 ? Math.round(totalKurus(kept) / kept.length) : null,
    };
  });
  // Calls that nobody took on stand last.
  return rows.sort(
    (a, b) => Number(a.staffId === null) - Number(b.staffId === null) || b.callCount - a.callCount,
  );
}

function callReportOf(asked: Asked): CallReport {
  const { range } = asked;
  const calls = askedCalls(asked);
  const [answered, missed] = [withOutcome(calls, 'ANSWERED'), withOutcome(calls, 'MISSED')];
  const answerSeconds = secondsOf(answered);
  const rows = missedRows(asked, calls);
  // Each missed call ends up in one of three counts: led to an order, answered on a later call, or
  // lost. Of ten missed, two with an order and five answered later leave three lost. Those who
  // rang again in vain are counted among the lost.
  const unsold = rows.filter(({ resultedInOrderId }) => resultedInOrderId === null);
  const reached = unsold.filter(({ callback }) => callback?.outcome === 'ANSWERED');
  const byHour = groupBy(calls, hourOf);
  const byDay = groupBy(calls, dayOf);
  const { answeredCount, missedCount } = countsOf(calls);
  // The answer rate leaves out calls of unknown outcome: 6 answered, 2 missed and 2 unknown give
  // 0.75, not 0.6.
  return {
    range,
    totals: {
      callCount: calls.length,
      answeredCount,
      missedCount,
      unknownCount: withOutcome(calls, null).length,
      answerRate: share(answeredCount, answeredCount + missedCount),
      convertedCount: calls.filter(({ resultedInOrderId }) => resultedInOrderId !== null).length,
      timedCount: secondsOf([...answered, ...missed]).length,
    },
    answer: {
      ...durationStats(answerSeconds),
      within10Rate: share(
        answerSeconds.filter((seconds) => seconds <= QUICK_SECONDS).length,
        answerSeconds.length,
      ),
    },
    missed: {
      ring: durationStats(secondsOf(missed)),
      convertedCount: rows.length - unsold.length,
      calledBackCount: reached.length,
      calledBackMissedCount: unsold.filter(({ callback }) => callback && callback.outcome !== 'ANSWERED')
        .length,
      lostCount: unsold.length - reached.length,
    },
    buckets: CALL_RING_BUCKETS.map(({ key, minSeconds, maxSeconds }) => {
      // The lower bound belongs to the bucket and the upper one does not. A null upper bound
      // leaves the bucket open-ended.
      const inBucket = (seconds: number) =>
        seconds >= minSeconds && (maxSeconds === null || seconds < maxSeconds);
      return {
        key,
        answeredCount: answerSeconds.filter(inBucket).length,
        missedCount: secondsOf(missed).filter(inBucket).length,
      };
    }),
    hourly: Array.from({ length: 24 }, (_, hour) => ({
      hour: String(hour).padStart(2, '0'),
      ...countsOf(byHour.get(hour) ?? []),
    })),
    daily: Array.from({ length: daysBetween(range.from, range.to) + 1 }, (_, day) => {
      // Days without calls get a row of zero counts too, so the series has no gaps. The 1 added to
      // the length counts the last day in.
      const date = shiftDay(range.from, day);
      return { date, ...countsOf(byDay.get(date) ?? []) };
    }),
    missedCalls: rows.slice(0, LISTED_MISSED),
    missedCallsTotal: rows.length,
    staff: staffRows(asked, calls),
    truncated: rows.length > LISTED_MISSED,
  };
}

const OUTCOMES = { ANSWERED: 'Açıldı', MISSED: 'Cevapsız' };

export const callReport: Report = {
  answer: callReportOf,
  // Lists the calls of the period themselves, not the report's figures, so the limit on missed
  // calls does not apply. An unknown outcome gives an empty cell.
  file: (asked) => [
    ['Zaman', 'Telefon', 'Müşteri', 'Sonuç', 'Çalma (sn)', 'Sipariş'],
    ...askedCalls(asked).map((call) => [
      clockText(call.calledAt),
      call.phone,
      call.customerName ?? '',
      call.outcome ? OUTCOMES[call.outcome] : '',
      call.ringSeconds ?? '',
      call.resultedInOrderId ? 1 : 0,
    ]),
  ],
};
