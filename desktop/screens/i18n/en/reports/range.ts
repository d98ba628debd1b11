/*
 * English labels and error texts for picking a report's date and time range.
 */
import type { range as turkish } from '../../tr/reports/range';

/**
 * `invertedWindow` concerns one day only; across several days an end time earlier than the start
 * time can be valid.
 */
export const range: typeof turkish = {
  blocked: 'The report was not refreshed while the range is invalid',
  dateOrder: 'The end date cannot be before the start date',
  from: 'From',
  fromTime: 'Start time',
  hour: 'Hour',
  invertedWindow: 'Within a single day the end time must be after the start time',
  minute: 'Minute',
  timeHint: 'Leave empty for the whole day',
  to: 'To',
  toTime: 'End time',
};
