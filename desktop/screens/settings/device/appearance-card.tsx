/*
 * Shows the theme and the day clock as two rows of choices. Each is read through its own hook and
 * written by its setter on the press, without going through the restaurant settings, so there is
 * no lock or save step.
 */
import { DAY_CLOCK_CHOICES } from '@core/day-clock';
import { setDayClockChoice, useDayClockChoice } from '@screens/base/day-clock';
import { Field } from '@screens/kit/field';
import { Segmented } from '@screens/kit/segmented';
import { SettingsCard } from '@screens/kit/settings-card';
import { setThemeChoice, useThemeChoice } from '@screens/theme/theme';
import { THEME_CHOICES } from '@screens/theme/theme-controller';
import { useTranslation } from 'react-i18next';

export function AppearanceCard() {
  const { t } = useTranslation();
  const theme = useThemeChoice();
  const dayClock = useDayClockChoice();
  // Options come from the choice lists, so a new choice needs a label here, and a day clock choice
  // also a hint, as the hint follows the chosen one.
  return (
    <SettingsCard title={t('settings.appearance.title')}>
      <div className="py-2.5">
        <Segmented
          label={t('settings.appearance.title')}
          options={THEME_CHOICES.map((value) => ({ value, label: t(`settings.appearance.${value}`) }))}
          value={theme}
          onChange={setThemeChoice}
        />
      </div>
      <Field
        label={t('settings.dayClock.title')}
        hint={t(`settings.dayClock.hint.${dayClock}`)}
        className="py-2.5"
      >
        <Segmented
          options={DAY_CLOCK_CHOICES.map((value) => ({ value, label: t(`settings.dayClock.${value}`) }))}
          value={dayClock}
          onChange={setDayClockChoice}
        />
      </Field>
    </SettingsCard>
  );
}
