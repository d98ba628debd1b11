/*
 * Turns the chosen period and clock times into one query and reads two reports with it, customers
 * and calls. While a new choice loads, the last data stay on screen, so dataPath is compared with
 * the path now asked for: when they differ, the old figures are dimmed and can't be exported, and
 * the customer figures keep their own period as heading. A range with a problem stops reads and
 * exports alike. News from the caller id reads the calls again while the period can still grow.
 */
import {
  type ClockWindow,
  EMPTY_TIMES,
  headLineBasisWindow,
  rangeProblem,
  timesQuery,
  wireTimes,
} from '@core/clock-window';
import { istanbulToday } from '@core/day-clock';
import { periodLabel } from '@core/reports/period-titles';
import { type PeriodSelection, periodRange } from '@core/reports/periods';
import { bridge } from '@screens/base/bridge';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useKeepReading } from '@screens/base/keep-reading';
import type { ShowToast } from '@screens/base/show-toast';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import { ReportExportMenu } from '@screens/kit/export/report-export-menu';
import { type ExportTarget, pdfStem, useReportExport } from '@screens/kit/export/use-report-export';
import { InfoMark } from '@screens/kit/info-mark';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { callReportSchema } from '@shared/domain/calls/call-report';
import { CUSTOMER_REPORT_MAX_ROWS, customerReportSchema } from '@shared/records/reports/people-reports';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DormantCard, NewCustomersCard, RankCard } from './customer-cards';
import { CustomerHero } from './customer-hero';
import type { OpenCustomer } from './name-cell';
import { PhoneAnswerReport } from './phone-answer-report';

// A ring is followed by news of it: one read answers for both.
const QUIET_MS = 1500;

type CustomerReportsProps = OpenCustomer & {
  // The directory is read again together with the reports.
  onRefresh: () => Promise<void>;
  showToast: ShowToast;
};

