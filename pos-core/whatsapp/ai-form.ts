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

// Only what differs from the stored settings: another till may have changed the rest.
export function aiPatch(stored: WhatsAppAiSettingsDto, form: AiForm): WhatsAppSettingsPatch['ai'] {
  const next = {
    enabled: form.enabled,
    provider: form.provider,
    model: form.model.trim() || null,
    instructions: form.instructions.trim() ? form.instructions : null,
  };
  const changed = Object.entries(next).filter(([key, value]) => value !== stored[key as keyof typeof next]);
  const apiKey = form.removesKey ? null : form.apiKey.trim() || undefined;
  return { ...Object.fromEntries(changed), ...(apiKey !== undefined && { apiKey }) };
}
