/*
 * Edits the dailyReportEmail block: a switch, an hour and a list of recipients. The switch and the
 * hour save as soon as they change, while the recipients are typed as a draft that is saved on
 * blur, on Enter or when the field goes away. Each save starts from the newest block and replaces
 * its own part, so one does not undo another.
 */
import { parseRecipients } from '@core/settings/recipients';
import { Field } from '@screens/kit/field';
import { useInvalidField } from '@screens/kit/form';
import { SettingsCard } from '@screens/kit/settings-card';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextInput } from '@screens/kit/text-input';
import { useDraftOf } from '@screens/kit/use-draft-of';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { HourSelect } from './hour-select';

// The day's report, sent by itself.
export function DailyReportEmailCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const { enabled, to, hour } = settings.dailyReportEmail;
  // The switch needs at least one stored recipient. Saving an empty list also turns enabled off,
  // so this card does not leave the switch on and locked.
  return (
    <SettingsCard title={t('settings.dailyReportEmail.title')}>
      <SwitchRow
        label={t('settings.dailyReportEmail.enabled')}
        checked={enabled}
        disabled={isLocked || to.length === 0}
        onCheckedChange={(isOn) =>
          save(({ dailyReportEmail }) => ({ dailyReportEmail: { ...dailyReportEmail, enabled: isOn } }))
        }
      />
      <div className="flex gap-3 py-2.5">
        <Recipients {...inputs} />
        <Field label={t('settings.dailyReportEmail.hour')}>
          <HourSelect
            value={hour}
            disabled={isLocked}
            onChange={(next) =>
              save(({ dailyReportEmail }) => ({ dailyReportEmail: { ...dailyReportEmail, hour: next } }))
            }
          />
        </Field>
      </div>
    </SettingsCard>
  );
}

// Saved when staff go on elsewhere, without locking what they go on to.
function Recipients(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isLocked, save } = useSettingsCard(inputs);
  const { to } = settings.dailyReportEmail;
  // Joined in the same way as in saveRecipients, where the two texts are compared to see whether
  // there is anything to save.
  const stored = to.join(', ');
  const [text, setText] = useDraftOf(stored);
  // Untouched text takes the stored list as it is, without parsing it again. A falsy result marks
  // the field as invalid; an empty array is truthy and so counts as valid.
  const recipients = text === stored ? to : parseRecipients(text, to);
  // Nor does the press that saves all tell them as saved.
  const field = useInvalidField(!recipients);

  function saveRecipients() {
    // Invalid text is not saved, not even when the field goes away. Once a save by Enter has come
    // back as stored, the blur that follows finds no difference and sends nothing.
    if (!recipients || recipients.join(', ') === stored) return;
    save(({ dailyReportEmail }) => ({
      dailyReportEmail: {
        ...dailyReportEmail,
        to: recipients,
        // Nobody is left to write to.
        enabled: dailyReportEmail.enabled && recipients.length > 0,
      },
    }));
  }

  // A press on another tab puts the field away before it can lose the focus.
  const saveLeft = useEffectEvent(saveRecipients);
  // The empty list makes the cleanup run when the field goes away and not after each keystroke.
  // saveLeft still sees the latest text, because an effect event reads the last render.
  useEffect(() => () => saveLeft(), []);

  return (
    <Field
      label={t('settings.dailyReportEmail.to')}
      error={!recipients && t('settings.dailyReportEmail.invalid')}
      className="flex-1"
    >
      <TextInput
        ref={field}
        size="sm"
        inputMode="email"
        autoCapitalize="none"
        spellCheck={false}
        placeholder="muhasebe@example.com"
        disabled={isLocked}
        value={text}
        onChange={setText}
        onBlur={saveRecipients}
        onKeyDown={({ key }) => key === 'Enter' && saveRecipients()}
      />
    </Field>
  );
}
