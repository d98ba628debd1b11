/*
 * Prints the Z report of a day from a button. A press reads the day again, hands the newer report
 * to the parent and sends that same report to the printer, and a toast tells of success.
 */
import { zReportPath } from '@core/reports/z-report';
import { bridge } from '@screens/base/bridge';
import { sendCloud } from '@screens/base/cloud-send';
import { Button } from '@screens/kit/button';
import type { usePress } from '@screens/kit/use-press';
import { type ZReport, zReportSchema } from '@shared/records/reports/z-report';
import { Printer } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type PrintButtonProps = {
  report: ZReport | null;
  onRead: (newest: ZReport) => void;
  presses: ReturnType<typeof usePress>;
};

/**
 * Shaped like a failed read, so that send can treat both failures alike.
 */
const NOT_PRINTED = { ok: false, errorKey: 'reports.z.printFailed' } as const;

export function PrintButton({ report, onRead, presses }: PrintButtonProps) {
  const { t } = useTranslation();
  const { send, isBusy, showToast } = presses;

  // The day may have gone on since it was read, and the paper bears the time at which it is printed.
  async function printNewest({ businessDate }: ZReport) {
    const newest = await sendCloud('GET', zReportPath(businessDate), undefined, zReportSchema);
    if (!newest.ok) return newest;
    // Comes before the printing, so the screen has the newer figures even if the printer fails.
    onRead(newest.data);
    // A rejected call and a falsy answer both end as NOT_PRINTED.
    return (await bridge.print.zReport(newest.data).catch(() => null)) ? newest : NOT_PRINTED;
  }

  async function print(report: ZReport) {
    // On the web the press ends here, before anything is read.
    if (bridge.platform === 'web') return showToast(t('reports.z.printWeb'), 'warn');
    if (await send('print', () => printNewest(report))) showToast(t('reports.z.printed'));
  }

  return (
    <Button size="sm" disabled={!report || isBusy('print')} onClick={() => report && print(report)}>
      <Printer />
      {t('reports.z.print')}
    </Button>
  );
}
