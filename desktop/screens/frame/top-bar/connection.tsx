/*
 * Two signs for the top bar: one warns when the browser reports no network, the other tells how
 * the sync with the cloud stands. They have separate sources, because a computer can have a
 * network and still not reach the cloud.
 */
import { useInternetCheck } from '@screens/base/internet-check';
import { syncPillState, useSyncStatus } from '@screens/base/sync-status';
import { Chip } from '@screens/kit/chip';
import { StatusDot } from '@screens/kit/status-dot';
import { WifiOff } from 'lucide-react';
import { useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Subscribes for useSyncExternalStore and returns the way out. It stands outside the component to
 * remain the same function; a new one at each render would make React subscribe anew each time.
 */
function followNetwork(listener: () => void) {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
  return () => {
    window.removeEventListener('online', listener);
    window.removeEventListener('offline', listener);
  };
}

// Whether this computer has a network.
export function NetworkWarning() {
  const { t } = useTranslation();
  const isOnline = useSyncExternalStore(followNetwork, () => navigator.onLine);
  const isChecked = useInternetCheck();
  // Before the first status this is undefined, which doesn't count as away. When the cloud is
  // away, the warning leaves the view below 1440 pixels already, otherwise only below xl; screen
  // readers keep it.
  const isCloudAway = useSyncStatus()?.online === false;
  if (isOnline || !isChecked) return null;
  return (
    <Chip
      role="status"
      title={t('status.noInternet')}
      // Where room is scarce, the word beside it says the same.
      className={isCloudAway ? 'max-[1439px]:sr-only' : 'max-xl:sr-only'}
    >
      <WifiOff className="size-4 text-warn" />
      <span className="sr-only">{t('status.noInternet')}</span>
    </Chip>
  );
}

// Whether the cloud is reached. As long as it is, a dot says enough.
export function SyncPill() {
  const { t } = useTranslation();
  const { tone, labelKey } = syncPillState(useSyncStatus());
  const label = t(labelKey);
  if (tone === 'ok') return <StatusDot tone={tone} label={label} className="mx-1.5" />;
  return (
    <Chip
      tone={tone}
      title={label}
      className="max-[1439px]:h-6 max-[1439px]:gap-1 max-[1439px]:px-1.75 max-[1439px]:text-2xs"
    >
      <span className={tone === 'warn' ? 'max-xl:sr-only' : undefined}>{label}</span>
    </Chip>
  );
}
