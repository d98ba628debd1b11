/*
 * Ranks tables into a new array, and counts a report with open bills but no rows as active.
 */
import type { TableReport, TableReportRow } from '@shared/records/reports/sales-reports';

export const sortedTableRows = (rows: readonly TableReportRow[]) =>
  rows.toSorted(
    (a, b) =>
      b.orderCount - a.orderCount || b.netKurus - a.netKurus || a.tableName.localeCompare(b.tableName, 'tr'),
  );

export const hasTableActivity = ({ rows, open }: TableReport) => rows.length > 0 || open.orderCount > 0;
