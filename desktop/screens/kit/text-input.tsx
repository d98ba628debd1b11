import type { ComponentProps } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';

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

export function TextInput({ size, onChange, className, ...input }: InputProps) {
  return (
    <input
      {...useFieldControl()}
      data-autofocus={input.autoFocus || undefined}
      onChange={(event) => onChange(event.target.value)}
      className={classes(inputLook(size), className)}
      {...input}
    />
  );
}
