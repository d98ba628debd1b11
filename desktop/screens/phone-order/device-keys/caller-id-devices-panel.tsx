import { apiRequest } from '@screens/frame/api';
import { rowsOf, useCloudRead } from '@screens/frame/cloud-read';
import { useCloudWrite } from '@screens/frame/cloud-write';
import { useErrorText } from '@screens/frame/error-text';
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Hint } from '@screens/kit/hint';
import { ListStates } from '@screens/kit/list-states';
import {
  type CallerIdDeviceCreated,
  type CallerIdDeviceDto,
  callerIdDeviceCreatedSchema,
  callerIdDeviceDtoSchema,
} from '@shared/domain/calls/caller-id-devices';
import { KeyRound } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { DeviceRow, RevokedDevices } from './device-rows';
import { KeyReady } from './key-ready';
import { NewKey } from './new-key';

const PATH = '/calls/devices';
const deviceRows = rowsOf(callerIdDeviceDtoSchema);

type CallerIdDevicesPanelProps = {
  // Whoever is signed in may only look: making and revoking keys is the owner's.
  ownerOnly: boolean;
  // What the phone must be told; empty while this till has no server.
  serverUrl: string;
  onError: (message: string) => void;
};

// The phones that tell this restaurant who is calling. Each has a key of its own in place of a password.
export function CallerIdDevicesPanel({ ownerOnly, serverUrl, onError }: CallerIdDevicesPanelProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { data, errorKey, refresh } = useCloudRead(PATH, deviceRows);
  const { run, isBusy } = useCloudWrite();
  const [isNaming, setNaming] = useState(false);
  const [name, setName] = useState('');
  const [created, setCreated] = useState<CallerIdDeviceCreated | null>(null);
  const [leaving, setLeaving] = useState<CallerIdDeviceDto | null>(null);
  const isChanging = isBusy('key');
  const active = data?.filter(({ revokedAt }) => revokedAt === null) ?? null;

  async function create() {
    const answer = await run('key', () => apiRequest('POST', PATH, { name: name.trim() }));
    if (!answer) return;
    if (!answer.ok) return onError(errorText(answer.errorKey, 'settings.callerId.createFailed'));
    const made = callerIdDeviceCreatedSchema.safeParse(answer.body);
    if (!made.success) return onError(t('settings.callerId.createFailed'));
    setNaming(false);
    setName('');
    setCreated(made.data);
    refresh();
  }

  async function revoke({ id }: CallerIdDeviceDto) {
    const answer = await run('key', () => apiRequest('DELETE', `${PATH}/${encodeURIComponent(id)}`));
    if (!answer) return;
    if (!answer.ok) return onError(t('settings.callerId.revokeFailed'));
    setLeaving(null);
    refresh();
  }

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
        {active && (
          <Badge variant="secondary">{t('settings.callerId.activeCount', { count: active.length })}</Badge>
        )}
        {!ownerOnly && (
          <Button
            variant="outline"
            size="sm"
            disabled={isChanging}
            className="ml-auto"
            onClick={() => setNaming(true)}
          >
            <KeyRound />
            {t('settings.callerId.newKey')}
          </Button>
        )}
      </div>
      <ListStates
        list={active}
        error={errorKey && errorText(errorKey)}
        empty={t('settings.callerId.noDevices')}
      >
        {(devices) => (
          <ul className="divide-y">
            {devices.map((device) => (
              <DeviceRow
                key={device.id}
                device={device}
                isChanging={isChanging}
                onRevoke={ownerOnly ? null : () => setLeaving(device)}
              />
            ))}
          </ul>
        )}
      </ListStates>
      <RevokedDevices devices={data?.filter(({ revokedAt }) => revokedAt !== null) ?? []} />
      {isNaming && (
        <NewKey
          name={name}
          onChangeName={setName}
          isMaking={isChanging}
          onMake={create}
          onClose={() => setNaming(false)}
        />
      )}
      {created && <KeyReady created={created} serverUrl={serverUrl} onClose={() => setCreated(null)} />}
      {leaving && (
        <ConfirmModal
          danger
          title={t('settings.callerId.revokeTitle')}
          message={t('settings.callerId.revokeMessage', { name: leaving.name })}
          confirmLabel={t('settings.callerId.revoke')}
          pending={isChanging}
          onConfirm={() => revoke(leaving)}
          onClose={() => setLeaving(null)}
        />
      )}
    </div>
  );
}
