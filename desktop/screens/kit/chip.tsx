/*
 * Draws a small rounded label whose ground follows its tone, with a dot of the same tone before
 * the text.
 */
import type { ComponentProps } from 'react';
import { classes } from './classes';
import { StatusDot, type Tone } from './status-dot';

/**
 * The warn and neutral grounds are the same, so the dot is what sets a warning apart from a plain
 * word.
 */
const GROUNDS = {
  ok: 'bg-ok-wash',
  warn: 'bg-wash',
  err: 'bg-err-wash',
  info: 'bg-accent-wash',
  neutral: 'bg-wash',
};

// A state with its tone; without one, a plain word on a quiet ground.
export function Chip({ tone, className, children, ...chip }: ComponentProps<'span'> & { tone?: Tone }) {
  return (
    <span
      className={classes(
        'inline-flex w-fit items-center gap-1.5 rounded-full font-medium whitespace-nowrap soft:h-6.5 soft:px-2.5 soft:text-xs',
        GROUNDS[tone ?? 'neutral'],
        className,
      )}
      {...chip}
    >
      {tone && <StatusDot tone={tone} className="size-2" />}
      {children}
    </span>
  );
}
