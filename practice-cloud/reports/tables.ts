import { type Report, totalsBy } from './report';

export const tableReport: Report = { file: totalsBy('Masa', ({ tableName }) => tableName) };
