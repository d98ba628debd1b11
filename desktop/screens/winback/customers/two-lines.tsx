/*
 * Stacks a table cell's main line over an optional dimmed one; both are cut off rather than
 * wrapped.
 */
import type { ReactNode } from 'react';

type TwoLinesProps = { first: ReactNode; second?: ReactNode; strong?: boolean };

export const TwoLines = ({ first, second, strong = false }: TwoLinesProps) => (
  <div>
    <p className={strong ? 'truncate text-lg font-semibold' : 'truncate text-sm'}>{first}</p>
    {second && <p className="truncate text-sm text-dim">{second}</p>}
  </div>
);
