/*
 * Wraps the browser's range input as a controlled slider that reports numbers instead of text, and
 * takes a change back when the press turns into scrolling.
 */
import { type ComponentProps, useRef } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';

type SliderProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  value: number;
  onChange: (value: number) => void;
};

export function Slider({ value, onChange, className, ...input }: SliderProps) {
  const pressedValue = useRef(value);
  return (
    <input
      {...useFieldControl()}
      type="range"
      value={value}
      onChange={(event) => onChange(event.target.valueAsNumber)}
      onPointerDown={() => {
        // The press comes before the browser's change, so this is still the old value: 40 is kept
        // when the press jumps to 55, and a cancel reports 40.
        pressedValue.current = value;
      }}
      // A finger that scrolls the page has moved it by coming down there.
      onPointerCancel={() => onChange(pressedValue.current)}
      className={classes(
        'h-11 min-w-0 cursor-pointer accent-accent-fill disabled:cursor-not-allowed',
        className,
      )}
      {...input}
    />
  );
}
