import { zReportPath } from '@core/reports/z-report';
import { bridge } from '@screens/base/bridge';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { type ZReport, zReportSchema } from '@shared/records/reports/z-report';
import { Printer } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type PrintButtonProps = {
  report: ZReport | null;
  onRead: (newest: ZReport) => void;
  showToast: ShowToast;
};

export function PrintButton({ report, onRead, showToast }: PrintButtonProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();

  // The day may have gone on since it was read; without the cloud the paper says what the screen does.
  async function readNewest(shown: ZReport) {
    const newest = await readCloudOrNull(zReportPath(shown.businessDate), zReportSchema);
    if (newest) onRead(newest);
    return newest ?? shown;
  }

  async function print(report: ZReport) {
    if (bridge.platform === 'web') return showToast(t('reports.z.printWeb'), 'warn');
    const answer = await run('print', async () => ({
      jobId: await bridge.print.zReport(await readNewest(report)).catch(() => null),
    }));
    if (!answer) return;
    if (answer.jobId) showToast(t('reports.z.printed'));
    else showToast(t('reports.z.printFailed'), 'err');
  }

  return (
    <Button size="sm" disabled={!report || isBusy('print')} onClick={() => report && print(report)}>
      <Printer />
      {t('reports.z.print')}
    </Button>
  );
}
