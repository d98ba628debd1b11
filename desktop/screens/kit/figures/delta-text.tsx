/*
 * Shows a change as a label with an arrow for its direction and a colour for its tone, chosen
 * separately, so that a rise can stand in the colour of bad news.
 */
import type { DeltaBadge } from '@core/reports/delta-badge';
import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { classes } from '../classes';

// Good and bad news, not up and down.
const TONES = { up: 'text-ok', down: 'text-err' };
/**
 * Null for `flat` leaves the label without an arrow.
 */
const ARROWS = { up: ArrowUpRight, down: ArrowDownRight, flat: null };

type DeltaTextProps = { badge: DeltaBadge; className?: string };

export function DeltaText({ badge: { direction, tone, label }, className }: DeltaTextProps) {
  const Arrow = ARROWS[direction];
  return (
    <span className={classes('font-semibold', tone && TONES[tone], className)}>
      {Arrow && <Arrow aria-hidden className="mr-0.5 inline size-4 align-[-3px]" />}
      {label}
    </span>
  );
}
