/*
 * Shows and saves the settings of the AI that answers in the bot's place. The form is the stored
 * settings with the unsaved edits laid over them; each field reports its changes to one function,
 * which adds them to those edits. Edits belong to the caller and outlive the tab, except for a
 * typed key. Saving sends a patch made from the edits and then drops the ones that were sent.
 * Along the way it notes which provider the stored key belongs to, since the provider can be
 * changed without a new key.
 */
import { type AiForm, aiFormOf, aiPatch, PROVIDERS, withProvider } from '@core/whatsapp/ai-form';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { Card, CardDescription, CardTitle } from '@screens/kit/card';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { Options } from '@screens/kit/options';
import { PasswordInput } from '@screens/kit/password-input';
import { Select } from '@screens/kit/select';
import { Switch } from '@screens/kit/switch';
import { TextArea } from '@screens/kit/text-area';
import {
  AI_API_KEY_MAX,
  AI_INSTRUCTIONS_MAX,
  AI_PROVIDERS,
  type WhatsAppAiSettingsDto,
} from '@shared/records/whatsapp/assistant';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ModelField } from './model-field';
import type { BotEdits } from './use-bot-edits';
import { useBotSettings } from './use-bot-settings';

type AiTabProps = { edits: BotEdits; readOnly: boolean; showToast: ShowToast };

// Who answers when the bot has nothing to say.
export function AiTab({ edits, readOnly, showToast }: AiTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { settings, loadError, failure, isSaving, save } = useBotSettings(showToast);
  const { ai: edited, setAi: setEdited, keyProvider, noteKey } = edits;

  // A key that was typed but not saved isn't left behind.
  useEffect(
    () => () =>
      setEdited((current) => {
        // Runs when the tab is unmounted. Without a typed key the same object is returned, so
        // React sees no change of state.
        const { apiKey, ...others } = current;
        return apiKey ? others : current;
      }),
    [setEdited],
  );

  // Stands below all hooks of this component, which have to run on every render, loaded or not.
  if (!settings) {
    return loadError ? (
      <ErrorBox>{errorText(loadError)}</ErrorBox>
    ) : (
      <p className="text-dim">{t('common.loading')}</p>
    );
  }
  const { ai } = settings;
  // Edits hold only the fields that were touched, so an untouched field keeps following the stored
  // settings, while a touched one shows what was entered.
  const form = { ...aiFormOf(ai), ...edited };
  // Builds on the current edits and not on those of this render, so two changes in quick
  // succession don't undo each other.
  const change = (changes: Partial<AiForm>) => setEdited((current) => ({ ...current, ...changes }));

  function saveForm() {
    // What was typed meanwhile is still to be saved.
    const isNew = ([field, value]: [string, unknown]) => value !== edited[field as keyof AiForm];
    // The patch is made from the settings that save passes in, not from those of this render,
    // which may be older by then.
    save(
      (newest) => ({ ai: aiPatch(newest.ai, edited) }),
      () => {
        // A typed key belongs to the provider chosen in the form. Without one, the provider stored
        // before this save is noted, unless one is noted already: with openai stored and deepseek
        // chosen, the key on file is still openai's. Here ai is the value from before the save,
        // which is what makes this work.
        if (form.apiKey.trim()) noteKey(form.provider);
        else if (ai.provider && !keyProvider) noteKey(ai.provider);
        setEdited((current) => Object.fromEntries(Object.entries(current).filter(isNew)));
      },
    );
  }

  // ModelField is keyed by provider, so choosing another one mounts it anew and nothing it held
  // for the former provider remains. As long as no owner of the key has been noted, the stored
  // provider is taken for it.
  return (
    <Card className="gap-3 px-4 py-3 xl:max-w-250 xl:px-5">
      <div>
        <CardTitle>{t('whatsapp.ai.title')}</CardTitle>
        <CardDescription>{t('whatsapp.ai.hint')}</CardDescription>
      </div>
      <Field inline label={t('whatsapp.ai.enabled')}>
        <Switch
          checked={form.enabled}
          disabled={readOnly}
          onCheckedChange={(enabled) => change({ enabled })}
        />
      </Field>
      <div className="grid grid-cols-2 items-start gap-3">
        <Field label={t('whatsapp.ai.provider')}>
          <Select
            value={form.provider}
            disabled={readOnly}
            onChange={(provider) => {
              // Provider and model change together, so the form doesn't keep a model chosen under
              // the former provider. Only these two go into the edits; the rest of the result
              // would mark untouched fields as edited.
              const { model } = withProvider(form, provider);
              change({ provider, model });
            }}
          >
            <Options values={AI_PROVIDERS} text={(provider) => PROVIDERS[provider].label} />
          </Select>
        </Field>
        <ModelField
          key={form.provider}
          ai={ai}
          keyProvider={keyProvider ?? ai.provider}
          form={form}
          readOnly={readOnly}
          onChange={change}
        />
      </div>
      <KeyField ai={ai} form={form} readOnly={readOnly} onChange={change} />
      <Instructions form={form} readOnly={readOnly} onChange={change} />
      <ErrorBox>{failure && errorText(failure)}</ErrorBox>
      {!readOnly && (
        <Button className="self-end" disabled={isSaving} onClick={saveForm}>
          {t('whatsapp.admin.save.save')}
        </Button>
      )}
    </Card>
  );
}

