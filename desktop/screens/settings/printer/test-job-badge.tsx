/*
 * Sums up a test print in one coloured chip: its status, then the attempts and the last error if
 * there are any.
 */
import { Chip } from '@screens/kit/chip';
import type { PrintJob } from '@shared/device/print-jobs';
import { useTranslation } from 'react-i18next';

const TONES = { pending: 'neutral', printing: 'info', done: 'ok', failed: 'err' } as const;

export function TestJobBadge({ job: { status, attempts, lastError } }: { job: PrintJob }) {
  const { t } = useTranslation();
  // Empty parts are filtered out before joining, so 0 attempts and no error leave the status
  // without stray dots.
  const parts = [
    t('settings.printer.testStatus', { status: t(`printStatus.${status}`) }),
    attempts > 0 && t('home.queue.attempts', { count: attempts }),
    lastError,
  ];
  return (
    <Chip
      role="status"
      tone={TONES[status]}
      className="h-auto min-h-6.5 rounded-control py-1 wrap-anywhere whitespace-normal"
    >
      {parts.filter(Boolean).join(' · ')}
    </Chip>
  );
}
