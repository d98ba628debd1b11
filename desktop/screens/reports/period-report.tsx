/*
 * Frames the report of one period tab: a head with title, covered period and picker, and below it
 * the report that belongs to the tab. The period object is the shared state. The picker writes the
 * selection and hours into it, the report reads the range and wire times from it, and hands its
 * answer back through onRange. That answer then decides which hours the head names and whether the
 * body is dimmed.
 */
import { headLineBasisWindow, reportHeadLine } from '@core/clock-window';
import { istanbulToday } from '@core/day-clock';
import { periodLabel } from '@core/reports/period-titles';
import type { PeriodTab } from '@core/reports/report-tabs';
import { lazyScreen } from '@screens/base/lazy-screen';
import { InfoMark } from '@screens/kit/info-mark';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { ReportState } from '@screens/kit/report-state';
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { BranchReport } from './branches/branch-report';
import { CancellationReport } from './cancellations/cancellation-report';
import { ChannelReport } from './channel/channel-report';
import { CourierReport } from './courier/courier-report';
import { HourlyReport } from './hourly/hourly-report';
import { PaymentReport } from './payment/payment-report';
import { ProductReport } from './product/product-report';
import { ReportBody, ReportHead } from './report-frame';
import type { ReportTabProps } from './report-tab-props';
import { SummaryReport } from './summary/summary-report';
import { TableReport } from './table/table-report';
import type { ReportPeriod } from './use-report-period';

/**
 * The Record type makes a tab without a report a type error. The table is built once, outside any
 * component: calling lazyScreen during a render would give a new component type each time, and
 * React would then mount the report anew and lose its state.
 */
const REPORTS: Record<PeriodTab, ComponentType<ReportTabProps>> = {
  daySummary: SummaryReport,
  platform: ChannelReport,
  tables: TableReport,
  phone: ChannelReport,
  products: ProductReport,
  payments: PaymentReport,
  courier: CourierReport,
  hourly: HourlyReport,
  // Its maps are a large file.
  deliveryHeat: lazyScreen(() => import('./delivery-heat/delivery-heat')),
  cancellations: CancellationReport,
  branches: BranchReport,
};

type PeriodReportProps = { tab: PeriodTab; title: string; period: ReportPeriod };

export function PeriodReport({ tab, title, period }: PeriodReportProps) {
  const { t } = useTranslation();
  const { selection, setSelection, times, setTimes, range, wireTimes, problem, isAnswered, answer } = period;
  // The name needs its capital letter, as JSX takes a lower-case tag for an HTML element.
  const Report = REPORTS[tab];
  // A problem with the picked range takes the report off the screen instead of passing the range
  // on, so a mounted report doesn't ask for it. Its own state, such as the sorting of the product
  // table, goes with it and starts afresh once the range is valid.
  return (
    <>
      <ReportHead title={title} line={<HeadLine tab={tab} period={period} />}>
        <div className="ml-auto flex flex-col gap-1 *:justify-end">
          <PeriodPicker
            selection={selection}
            onChange={setSelection}
            today={istanbulToday()}
            clock={{ times, onTimesChange: setTimes, problem }}
          />
          {problem && (
            <p role="alert" className="text-right text-sm text-err">
              {t(`reports.range.${problem}`)}
            </p>
          )}
        </div>
      </ReportHead>
      {problem ? (
        <ReportState loading={false} empty={t('reports.range.blocked')} />
      ) : (
        // Each tab begins at its top and with nothing of the one before, also where two show the same kind of report.
        <ReportBody key={tab} isOutdated={!isAnswered} className="flex flex-col gap-4 max-xl:gap-3">
          <Report tab={tab} {...range} times={wireTimes} onRange={answer} />
        </ReportBody>
      )}
    </>
  );
}

// What the report covers. Its hours are those that were counted; until an answer tells them, those that were asked for.
function HeadLine({ tab, period }: Omit<PeriodReportProps, 'title'>) {
  const { t, i18n } = useTranslation();
  const label = periodLabel(period.selection, i18n.language);
  // Both the text and the info mark below are worked out from this one object, so the mark can't
  // speak of other hours than the line does.
  const covered = { resolved: period.counted, requested: period.wireTimes };
  // The day summary alone also names the order type, which is fixed to the text for all types.
  const base =
    tab === 'daySummary'
      ? t('reports.genel.subtitle', { range: label, orderType: t('reports.genel.orderTypeAll') })
      : t('reports.head.range', { label });
  // The lookahead matches only the space before a dot and keeps the dot itself. In "A · B" the
  // first space becomes a no-break space, while the one after the dot stays a place where the line
  // may wrap.
  return (
    <>
      {/* A dot ends its line and begins none. */}
      {reportHeadLine({ base, ...covered }, t).replaceAll(/ (?=[•·])/g, '\u00a0')}
      {headLineBasisWindow(covered) && <InfoMark text={t('reports.head.clockHint')} />}
    </>
  );
}
