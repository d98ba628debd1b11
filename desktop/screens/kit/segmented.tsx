/*
 * Offers a few choices side by side as pills, of which the one equal to the value is pressed. It
 * keeps no state: a press reports the option's value, and the parent passes it back.
 */
import type { ReactNode } from 'react';
import { classes } from './classes';
import { useField } from './field';
import { PILL, RAIL } from './pill-rail';
import { wheelSideways } from './wheel-sideways';

type SegmentedProps<Value> = {
  /**
   * Values must also differ as text, since they become keys: 1 and "1" would clash.
   */
  options: readonly { value: Value; label: ReactNode; disabled?: boolean }[];
  value: Value;
  /**
   * Also called when the pill already chosen is pressed.
   */
  onChange: (value: Value) => void;
  // Needed unless a field around it has one.
  label?: string;
  /**
   * Rests all pills; an option's own flag rests just that one.
   */
  disabled?: boolean;
  className?: string;
};

export function Segmented<Value extends string | number | boolean>({
  options,
  value,
  onChange,
  label,
  disabled = false,
  className,
}: SegmentedProps<Value>) {
  // Its label names the group only when no label is passed.
  const field = useField();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset doesn't stretch its pills.
    <div
      role="group"
      aria-label={label}
      aria-labelledby={label ? undefined : field?.labelId}
      onWheel={wheelSideways}
      className={classes(RAIL, className)}
    >
      {options.map((option) => (
        <button
          key={String(option.value)}
          type="button"
          aria-pressed={option.value === value}
          disabled={disabled || option.disabled}
          onClick={() => onChange(option.value)}
          className={PILL}
        >
          {option.label}
        </button>
      ))}
    </div>
  );
}
