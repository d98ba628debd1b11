/*
 * Keeps one set of bot settings per restaurant and serves it over HTTP: any till that can enter
 * reads it, while patching it and listing the models of an AI provider go through enterAsOwner.
 * The state is a holder with a `current` field. A patch puts a new object there, so code should
 * read `current` afresh instead of holding on to an old one.
 */
import {
  type AiProvider,
  type WhatsAppSettingsDto,
  whatsAppAiModelsInputSchema,
  whatsAppSettingsPatchSchema,
} from '@shared/records/whatsapp/assistant';
import { WHATSAPP_MESSAGE_TEMPLATES } from '@shared/records/whatsapp/bot-texts';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';

const firstSettings = (): WhatsAppSettingsDto => ({
  botEnabled: true,
  greetFirstMessage: true,
  keywords: ['menü', 'sipariş'],
  menuMessageBody: null,
  botPauseMinutes: 30,
  cannedReplies: [],
  messageTemplates: WHATSAPP_MESSAGE_TEMPLATES.map((template) => ({ ...template, text: template.default })),
  ai: { enabled: false, provider: null, model: null, instructions: null, hasApiKey: false },
});

export const botSettings = perRestaurant(() => ({ current: firstSettings() }));

const MODELS: Readonly<Record<AiProvider, string[]>> = {
  opencode: ['deneme-kucuk', 'deneme-buyuk'],
  openai: ['deneme-o'],
  deepseek: ['deneme-d'],
  anthropic: ['claude-opus-5-5', 'deneme-a'],
};

export function openBot({ app, enter, enterAsOwner }: Core) {
  app.get('/whatsapp/settings', async (request) => botSettings(enter(request).restaurant).current);

  app.patch('/whatsapp/settings', async (request) => {
    const state = botSettings(enterAsOwner(request).restaurant);
    const { ai: aiChanges, messageTemplates, ...changes } = whatsAppSettingsPatchSchema.parse(request.body);
    // The key is split off here and not kept. What stays of it is hasApiKey.
    const { apiKey, ...choices } = aiChanges ?? {};
    const { current } = state;
    // Templates are matched by key: one that the patch leaves out keeps its text, and a key
    // unknown here adds nothing. For the API key, undefined leaves hasApiKey as it was, null turns
    // it off and a string turns it on.
    state.current = {
      ...current,
      ...changes,
      messageTemplates: current.messageTemplates.map((template) => ({
        ...template,
        text: messageTemplates?.find(({ key }) => key === template.key)?.text ?? template.text,
      })),
      ai: {
        ...current.ai,
        ...choices,
        hasApiKey: apiKey === undefined ? current.ai.hasApiKey : apiKey !== null,
      },
    };
    return state.current;
  });

  app.post('/whatsapp/ai/models', async (request) => {
    const { ai } = botSettings(enterAsOwner(request).restaurant).current;
    const { provider, apiKey } = whatsAppAiModelsInputSchema.parse(request.body);
    // A key sent with the request is enough, even when none was saved before.
    if (!apiKey && !ai.hasApiKey) throw new CloudError(422, 'whatsapp.ai_key_missing');
    return { models: MODELS[provider] };
  });
}
