import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import type { ZReport } from '@shared/records/reports/z-report';
import { Printer } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type PrintButtonProps = { report: ZReport | null; showToast: ShowToast };

export function PrintButton({ report, showToast }: PrintButtonProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();

  async function print(report: ZReport) {
    if (bridge.platform === 'web') return showToast(t('reports.z.printWeb'), 'warn');
    const answer = await run('print', async () => ({
      jobId: await bridge.print.zReport(report).catch(() => null),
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
