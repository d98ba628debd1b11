/*
 * Holds the common frame of the performance cards: a picture that takes the free height, and a
 * foot with tag, name and figure. SummaryCard puts the two together, and BigFigure gives the
 * numbers one look in the foot or in the picture.
 */
import { classes } from '@screens/kit/classes';
import type { CourierPerformanceDetail } from '@shared/records/couriers/courier-performance';
import type { ReactNode } from 'react';

export type PerfCardProps = { detail: CourierPerformanceDetail };

/**
 * The column direction is what lets the picture in SummaryCard grow and push the foot to the lower
 * edge.
 */
export const CARD = 'flex min-w-0 flex-col rounded-card border bg-panel p-3 text-left shadow-card xl:px-4';

type SummaryCardProps = { span: string; tag: string; name: string; figure: ReactNode; children: ReactNode };

// The picture above, what it sums up to below.
export const SummaryCard = ({ span, tag, name, figure, children }: SummaryCardProps) => (
  <section aria-label={name} className={classes(CARD, span)}>
    <div className="flex min-h-0 flex-1 flex-col">{children}</div>
    <CardFoot tag={tag} name={name}>
      {figure}
    </CardFoot>
  </section>
);

/**
 * Nothing wraps here, and the name alone takes the free width and is cut short when it is too
 * long, so the figure keeps its place at the right.
 */
export const CardFoot = ({ tag, name, children }: { tag: string; name: string; children?: ReactNode }) => (
  <span className="mt-2.5 flex w-full items-baseline gap-2 border-t pt-1.5 whitespace-nowrap">
    <span className="text-xs text-dim">{tag}</span>
    <b className="min-w-0 flex-1 truncate text-lg font-semibold">{name}</b>
    {children}
  </span>
);

// The one large figure of a card, and what stands beside it.
export const BigFigure = ({
  unit,
  className,
  children,
}: {
  /**
   * Without a unit there is no empty span, and so no stray margin after the number.
   */
  unit?: string;
  className?: string;
  children: ReactNode;
}) => (
  <b className={classes('text-xl font-semibold', className)}>
    {children}
    {unit && <span className="ml-1 text-sm font-normal text-dim">{unit}</span>}
  </b>
);
