/*
 * Draws a round dot in the colour of its tone. With a label it is an image with a name for screen
 * readers and a tooltip; without one, or with an empty one, it is a bare span.
 */
import { classes } from './classes';

const TONES = {
  ok: 'bg-ok-fill',
  warn: 'bg-warn-fill',
  err: 'bg-err-fill',
  info: 'bg-accent',
  neutral: 'bg-dim',
};

export type Tone = keyof typeof TONES;

type StatusDotProps = {
  tone: Tone;
  // Left out where a word beside the dot says the same.
  label?: string;
  className?: string;
};

export function StatusDot({ tone, label, className }: StatusDotProps) {
  const look = classes('inline-block shrink-0 rounded-full soft:size-2.5', TONES[tone], className);
  return label ? (
    <span role="img" aria-label={label} title={label} className={look} />
  ) : (
    <span className={look} />
  );
}
