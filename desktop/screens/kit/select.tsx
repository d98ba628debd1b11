import { ChevronDown } from 'lucide-react';
import type { ComponentProps } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';
import { type InputSize, inputLook } from './text-input';

type SelectProps<Value> = Omit<ComponentProps<'select'>, 'size' | 'value' | 'onChange'> & {
  value: Value;
  onChange: (value: Value) => void;
  size?: InputSize;
};

// Its children are plain options, whose values are those that `onChange` gives.
export function Select<Value extends string>({ size, onChange, className, ...select }: SelectProps<Value>) {
  return (
    <span className={classes('relative inline-flex min-w-0 soft:w-full', className)}>
      <select
        {...useFieldControl()}
        onChange={(event) => onChange(event.target.value as Value)}
        className={classes(inputLook(size), 'appearance-none truncate pr-9')}
        {...select}
      />
      <ChevronDown
        aria-hidden
        className="pointer-events-none absolute inset-y-0 right-2.5 my-auto size-4.5 text-dim"
      />
    </span>
  );
}
