import type { ComponentProps } from 'react';
import { classes } from './classes';

// One of many that can be picked together.
export function ToggleChip({
  picked,
  className,
  ...chip
}: Omit<ComponentProps<'button'>, 'type'> & { picked: boolean }) {
  return (
    <button
      type="button"
      aria-pressed={picked}
      className={classes(
        // A finger needs more room than the eye.
        'relative after:absolute after:inset-x-0 after:-inset-y-1.5',
        'inline-flex items-center rounded-full border bg-wash font-medium transition hover:bg-wash-strong soft:min-h-8.5 soft:px-3 soft:py-1 soft:text-sm',
        'aria-pressed:border-accent aria-pressed:bg-accent-wash disabled:pointer-events-none disabled:opacity-50',
        className,
      )}
      {...chip}
    />
  );
}
