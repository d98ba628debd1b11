/*
 * Lays out the phone report from a single cloud read: heading and export menu, error, tiles,
 * charts, and the cards for staff and missed calls. The parts are drawn even before data has
 * arrived, and isLoading lets the charts and cards tell a list still on its way from one that is
 * truly empty. The customer callbacks pass through unchanged to the missed calls.
 */
import { phoneTiles } from '@core/customers/phone-report';
import type { CloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { ErrorBox } from '@screens/kit/error-box';
import { ReportExportMenu } from '@screens/kit/export/report-export-menu';
import type { ReportExportKind } from '@screens/kit/export/use-report-export';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { Hint } from '@screens/kit/hint';
import type { CallReport } from '@shared/domain/calls/call-report';
import { useTranslation } from 'react-i18next';
import type { OpenCustomer } from './name-cell';
import { MissedCallsCard, PhoneStaffCard } from './phone-cards';
import { PhoneCharts } from './phone-charts';

type PhoneAnswerReportProps = OpenCustomer & {
  read: CloudRead<CallReport>;
  /**
   * Reaches the charts, where a single day drops the daily chart and widens the hourly one.
   */
  isOneDay: boolean;
  // Null while there is nothing to export.
  onExport: ((kind: ReportExportKind) => void) | null;
};

// How fast the order phone is answered, and what becomes of the calls that are missed.
export function PhoneAnswerReport({ read, isOneDay, onExport, ...open }: PhoneAnswerReportProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // An error hides the figures only when there is no data. With both present, the error box stands
  // above figures that remain readable.
  const { data, errorKey, isLoading } = read;
  const title = t('customers.reports.phone.title');
  // True when calls were counted but none of them was timed, such as callCount 12 with timedCount
  // 0. Without any calls the hint stays away, as there was nothing to time.
  const isUntimed = data !== null && data.totals.callCount > 0 && data.totals.timedCount === 0;
  return (
    <section aria-label={title} className="flex flex-col gap-2 pt-2 xl:gap-4">
      <header className="flex break-after-avoid items-end justify-between gap-4">
        <div>
          <h2 className="text-lg font-semibold">{title}</h2>
          <p className="text-sm text-dim">{t('customers.reports.phone.desc')}</p>
        </div>
        <ReportExportMenu
          label={t('customers.reports.phone.export')}
          disabled={!onExport}
          onPick={(kind) => onExport?.(kind)}
        />
      </header>
      <ErrorBox>{errorKey && errorText(errorKey)}</ErrorBox>
      {isUntimed && <Hint role="status">{t('customers.reports.phone.noTiming')}</Hint>}
      {(data || !errorKey) && (
        <>
          <SummaryTiles tiles={phoneTiles(data, t)} />
          <PhoneCharts report={data} isLoading={isLoading} isOneDay={isOneDay} />
          <PhoneStaffCard rows={data?.staff ?? NOBODY} isLoading={isLoading} />
          <MissedCallsCard rows={data?.missedCalls ?? NO_CALLS} isLoading={isLoading} {...open} />
        </>
      )}
      <Hint className="break-before-avoid">{t('customers.reports.phone.callbackNote')}</Hint>
    </section>
  );
}

/**
 * The fallbacks live outside the component so that they are the same arrays in every render.
 * PagedCard compares its rows by identity and would take a fresh [] for a new list each time.
 */
const NOBODY: CallReport['staff'] = [];
const NO_CALLS: CallReport['missedCalls'] = [];
