/*
 * Ties the report of the couriers' performance together: period and clock times become request
 * paths, the retrying hook reads them, and the answer goes to the cards or to a state for loading,
 * error or empty. A second report, with the deliveries of one courier, is read only while that
 * courier is open in the sheet. Both paths are null while the chosen range has a problem, so
 * nothing is asked then.
 */
import { EMPTY_TIMES, rangeProblem, wireTimes } from '@core/clock-window';
import { istanbulToday } from '@core/day-clock';
import { deliveriesPath, detailPath } from '@core/dispatch/courier-perf';
import { type PeriodSelection, periodRange, timesForMode } from '@core/reports/periods';
import { useErrorText } from '@screens/base/error-text';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { classes } from '@screens/kit/classes';
import { ReportExportMenu } from '@screens/kit/export/report-export-menu';
import { pdfStem, type ReportExportKind, useReportExport } from '@screens/kit/export/use-report-export';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { ReportState } from '@screens/kit/report-state';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import {
  type CourierPerformanceDetail,
  courierDeliveryListSchema,
  courierPerformanceDetailSchema,
} from '@shared/records/couriers/courier-performance';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DispatchTabs } from '../dispatch-tabs';
import { CourierSheet } from './courier-sheet';
import { PerfBento } from './perf-bento';
import { useRetryingReport } from './use-retrying-report';

/**
 * Cancellations count too: a period in which orders were only cancelled on the road still shows
 * its cards.
 */
const hasNothing = ({ couriers, summary }: CourierPerformanceDetail) =>
  couriers.length === 0 && summary.deliveredCount === 0 && summary.cancelledOnRouteCount === 0;

// How the couriers did in a period: all together, each of them, and each delivery.
export default function CourierPerformance({ onSelectTab }: ScreenProps['dispatchPerformance']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { toast, showToast } = useToast();
  const { exporting, runExport } = useReportExport(showToast);
  const today = istanbulToday();
  // Set once, when the screen opens. `today` is worked out at each render, so after midnight the
  // picker knows the new day while the selection stays where it was.
  const [period, setPeriod] = useState<PeriodSelection>({ mode: 'day', anchor: today });
  const [times, setTimes] = useState(EMPTY_TIMES);
  const [courierId, setCourierId] = useState<string | null>(null);

  const { from, to } = periodRange(period);
  // The check, the requests and the exports all start from these times, not from the raw input, so
  // they agree on what applies in the chosen mode.
  const clockTimes = timesForMode(period.mode, times);
  const problem = rangeProblem({ from, to }, clockTimes);
  const wire = wireTimes(clockTimes);
  const report = useRetryingReport(
    problem ? null : detailPath(from, to, wire),
    courierPerformanceDetailSchema,
  );
  // Looked up in the figures at each render, so the sheet goes away when the courier is not among
  // them. The id itself stays until the sheet is closed.
  const courier = report.data?.couriers.find((row) => row.courierId === courierId);
  const deliveries = useRetryingReport(
    problem || !courier ? null : deliveriesPath(from, to, wire, courier.courierId),
    courierDeliveryListSchema,
  );

  // Earlier figures stay, dimmed, until those of the new period come, and give way when they don't.
  const shown = report.isFresh || report.isLoading || problem ? report.data : null;
  // Also true while the range has a problem, since the path is null then and nothing counts as
  // fresh.
  const isOutdated = shown !== null && !report.isFresh;

  // Exports are made from the period now chosen, not from the figures on screen. That is why the
  // menu is locked while the two differ, and also while another export runs.
  const exportMenu = (sheet: 'summary' | 'deliveries', name: string) => (
    <ReportExportMenu
      label={t(`dispatch.performance.export.${sheet}`)}
      disabled={exporting || isOutdated}
      onPick={(kind: ReportExportKind) =>
        runExport(kind, {
          name,
          params: { from, to, ...wire },
          pdfStem: pdfStem(t('dispatch.performance.title'), from, to),
        })
      }
    />
  );

  // The sheet gets rows only when they belong to the courier and period now chosen. Otherwise it
  // gets null, so the rows of the courier opened before don't appear under another name.
  return (
    <>
      <DispatchTabs active="performance" onSelectTab={onSelectTab} />
      <main
        aria-busy={report.isLoading}
        className={classes(
          'flex min-h-0 flex-1 flex-col gap-3 overflow-y-auto p-2 transition-opacity xl:p-4',
          isOutdated && 'opacity-55',
        )}
      >
        <PeriodPicker
          selection={period}
          onChange={setPeriod}
          today={today}
          clock={{ times, onTimesChange: setTimes, problem }}
        />
        {shown && !hasNothing(shown) ? (
          <>
            <PerfBento detail={shown} onOpenCourier={setCourierId} />
            <div className="flex justify-end gap-2 print:hidden">
              {exportMenu('summary', 'courier-performance')}
              {exportMenu('deliveries', 'courier-deliveries')}
            </div>
          </>
        ) : (
          <ReportState
            loading={report.isLoading}
            error={report.errorKey && errorText(report.errorKey)}
            empty={t('dispatch.performance.empty')}
          />
        )}
      </main>
      {courier && (
        <CourierSheet
          courier={courier}
          rows={deliveries.isFresh ? (deliveries.data?.rows ?? null) : null}
          isLoading={deliveries.isLoading}
          error={deliveries.errorKey && errorText(deliveries.errorKey)}
          onClose={() => setCourierId(null)}
        />
      )}
      <Toast toast={toast} />
    </>
  );
}
