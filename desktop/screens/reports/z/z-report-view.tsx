/*
 * Shows the Z report of one business day, with a day picker and a print button in its head. The
 * report that was read is passed up to the shared day state, where the export menu finds it too,
 * and comes back from there as report. Until the business day is known, a waiting state stands in
 * its place.
 */
import { zHeadLine, zReportPath } from '@core/reports/z-report';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { AwaitedSettings } from '@screens/kit/settings-draft/awaited-settings';
import type { usePress } from '@screens/kit/use-press';
import { zReportSchema } from '@shared/records/reports/z-report';
import { useEffect } from 'react';
import { LoadedReport } from '../loaded-report';
import { ReportBody, ReportHead } from '../report-frame';
import { useReportData } from '../use-report-data';
import { PrintButton } from './print-button';
import type { ZDay } from './use-z-day';
import { ZSections } from './z-sections';

type ZReportViewProps = { title: string; zDay: ZDay; presses: ReturnType<typeof usePress> };

export function ZReportView({ zDay, ...view }: ZReportViewProps) {
  const { today, day } = zDay;
  // today and day come after the spread, so that their non-null types replace the nullable ones.
  if (today && day) return <DayReport {...view} {...zDay} today={today} day={day} />;
  return (
    <ReportBody className="pt-4 max-xl:pt-2">
      <AwaitedSettings />
    </ReportBody>
  );
}

type DayReportProps = Omit<ZReportViewProps, 'zDay'> & ZDay & { today: string; day: string };

function DayReport({ title, day, today, pick, report, setLoaded, presses }: DayReportProps) {
  const read = useReportData(zReportPath(day), zReportSchema);
  // The hook keeps the former day's data while the next loads, so it is held back here until the
  // read has settled.
  const loaded = read.loading ? null : read.data;
  // Runs only when the read itself gives something new. A newer report set by the print button is
  // therefore not overwritten by the older one.
  useEffect(() => setLoaded(loaded), [setLoaded, loaded]);
  // report is preferred because printing may have renewed it. The first read fills in while report
  // is null, as in the render before the effect has run.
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
            presses={presses}
          />
        </div>
      </ReportHead>
      <ReportBody isOutdated={read.loading}>
        <LoadedReport report={read}>{(first) => <ZSections report={report ?? first} />}</LoadedReport>
      </ReportBody>
    </>
  );
}
