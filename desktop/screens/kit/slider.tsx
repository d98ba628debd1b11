import type { ComponentProps } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';

type SliderProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  value: number;
  onChange: (value: number) => void;
};

export const Slider = ({ onChange, className, ...input }: SliderProps) => (
  <input
    {...useFieldControl()}
    type="range"
    onChange={(event) => onChange(event.target.valueAsNumber)}
    className={classes(
      'h-11 min-w-0 cursor-pointer accent-accent-fill disabled:cursor-not-allowed',
      className,
    )}
    {...input}
  />
);
