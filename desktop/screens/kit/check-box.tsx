/*
 * Wraps a native checkbox in its label, so that a press on the text also ticks it. The caller
 * holds the state: checked goes in with the other input attributes, and onChange hands back the
 * new boolean instead of the event.
 */
import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';

type CheckBoxProps = Omit<ComponentProps<'input'>, 'type' | 'checked' | 'onChange' | 'children'> & {
  // Without one the box needs an `aria-label`, as in a row that it picks.
  label?: ReactNode;
  checked: boolean;
  onChange: (checked: boolean) => void;
};

/**
 * className styles the outer label, not the input.
 */
export function CheckBox({ label, onChange, className, ...input }: CheckBoxProps) {
  return (
    <label
      className={classes(
        'flex w-fit items-start gap-2.5 text-sm has-disabled:opacity-50 soft:py-3',
        !label && 'soft:px-3',
        className,
      )}
    >
      <input
        type="checkbox"
        onChange={(event) => onChange(event.target.checked)}
        className="my-px"
        {...input}
      />
      {label}
    </label>
  );
}
