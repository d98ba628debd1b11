import { formatDateDots } from '@core/reports/comparison';
import type { ReportRange } from '@shared/records/reports/report-period';

export const zReportPath = (businessDay: string) => `/reports/z-report?date=${businessDay}`;

// The file covers what the report on screen counted, its hours included.
export const zReportFile = ({ from, to, fromTime, toTime }: ReportRange) => ({
  name: 'day-summary',
  params: { from, to, ...(fromTime && { fromTime }), ...(toTime && { toTime }) },
});

const dayLabel = (day: string) => formatDateDots(day, 'tr');

// A business day that starts at midnight needs no hours.
export function zHeadLine(businessDay: string, range: ReportRange | null): string {
  if (!range?.fromTime || !range.toTime) return dayLabel(businessDay);
  return `${dayLabel(range.from)} ${range.fromTime} → ${dayLabel(range.to)} ${range.toTime}`;
}
