import { DAY_CLOCK_CHOICES } from '@core/day-clock';
import { setDayClockChoice, useDayClockChoice } from '@screens/base/day-clock';
import { Card, CardContent, CardHeader, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Segmented } from '@screens/kit/segmented';
import { setThemeChoice, useThemeChoice } from '@screens/theme/theme';
import { THEME_CHOICES } from '@screens/theme/theme-controller';
import { useTranslation } from 'react-i18next';

export function AppearanceCard() {
  const { t } = useTranslation();
  const theme = useThemeChoice();
  const dayClock = useDayClockChoice();
  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.appearance.title')}</CardTitle>
      </CardHeader>
      <CardContent>
        <Segmented
          label={t('settings.appearance.title')}
          options={THEME_CHOICES.map((value) => ({ value, label: t(`settings.appearance.${value}`) }))}
          value={theme}
          onChange={setThemeChoice}
        />
        <Field label={t('settings.dayClock.title')} hint={t(`settings.dayClock.hint.${dayClock}`)}>
          <Segmented
            options={DAY_CLOCK_CHOICES.map((value) => ({ value, label: t(`settings.dayClock.${value}`) }))}
            value={dayClock}
            onChange={setDayClockChoice}
          />
        </Field>
      </CardContent>
    </Card>
  );
}
