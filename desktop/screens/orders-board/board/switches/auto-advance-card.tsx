import { deliverMinuteChoices, dispatchMinuteChoices } from '@core/board/auto-advance';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { Card, CardContent, CardHeader, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { type AutoAdvance, defaultAutoAdvance } from '@shared/records/settings-blocks/auto-advance';
import { useTranslation } from 'react-i18next';
import { saveAutoAdvance } from './save-auto-advance';

type AutoAdvanceCardProps = {
  // Staff may look only.
  ownerOnly: boolean;
  onError: (text: string) => void;
};

export function AutoAdvanceCard({ ownerOnly, onError }: AutoAdvanceCardProps) {
  const { t } = useTranslation();
  const settings = useRestaurantSettings();
  const { run, isBusy } = useRunOnce();
  const rule = settings?.autoAdvance ?? defaultAutoAdvance;
  const disabled = ownerOnly || !settings || isBusy('rule');

  const change = (changes: Partial<AutoAdvance>) =>
    run('rule', async () => {
      if (!(await saveAutoAdvance(changes))) onError(t('settings.saveFailed'));
    });

  const minutes = (choices: readonly number[]) =>
    choices.map((count) => (
      <option key={count} value={count}>
        {t('home.quickbar.minutes', { count })}
      </option>
    ));

  return (
    <Card>
      <CardHeader>
        <CardTitle>{t('settings.autoAdvance.title')}</CardTitle>
      </CardHeader>
      <CardContent className="flex flex-col gap-4">
        <Field inline label={t('settings.autoAdvance.enabled')}>
          <Switch
            checked={rule.enabled}
            disabled={disabled}
            onCheckedChange={(enabled) => change({ enabled })}
          />
        </Field>
        <Field inline label={t('settings.autoAdvance.onlineOnly')}>
          <Switch
            checked={rule.onlineOnly}
            disabled={disabled}
            onCheckedChange={(onlineOnly) => change({ onlineOnly })}
          />
        </Field>
        <Field label={t('settings.autoAdvance.dispatchAfter')}>
          <Select
            value={String(rule.dispatchAfterMin)}
            disabled={disabled}
            onChange={(value) => change({ dispatchAfterMin: Number(value) })}
          >
            {minutes(dispatchMinuteChoices(rule.deliverAfterMin))}
          </Select>
        </Field>
        <Field label={t('settings.autoAdvance.deliverAfter')}>
          <Select
            value={String(rule.deliverAfterMin)}
            disabled={disabled}
            onChange={(value) => change({ deliverAfterMin: Number(value) })}
          >
            {minutes(deliverMinuteChoices(rule.dispatchAfterMin))}
          </Select>
        </Field>
      </CardContent>
    </Card>
  );
}
