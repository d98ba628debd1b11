/*
 * Draws the reports screen: a vertical list of tabs and an export menu on the left, the chosen
 * tab's report on the right. The chosen tab, the period and the Z report's day are all held here,
 * so they outlast a change of tab. The tab views get that state through props. From the same state
 * each render works out what may be exported, which leaves the menu disabled until the open tab
 * has a report that fits its days.
 */
import { REPORT_TABS, type ReportTab, tabFile } from '@core/reports/report-tabs';
import { zReportFile } from '@core/reports/z-report';
import { useOwnedBranches } from '@screens/base/owned-branches';
import { ReportExportMenu } from '@screens/kit/export/report-export-menu';
import { type ExportTarget, pdfStem, useReportExport } from '@screens/kit/export/use-report-export';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toast } from '@screens/kit/toast';
import { usePress } from '@screens/kit/use-press';
import { hasBranchTools } from '@shared/domain/branches/branches';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PeriodReport } from './period-report';
import { useReportPeriod } from './use-report-period';
import { useZDay } from './z/use-z-day';
import { ZReportView } from './z/z-report-view';

export default function Reports() {
  const { t } = useTranslation();
  const presses = usePress();
  const { exporting, runExport } = useReportExport(presses.showToast);
  const [tab, setTab] = useState<ReportTab>('daySummary');
  const period = useReportPeriod();
  const zDay = useZDay();
  // The title heads the report and also goes into the name of the PDF.
  const title = tab === 'daySummary' ? t('reports.genel.title') : t(`reports.tab.${tab}`);

  // Null while no report is on screen that belongs to the chosen days.
  function exportTarget(): ExportTarget | null {
    // The Z report keeps a business day of its own, so the shared period is not asked here.
    if (tab === 'zReport') {
      const { report } = zDay;
      if (!report) return null;
      const { range, businessDate } = report;
      // One business day is both the first and the last day of the PDF's name.
      return { ...zReportFile(range), pdfStem: pdfStem(title, businessDate, businessDate) };
    }
    // isAnswered compares the days and clock times of the last answer with those chosen now, so a
    // change to either one takes the target away until a new answer comes.
    if (period.problem || !period.isAnswered) return null;
    const { range, wireTimes } = period;
    return { ...tabFile(tab, range, wireTimes), pdfStem: pdfStem(title, range.from, range.to) };
  }
  const target = exportTarget();

  function chooseTab(next: string) {
    // An answer is matched by its days and times alone, not by its tab. Were it kept, the former
    // tab's answer would allow an export of the new tab before that one has loaded.
    period.forgetAnswer();
    // The cast holds because the list below takes its values from REPORT_TABS.
    setTab(next as ReportTab);
  }

  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <Tabs orientation="vertical" value={tab} onValueChange={chooseTab} className="flex-1 gap-0">
        <div className="flex w-56 shrink-0 flex-col gap-4 overflow-y-auto p-4 pr-1 max-xl:w-44 max-xl:gap-2 max-xl:p-2 max-xl:pr-1 print:hidden">
          <ReportList />
          <ReportExportMenu
            disabled={exporting || !target}
            onPick={(kind) => target && runExport(kind, target)}
            className="justify-start"
          />
        </div>
        <TabsContent value={tab} className="flex flex-col">
          {tab === 'zReport' ? (
            <ZReportView title={title} zDay={zDay} presses={presses} />
          ) : (
            <PeriodReport tab={tab} title={title} period={period} />
          )}
        </TabsContent>
      </Tabs>
      <Toast toast={presses.toast} />
    </div>
  );
}

function ReportList() {
  const { t } = useTranslation();
  const { branches } = useOwnedBranches();
  // While the branches are null their tab is left out, and it joins the list once they turn out to
  // call for it.
  const hasBranches = branches !== null && hasBranchTools(branches);
  return (
    <TabsList aria-label={t('reports.title')} className="max-xl:gap-0">
      {REPORT_TABS.filter((tab) => tab !== 'branches' || hasBranches).map((tab) => (
        <TabsTrigger key={tab} value={tab}>
          {t(`reports.tab.${tab}`)}
        </TabsTrigger>
      ))}
    </TabsList>
  );
}
