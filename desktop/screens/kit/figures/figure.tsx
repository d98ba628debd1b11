import type { ReactNode } from 'react';
import { classes } from '../classes';

type FigureProps = { label: string; foot?: ReactNode; className?: string; children: ReactNode };

// A figure between its name and a word on it. A hairline parts it from the one before.
export const Figure = ({ label, foot, className, children }: FigureProps) => (
  <dl
    className={classes(
      'flex flex-col border-l whitespace-nowrap first:border-l-0 soft:gap-1 soft:px-3 soft:xl:px-5',
      className,
    )}
  >
    <dt className="text-xs text-dim">{label}</dt>
    <dd className="soft:text-lg soft:font-semibold soft:xl:text-xl">{children}</dd>
    {foot && <dd className="text-xs text-dim">{foot}</dd>}
  </dl>
);
