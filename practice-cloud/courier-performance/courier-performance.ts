import type { Core } from '../core/core';
import { type Report, totalsBy } from '../reports/report';

export const courierPerformanceReport: Report = { file: totalsBy('Kurye', ({ courierName }) => courierName) };

export function openCourierPerformance(_: Core) {}
