import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { Badge } from '@screens/kit/badge';
import { Hint } from '@screens/kit/hint';
import { ListStates } from '@screens/kit/list-states';
import { useTranslation } from 'react-i18next';
import { DeviceRow } from './device-row';
import { deviceRows } from './device-rows';
import { NewKey } from './new-key';
import { RevokedDevices } from './revoked-devices';

type CallerIdDevicesPanelProps = {
  // Whoever is signed in may only look: making and revoking keys is the owner's.
  ownerOnly: boolean;
  // What the phone must be told; empty while this till has no server.
  serverUrl: string;
};

// The phones that tell this restaurant who is calling. Each has a key of its own in place of a password.
export function CallerIdDevicesPanel({ ownerOnly, serverUrl }: CallerIdDevicesPanelProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data, errorKey, refresh } = useCloudRead('/calls/devices', deviceRows);
  const active = data?.filter(({ revokedAt }) => revokedAt === null) ?? null;
  const revoked = data?.filter(({ revokedAt }) => revokedAt !== null) ?? [];

  return (
    <div className="flex flex-col gap-4">
      <Hint>{t('settings.callerId.membershipHint')}</Hint>
      <div>
        <p className="text-xs text-dim">{t('settings.callerId.serverUrl')}</p>
        {serverUrl ? (
          <code className="wrap-anywhere select-text">{serverUrl}</code>
        ) : (
          t('settings.callerId.serverUrlUnknown')
        )}
      </div>
      <div className="flex items-center gap-2.5">
        <h3 className="font-semibold">{t('settings.callerId.devicesTitle')}</h3>
        {active && <Badge>{t('settings.callerId.activeCount', { count: active.length })}</Badge>}
        {!ownerOnly && <NewKey serverUrl={serverUrl} onMade={refresh} />}
      </div>
      <ListStates
        list={active}
        error={errorKey && errorText(errorKey)}
        empty={t('settings.callerId.noDevices')}
      >
        {(devices) => (
          <ul className="divide-y">
            {devices.map((device) => (
              <DeviceRow key={device.id} device={device} canRevoke={!ownerOnly} onRevoked={refresh} />
            ))}
          </ul>
        )}
      </ListStates>
      {revoked.length > 0 && <RevokedDevices devices={revoked} />}
    </div>
  );
}
