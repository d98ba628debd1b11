/*
 * Draws one page of a list as a table with a pager, for whatever row type the caller brings. The
 * page length is not fixed: it is measured from the room in the window, and the slice is cut to
 * fit. When there is no row to show, a single note tells loading, failure and an empty list apart.
 */
import { useErrorText } from '@screens/base/error-text';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { pageSlice } from '@screens/kit/page-slice';
import { Table, TableNote, tableEdges } from '@screens/kit/table';
import { TablePager } from '@screens/kit/table-pager';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useRowsPerPage } from './use-rows-per-page';

type PagedTableProps<Row> = {
  label: string;
  // Null: not read yet.
  rows: readonly Row[] | null;
  /**
   * Shown only while rows is null. Once there are rows, or an empty list, it is ignored.
   */
  errorKey: string | null;
  empty: string;
  page: number;
  onPage: (page: number) => void;
  /**
   * Must match the number of cells in head, as the note row is given this width.
   */
  columns: number;
  // Its cells.
  head: ReactNode;
  children: (row: Row) => ReactNode;
};

// Fills the window, with the pager at its foot.
export function PagedTable<Row>({
  label,
  rows,
  errorKey,
  empty,
  page,
  onPage,
  columns,
  head,
  children,
}: PagedTableProps<Row>) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { ref, count } = useRowsPerPage();
  // Null rows count as an empty slice, so total is 0 and the note appears; the pager is then
  // invisible but keeps its height for the measuring.
  const slice = pageSlice(rows ?? [], page, count);
  // An error never looks like an empty list.
  const isUnread = rows === null && errorKey !== null;
  return (
    <Card ref={ref} className="shrink-0 gap-0 py-0 pt-1">
      <Table
        aria-label={label}
        className={classes(tableEdges, 'table-fixed [&_td]:h-14 max-xl:[&_td,&_th]:px-1.5')}
      >
        <thead>
          <tr className="text-left">{head}</tr>
        </thead>
        <tbody>
          {slice.rows.map(children)}
          {slice.total === 0 && (
            <TableNote columns={columns}>
              {isUnread ? (
                <span role="alert" className="text-err">
                  {errorText(errorKey)}
                </span>
              ) : (
                <span role="status">{rows ? empty : t('common.loading')}</span>
              )}
            </TableNote>
          )}
        </tbody>
      </Table>
      <div className={classes('border-t px-2 py-1.5', !rows && 'invisible')}>
        <TablePager slice={slice} onPage={onPage} />
      </div>
    </Card>
  );
}
