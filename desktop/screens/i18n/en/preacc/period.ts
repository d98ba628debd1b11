/*
 * English texts for choosing a period; a clock window narrows revenue but not expenses, which stay
 * day-based. prev and next take the word for the step through {{unit}}.
 */
import type { period as turkish } from '../../tr/preacc/period';

export const period: typeof turkish = {
  clockHint: 'The clock window applies to revenue; expense entries stay day-based.',
  custom: 'Custom',
  day: 'Day',
  group: 'Period',
  jump: 'Jump to a date',
  last3: 'Last 3 months',
  lastMonth: 'Last month',
  month: 'Month',
  next: 'Next {{unit}}',
  prev: 'Previous {{unit}}',
  rangeClockGroup: 'Custom date and time range',
  rangeMax: 'At most {{count}} days',
  thisMonth: 'This month',
  week: 'Week',
};
