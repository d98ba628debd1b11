import { deliverMinuteChoices, dispatchMinuteChoices } from '@core/board/auto-advance';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useRunOnce } from '@screens/base/run-once';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { SwitchRow } from '@screens/kit/switch-row';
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

  const minutes = (choices: readonly number[]) => (
    <Options values={choices} text={(count) => t('home.quickbar.minutes', { count })} />
  );

  return (
    <SettingsCard title={t('settings.autoAdvance.title')}>
      {(['enabled', 'onlineOnly'] as const).map((key) => (
        <SwitchRow
          key={key}
          label={t(`settings.autoAdvance.${key}`)}
          checked={rule[key]}
          disabled={disabled}
          onCheckedChange={(isOn) => change({ [key]: isOn })}
        />
      ))}
      <SettingsRow label={t('settings.autoAdvance.dispatchAfter')}>
        <Select
          size="sm"
          value={String(rule.dispatchAfterMin)}
          disabled={disabled}
          onChange={(value) => change({ dispatchAfterMin: Number(value) })}
        >
          {minutes(dispatchMinuteChoices(rule.deliverAfterMin))}
        </Select>
      </SettingsRow>
      <SettingsRow label={t('settings.autoAdvance.deliverAfter')}>
        <Select
          size="sm"
          value={String(rule.deliverAfterMin)}
          disabled={disabled}
          onChange={(value) => change({ deliverAfterMin: Number(value) })}
        >
          {minutes(deliverMinuteChoices(rule.dispatchAfterMin))}
        </Select>
      </SettingsRow>
    </SettingsCard>
  );
}