/**
 * The fields keep no state of their own: they show form and report changes through onChange. The
 * stored settings come separately because form mixes them with edits.
 */
export type AiFieldProps = {
  // As stored.
  ai: WhatsAppAiSettingsDto;
  form: AiForm;
  readOnly: boolean;
  onChange: (changes: Partial<AiForm>) => void;
};

// A stored key never comes back: another one may take its place, or it goes.
function KeyField({ ai, form, readOnly, onChange }: AiFieldProps) {
  const { t } = useTranslation();
  // Removing the key is only a mark in the form, which the same button sets and takes back;
  // nothing is sent before saving. While it is set, the input is locked. The warning at the end
  // appears when the AI is switched on with neither a stored nor a typed key, and a key of mere
  // spaces counts as none.
  const { apiKey, removesKey, provider, enabled } = form;
  return (
    <div className="flex flex-col gap-1.5">
      <Field label={t('whatsapp.ai.apiKey')}>
        <PasswordInput
          autoComplete="new-password"
          maxLength={AI_API_KEY_MAX}
          placeholder={ai.hasApiKey ? t('whatsapp.ai.keyStored') : undefined}
          disabled={readOnly || removesKey}
          value={apiKey}
          onChange={(typed) => onChange({ apiKey: typed })}
        />
      </Field>
      <div className="flex items-center gap-3 text-sm">
        {ai.hasApiKey ? (
          <>
            <span className={removesKey ? 'text-dim' : 'text-ok'}>
              {t(`whatsapp.ai.${removesKey ? 'keyWillClear' : 'keyOnFile'}`)}
            </span>
            {!readOnly && (
              <Button variant="ghost" size="xs" onClick={() => onChange({ removesKey: !removesKey })}>
                {removesKey ? t('common.cancel') : t('whatsapp.ai.clearKey')}
              </Button>
            )}
          </>
        ) : (
          <a
            href={PROVIDERS[provider].keyPage}
            target="_blank"
            rel="noreferrer"
            className="py-2 text-accent underline"
          >
            {t('whatsapp.ai.getKey')}
          </a>
        )}
      </div>
      {enabled && !ai.hasApiKey && !apiKey.trim() && (
        <Hint role="alert" className="text-warn">
          {t('whatsapp.ai.needsKey')}
        </Hint>
      )}
    </div>
  );
}

/**
 * The sample text is offered only while the field is blank, so it can't replace instructions
 * someone has written; spaces alone count as blank. The counter shows the string's length in
 * UTF-16 units, so many an emoji counts as 2.
 */
function Instructions({ form, readOnly, onChange }: Omit<AiFieldProps, 'ai'>) {
  const { t } = useTranslation();
  const { instructions } = form;
  return (
    <Field
      label={
        <span className="flex justify-between">
          {t('whatsapp.ai.instructions')}
          <span className="font-normal">{`${instructions.length} / ${AI_INSTRUCTIONS_MAX}`}</span>
        </span>
      }
    >
      <TextArea
        rows={14}
        maxLength={AI_INSTRUCTIONS_MAX}
        placeholder={t('whatsapp.ai.instructionsPlaceholder')}
        disabled={readOnly}
        value={instructions}
        onChange={(text) => onChange({ instructions: text })}
      />
      {!readOnly && !instructions.trim() && (
        <Button
          variant="outline"
          size="xs"
          className="self-start"
          onClick={() => onChange({ instructions: t('whatsapp.ai.instructionsTemplate') })}
        >
          {t('whatsapp.ai.instructionsSample')}
        </Button>
      )}
    </Field>
  );
}
