import { type ClockWindow, EMPTY_TIMES, rangeProblem, wireTimes } from '@core/clock-window';
import { istanbulToday } from '@core/day-clock';
import { type PeriodSelection, periodRange } from '@core/reports/periods';
import type { ReportRange } from '@shared/records/reports/report-period';
import { useState } from 'react';

// What the cloud says it has counted; null when it answered nothing.
type Answered = { key: string; counted: ReportRange | null };

// The period of every tab but the Z report, and whether the report on screen belongs to it.
export function useReportPeriod() {
  const [selection, setSelection] = useState<PeriodSelection>(() => ({
    mode: 'day',
    anchor: istanbulToday(),
  }));
  const [times, setTimes] = useState<ClockWindow>(EMPTY_TIMES);
  const [answered, setAnswered] = useState<Answered | null>(null);

  const range = periodRange(selection);
  const key = [range.from, range.to, times.fromTime, times.toTime].join('|');
  const isAnswered = answered?.key === key;
  return {
    selection,
    setSelection,
    times,
    setTimes,
    range,
    wireTimes: wireTimes(times),
    problem: rangeProblem(range, times),
    isAnswered,
    counted: isAnswered ? answered.counted : null,
    answer: (counted: ReportRange | null) => setAnswered({ key, counted }),
    // Another tab reads its report afresh.
    forgetAnswer: () => setAnswered(null),
  };
}

export type ReportPeriod = ReturnType<typeof useReportPeriod>;
