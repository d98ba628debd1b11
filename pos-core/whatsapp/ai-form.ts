import type {
  AiProvider,
  WhatsAppAiSettingsDto,
  WhatsAppSettingsPatch,
} from '@shared/records/whatsapp/assistant';

export type AiForm = {
  enabled: boolean;
  provider: AiProvider;
  model: string;
  instructions: string;
  // Empty: the stored one stays.
  apiKey: string;
  removesKey: boolean;
};

export const PROVIDERS: Readonly<Record<AiProvider, { label: string; model: string; keyPage: string }>> = {
  opencode: { label: 'OpenCode Go', model: '', keyPage: 'https://opencode.ai/auth' },
  openai: { label: 'OpenAI (GPT)', model: '', keyPage: 'https://platform.openai.com/api-keys' },
  deepseek: { label: 'DeepSeek', model: '', keyPage: 'https://platform.deepseek.com/api_keys' },
  anthropic: {
    label: 'Claude (Anthropic)',
    model: 'claude-opus-5-5',
    keyPage: 'https://console.anthropic.com/settings/keys',
  },
};

export const aiFormOf = ({ enabled, provider, model, instructions }: WhatsAppAiSettingsDto): AiForm => ({
  enabled,
  provider: provider ?? 'opencode',
  model: model ?? '',
  instructions: instructions ?? '',
  apiKey: '',
  removesKey: false,
});

export const withProvider = (form: AiForm, provider: AiProvider): AiForm => ({
  ...form,
  provider,
  model: form.model.trim() || PROVIDERS[provider].model,
});

// The whole block, since a cloud may replace it, made of what was typed over the newest: another till may have changed the
// rest. The key stays where none is sent.
export function aiPatch(newest: WhatsAppAiSettingsDto, typed: Partial<AiForm>): WhatsAppSettingsPatch['ai'] {
  const { enabled, provider, model, instructions, removesKey, apiKey } = { ...aiFormOf(newest), ...typed };
  return {
    enabled,
    provider,
    model: model.trim() || null,
    instructions: instructions.trim() ? instructions : null,
    ...(apiKey.trim() && { apiKey: apiKey.trim() }),
    ...(removesKey && { apiKey: null }),
  };
}
