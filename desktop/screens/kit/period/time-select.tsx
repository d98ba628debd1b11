import { HOURS_IN_DAY } from '@core/reports/hours';
import { twoDigits } from '@core/two-digits';
import { useDeferredValue, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Select } from '../select';

const upTo = (count: number) => Array.from({ length: count }, (_, index) => twoDigits(index));
const HOURS = upTo(HOURS_IN_DAY);
const MINUTES = upTo(60);

type TimeSelectProps = {
  // "HH:MM", or empty while there is no time.
  value: string;
  onChange: (time: string) => void;
  label: string;
  title?: string;
};

export function TimeSelect({ value, onChange, label, title }: TimeSelectProps) {
  const { t } = useTranslation();
  const minuteId = useId();
  const [hour = '', minute = ''] = value.split(':');

  const pickHour = (next: string) => onChange(next && `${next}:${minute || '00'}`);
  const pickMinute = (next: string) => onChange(next || hour ? `${hour || '00'}:${next || '00'}` : '');

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame of its own.
    <div
      role="group"
      aria-label={label}
      title={title}
      // Whoever types 22:30 goes on to the minutes.
      onKeyDown={({ key }) => /^[:.]$/.test(key) && document.getElementById(minuteId)?.focus()}
      className="flex items-center gap-1"
    >
      <Part
        label={`${label} · ${t('reports.range.hour')}`}
        options={HOURS}
        value={hour}
        onChange={pickHour}
      />
      :
      <Part
        id={minuteId}
        label={`${label} · ${t('reports.range.minute')}`}
        options={MINUTES}
        value={minute}
        onChange={pickMinute}
      />
    </div>
  );
}

type PartProps = {
  id?: string;
  label: string;
  options: readonly string[];
  value: string;
  onChange: (value: string) => void;
};

function Part({ label, options, ...select }: PartProps) {
  // A week's opening hours have 1,400 of them: the page opens with the chosen ones, and the others follow, at the latest when
  // staff come to them.
  const isOpened = useDeferredValue(true, false);
  const [isMet, setIsMet] = useState(false);
  const drawn = isOpened || isMet ? options : options.filter((option) => option === select.value);
  return (
    <Select size="sm" aria-label={label} onFocus={() => setIsMet(true)} className="w-18" {...select}>
      <option value="">--</option>
      {drawn.map((option) => (
        <option key={option}>{option}</option>
      ))}
    </Select>
  );
}
