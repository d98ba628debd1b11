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
        onChange={(day) => onChange(setCustomRange(day, to, today))}
      />
      –
      <RangeEnd
        label={t('reports.range.to')}
        day={to}
        min={from}
        max={today}
        onChange={(day) => onChange(setCustomRange(from, day, today))}
      />
    </div>
  );
}

type RangeEndProps = {
  label: string;
  day: string;
  min: string;
  max: string;
  onChange: (day: string) => void;
};

// Each figure of a typed day makes another day, to which the range would be cut: it counts once the field is left or Enter is
// pressed. A day picked from the calendar counts at once.
function RangeEnd({ label, day, min, max, onChange }: RangeEndProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const isTyping = useRef(false);

  function count(text: string | null) {
    setTyped(null);
    if (text && text !== day) onChange(text);
  }

  return (
    <DateInput
      size="sm"
      aria-label={label}
      value={typed ?? day}
      min={min}
      max={max}
      onPointerDown={() => {
        isTyping.current = false;
      }}
      onKeyDown={({ key }) => {
        isTyping.current = key !== 'Enter';
        if (key === 'Enter') count(typed);
      }}
      onChange={(text) => (text && !isTyping.current ? count(text) : setTyped(text))}
      onBlur={() => count(typed)}
      className="w-36 text-ink"
    />
  );
}
