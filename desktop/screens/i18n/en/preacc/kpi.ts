/*
 * English texts for the key figures of a period and their comparison with the one before.
 */
import type { kpi as turkish } from '../../tr/preacc/kpi';

/**
 * The texts add no percent mark to {{pct}}, so the value has to bring its own. unpaidFootOverdue
 * extends unpaidFoot, as in '5 entries · 2 overdue'.
 */
export const kpi: typeof turkish = {
  cashRevenue: 'Cash Revenue',
  cashShare: '{{pct}} of revenue',
  error: 'Could not load the period summary',
  margin: 'Margin',
  prevMarginCustom: 'previous period {{pct}}',
  prevMarginDay: 'yesterday {{pct}}',
  prevMarginMonth: 'last month {{pct}}',
  prevMarginWeek: 'last week {{pct}}',
  revenue: 'Revenue',
  showUnpaid: 'Show unpaid expenses',
  title: 'Period summary',
  unpaid: 'Unpaid',
  unpaidFoot: '{{count}} entries',
  unpaidFootOverdue: '{{count}} entries · {{overdue}} overdue',
  vsPrevCustom: '{{delta}} vs the previous period',
  vsPrevDay: '{{delta}} vs the previous day',
  vsPrevMonth: '{{delta}} vs last month',
  vsPrevWeek: '{{delta}} vs last week',
};
