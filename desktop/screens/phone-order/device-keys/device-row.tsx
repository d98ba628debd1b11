/*
 * Shows one key with its prefix, name and times and, where allowed, a button to revoke it. The row
 * itself holds no state; the question, the request and the toast belong to RevokeKey, so each row
 * has its own. A confirmed question sends the DELETE, and success closes the dialog and tells the
 * parent through onRevoked, which the panel uses to read the list again.
 */
import { apiRequest } from '@screens/base/api';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { formatDayTime } from '@screens/base/format';
import { useSend } from '@screens/base/use-send';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import type { CallerIdDeviceDto } from '@shared/domain/calls/caller-id-devices';
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deviceRows } from './device-rows';

type DeviceRowProps = { device: CallerIdDeviceDto; canRevoke: boolean; onRevoked: () => void };

export function DeviceRow({ device, canRevoke, onRevoked }: DeviceRowProps) {
  const { t, i18n } = useTranslation();
  const { name, keyPrefix, lastSeenAt, createdAt } = device;
  // Wraps the formatted time in the object from which the translated texts fill their `at`
  // placeholder.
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
      {canRevoke && <RevokeKey device={device} onRevoked={onRevoked} />}
    </li>
  );
}

/**
 * Mounted only where revoking is allowed, which is why canRevoke is left out of its props.
 */
function RevokeKey({ device: { id, name }, onRevoked }: Omit<DeviceRowProps, 'canRevoke'>) {
  const { t } = useTranslation();
  const { toast, showToast } = useToast();
  // The dialog stays open under this toast, since only a success closes it, so staff can confirm
  // again without starting over.
  const { send, isBusy } = useSend(() => showToast(t('settings.callerId.revokeFailed'), 'err'));
  const [isAsking, setAsking] = useState(false);

  async function revoke() {
    // The answer to the DELETE goes through orDoneAnyway together with the list's path, its schema
    // and a test of that list. The test holds when the key is gone or has a revokedAt: an empty
    // list passes, while a list that still has this id with revokedAt null does not. Other keys
    // don't affect it. The id is encoded so that it stays one segment of the path.
    const revoked = await send('revoke', async () =>
      orDoneAnyway(
        await apiRequest('DELETE', `/calls/devices/${encodeURIComponent(id)}`),
        '/calls/devices',
        deviceRows,
        (devices) => devices.every((device) => device.id !== id || device.revokedAt !== null),
      ),
    );
    // Nothing below may run after a failure: the question would vanish and the parent would be
    // told of a revocation that was not confirmed.
    if (!revoked) return;
    setAsking(false);
    onRevoked();
  }

  return (
    <>
      <IconButton label={t('settings.callerId.revoke')} onClick={() => setAsking(true)}>
        <Trash2 />
      </IconButton>
      {isAsking && (
        <ConfirmModal
          danger
          title={t('settings.callerId.revokeTitle')}
          message={t('settings.callerId.revokeMessage', { name })}
          confirmLabel={t('settings.callerId.revoke')}
          pending={isBusy('revoke')}
          onConfirm={revoke}
          onClose={() => setAsking(false)}
        />
      )}
      <Toast toast={toast} />
    </>
  );
}
