import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { afterPress } from './after-press';
import { classes } from './classes';
import { useFieldControl, useOwnError } from './field';
import { useInvalidField } from './form';
import { type InputProps, inputLook } from './text-input';
import { useLatest } from './use-latest';
import { useWholeSelection } from './use-whole-selection';

export type TypedInputProps<Value> = Omit<InputProps, 'value' | 'onChange' | 'type'> & {
  value: Value;
  onChange: (value: Value) => void;
  // Staff went on elsewhere, with this value in the field.
  onLeave?: (value: Value) => void;
  // Undefined: the text can't be read.
  read: (text: string) => Value | undefined;
  write: (value: Value) => string;
  // Shown when a text can't be read.
  example: string;
};

// `isTold`: staff know that it can't be read.
type Typing<Value> = { text: string; before: Value; isTold: boolean };

// A text that stands for a value: an amount, a number. One that can't be read stays for staff to put right, and counts as
// the value from before it; an emptied field has that value back.
export function TypedInput<Value>({
  value,
  onChange,
  onLeave,
  read,
  write,
  example,
  disabled = false,
  size,
  className,
  ...input
}: TypedInputProps<Value>) {
  const { t } = useTranslation();
  const [typing, setTyping] = useState<Typing<Value> | null>(null);
  // Another value has been set since.
  if (typing?.isTold && value !== typing.before) setTyping(null);
  const isUnreadable = typing !== null && reads(typing.text, typing.before) === undefined;
  const staysWrong = isUnreadable && typing.text.trim() !== '';
  // A field that nobody can put right shows what counts.
  const isWrong = isUnreadable && !disabled;
  const error = isWrong && typing.isTold ? t('common.unreadable', { example }) : null;
  const element = useInvalidField(isWrong, error, () => setTyping(null));
  useOwnError(error);
  const field = useFieldControl();
  const { select, onMouseDown } = useWholeSelection();
  const owner = useLatest({ onLeave });

  // A stored value that nobody could type here stays one that can be saved.
  function reads(text: string, before: Value) {
    return text === write(before) ? before : read(text);
  }

  function type(text: string) {
    const before = typing ? typing.before : value;
    setTyping({ text, before, isTold: false });
    const typed = reads(text, before);
    if (typed !== undefined) onChange(typed);
  }

  function leave() {
    if (!typing) return;
    const left = isUnreadable ? typing.before : value;
    if (left !== value) onChange(left);
    if (staysWrong) {
      return afterPress(() => setTyping((now) => now && { ...now, isTold: true }));
    }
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
      ref={element}
      {...field}
      autoComplete="off"
      value={typing && !disabled ? typing.text : write(value)}
      onMouseDown={onMouseDown}
      onFocus={({ target }) => {
        setTyping(typing ?? { text: write(value), before: value, isTold: false });
        // Another value is typed over this one.
        select(target);
      }}
      onChange={(event) => type(event.target.value)}
      onBlur={leave}
      onKeyDown={({ key }) => key === 'Enter' && staysWrong && leave()}
      disabled={disabled}
      aria-invalid={isWrong || field?.['aria-invalid']}
      title={error ?? undefined}
      className={classes(inputLook(size), className)}
      {...input}
    />
  );
}
