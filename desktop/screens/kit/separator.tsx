/*
 * Draws a one-pixel line between parts of a layout, flat unless told to stand upright. It counts
 * as decoration unless the caller says otherwise, so screen readers pass over it.
 */
import { Separator as SeparatorPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';
import { classes } from './classes';

export function Separator({
  orientation = 'horizontal',
  decorative = true,
  className,
}: Pick<ComponentProps<typeof SeparatorPrimitive.Root>, 'orientation' | 'decorative' | 'className'>) {
  return (
    <SeparatorPrimitive.Root
      orientation={orientation}
      decorative={decorative}
      className={classes(
        'shrink-0 bg-border',
        orientation === 'horizontal' ? 'h-px w-full' : 'h-full w-px',
        className,
      )}
    />
  );
}
