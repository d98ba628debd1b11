import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';

// Holds plain <thead>, <tbody>, <tr>, <th> and <td>; columns of figures take `text-right`.
export function Table({ className, ...table }: ComponentProps<'table'>) {
  return (
    <div className="min-w-0 overflow-x-auto">
      <table
        className={classes(
          'w-full border-collapse text-sm soft:[&_td]:h-11 soft:[&_td,&_th]:px-3 [&_td]:border-t',
          'soft:[&_th]:h-8.5 soft:[&_th]:text-xs soft:[&_th]:font-normal soft:[&_th]:whitespace-nowrap soft:[&_th]:text-dim',
          'soft:[&_tbody_tr]:hover:bg-wash [&_tr[data-dragged]]:bg-accent-wash',
          className,
        )}
        {...table}
      />
    </div>
  );
}

// For a table that reaches to the edges of its card: it begins and ends where the card's other lines do.
export const tableEdges =
  '[&_tr>:first-child]:pl-3 xl:[&_tr>:first-child]:pl-4 [&_tr>:last-child]:pr-3 xl:[&_tr>:last-child]:pr-4';

// For hundreds of rows: the browser lays out only those in sight, and a change in one leaves the others alone. The caller
// names the columns with `[&_tr]:grid-cols-[…]`.
export const longTable =
  'block [&_:is(thead,tbody)]:block [&_tr]:grid [&_:is(th,td)]:content-center [&_tbody>tr]:[contain-intrinsic-size:auto_2.75rem] [&_tbody>tr]:[content-visibility:auto]';

// Says in one row why there are no others.
export function TableNote({ columns, children }: { columns: number; children: ReactNode }) {
  return (
    <tr>
      <td colSpan={columns} className="py-8 text-center text-dim">
        {children}
      </td>
    </tr>
  );
}
