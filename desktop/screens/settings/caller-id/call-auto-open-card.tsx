/*
 * Draws one switch bound straight to the call-auto-open choice: the hook gives the checked state
 * and the setter handles the change, without the restaurant settings or their lock.
 */
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { setCallAutoOpen, useCallAutoOpen } from '@screens/phone-order/calls/call-auto-open';
import { useTranslation } from 'react-i18next';

export function CallAutoOpenCard() {
  const { t } = useTranslation();
  return (
    <SettingsCard title={t('settings.callAutoOpen.title')} description={t('settings.callAutoOpen.hint')}>
      <SwitchRow
        label={t('settings.callAutoOpen.label')}
        checked={useCallAutoOpen()}
        onCheckedChange={setCallAutoOpen}
      />
    </SettingsCard>
  );
}
