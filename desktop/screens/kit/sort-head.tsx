import type { ComponentProps } from 'react';
import { classes } from './classes';

export type SortDirection = 'asc' | 'desc';

const SORTED = { asc: 'ascending', desc: 'descending' } as const;

type SortHeadProps = ComponentProps<'th'> & {
  // Null: another column orders the table.
  direction: SortDirection | null;
  onPick: () => void;
  hint?: string;
  // For upwards and downwards.
  arrows?: string;
};

// The head of a column that can order its table. The one that does is in ink and bears the arrow.
export function SortHead({ direction, onPick, hint, arrows = '▲▼', children, ...head }: SortHeadProps) {
  return (
    <th aria-sort={direction ? SORTED[direction] : 'none'} {...head}>
      <button
        type="button"
        title={hint}
        aria-pressed={direction !== null}
        onClick={onPick}
        className={classes(
          'relative h-8.5 whitespace-nowrap after:absolute after:inset-y-0 after:-inset-x-3 hover:text-ink',
          direction && 'font-semibold text-ink',
        )}
      >
        {children}
        {direction && <span aria-hidden> {arrows.at(direction === 'asc' ? 0 : 1)}</span>}
      </button>
    </th>
  );
}
