import type { ReactNode } from 'react';

type ChartHeadProps = { title: string; unitLabel: string; children?: ReactNode };

export const ChartHead = ({ title, unitLabel, children }: ChartHeadProps) => (
  <figcaption className="flex grow flex-wrap content-between justify-between gap-x-3 gap-y-2">
    <h4 className="flex flex-wrap items-baseline gap-x-2 text-lg font-semibold">
      {title} <span className="text-xs font-normal whitespace-nowrap text-dim">{unitLabel}</span>
    </h4>
    {children}
  </figcaption>
);

// As tall as the drawing whose place it takes, so that a chart beside it keeps its line.
export const EmptyChart = ({ children }: { children: ReactNode }) => (
  <p className="grid h-52 place-items-center text-center text-sm text-dim">{children}</p>
);
