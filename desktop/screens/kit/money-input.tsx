import { kurusToText, parseLiraText } from '@core/money/lira-text';
import { useEffect, useEffectEvent, useState } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { useInvalidField } from './form';
import { type InputSize, inputLook } from './text-input';

type MoneyInputProps = {
  id?: string;
  valueKurus: number;
  onChangeKurus: (kurus: number) => void;
  allowNegative?: boolean;
  disabled?: boolean;
  size?: InputSize;
  className?: string;
  autoFocus?: boolean;
  'aria-label'?: string;
};

export function MoneyInput({
  valueKurus,
  onChangeKurus,
  allowNegative = false,
  disabled = false,
  size,
  className,
  ...input
}: MoneyInputProps) {
  // Only while somebody types. An unreadable text brings back the amount from before it.
  const [typing, setTyping] = useState<{ text: string; kurusBefore: number } | null>(null);
  const isUnreadable = typing !== null && parseLiraText(typing.text, allowNegative) === null;
  useInvalidField(isUnreadable);
  const field = useFieldControl();

  function type(text: string) {
    setTyping({ text, kurusBefore: typing?.kurusBefore ?? valueKurus });
    const kurus = parseLiraText(text, allowNegative);
    if (kurus !== null) onChangeKurus(kurus);
  }

  function leave() {
    if (isUnreadable && typing.kurusBefore !== valueKurus) onChangeKurus(typing.kurusBefore);
    setTyping(null);
  }

  // A field that gets disabled or put away loses the focus without being told.
  const leaveUntold = useEffectEvent(leave);
  useEffect(() => {
    if (disabled) return;
    return () => leaveUntold();
  }, [disabled]);

  return (
    <input
      {...field}
      inputMode="decimal"
      autoComplete="off"
      value={typing?.text ?? kurusToText(valueKurus)}
      onFocus={({ target }) => {
        setTyping({ text: kurusToText(valueKurus), kurusBefore: valueKurus });
        // Another amount is typed over this one.
        target.select();
      }}
      onChange={(event) => type(event.target.value)}
      onBlur={leave}
      disabled={disabled}
      aria-invalid={isUnreadable || field?.['aria-invalid']}
      className={classes(inputLook(size), 'text-right font-semibold', className)}
      {...input}
    />
  );
}
