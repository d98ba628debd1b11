/*
 * Shows the print queue handed in by the parent and lets staff print an ended job again or clear
 * the failed ones. It never changes the list itself: the actions go over the bridge, and the lines
 * follow when the parent passes a newer queue.
 */
import { bridge } from '@screens/base/bridge';
import { formatClock } from '@screens/base/format';
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { ListStates } from '@screens/kit/list-states';
import { BottomSheet } from '@screens/kit/sheet';
import type { Press } from '@screens/kit/use-press';
import type { PrintJob, PrintJobStatus } from '@shared/device/print-jobs';
import { useTranslation } from 'react-i18next';
import type { PrintQueue } from './print-queue';
import { SheetLine } from './sheet-line';

/**
 * The record must name every status, so a new one in PrintJobStatus fails type checking until it
 * gets a colour.
 */
const VARIANTS: Readonly<Record<PrintJobStatus, 'warn' | 'secondary' | 'err'>> = {
  pending: 'warn',
  printing: 'warn',
  done: 'secondary',
  failed: 'err',
};

type PrintSheetProps = Press & { queue: PrintQueue; onClose: () => void };

export function PrintSheet({ queue: { summary, jobs }, showToast, press, onClose }: PrintSheetProps) {
  const { t } = useTranslation();

  const clearFailed = () =>
    press('clear failed prints', async () => {
      // The message tells the number the bridge reports, not the one on the button, which may be
      // older by the time of the press.
      const count = await bridge.print.clearFailed();
      showToast(t('home.queue.clearedFailed', { count }));
    });

  // The list stays null until a summary exists, which keeps a queue not yet read apart from an
  // empty one. The press key for reprinting contains the job's id, so each job has its own key.
  return (
    <BottomSheet title={t('home.queue.title')} onClose={onClose}>
      {summary && summary.failed > 0 && (
        <Button variant="outline" size="sm" className="self-end" onClick={clearFailed}>
          {t('home.queue.clearFailed', { count: summary.failed })}
        </Button>
      )}
      <ListStates list={summary && jobs} empty={t('home.queue.empty')}>
        {(list) => (
          <ul>
            {list.map((job) => (
              <PrintJobLine
                key={job.id}
                job={job}
                onReprint={() => press(`reprint ${job.id}`, () => bridge.print.reprint(job.id))}
              />
            ))}
          </ul>
        )}
      </ListStates>
    </BottomSheet>
  );
}

function PrintJobLine({ job, onReprint }: { job: PrintJob; onReprint: () => void }) {
  const { t, i18n } = useTranslation();
  const { docType, status, attempts, lastError, createdAt } = job;
  // Attempts of 0 become false and a missing error stays null; SheetLine drops both. A job with 3
  // attempts and an error therefore reads as time, attempts and error, and a fresh one as the time
  // alone.
  const details = [
    formatClock(createdAt, i18n.language),
    attempts > 0 && t('home.queue.attempts', { count: attempts }),
    lastError,
  ];
  // A document type without a translation is shown by its raw name. Pending and printing jobs get
  // no reprint button, since they have not ended yet.
  return (
    <SheetLine title={t(`docType.${docType}`, { defaultValue: docType })} details={details}>
      <Badge variant={VARIANTS[status]}>{t(`printStatus.${status}`)}</Badge>
      {(status === 'failed' || status === 'done') && (
        <Button variant="outline" size="xs" onClick={onReprint}>
          {t('home.queue.reprint')}
        </Button>
      )}
    </SheetLine>
  );
}
