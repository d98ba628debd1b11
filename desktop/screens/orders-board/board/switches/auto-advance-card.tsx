/*
 * Lets the automatic advancing of orders be set up: two switches and two waiting times, each saved
 * as soon as it is changed. The card keeps no state of its own; it draws the rule from
 * useSettingsCard and sends changes back through save. While isLocked is set, no control can be
 * used.
 */
import { deliverMinuteChoices, dispatchMinuteChoices, nextAutoAdvance } from '@core/board/auto-advance';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { SwitchRow } from '@screens/kit/switch-row';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import type { AutoAdvance } from '@shared/records/settings-blocks/auto-advance';
import { useTranslation } from 'react-i18next';

export function AutoAdvanceCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const rule = settings.autoAdvance;

  // The function given to save merges the change into the rule it receives, not into the one drawn
  // here, and nextAutoAdvance makes the whole new rule from both.
  const change = (changes: Partial<AutoAdvance>) =>
    save(({ autoAdvance }) => ({ autoAdvance: nextAutoAdvance(autoAdvance, changes) }));

  const minutes = (choices: readonly number[]) => (
    <Options values={choices} text={(count) => t('home.quickbar.minutes', { count })} />
  );

  // The two times limit each other: the choices for dispatching are worked out from the delivery
  // time, and the other way round, so a change in one list can alter the other. Select deals in
  // strings, hence String and Number around the minutes.
  return (
    <SettingsCard title={t('settings.autoAdvance.title')}>
      {(['enabled', 'onlineOnly'] as const).map((key) => (
        <SwitchRow
          key={key}
          label={t(`settings.autoAdvance.${key}`)}
          checked={rule[key]}
          disabled={isLocked}
          onCheckedChange={(isOn) => change({ [key]: isOn })}
        />
      ))}
      <SettingsRow label={t('settings.autoAdvance.dispatchAfter')}>
        <Select
          actsAtOnce
          size="sm"
          value={String(rule.dispatchAfterMin)}
          disabled={isLocked}
          onChange={(value) => change({ dispatchAfterMin: Number(value) })}
        >
          {minutes(dispatchMinuteChoices(rule.deliverAfterMin))}
        </Select>
      </SettingsRow>
      <SettingsRow label={t('settings.autoAdvance.deliverAfter')}>
        <Select
          actsAtOnce
          size="sm"
          value={String(rule.deliverAfterMin)}
          disabled={isLocked}
          onChange={(value) => change({ deliverAfterMin: Number(value) })}
        >
          {minutes(deliverMinuteChoices(rule.dispatchAfterMin))}
        </Select>
      </SettingsRow>
    </SettingsCard>
  );
}
