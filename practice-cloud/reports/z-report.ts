import { type Report, totalsBy } from './report';

export const zReport: Report = {};

export const daySummaryReport: Report = { file: totalsBy('Gün', ({ orderDate }) => orderDate) };
