/*
 * Dresses the Radix switch in two sizes and joins it to the field around it. Radix keeps the
 * checked state and marks it in `data-state`, which the classes follow for colour and for the
 * thumb's place.
 */
import { Switch as SwitchPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';
import { classes } from './classes';
import { useFieldControl } from './field';

/**
 * Track, thumb and shift belong together. By default 40 px less borders and padding leaves 34,
 * which is the thumb's 18 plus a shift of 16; for `sm` it is 26, or 14 plus 12.
 */
const SIZES = {
  default: { track: 'h-6 w-10', thumb: 'size-4.5 data-[state=checked]:translate-x-4' },
  sm: { track: 'h-5 w-8', thumb: 'size-3.5 data-[state=checked]:translate-x-3' },
};

type SwitchProps = ComponentProps<typeof SwitchPrimitive.Root> & { size?: keyof typeof SIZES };

export function Switch({ size = 'default', className, ...root }: SwitchProps) {
  const { track, thumb } = SIZES[size];
  return (
    <SwitchPrimitive.Root
      {...useFieldControl()}
      className={classes(
        // A finger needs more room than the eye.
        'relative after:absolute after:-inset-x-1 after:-inset-y-3',
        'inline-flex shrink-0 items-center rounded-full border border-border-strong bg-wash-strong p-0.5 transition',
        'data-[state=checked]:border-transparent data-[state=checked]:bg-ok-fill disabled:cursor-not-allowed disabled:opacity-50',
        track,
        className,
      )}
      {...root}
    >
      <SwitchPrimitive.Thumb
        className={classes('rounded-full bg-dim transition data-[state=checked]:bg-on-fill', thumb)}
      />
    </SwitchPrimitive.Root>
  );
}
