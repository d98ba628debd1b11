/*
 * A small rounded pill: a span whose colours are looked up by variant, secondary when none is
 * given. The caller's classes follow the variant's, and its other span props are spread on last.
 */
import type { ComponentProps } from 'react';
import { classes } from './classes';

const VARIANTS = {
  secondary: 'bg-wash-strong',
  outline: 'border',
  accent: 'bg-accent-fill text-on-fill',
  warn: 'bg-warn-wash text-warn',
  err: 'bg-err-wash text-err',
};

type BadgeProps = ComponentProps<'span'> & { variant?: keyof typeof VARIANTS };

// A count or a short mark.
export function Badge({ variant = 'secondary', className, ...badge }: BadgeProps) {
  return (
    <span
      className={classes(
        'inline-flex h-5.5 min-w-5.5 shrink-0 items-center justify-center rounded-full px-1.75 text-xs font-semibold whitespace-nowrap',
        VARIANTS[variant],
        className,
      )}
      {...badge}
    />
  );
}
