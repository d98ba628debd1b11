/*
 * Binds one hour picker to businessDayStartHour in the restaurant settings. A pick is saved at
 * once, without a submit button, and the picker is disabled while the card is locked. The hour is
 * a single value, so its patch needs nothing from the newest settings.
 */
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { useTranslation } from 'react-i18next';
import { HourSelect } from './hour-select';

// Orders taken before this hour belong to the day before.
export function BusinessDayCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  return (
    <SettingsCard title={t('settings.businessDay.title')}>
      <SettingsRow label={t('settings.businessDay.label')} className="py-0">
        <HourSelect
          value={settings.businessDayStartHour}
          disabled={isLocked}
          onChange={(businessDayStartHour) => save(() => ({ businessDayStartHour }))}
        />
      </SettingsRow>
    </SettingsCard>
  );
}
