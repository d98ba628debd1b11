/*
 * English texts for the weekday-by-hour grid of average orders or revenue.
 */
import type { heatmap as turkish } from '../../tr/reports/heatmap';

/**
 * `from` and `to` are bare hours because the text adds ":00": 12 and 13 give "12:00–13:00". `days`
 * is positional and starts on Monday, so index 0 is "Mon" and 6 is "Sun".
 */
export const heatmap: typeof turkish = {
  average: 'Selected period · daily average',
  metric: 'Shown',
  orders: 'Orders',
  peak: 'Busiest: {{day}} {{from}}:00–{{to}}:00 · avg {{value}} {{unit}}',
  readout: '{{day}} {{from}}:00–{{to}}:00 · avg {{value}} {{unit}}',
  revenue: 'Revenue',
  title: 'Weekday × hour',
  unavailable: 'Could not load the heatmap',
  unitOrders: 'orders',
  widened: 'Last {{days}} days · daily average (the selected period is shorter than a week)',
  days: ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'],
};
