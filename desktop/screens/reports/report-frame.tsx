import { classes } from '@screens/kit/classes';
import type { ReactNode } from 'react';

type ReportHeadProps = { title: string; line: ReactNode; children: ReactNode };

// Stays while the report scrolls: a figure never stands without its period.
export const ReportHead = ({ title, line, children }: ReportHeadProps) => (
  <header className="flex flex-wrap items-start justify-between gap-x-4 gap-y-1 px-4 pt-4 pb-3 max-xl:px-2 max-xl:pt-2 max-xl:pb-2">
    <div className="min-w-45 flex-1">
      <h2 className="text-lg font-semibold">{title}</h2>
      <p className="text-sm text-balance text-dim">{line}</p>
    </div>
    {children}
  </header>
);

type ReportBodyProps = { isOutdated?: boolean; className?: string; children: ReactNode };

export const ReportBody = ({ isOutdated = false, className, children }: ReportBodyProps) => (
  <div
    aria-busy={isOutdated}
    className={classes(
      // The scroll bar stands in the margin, so that the report ends in line with its head.
      'min-h-0 flex-1 overflow-y-auto pr-1.5 pb-4 pl-4 transition-opacity [scrollbar-gutter:stable] max-xl:pr-0 max-xl:pb-2 max-xl:pl-2',
      isOutdated && 'opacity-50',
      className,
    )}
  >
    {children}
  </div>
);
