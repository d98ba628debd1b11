/*
 * Turns hourly sales rows into chart cells that are measured by order count and carry the
 * formatted money as detail; the hour is both key and label.
 */
import { formatMoney } from '@screens/base/format';
import type { HourlyRow } from '@shared/records/reports/daily-reports';

export const hourlyCells = (rows: readonly HourlyRow[]) =>
  rows.map(({ hour, orderCount, grandTotalKurus }) => ({
    key: hour,
    label: hour,
    value: orderCount,
    detail: formatMoney(grandTotalKurus),
  }));
