import type { WhatsAppSettingsDto } from '@shared/records/whatsapp/assistant';
import { WHATSAPP_MESSAGE_TEMPLATES } from '@shared/records/whatsapp/bot-texts';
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

export function openBot({ app, enter }: Core) {
  app.get('/whatsapp/settings', async (request) => botSettings(enter(request).restaurant).current);
}
