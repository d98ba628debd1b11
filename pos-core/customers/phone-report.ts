/*
 * Turns the call report into texts for the screen. Counts, rates and times pass through small
 * formatters into tiles, and a missed call is reduced to a single result with a tone. A missing
 * report still gives the full set of tiles, with zeros for counts and a dash for rates and times.
 */
import type { Tile } from '@core/reports/tile';
import type { TextKey, Translate } from '@core/translate';
import type { CallReport, CallReportMissedRow } from '@shared/domain/calls/call-report';

const NONE = '—';

/**
 * Zero is a real rate and reads "%0"; only null becomes the dash. 0.875 reads "%88".
 */
export const rateText = (rate: number | null) => (rate === null ? NONE : `%${Math.round(rate * 100)}`);

// 4.25 → "4,3 sn"
export function secondsText(seconds: number | null): string {
  if (seconds === null) return NONE;
  if (seconds < 1) return '<1 sn';
  // Rounding happens on tenths: 4.25 becomes 42.5, then 43, then 4.3. A whole number keeps no
  // decimal, so 4 reads "4 sn".
  return `${String(Math.round(seconds * 10) / 10).replace('.', ',')} sn`;
}

const KPI = 'customers.reports.phone.kpi';

// How fast the phone is answered, then what becomes of missed calls. Null: there is no report yet.
export function phoneTiles(report: CallReport | null, t: Translate): Tile[] {
  const totals = report?.totals;
  const missed = report?.missed;
  // Without an answered call that was timed there is nothing to tell of the answer.
  const answer = report && report.answer.count > 0 ? report.answer : null;
  // Both also serve as guards below: without calls the coverage would be 0 / 0, and without timed
  // calls a share within ten seconds would mean nothing.
  const [calls, timed] = [totals?.callCount ?? 0, totals?.timedCount ?? 0];
  const [converted, calledBack] = [missed?.convertedCount ?? 0, missed?.calledBackCount ?? 0];

  const tile = (label: TextKey, value: string | number, foot: TextKey, values = {}): Tile => ({
    label: t(label),
    value: String(value),
    available: true,
    sub: t(foot, values),
  });
  const speed = [
    tile(`${KPI}.calls`, calls, `${KPI}.callsFoot`, {
      answered: totals?.answeredCount ?? 0,
      missed: totals?.missedCount ?? 0,
    }),
    tile(`${KPI}.answerRate`, rateText(totals?.answerRate ?? null), `${KPI}.answerRateFoot`, {
      unknown: totals?.unknownCount ?? 0,
    }),
    tile(`${KPI}.avgAnswer`, secondsText(answer?.avg ?? null), `${KPI}.avgAnswerFoot`, {
      median: secondsText(answer?.median ?? null),
      p90: secondsText(answer?.p90 ?? null),
    }),
    tile(
      `${KPI}.within10`,
      rateText(timed > 0 ? (report?.answer.within10Rate ?? null) : null),
      `${KPI}.within10Foot`,
      { max: secondsText(answer?.max ?? null) },
    ),
  ];
  // Only the four speed tiles lead; the tiles on missed calls and coverage follow without the
  // mark.
  return [
    ...speed.map((each) => ({ ...each, lead: true })),
    tile(`${KPI}.missed`, totals?.missedCount ?? 0, `${KPI}.missedFoot`, {
      avg: secondsText(missed?.ring.avg ?? null),
    }),
    tile(`${KPI}.recovered`, converted + calledBack, `${KPI}.recoveredFoot`, { converted, calledBack }),
    tile(`${KPI}.lost`, missed?.lostCount ?? 0, `${KPI}.lostFoot`),
    tile(`${KPI}.coverage`, rateText(calls > 0 ? timed / calls : null), `${KPI}.coverageFoot`, {
      timed,
      total: calls,
    }),
  ];
}

/**
 * Minutes exist only where somebody called back, so the kind has to be checked before reading
 * them.
 */
type Result =
  | { kind: 'converted'; tone: 'ok' }
  | { kind: 'lost'; tone: 'neutral' }
  | { kind: 'calledBack' | 'calledBackMissed'; tone: 'ok' | 'warn'; minutes: number };

// What became of a missed call.
export function missedResult({
  resultedInOrderId,
  callback,
}: Pick<CallReportMissedRow, 'resultedInOrderId' | 'callback'>): Result {
  // The order of the checks decides: a call that led to an order is converted, even if there was a
  // callback too.
  if (resultedInOrderId) return { kind: 'converted', tone: 'ok' };
  if (!callback) return { kind: 'lost', tone: 'neutral' };
  const minutes = Math.round(callback.minutesAfter);
  // Any outcome other than ANSWERED ends as a warning.
  return callback.outcome === 'ANSWERED'
    ? { kind: 'calledBack', tone: 'ok', minutes }
    : { kind: 'calledBackMissed', tone: 'warn', minutes };
}

// So that at most 31 days are named, and of a month every second one.
export const dayLabelEvery = (days: number) => Math.max(1, Math.ceil((2 * days) / 31));
