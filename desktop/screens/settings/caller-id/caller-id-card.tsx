/*
 * Puts the caller ID devices panel in a settings card, passes the server address through, and sets
 * ownerOnly when the signed-in user is not the owner.
 */
import { useIsOwner } from '@screens/base/session';
import { SettingsCard } from '@screens/kit/settings-card';
import { CallerIdDevicesPanel } from '@screens/phone-order/device-keys/caller-id-devices-panel';
import { useTranslation } from 'react-i18next';

export function CallerIdCard({ serverUrl }: { serverUrl: string }) {
  const { t } = useTranslation();
  return (
    <SettingsCard title={t('settings.callerId.title')} description={t('settings.callerId.hint')}>
      <div className="py-2.5">
        <CallerIdDevicesPanel ownerOnly={!useIsOwner()} serverUrl={serverUrl} />
      </div>
    </SettingsCard>
  );
}
