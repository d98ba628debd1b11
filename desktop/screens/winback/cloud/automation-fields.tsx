/*
 * Renders the inputs for the winback target days, send hour, daily cap and cooldown. It holds no
 * state: the draft comes in as a prop, and each edit goes out through `onChange` as a function
 * from the known draft to the next one. The two selects turn the picked string back into a number,
 * while the two text inputs keep what was typed as text in the draft. `result` serves to mark the
 * numeric input that its error names.
 */
import type { PatchResult } from '@core/settings-draft';
import {
  type AutomationDraft,
  dayOptions,
  hourLabel,
  SEND_HOURS,
  WINBACK_ERRORS,
  type WinbackDraft,
} from '@core/winback/settings-draft';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

export type AutomationFieldsProps = {
  draft: WinbackDraft;
  /**
   * Goes into `dayOptions` to build the choices; the selected value comes from `draft.days`.
   */
  savedDays: number;
  result: PatchResult | null;
  onChange: (change: (draft: WinbackDraft) => WinbackDraft) => void;
};

export function AutomationFields({ draft, savedDays, result, onChange }: AutomationFieldsProps) {
  const { t } = useTranslation();
  const { automation, days } = draft;
  // Merges into the draft handed to the updater, not the one captured at render. The inner spread
  // matters: without it, a new `sendHour` would drop the cap and cooldown texts.
  const change = (changes: Partial<AutomationDraft>) =>
    onChange((known) => ({ ...known, automation: { ...known.automation, ...changes } }));
  // Gives true or undefined, since the trailing `|| undefined` swallows both null and false. A
  // null or ok result therefore marks neither input.
  const isWrong = (field: 'dailyCap' | 'cooldown') =>
    (result && !result.ok && result.error === WINBACK_ERRORS[field]) || undefined;

  return (
    <>
      <Line label={t('whatsapp.admin.winback.sending.targetDays')}>
        <Select
          size="xs"
          value={String(days)}
          onChange={(picked) => onChange((known) => ({ ...known, days: Number(picked) }))}
        >
          <Options
            values={dayOptions(savedDays)}
            text={(option) => t('whatsapp.admin.winback.daysOption', { days: option })}
          />
        </Select>
      </Line>
      <Line label={t('whatsapp.admin.winback.sending.sendHour')}>
        <Select
          size="xs"
          value={String(automation.sendHour)}
          onChange={(picked) => change({ sendHour: Number(picked) })}
        >
          <Options values={SEND_HOURS} text={hourLabel} />
        </Select>
      </Line>
      <Line label={t('whatsapp.admin.winback.sending.dailyCap')}>
        <TextInput
          size="xs"
          inputMode="numeric"
          value={automation.dailyCapText}
          onChange={(dailyCapText) => change({ dailyCapText })}
          aria-invalid={isWrong('dailyCap')}
        />
      </Line>
      <Line label={t('whatsapp.admin.winback.sending.cooldown')}>
        <TextInput
          size="xs"
          inputMode="numeric"
          value={automation.cooldownText}
          onChange={(cooldownText) => change({ cooldownText })}
          aria-invalid={isWrong('cooldown')}
        />
      </Line>
      <Hint>{t('whatsapp.admin.winback.sending.fieldsNote')}</Hint>
    </>
  );
}

const Line = ({ label, children }: { label: string; children: ReactNode }) => (
  <Field inline label={label}>
    <span className="w-26">{children}</span>
  </Field>
);
