import { safeMultilineText, safeText } from '@shared/domain/text/safe-text';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

const keyword = safeText(1, 30);

// Sent when one of the keywords occurs in a customer's message.
export const whatsAppCannedReplySchema = z.object({
  id: uuid,
  keywords: z.array(keyword).min(1).max(5),
  reply: safeMultilineText(1, 1024),
  active: z.boolean().default(true),
});
export type WhatsAppCannedReply = z.infer<typeof whatsAppCannedReplySchema>;

export const AI_PROVIDERS = ['opencode', 'openai', 'deepseek', 'anthropic'] as const;
export type AiProvider = (typeof AI_PROVIDERS)[number];

export const AI_MODEL_MAX = 60;
export const AI_INSTRUCTIONS_MAX = 4000;
export const AI_API_KEY_MAX = 300;

const aiChoices = {
  enabled: z.boolean(),
  provider: z.enum(AI_PROVIDERS).nullable(),
  model: z.string().max(AI_MODEL_MAX).nullable(),
  instructions: z.string().max(AI_INSTRUCTIONS_MAX).nullable(),
};
const apiKey = z.string().max(AI_API_KEY_MAX);

// The key itself never comes back.
export const whatsAppAiSettingsDtoSchema = z.object({ ...aiChoices, hasApiKey: z.boolean() });
export type WhatsAppAiSettingsDto = z.infer<typeof whatsAppAiSettingsDtoSchema>;

// With a key that was typed but not saved yet; without one the stored key is used.
export const whatsAppAiModelsInputSchema = z.strictObject({
  provider: z.enum(AI_PROVIDERS),
  apiKey: apiKey.optional(),
});
export type WhatsAppAiModelsInput = z.infer<typeof whatsAppAiModelsInputSchema>;

export const whatsAppAiModelsDtoSchema = z.object({ models: z.array(z.string()) });

export const whatsAppMessageTemplateDtoSchema = z.object({
  key: z.string(),
  label: z.string(),
  default: z.string(),
  // The owner's wording; the same as `default` until it is changed.
  text: z.string(),
  placeholders: z.array(z.string()).optional(),
});
export type WhatsAppMessageTemplateDto = z.infer<typeof whatsAppMessageTemplateDtoSchema>;

export const whatsAppSettingsDtoSchema = z.object({
  botEnabled: z.boolean(),
  greetFirstMessage: z.boolean(),
  keywords: z.array(z.string()),
  menuMessageBody: z.string().nullable(),
  botPauseMinutes: integer,
  cannedReplies: z.array(whatsAppCannedReplySchema),
  messageTemplates: z.array(whatsAppMessageTemplateDtoSchema),
  ai: whatsAppAiSettingsDtoSchema,
});
export type WhatsAppSettingsDto = z.infer<typeof whatsAppSettingsDtoSchema>;

export const WHATSAPP_CANNED_REPLIES_MAX = 50;

export const whatsAppSettingsPatchSchema = z
  .strictObject({
    botEnabled: z.boolean(),
    greetFirstMessage: z.boolean(),
    keywords: z.array(keyword).max(20),
    menuMessageBody: safeMultilineText(0, 1024).nullable(),
    botPauseMinutes: integer.min(0).max(1440),
    // Replaces the stored list whole.
    cannedReplies: z.array(whatsAppCannedReplySchema).max(WHATSAPP_CANNED_REPLIES_MAX),
    // Only the texts that the owner changed.
    messageTemplates: z
      .array(z.strictObject({ key: z.string().max(60), text: z.string().max(1024) }))
      .max(200),
    // An API key of null removes the stored one.
    ai: z.strictObject({ ...aiChoices, apiKey: apiKey.nullable() }).partial(),
  })
  .partial();
export type WhatsAppSettingsPatch = z.infer<typeof whatsAppSettingsPatchSchema>;
