import { type ComponentProps, createContext, type ReactNode, useContext } from 'react';
import { classes } from './classes';

const ColumnsContext = createContext('');

const GRID = 'grid items-center gap-x-1.5 px-2 xl:gap-x-3.5 xl:px-4 [&>*]:min-w-0';

// Rows out of sight are not drawn. A short list does without: whatever reads all rows, as screen readers
// and tests do, would wait for each hidden one.
const LIST = '[&:has(>:nth-child(50))>li]:[content-visibility:auto]';

type RowsProps = {
  label: string;
  // One `grid-cols-[…]` for head and rows; a second one with `xl:` for wide windows.
  columns: string;
  head?: ReactNode;
  className?: string;
  children: ReactNode;
};

// Its rows are components of the screen, wrapped in `memo` so that only changed ones draw.
export function Rows({ label, columns, head, className, children }: RowsProps) {
  return (
    <ColumnsContext value={columns}>
      {head && (
        <div aria-hidden className={classes(GRID, columns, 'min-h-7.5 text-xs text-dim')}>
          {head}
        </div>
      )}
      <ul aria-label={label} className={classes(LIST, className)}>
        {children}
      </ul>
    </ColumnsContext>
  );
}

export function Row({ className, ...row }: ComponentProps<'li'>) {
  const columns = useContext(ColumnsContext);
  return (
    <li
      // Holds the place of the keyboard while its buttons rest.
      tabIndex={-1}
      className={classes(
        GRID,
        columns,
        'relative border-t soft:h-16 soft:hover:bg-wash soft:xl:h-17 data-dragged:bg-accent-wash',
        className,
      )}
      {...row}
    />
  );
}
