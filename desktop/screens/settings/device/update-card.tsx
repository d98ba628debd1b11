/*
 * Shows the running version, how far an update has come and the one button that fits that state.
 * The status comes from a shared hook. UpdateCard filters out the cases without updates,
 * UpdateState picks the text, and UpdateButton either checks for a version or installs the
 * downloaded one. After a press the card changes only when the status does.
 */
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import { checkForUpdate, installUpdate, useUpdateStatus } from '@screens/base/update-status';
import { Button } from '@screens/kit/button';
import { SettingsCard } from '@screens/kit/settings-card';
import type { UpdateStatus } from '@shared/device/update-status';
import { RefreshCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';

/**
 * Maps each state to the last part of its text key, so 'downloaded' is read from
 * settings.update.ready. There is no entry for 'dev', so that state has to be ruled out before the
 * lookup.
 */
const LINES = {
  idle: 'idle',
  checking: 'checking',
  downloading: 'downloading',
  downloaded: 'ready',
  'up-to-date': 'upToDate',
  error: 'error',
} as const;

// Nothing where the program doesn't update itself.
export function UpdateCard() {
  const status = useUpdateStatus();
  // A missing status also ends here, so the card stays away until the first status is known.
  if (!status || status.state === 'dev' || bridge.platform === 'web') return null;
  return <UpdateState status={status} line={LINES[status.state]} />;
}

function UpdateState({ status, line }: { status: UpdateStatus; line: (typeof LINES)[keyof typeof LINES] }) {
  const { t } = useTranslation();
  const { state, currentVersion, nextVersion, percent, manualInstall } = status;
  // With a manual install the user has to open the file, so 'downloaded' gets the readyManual text
  // instead of the one from LINES.
  const isReadyByHand = state === 'downloaded' && manualInstall;
  return (
    <SettingsCard
      title={t('settings.update.title')}
      description={t('settings.update.current', { version: currentVersion })}
    >
      <div className="flex items-center justify-between gap-4 py-2.5">
        <p role="status">
          {t(`settings.update.${isReadyByHand ? 'readyManual' : line}`, {
            version: nextVersion ?? '',
            percent: percent ?? 0,
          })}
        </p>
        <UpdateButton status={status} />
      </div>
    </SettingsCard>
  );
}

function UpdateButton({ status: { state, manualInstall } }: { status: UpdateStatus }) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  // Covers the time of the request itself. Both actions share the key 'update', so a check and an
  // install block each other.
  const isAsking = isBusy('update');
  if (state === 'downloaded') {
    return (
      <Button size="sm" disabled={isAsking} onClick={() => run('update', installUpdate)}>
        {t(manualInstall ? 'settings.update.downloadNow' : 'settings.update.installNow')}
      </Button>
    );
  }
  // The request may be over while the service is still checking or downloading, so the button also
  // stays disabled by state. The icon spins for these states only.
  const isWorking = state === 'checking' || state === 'downloading';
  return (
    <Button
      variant="outline"
      size="sm"
      disabled={isAsking || isWorking}
      onClick={() => run('update', checkForUpdate)}
    >
      <RefreshCw className={isWorking ? 'motion-safe:animate-spin' : undefined} />
      {t('settings.update.check')}
    </Button>
  );
}
