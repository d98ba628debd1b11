import type { WhatsAppSettingsDto } from '@shared/records/whatsapp/assistant';

// As an owner finds them who has set nothing up yet.
export const botSettings: WhatsAppSettingsDto = {
  botEnabled: true,
  greetFirstMessage: true,
  keywords: [],
  menuMessageBody: null,
  botPauseMinutes: 60,
  cannedReplies: [],
  messageTemplates: [],
  ai: { enabled: false, provider: null, model: null, instructions: null, hasApiKey: false },
};
