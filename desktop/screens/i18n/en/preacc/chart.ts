/*
 * English texts for a chart of daily revenue and expenses, with separate empty messages for a week
 * and a month.
 */
import type { chart as turkish } from '../../tr/preacc/chart';

export const chart: typeof turkish = {
  cumulative: 'Running net',
  emptyMonth: 'No activity this month',
  emptyWeek: 'No activity this week',
  expense: 'Expenses',
  lossDay: 'Loss day',
  net: 'Net',
  nextDay: 'Next day',
  prevDay: 'Previous day',
  revenue: 'Revenue',
  title: 'Daily Revenue and Expenses',
};
