import { useState } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { useInvalidField } from './form';
import { type InputProps, inputLook } from './text-input';

const FIRST_WHOLE_YEAR = '1000';

// A day as "YYYY-MM-DD"; empty while there is none. It is written as everybody here writes it, the day first, whatever
// language staff and browser speak.
export function DateInput({
  value,
  onChange,
  onBlur,
  size,
  className = 'w-40',
  ...input
}: Omit<InputProps, 'type'>) {
  // What the browser makes of a day that is still being typed: the year 20 on the way to 2026, or nothing on the way from
  // the 28th of February to the 31st of March. Only a whole day is one for others.
  const [halfTyped, setHalfTyped] = useState<string | null>(null);
  useInvalidField(halfTyped !== null);
  return (
    <input
      {...useFieldControl()}
      type="date"
      lang="tr"
      value={halfTyped ?? value}
      onChange={({ target }) => {
        const isHalf = target.value ? target.value < FIRST_WHOLE_YEAR : target.validity.badInput;
        setHalfTyped(isHalf ? target.value : null);
        if (!isHalf) onChange(target.value);
      }}
      onBlur={(event) => {
        setHalfTyped(null);
        onBlur?.(event);
      }}
      className={classes(inputLook(size), className)}
      {...input}
    />
  );
}
