import type { DayRange } from '@core/clock-window';
import { earliestStartFor, type PeriodSelection, periodRange, setCustomRange } from '@core/reports/periods';
import { MAX_PERIOD_DAYS } from '@shared/records/reports/report-period';
import { Fragment, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DateInput } from '../date-input';

type BarRangeProps = {
  selection: PeriodSelection;
  today: string;
  onChange: (selection: PeriodSelection) => void;
};

const ENDS = ['from', 'to'] as const;

// Each figure of a typed day makes another day. One to which the range would have to be cut waits in its field for the next
// figure, or for the other end, until staff leave both or press Enter.
export function BarRange({ selection, today, onChange }: BarRangeProps) {
  const { t } = useTranslation();
  const { from, to } = periodRange(selection);
  const [waiting, setWaiting] = useState<Partial<DayRange>>({});
  const shown = { from, to, ...waiting };
  const isTyping = useRef(false);

  function change(days: Partial<DayRange>) {
    const first = days.from || from;
    const last = days.to || to;
    const range = setCustomRange(first, last, today);
    const isCut = range.anchor !== first || range.until !== last;
    if (isTyping.current && isCut) return setWaiting(days);
    setWaiting({});
    if (range.anchor !== from || range.until !== to) onChange(range);
  }

  function finish() {
    isTyping.current = false;
    change(waiting);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what its fields do.
    <div
      title={t('preacc.period.rangeMax', { count: MAX_PERIOD_DAYS })}
      onBlur={({ currentTarget, relatedTarget }) => currentTarget.contains(relatedTarget) || finish()}
      // The calendar of the browser opens by a press.
      onPointerDown={() => {
        isTyping.current = false;
      }}
      onKeyDown={({ key }) => {
        isTyping.current = true;
        if (key === 'Enter') finish();
      }}
      className="flex items-center gap-1.5 text-dim"
    >
      {ENDS.map((end) => (
        <Fragment key={end}>
          {end === 'to' && '–'}
          <DateInput
            size="sm"
            aria-label={t(`reports.range.${end}`)}
            value={shown[end]}
            // It changes only while staff are in the other field: the browser would go back to the day's first figure.
            min={end === 'from' ? earliestStartFor(shown.to || to) : shown.from}
            max={today}
            onChange={(day) => (day ? change : setWaiting)({ ...waiting, [end]: day })}
            className="w-36 text-ink"
          />
        </Fragment>
      ))}
    </div>
  );
}
