/*
 * Offers the whole hours of a day. Option values are plain numbers and labels have two digits, so
 * 9 reads 09:00, and the picked text goes to onChange as a number.
 */
import { HOURS_IN_DAY } from '@core/reports/hours';
import { twoDigits } from '@core/two-digits';
import { Select } from '@screens/kit/select';

type HourSelectProps = { value: number; disabled: boolean; onChange: (hour: number) => void };

export const HourSelect = ({ value, disabled, onChange }: HourSelectProps) => (
  <Select
    actsAtOnce
    size="sm"
    value={String(value)}
    disabled={disabled}
    onChange={(hour) => onChange(Number(hour))}
    className="w-28"
  >
    {Array.from({ length: HOURS_IN_DAY }, (_, hour) => (
      <option key={twoDigits(hour)} value={hour}>
        {twoDigits(hour)}:00
      </option>
    ))}
  </Select>
);
