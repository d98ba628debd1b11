/*
 * Draws a table of labelled amounts with up to two optional columns, one for counts and one for a
 * second amount. The rows and the extra heading decide which columns appear, and the caller
 * supplies each figure, the sum included.
 */
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { Table, tableEdges } from '@screens/kit/table';
import { useTranslation } from 'react-i18next';
import { FIGURE_COLUMNS } from '../report-table';

export type MoneyRow = {
  key: string;
  label: string;
  /**
   * Left out where a count makes no sense. Zero is a count and is shown.
   */
  count?: number;
  amountKurus: number;
  /**
   * Shown only when the table has an extraHead, and then taken as 0 if missing.
   */
  extraKurus?: number;
  // Is counted in the line above.
  isPart?: boolean;
};

type MoneyTableProps = {
  head: string;
  rows: readonly MoneyRow[];
  /**
   * Its presence is what switches the second amount on.
   */
  extraHead?: string;
  // The last row is what the others come to.
  hasSum?: boolean;
};

// Counts and amounts stand in the same columns from table to table.
export function MoneyTable({ head, rows, extraHead, hasSum = false }: MoneyTableProps) {
  const { t } = useTranslation();
  // One row with a count is enough for the column. The others then get an empty cell, so their
  // amounts stay under the right heading.
  const hasCounts = rows.some(({ count }) => count !== undefined);
  // hasSum only makes the last row taller and bolder. Nothing is added up, so the caller has to
  // put the sum last.
  return (
    <Table
      className={classes(
        FIGURE_COLUMNS,
        '[&_td]:h-10 [&_td:not(:first-child)]:whitespace-nowrap',
        tableEdges,
        hasSum && '[&_tr:last-child>td]:h-12 [&_tr:last-child>td]:text-lg [&_tr:last-child>td]:font-semibold',
      )}
    >
      <thead>
        <tr>
          <th>{head}</th>
          {hasCounts && <th className="w-18">{t('reports.z.count')}</th>}
          <th className="w-36">{t('reports.z.amount')}</th>
          {extraHead && <th className="w-44">{extraHead}</th>}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ key, label, count, amountKurus, extraKurus = 0, isPart }) => (
          <tr key={key} className={classes(isPart && 'text-dim [&>:first-child]:pl-8!')}>
            <td className="wrap-anywhere">{label}</td>
            {hasCounts && <td>{count}</td>}
            <td className="font-semibold">{formatMoney(amountKurus)}</td>
            {extraHead && <td>{formatMoney(extraKurus)}</td>}
          </tr>
        ))}
      </tbody>
    </Table>
  );
}
