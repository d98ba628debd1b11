/*
 * Picks the model of one AI provider, from a list that the cloud gives or by typing its name. The
 * list is fetched by itself when the provider's own key is known to be stored, and otherwise by
 * the button, which needs a typed or a stored key. Without names, or after choosing manual entry,
 * the text field is shown, so a failed first fetch still leaves a way to set the model.
 */
import { useRunOnce } from '@screens/base/run-once';
import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Hint } from '@screens/kit/hint';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import { AI_MODEL_MAX } from '@shared/records/whatsapp/assistant';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { whatsAppApi } from '../whatsapp-api';
import type { AiFieldProps } from './ai-tab';

/**
 * Shares the select's values with the model names, so it must differ from all of them.
 */
const MANUAL = '__manual__';

type ModelFieldProps = AiFieldProps & {
  // Whose key is stored.
  keyProvider: string | null;
};

// One for each provider: the models of another are none of its own.
export function ModelField({ ai, keyProvider, form, readOnly, onChange }: ModelFieldProps) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  const [models, setModels] = useState<readonly string[]>([]);
  const [outcome, setOutcome] = useState<'connected' | 'failed' | null>(null);
  const [isManual, setManual] = useState(false);
  const { provider, model } = form;
  const typedKey = form.apiKey.trim();
  // No provider but the stored one may see the stored key, and by itself only the one that it is for.
  const canUseStored = ai.hasApiKey && ai.provider === provider;
  // Stricter than canUseStored: if ai.provider matches but keyProvider is null, the button works
  // and nothing loads by itself.
  const hasOwnKey = canUseStored && keyProvider === provider;

  async function load() {
    setOutcome(null);
    // An empty key spreads to nothing, so the request then names the provider alone.
    const input = { provider, ...(typedKey && { apiKey: typedKey }) };
    const answer = await run('models', () => whatsAppApi.aiModels(input));
    // Without an answer from run, neither the outcome nor the models are touched. A failed answer
    // keeps the names loaded earlier.
    if (!answer) return;
    setOutcome(answer.ok ? 'connected' : 'failed');
    if (answer.ok) setModels(answer.data.models);
  }

  // As an effect event, load reads the latest form without being a dependency, so typing a key
  // doesn't fetch at each letter.
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => {
    if (hasOwnKey) loadAtFirst();
  }, [hasOwnKey]);

  function pick(picked: string) {
    // The form keeps its model, so the text field opens with the name chosen before.
    if (picked === MANUAL) setManual(true);
    else onChange({ model: picked });
  }

  return (
    <Field label={t('whatsapp.ai.model')}>
      <div className="flex gap-2">
        {models.length > 0 && !isManual ? (
          <Select actsAtOnce value={model} disabled={readOnly} onChange={pick} className="flex-1">
            {!model && <option value="">{t('whatsapp.ai.pickModel')}</option>}
            {model && !models.includes(model) && <option>{model}</option>}
            {models.map((name) => (
              <option key={name}>{name}</option>
            ))}
            <option value={MANUAL}>{t('whatsapp.ai.manualModel')}</option>
          </Select>
        ) : (
          <TextInput
            placeholder="deepseek-v4.1-flash"
            maxLength={AI_MODEL_MAX}
            disabled={readOnly}
            value={model}
            onChange={(name) => onChange({ model: name })}
          />
        )}
        {!readOnly && (
          <Button
            variant="outline"
            disabled={isBusy('models') || !(typedKey || canUseStored)}
            onClick={() => {
              setManual(false);
              load();
            }}
          >
            {t(isBusy('models') ? 'common.loading' : 'whatsapp.ai.loadModels')}
          </Button>
        )}
      </div>
      {outcome === 'failed' && (
        <Hint role="alert" className="text-err">
          {t('whatsapp.ai.modelsFailed')}
        </Hint>
      )}
      {outcome === 'connected' && <Hint>{t('whatsapp.ai.connected', { count: models.length })}</Hint>}
    </Field>
  );
}
