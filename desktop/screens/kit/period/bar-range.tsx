import { earliestStartFor, type PeriodSelection, periodRange, setCustomRange } from '@core/reports/periods';
import { MAX_PERIOD_DAYS } from '@shared/records/reports/report-period';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DateInput } from '../date-input';

type BarRangeProps = {
  selection: PeriodSelection;
  today: string;
  onChange: (selection: PeriodSelection) => void;
};

export function BarRange({ selection, today, onChange }: BarRangeProps) {
  const { t } = useTranslation();
  const { from, to } = periodRange(selection);

  function change(first: string, last: string, isTyping: boolean): boolean {
    const range = setCustomRange(first, last, today);
    const isCut = range.anchor !== first || range.until !== last;
    if (isCut && isTyping) return false;
    onChange(range);
    return true;
  }

  return (
    <div
      title={t('preacc.period.rangeMax', { count: MAX_PERIOD_DAYS })}
      className="flex items-center gap-1.5 text-dim"
    >
      <RangeEnd
        label={t('reports.range.from')}
        day={from}
        min={earliestStartFor(to)}
        max={today}
        onChange={(day, isTyping) => change(day, to, isTyping)}
      />
      –
      <RangeEnd
        label={t('reports.range.to')}
        day={to}
        min={from}
        max={today}
        onChange={(day, isTyping) => change(from, day, isTyping)}
      />
    </div>
  );
}

type RangeEndProps = {
  label: string;
  day: string;
  min: string;
  max: string;
  // Answers whether the day was taken.
  onChange: (day: string, isTyping: boolean) => boolean;
};

// Each figure of a typed day makes another day. One to which the range would have to be cut waits in the field for the next
// figure, until that is left or Enter is pressed.
function RangeEnd({ label, day, min, max, onChange }: RangeEndProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const isTyping = useRef(false);

  function change(text: string) {
    const isTaken = text === day || (text !== '' && onChange(text, isTyping.current));
    setTyped(isTaken ? null : text);
  }

  function finish() {
    if (typed) onChange(typed, false);
    setTyped(null);
  }

  return (
    <DateInput
      size="sm"
      aria-label={label}
      value={typed ?? day}
      min={min}
      max={max}
      // The calendar of the browser opens by a press.
      onPointerDown={() => {
        isTyping.current = false;
      }}
      onKeyDown={({ key }) => {
        isTyping.current = key !== 'Enter';
        if (key === 'Enter') finish();
      }}
      onChange={change}
      onBlur={finish}
      className="w-36 text-ink"
    />
  );
}
