import type { ComponentProps, MouseEvent } from 'react';
import { classes } from './classes';

type ScrimProps = ComponentProps<'div'> & { onPress: (event: MouseEvent) => void };

// Closes at the press itself; a press that begins inside the box and ends out here does nothing.
export function Scrim({ onPress, className, ...scrim }: ScrimProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has Escape.
    <div
      data-scrim
      onMouseDown={(event) => {
        if (event.target === event.currentTarget) onPress(event);
      }}
      className={classes('fixed inset-0 bg-scrim backdrop-blur-sm', className)}
      {...scrim}
    />
  );
}
