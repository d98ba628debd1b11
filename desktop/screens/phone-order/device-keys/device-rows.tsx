/*
 * Draws keys in two forms: a full row for a key in use, and a folded list for the revoked ones.
 * Both work from their props alone and keep no state. Revoking is only passed on through onRevoke,
 * so asking first, sending the request and renewing the list fall to the caller.
 */
import { formatDayTime } from '@screens/frame/format';
import { IconButton } from '@screens/kit/icon-button';
import type { CallerIdDeviceDto } from '@shared/domain/calls/caller-id-devices';
import { Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type DeviceRowProps = {
  device: CallerIdDeviceDto;
  /**
   * Greys out the revoke button but leaves it in place. It has no effect where onRevoke is null,
   * as there is no button then.
   */
  isChanging: boolean;
  // Null for those who may only look.
  onRevoke: (() => void) | null;
};

/**
 * Doesn't look at revokedAt, so the caller has to sort out revoked keys beforehand; one passed in
 * here would look like a key in use.
 */
export function DeviceRow({ device, isChanging, onRevoke }: DeviceRowProps) {
  const { t, i18n } = useTranslation();
  const { name, keyPrefix, lastSeenAt, createdAt } = device;
  const at = (instant: string) => ({ at: formatDayTime(instant, i18n.language) });
  return (
    <li className="flex items-center gap-3 py-2.5">
      <code className="text-sm">{keyPrefix}…</code>
      <div className="min-w-0 flex-1">
        <p className="truncate font-semibold">{name}</p>
        <p className="text-sm text-dim">
          {lastSeenAt ? t('settings.callerId.lastSeen', at(lastSeenAt)) : t('settings.callerId.neverSeen')}
          {' · '}
          {t('settings.callerId.created', at(createdAt))}
        </p>
      </div>
      {onRevoke && (
        <IconButton label={t('settings.callerId.revoke')} disabled={isChanging} onClick={onRevoke}>
          <Trash2 />
        </IconButton>
      )}
    </li>
  );
}

/**
 * The browser's own `details` element does the folding: it starts closed and needs no React state.
 */
export function RevokedDevices({ devices }: { devices: readonly CallerIdDeviceDto[] }) {
  const { t, i18n } = useTranslation();
  if (devices.length === 0) return null;
  // The summary counts all the devices passed in. An entry whose revokedAt is null still shows its
  // prefix and name, only without a time.
  return (
    <details className="text-sm text-dim">
      <summary>{t('settings.callerId.revokedCount', { count: devices.length })}</summary>
      <ul className="divide-y">
        {devices.map(({ id, keyPrefix, name, revokedAt }) => (
          <li key={id} className="flex items-center gap-3 py-2">
            <code className="line-through">{keyPrefix}…</code>
            <span className="min-w-0 flex-1 truncate">{name}</span>
            {revokedAt && t('settings.callerId.revokedAt', { at: formatDayTime(revokedAt, i18n.language) })}
          </li>
        ))}
      </ul>
    </details>
  );
}
