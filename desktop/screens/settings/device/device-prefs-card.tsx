/*
 * Shows one switch for the internet check: a hook supplies its position and a flip goes straight
 * to the setter, so the card has no save step.
 */
import { setInternetCheck, useInternetCheck } from '@screens/base/internet-check';
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { useTranslation } from 'react-i18next';

export function DevicePrefsCard() {
  const { t } = useTranslation();
  return (
    <SettingsCard title={t('settings.device.title')}>
      <SwitchRow
        label={t('settings.device.internetCheck')}
        checked={useInternetCheck()}
        onCheckedChange={setInternetCheck}
      />
    </SettingsCard>
  );
}
