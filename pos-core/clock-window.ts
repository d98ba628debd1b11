import type { ReportRange } from '@shared/records/reports/report-period';
import type { Translate } from './translate';

// The hours of the day that narrow a report; an empty end is open. Times are "HH:MM", days "YYYY-MM-DD".
export type ClockWindow = { fromTime: string; toTime: string };
// As requests carry it: without the open ends.
export type WireTimes = Partial<ClockWindow>;
export type DayRange = { from: string; to: string };

export const EMPTY_TIMES: Readonly<ClockWindow> = { fromTime: '', toTime: '' };

const DAY_START = '00:00';
const DAY_END = '23:59';

export const wireTimes = ({ fromTime, toTime }: ClockWindow): WireTimes => ({
  ...(fromTime && { fromTime }),
  ...(toTime && { toTime }),
});

export const timesQuery = ({ fromTime, toTime }: WireTimes): string =>
  (fromTime === undefined ? '' : `&fromTime=${fromTime}`) + (toTime === undefined ? '' : `&toTime=${toTime}`);

export type RangeProblem = 'dateOrder' | 'invertedWindow';

// Over several days the window may well run past midnight.
export function rangeProblem({ from, to }: DayRange, { fromTime, toTime }: ClockWindow): RangeProblem | null {
  if (from > to) return 'dateOrder';
  return from === to && fromTime && toTime && toTime <= fromTime ? 'invertedWindow' : null;
}

export const clockWindowLabel = ({ fromTime = DAY_START, toTime = DAY_END }: WireTimes) =>
  `${fromTime}–${toTime}`;

type HeadLine = {
  // The period that a loaded report answered for.
  resolved: ReportRange | null;
  requested?: WireTimes;
};

// A report that counted by business day shows no hours, whatever was asked for.
export function headLineBasisWindow({ resolved, requested }: HeadLine): string | null {
  if (resolved) return resolved.basis === 'clock' ? clockWindowLabel(resolved) : null;
  return requested?.fromTime || requested?.toTime ? clockWindowLabel(requested) : null;
}

// Under a report's title: what it covers, and its hours when it counted by the clock.
export function reportHeadLine({ base, ...headLine }: HeadLine & { base: string }, t: Translate): string {
  const window = headLineBasisWindow(headLine);
  return window === null ? base : `${base} · ${t('reports.head.clock', { window })}`;
}
