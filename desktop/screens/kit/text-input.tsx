/*
 * A controlled text field that reports plain text and, for figures or when `isReplaced` is set,
 * selects its whole content so that typing replaces it. The look is kept in `inputLook`, which the
 * text area uses too.
 */
import type { ComponentProps, FocusEvent } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { useWholeSelection } from './use-whole-selection';

const HEIGHTS = {
  default: 'soft:h-11 soft:px-3.5',
  sm: 'soft:h-9.5 soft:px-3',
  xs: 'soft:h-8.5 soft:px-2.5 soft:text-sm',
};

export type InputSize = keyof typeof HEIGHTS;

export const inputLook = (size: InputSize = 'default') =>
  classes(
    'min-w-0 text-ellipsis soft:w-full soft:rounded-control border border-border-strong bg-field disabled:cursor-not-allowed disabled:opacity-50 aria-invalid:border-err',
    HEIGHTS[size],
  );

export type InputProps = Omit<ComponentProps<'input'>, 'size' | 'value' | 'onChange'> & {
  value: string;
  onChange: (text: string) => void;
  size?: InputSize;
};

export type TextInputProps = InputProps & {
  // What is typed next replaces the text that stands there, as it does for figures.
  isReplaced?: boolean;
};

export function TextInput({ size, onChange, isReplaced, className, ...input }: TextInputProps) {
  const { select, onMouseDown } = useWholeSelection();
  // Only the default: `isReplaced={false}` on a decimal field turns the selecting off, because
  // `??` passes over nothing but null and undefined.
  const isFigure = input.inputMode === 'numeric' || input.inputMode === 'decimal';

  // Spread after the caller's props, this takes the place of their `onFocus`, so it has to call
  // that itself.
  function selectAll(event: FocusEvent<HTMLInputElement>) {
    select(event.target);
    input.onFocus?.(event);
  }

  return (
    <input
      {...useFieldControl()}
      data-autofocus={input.autoFocus || undefined}
      onChange={(event) => onChange(event.target.value)}
      className={classes(inputLook(size), className)}
      {...input}
      {...((isReplaced ?? isFigure) && { onMouseDown, onFocus: selectAll })}
    />
  );
}
