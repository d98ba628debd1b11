import type { WireTimes } from '@core/clock-window';
import type { PeriodTab } from '@core/reports/report-tabs';
import type { ReportRange } from '@shared/records/reports/report-period';

// What the screen gives the report of each tab, all but the Z report.
export type ReportTabProps = {
  tab: PeriodTab;
  // First and last day.
  from: string;
  to: string;
  times: WireTimes;
  // Called with each answer, and with null when there is none: until then the screen dims what it shows and saves no file.
  onRange: (counted: ReportRange | null) => void;
};
