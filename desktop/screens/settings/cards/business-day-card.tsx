import { Field } from '@screens/kit/field';
import { SettingsCard } from '@screens/kit/settings-card';
import { useTranslation } from 'react-i18next';
import { HourSelect } from './hour-select';
import { type SettingsCardInputs, useSettingsCard } from './use-settings-card';

// Orders taken before this hour belong to the day before.
export function BusinessDayCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  return (
    <SettingsCard title={t('settings.businessDay.title')}>
      <Field
        inline
        label={<span className="text-base">{t('settings.businessDay.label')}</span>}
        className="min-h-11"
      >
        <HourSelect
          value={settings.businessDayStartHour}
          disabled={isLocked}
          onChange={(businessDayStartHour) => save(() => ({ businessDayStartHour }))}
        />
      </Field>
    </SettingsCard>
  );
}
