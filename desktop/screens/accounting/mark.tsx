import { classes } from '@screens/kit/classes';
import type { ReactNode } from 'react';

// A number or a name's first letters in a circle.
export const Mark = ({ className, children }: { className?: string | false; children: ReactNode }) => (
  <span
    className={classes(
      'grid size-8 shrink-0 place-items-center rounded-full text-sm font-semibold soft:bg-wash-strong soft:text-ink',
      className,
    )}
  >
    {children}
  </span>
);
