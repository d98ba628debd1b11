import { earliestStartFor, type PeriodSelection, periodRange, setCustomRange } from '@core/reports/periods';
import { MAX_PERIOD_DAYS } from '@shared/records/reports/report-period';
import { useState } from 'react';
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

// A year being typed passes through 0002, 0020 and 0202.
const isWholeDay = (text: string) => /^[1-9]/.test(text);

function RangeEnd({ label, day, min, max, onChange }: RangeEndProps) {
  // What is only half typed stays in the field until it is a day or the field is left.
  const [typed, setTyped] = useState<string | null>(null);

  function change(text: string) {
    const isWhole = isWholeDay(text);
    setTyped(isWhole ? null : text);
    if (isWhole) onChange(text);
  }

  return (
    <DateInput
      size="sm"
      aria-label={label}
      value={typed ?? day}
      min={min}
      max={max}
      onChange={change}
      onBlur={() => setTyped(null)}
      className="w-36 text-ink"
    />
  );
}
