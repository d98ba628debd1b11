/*
 * Shows the state of the program's update as one tile of the hub and lets a press move it on. The
 * shared update status picks the tag, title, icon and hint; the press installs when a download is
 * ready and otherwise checks again. On the web there is no tile.
 */
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import { checkForUpdate, installUpdate, useUpdateStatus } from '@screens/base/update-status';
import { LaunchTile } from '@screens/kit/launch-tile';
import { CircleCheck, Download, RefreshCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';

/**
 * The end of the text key under settings.update for each state. A full disk is the one case that
 * goes past this table.
 */
const HINTS = {
  dev: 'dev',
  idle: 'idle',
  checking: 'checking',
  downloading: 'downloading',
  downloaded: 'readyShort',
  'up-to-date': 'upToDate',
  error: 'errorShort',
} as const;

/**
 * Only the states with an icon of their own; the others fall back to RefreshCw.
 */
const ICONS = { downloaded: Download, 'up-to-date': CircleCheck };

const TurningRefresh = ({ className }: { className?: string }) => (
  <RefreshCw className={`${className} motion-safe:animate-spin`} />
);

/**
 * The platform is asked out here, so that the hooks of the desktop tile do not run on the web.
 */
export const UpdateTile = () => (bridge.platform === 'web' ? null : <DesktopUpdateTile />);

function DesktopUpdateTile() {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  // Empty until a status is known: the tile then looks idle, and a press does nothing.
  const status = useUpdateStatus();
  const state = status?.state ?? 'idle';
  // In the words of the operating system, too.
  const isDiskFull = state === 'error' && status?.error?.includes('ENOSPC');
  // The first part covers the press itself, the two states cover work that the status reports,
  // whoever began it.
  const isWorking = isBusy('update') || state === 'checking' || state === 'downloading';
  const icon = isWorking ? TurningRefresh : state in ICONS ? ICONS[state as keyof typeof ICONS] : RefreshCw;
  return (
    <LaunchTile
      tag={
        status ? t('settings.update.current', { version: status.currentVersion }) : t('settings.update.title')
      }
      title={t(state === 'downloaded' ? 'settings.update.installNow' : 'settings.update.title')}
      icon={icon}
      hint={t(`settings.update.${isDiskFull ? 'diskFull' : HINTS[state]}`, {
        version: status?.nextVersion ?? '',
        percent: status?.percent ?? 0,
      })}
      disabled={state === 'dev'}
      onClick={() => status && run('update', state === 'downloaded' ? installUpdate : checkForUpdate)}
    />
  );
}
