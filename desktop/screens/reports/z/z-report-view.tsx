import { zHeadLine, zReportPath } from '@core/reports/z-report';
import type { ShowToast } from '@screens/base/show-toast';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { zReportSchema } from '@shared/records/reports/z-report';
import { useEffect } from 'react';
import { LoadedReport } from '../loaded-report';
import { ReportBody, ReportHead } from '../report-frame';
import { useReportData } from '../use-report-data';
import { PrintButton } from './print-button';
import type { ZDay } from './use-z-day';
import { ZSections } from './z-sections';

type ZReportViewProps = { title: string; zDay: ZDay; showToast: ShowToast };

export function ZReportView({ title, zDay, showToast }: ZReportViewProps) {
  const { day, today, pick, report, setLoaded } = zDay;
  const read = useReportData(zReportPath(day), zReportSchema);
  const loaded = read.loading ? null : read.data;
  useEffect(() => setLoaded(loaded), [setLoaded, loaded]);
  return (
    <>
      <ReportHead title={title} line={zHeadLine(day, report?.range ?? null)}>
        <div className="flex items-center gap-2">
          <PeriodPicker
            modes={['day']}
            selection={{ mode: 'day', anchor: day }}
            onChange={({ anchor }) => pick(anchor)}
            today={today}
          />
          <PrintButton
            report={report}
            // Staff may have picked another day meanwhile.
            onRead={(newest) =>
              setLoaded((now) => (now?.businessDate === newest.businessDate ? newest : now))
            }
            showToast={showToast}
          />
        </div>
      </ReportHead>
      <ReportBody isOutdated={read.loading}>
        <LoadedReport report={read}>{(first) => <ZSections report={report ?? first} />}</LoadedReport>
      </ReportBody>
    </>
  );
}
