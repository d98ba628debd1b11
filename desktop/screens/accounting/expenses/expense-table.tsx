/*
 * Shows a period's expenses as a filtered, sorted and paged table with a total row. Rows pass
 * through the filter, then the order that suits the chosen status, then the page slice; the count
 * and the totals are taken before the slice and so cover more than the visible page. The filter
 * belongs to the caller, while the page number is kept here. Figures from an earlier read can stay
 * on screen beside an error, and the empty texts wait until there is data.
 */
import {
  EMPTY_RECORD_FILTER,
  type ExpenseFilter,
  expenseTotals,
  filterExpenses,
  isFilterActive,
  sortForStatus,
  unpaidCount,
} from '@core/accounting/expense-list';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import { pageSlice } from '@screens/kit/page-slice';
import { Table, tableEdges } from '@screens/kit/table';
import { TablePager } from '@screens/kit/table-pager';
import type { ExpenseDto } from '@shared/records/accounting/expenses';
import { Plus } from 'lucide-react';
import { type Ref, useId, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { PeriodExpenses } from '../cloud-accounts';
import { PanelHead } from '../panel-head';
import type { Figures } from '../use-records';
import { ExpenseRow, type ExpenseRowActions } from './expense-row';
import { TableToolbar } from './table-toolbar';

/**
 * The pager appears only when the rows need more than one page, so ten rows or fewer stand without
 * it.
 */
const EXPENSE_PAGE_SIZE = 10;

type ExpenseTableProps = ExpenseRowActions & {
  ref: Ref<HTMLElement>;
  /**
   * Data and error key are looked at separately: both may be present, and with neither the card
   * shows just its head and toolbar.
   */
  expenses: Figures<PeriodExpenses>;
  filter: ExpenseFilter;
  onFilterChange: (filter: ExpenseFilter) => void;
  today: string;
  withYear: boolean;
  isOwner: boolean;
  isBusy: boolean;
  periodLabel: string;
  emptyText: string;
  onAdd: () => void;
};

export function ExpenseTable({
  expenses: read,
  filter,
  onFilterChange,
  periodLabel,
  ...table
}: ExpenseTableProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const titleId = useId();
  // Read from the rest props and not taken out of them, since each row receives `today` through
  // the same spread.
  const { today } = table;
  const { data: expenses, errorKey } = read;
  // The fallback has to be the same array on each render. A fresh `[]` would make the memo below
  // run again each time and would never equal the list remembered with the page.
  const all = expenses?.rows ?? NONE;
  // The translated category names go into the filter, which is why `t` is a dependency: another
  // language can change what a search matches.
  const rows = useMemo(
    () =>
      sortForStatus(
        filterExpenses(all, filter, (category) => t(`expenseCategory.${category}`)),
        filter.status,
        today,
      ),
    [all, filter, today, t],
  );
  // Another list or filter begins at its first page.
  const [at, setAt] = useState({ all, filter, page: 0 });
  // The stored page counts only while list and filter are the very objects it was stored with. On
  // page 2, a new filter object fails the comparison and gives page 0 in the same render, with no
  // effect needed to reset it. The caller must therefore keep both identities stable between
  // renders, or the table falls back to its first page.
  const slice = pageSlice(rows, at.all === all && at.filter === filter ? at.page : 0, EXPENSE_PAGE_SIZE);
  // Without a filter the period's own total is used as it came. With one, the sum is made over all
  // matching rows, including those on other pages.
  const totals = expenses && !isFilterActive(filter) ? expenses.total : expenseTotals(rows);
  // Compares lengths and not the filter: a filter that happens to match all rows still shows the
  // plain count.
  const count =
    rows.length === all.length
      ? t('preacc.entryCount', { count: all.length })
      : t('preacc.table.filteredCount', { shown: rows.length, count: all.length });

  return (
    <Card ref={table.ref} aria-labelledby={titleId} className="min-w-0 scroll-mt-2 gap-0 py-0 xl:scroll-mt-4">
      <div className="flex flex-col gap-2 p-3 xl:px-4">
        <PanelHead
          id={titleId}
          title={t('preacc.table.title')}
          note={expenses ? `${periodLabel} · ${count}` : periodLabel}
        />
        <TableToolbar filter={filter} onFilterChange={onFilterChange} unpaid={unpaidCount(all)} />
        {/* Rows that stay may lack what has just been saved. */}
        <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
      </div>
      {rows.length > 0 && (
        <Table className={classes(tableEdges, '[&_td]:h-13')}>
          <thead>
            <tr className="text-left">
              <th>{t('preacc.table.date')}</th>
              <th>{t('preacc.category')}</th>
              <th>{t('preacc.table.description')}</th>
              <th>{t('preacc.table.payment')}</th>
              <th>{t('preacc.table.status')}</th>
              <th className="text-right">{t('preacc.amount')}</th>
              <th aria-label={t('preacc.table.actions')} />
            </tr>
          </thead>
          <tbody>
            {slice.rows.map((expense) => (
              <ExpenseRow key={expense.id} expense={expense} {...table} />
            ))}
          </tbody>
          {rows.length > 1 && totals && (
            <tfoot className="font-semibold">
              <tr>
                <td colSpan={3}>
                  {t('preacc.table.total')} · {t('preacc.entryCount', { count: totals.count })}
                </td>
                {/* Over two columns, so that it takes no room from what the rows tell. */}
                <td colSpan={2} className="text-right whitespace-nowrap text-warn">
                  {totals.unpaidKurus > 0 &&
                    t('preacc.table.totalUnpaid', { amount: formatMoney(totals.unpaidKurus) })}
                </td>
                <td className="text-right text-lg whitespace-nowrap">{formatMoney(totals.totalKurus)}</td>
                <td />
              </tr>
            </tfoot>
          )}
        </Table>
      )}
      {slice.pageCount > 1 && (
        <div className="border-t px-3 py-1.5 xl:px-4">
          <TablePager slice={slice} onPage={(page) => setAt({ all, filter, page })} />
        </div>
      )}
      {expenses && rows.length === 0 && (
        <div className="flex flex-col items-center gap-4 border-t py-10 text-sm text-dim">
          {all.length === 0 ? (
            <>
              {table.emptyText}
              <Button onClick={table.onAdd}>
                <Plus />
                {t('preacc.table.addFromEmpty')}
              </Button>
            </>
          ) : (
            <>
              {t(showsOnlyUnpaid(filter) ? 'preacc.table.noUnpaid' : 'preacc.table.noMatch')}
              <Button variant="ghost" onClick={() => onFilterChange(EMPTY_RECORD_FILTER)}>
                {t('preacc.table.clearFilters')}
              </Button>
            </>
          )}
        </div>
      )}
    </Card>
  );
}

/**
 * Shared by all renders for its identity, and readonly because of that.
 */
const NONE: readonly ExpenseDto[] = [];

/**
 * Sets the status back to "all" and asks whether anything else still filters. Status "unpaid"
 * alone gives true and the text that nothing is unpaid; with a category chosen as well it gives
 * false and the text that nothing matches.
 */
const showsOnlyUnpaid = ({ category, status, query }: ExpenseFilter) =>
  status === 'unpaid' && !isFilterActive({ category, status: 'all', query });
