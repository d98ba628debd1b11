/*
 * Lists revoked devices in a native details element, which stays folded until somebody opens it,
 * with their count in the summary.
 */
import { formatDayTime } from '@screens/base/format';
import type { CallerIdDeviceDto } from '@shared/domain/calls/caller-id-devices';
import { useTranslation } from 'react-i18next';

/**
 * Nothing is filtered here: the caller has to pass revoked devices only, as the count is the
 * length of the whole list. A device without revokedAt just gets no date.
 */
export function RevokedDevices({ devices }: { devices: readonly CallerIdDeviceDto[] }) {
  const { t, i18n } = useTranslation();
  return (
    <details className="text-sm text-dim">
      <summary className="py-2">{t('settings.callerId.revokedCount', { count: devices.length })}</summary>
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
