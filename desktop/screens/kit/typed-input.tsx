import { useEffect, useEffectEvent, useState } from 'react';
import { afterPress } from './after-press';
import { classes } from './classes';
import { useFieldControl } from './field';
import { useInvalidField } from './form';
import { type InputProps, inputLook } from './text-input';
import { useLatest } from './use-latest';

export type TypedInputProps<Value> = Omit<InputProps, 'value' | 'onChange' | 'type'> & {
  value: Value;
  onChange: (value: Value) => void;
  // Staff went on elsewhere, with this value in the field.
  onLeave?: (value: Value) => void;
  // Undefined: the text can't be read.
  read: (text: string) => Value | undefined;
  write: (value: Value) => string;
};

// A text that stands for a value: an amount, a number.
export function TypedInput<Value>({
  value,
  onChange,
  onLeave,
  read,
  write,
  disabled = false,
  size,
  className,
  ...input
}: TypedInputProps<Value>) {
  // Only while somebody types. An unreadable text brings back the value from before it.
  const [typing, setTyping] = useState<{ text: string; before: Value } | null>(null);
  const isUnreadable = typing !== null && reads(typing.text, typing.before) === undefined;
  useInvalidField(isUnreadable);
  const field = useFieldControl();
  const owner = useLatest({ onLeave });

  // A stored value that nobody could type here stays one that can be saved.
  function reads(text: string, before: Value) {
    return text === write(before) ? before : read(text);
  }

  function type(text: string) {
    const before = typing ? typing.before : value;
    setTyping({ text, before });
    const typed = reads(text, before);
    if (typed !== undefined) onChange(typed);
  }

  function leave() {
    if (!typing) return;
    const left = isUnreadable ? typing.before : value;
    if (left !== value) onChange(left);
    setTyping(null);
    afterPress(() => owner.current.onLeave?.(left));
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
      autoComplete="off"
      value={typing?.text ?? write(value)}
      onFocus={({ target }) => {
        setTyping({ text: write(value), before: value });
        // Another value is typed over this one.
        target.select();
      }}
      onChange={(event) => type(event.target.value)}
      onBlur={leave}
      disabled={disabled}
      aria-invalid={isUnreadable || field?.['aria-invalid']}
      className={classes(inputLook(size), className)}
      {...input}
    />
  );
}
