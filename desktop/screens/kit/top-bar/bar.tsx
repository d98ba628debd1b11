import type { ComponentProps } from 'react';
import { classes } from '../classes';

// The strip at the head of every screen.
export const Bar = ({ className, ...bar }: ComponentProps<'header'>) => (
  <header
    className={classes(
      'relative flex h-14 shrink-0 items-center gap-4 border-b bg-panel px-4 max-xl:h-13 max-xl:gap-2 max-xl:px-2 print:hidden',
      className,
    )}
    {...bar}
  />
);

// The title of a page that has no tabs, in the middle of the window whatever stands beside it. `label` names its place in
// the bar, where that is not the title.
export const BarTitle = ({ label, children }: { label?: string; children: string }) => (
  <nav aria-label={label ?? children} className="flex-1">
    <span
      aria-current="page"
      className="pointer-events-none absolute inset-0 m-auto h-fit w-fit max-w-1/3 truncate text-lg font-semibold"
    >
      {children}
    </span>
  </nav>
);