// Who orders, who stays away, and how their calls are answered.
export function CustomerReports({ onRefresh, showToast, ...open }: CustomerReportsProps) {
  const { t, i18n } = useTranslation();
  const errorText = useErrorText();
  // Taken anew in each render, while the selection keeps its anchor from the first one: past
  // midnight the chosen period doesn't move by itself.
  const today = istanbulToday();
  const [selection, setSelection] = useState<PeriodSelection>({ mode: 'month', anchor: today });
  const [times, setTimes] = useState<ClockWindow>(EMPTY_TIMES);
  // Any day of a month can be its anchor: 23 December gives the range from 1 to 31 December.
  const range = periodRange(selection);
  // Set when the days and times can't be used as chosen. It is also the end of a translation key,
  // so a new problem needs a text under reports.range.
  const problem = rangeProblem(range, times);
  // December without clock times gives from=2026-12-01&to=2026-12-31, with nothing after it.
  const query = `from=${range.from}&to=${range.to}${timesQuery(wireTimes(times))}`;

  const customersPath = `/reports/customers?${query}&limit=${CUSTOMER_REPORT_MAX_ROWS}`;
  const callsPath = `/reports/calls?${query}`;
  const asked = { keepsLast: true };
  // A null path means no read, so a faulty range is not sent.
  const customers = useCloudRead(problem ? null : customersPath, customerReportSchema, asked);
  const calls = useCloudRead(problem ? null : callsPath, callReportSchema, asked);
  // Just the calls are read again, and just if the period reaches today or later: on 23 December
  // the month of December does, November doesn't. Days are year-first texts, so comparing them as
  // strings follows the calendar.
  useKeepReading(
    calls.refresh,
    { pushes: [bridge.callerId.onIncomingCall, bridge.callerId.onCallUpdated], quietMs: QUIET_MS },
    !problem && range.to >= today,
  );

  // What is saved belongs to the days that the screen shows.
  const isShown = customers.dataPath === customersPath;
  // Two separate exports, so one that runs doesn't block the menu of the other.
  const customerExport = useReportExport(showToast);
  const callExport = useReportExport(showToast);
  // Takes the days from the selection, not from the report on screen. Callers therefore offer an
  // export when dataPath matches the present path, where the two belong together.
  const target = (name: string, title: string): ExportTarget => ({
    name,
    params: { ...range, ...wireTimes(times) },
    pdfStem: pdfStem(title, range.from, range.to),
  });

  const report = customers.data;
  // While the next one loads, the last report keeps its own days.
  const shownPeriod: PeriodSelection =
    report && !isShown ? { mode: 'custom', anchor: report.range.from, until: report.range.to } : selection;
  // Comes from the range in the report, not from the chosen times, so it is left out while the
  // figures below are those of an earlier choice.
  const clockWindow = isShown && report ? headLineBasisWindow({ resolved: report.range }) : null;
  const card = { isLoading: customers.isLoading, ...open };
  return (
    <>
      <TopBarPortal slot="actions">
        <BarRefreshButton
          onRefresh={() =>
            Promise.all([onRefresh(), ...(problem ? [] : [customers.refresh(), calls.refresh()])])
          }
        />
      </TopBarPortal>
      <div className="flex shrink-0 items-center justify-between gap-2 p-2 print:hidden xl:px-4 xl:pt-4 xl:pb-3">
        <div className="flex flex-col gap-1">
          <PeriodPicker
            selection={selection}
            onChange={setSelection}
            today={today}
            clock={{ times, onTimesChange: setTimes, problem }}
          />
          {problem && (
            <p role="alert" className="text-sm text-err">
              {t(`reports.range.${problem}`)}
            </p>
          )}
        </div>
        <ReportExportMenu
          disabled={customerExport.exporting || Boolean(problem) || !isShown}
          onPick={(kind) => customerExport.runExport(kind, target('customers', t('customers.tabs.reports')))}
        />
      </div>
      <main
        aria-busy={customers.isLoading}
        // The scroll bar stands in the margin, so that the report ends in line with what stands above it.
        className="flex min-h-0 flex-1 flex-col gap-2 overflow-y-auto pb-2 pl-2 [scrollbar-gutter:stable] *:shrink-0 xl:gap-4 xl:pr-1.5 xl:pb-4 xl:pl-4"
      >
        {clockWindow && (
          <p className="text-sm text-dim">
            {t('reports.head.clock', { window: clockWindow })}
            <InfoMark text={t('reports.head.clockHint')} />
          </p>
        )}
        <ErrorBox>{customers.errorKey && errorText(customers.errorKey)}</ErrorBox>
        {(report || !customers.errorKey) && (
          <div
            className={classes(
              'flex flex-col gap-2 transition-opacity xl:gap-4',
              report && !isShown && 'opacity-50',
            )}
          >
            <CustomerHero totals={report?.totals ?? null} period={periodLabel(shownPeriod, i18n.language)} />
            <div className="grid gap-2 xl:grid-cols-2 xl:gap-4">
              <RankCard by="topOrders" rows={report?.topByOrders ?? NOBODY} {...card} />
              <RankCard by="topSpend" rows={report?.topBySpend ?? NOBODY} {...card} />
              <NewCustomersCard rows={report?.newCustomers ?? NOBODY} {...card} />
              <DormantCard rows={report?.dormant ?? NOBODY} {...card} />
            </div>
          </div>
        )}
        <div
          className={classes(
            'transition-opacity',
            calls.data && calls.dataPath !== callsPath && 'opacity-50',
          )}
        >
          <PhoneAnswerReport
            read={calls}
            isOneDay={range.from === range.to}
            onExport={
              callExport.exporting || problem || calls.dataPath !== callsPath
                ? null
                : (kind) => callExport.runExport(kind, target('calls', t('customers.reports.phone.title')))
            }
            {...open}
          />
        </div>
      </main>
    </>
  );
}

/**
 * One array for all renders, so that a card without rows gets the same reference each time. The
 * type never[] fits the row type of any of the cards. It can stand below the component because it
 * is first read at render, when the module has already run.
 */
const NOBODY: never[] = [];
