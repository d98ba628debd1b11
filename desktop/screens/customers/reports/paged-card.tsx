/*
 * Draws a titled table that shows one page of its rows, with a pager below it once they fill more
 * than one page. The caller hands over the full list and turns a row into table markup through the
 * children function; the card itself keeps only the page number and the list it last saw. One
 * pageSlice result feeds the body, the note for an empty list and the pager, so the three agree.
 */
import { Card, CardDescription, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { InfoMark } from '@screens/kit/info-mark';
import { pageSlice } from '@screens/kit/page-slice';
import { Table, TableNote, tableEdges } from '@screens/kit/table';
import { TablePager } from '@screens/kit/table-pager';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';

const PAGE_SIZE = 10;

type Column = { label: string; className?: string; hint?: string };

type PagedCardProps<Row> = {
  title: string;
  description: string;
  columns: readonly Column[];
  rows: readonly Row[];
  isLoading: boolean;
  empty: string;
  // Another page of the same list: a new answer doesn't send staff back to its beginning.
  keepsPage?: boolean;
  pageSize?: number;
  // Its cells; `place` counts from 1 over all pages.
  children: (row: Row, place: number) => ReactNode;
};

// A list of a report, ten rows at a time.
export function PagedCard<Row>({
  title,
  description,
  columns,
  rows,
  isLoading,
  empty,
  keepsPage = false,
  pageSize = PAGE_SIZE,
  children,
}: PagedCardProps<Row>) {
  const { t } = useTranslation();
  const [page, setPage] = useState(0);
  const [seen, setSeen] = useState(rows);
  // A new list is noticed by identity while rendering, so the page is back at 0 before the new
  // rows are painted. The caller should pass the same array while nothing has changed: one built
  // afresh in its render counts as a new list and, without keepsPage, throws staff back to the
  // first page.
  if (seen !== rows) {
    setSeen(rows);
    if (!keepsPage) setPage(0);
  }
  // `page` counts from 0, while slice.from is the place of the first row shown, counted from 1.
  const slice = pageSlice(rows, page, pageSize);
  return (
    <Card className="min-w-0 gap-0 py-0 print:break-inside-avoid">
      <header className="px-3 py-2.5 xl:px-4">
        <CardTitle>{title}</CardTitle>
        <CardDescription>{description}</CardDescription>
      </header>
      <Table
        aria-label={title}
        className={classes(tableEdges, 'table-fixed [&_td]:h-13 [&_td,&_th]:px-2 [&_thead]:border-t')}
      >
        <thead>
          <tr className="text-left">
            {columns.map(({ label, className, hint }) => (
              <th key={label} className={className}>
                {label}
                {hint && <InfoMark text={hint} />}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {slice.rows.map((row, index) => children(row, slice.from + index))}
          {slice.total === 0 && (
            <TableNote columns={columns.length}>{isLoading ? t('common.loading') : empty}</TableNote>
          )}
        </tbody>
      </Table>
      {slice.pageCount > 1 && (
        <div className="mt-auto border-t px-2 py-1.5 print:hidden">
          <TablePager slice={slice} onPage={setPage} />
        </div>
      )}
    </Card>
  );
}
