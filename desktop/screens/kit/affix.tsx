import type { ReactNode } from 'react';
import { classes } from './classes';

type AffixProps = { sign: ReactNode; end?: boolean; className?: string; children: ReactNode };

const BOX = [
  'flex min-w-0 items-center rounded-control border border-border-strong bg-field',
  'has-focus-visible:outline-2 has-focus-visible:outline-offset-2 has-focus-visible:outline-accent',
  'has-disabled:cursor-not-allowed has-disabled:opacity-50 has-aria-invalid:border-err',
].join(' ');

// The box is that of the whole field, so the one inside gives up its own.
const INPUT =
  '[&_input]:-my-px [&_input]:border-0 [&_input]:bg-transparent [&_input]:outline-none [&_input]:disabled:opacity-100';

// A unit or an icon that stands inside the field it belongs to. A press on it is one on the field.
export function Affix({ sign, end = false, className, children }: AffixProps) {
  const shown = <span className="flex shrink-0 text-sm whitespace-nowrap text-dim">{sign}</span>;
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: the field is inside.
    <label className={classes(BOX, INPUT, end ? 'pr-3 [&_input]:pr-2' : 'pl-3 [&_input]:pl-2', className)}>
      {!end && shown}
      {children}
      {end && shown}
    </label>
  );
}
