import type { ComponentProps } from 'react';
import { classes } from '../classes';

// The strip at the head of every screen.
export const Bar = ({ className, ...bar }: ComponentProps<'header'>) => (
  <header
    className={classes(
      'flex h-14 shrink-0 items-center gap-4 border-b bg-panel px-4 max-xl:h-13 max-xl:gap-2 max-xl:px-2 print:hidden',
      className,
    )}
    {...bar}
  />
);

// The title of a page that has no tabs. `label` names its place in the bar, where that is not the title.
export const BarTitle = ({ label, children }: { label?: string; children: string }) => (
  <nav aria-label={label ?? children} className="flex min-w-0 flex-1 justify-center">
    <span aria-current="page" className="truncate text-lg font-semibold">
      {children}
    </span>
  </nav>
);
