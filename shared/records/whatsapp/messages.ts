import { safeMultilineText, safeText } from '@shared/domain/text/safe-text';
import {
  WHATSAPP_DIRECTIONS,
  WHATSAPP_MESSAGE_ORIGINS,
  WHATSAPP_MESSAGE_STATUSES,
} from '@shared/domain/vocabulary/enumerations';
import { fromText } from '@shared/fields/query';
import { convertedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { whatsAppConversationPushSchema } from './conversations';
import {
  toWaId,
  WHATSAPP_MESSAGE_PAGE_DEFAULT,
  WHATSAPP_MESSAGE_PAGE_MAX,
  WHATSAPP_SIMULATE_TEXT_MAX,
  WHATSAPP_TEXT_MAX,
} from './whatsapp-limits';

const textOrNull = z.string().nullable();

export const whatsAppMessageDtoSchema = z.object({
  id: uuid,
  conversationId: uuid,
  direction: z.enum(WHATSAPP_DIRECTIONS),
  origin: z.enum(WHATSAPP_MESSAGE_ORIGINS),
  // "text", "image", "order_link" …; WhatsApp adds new types.
  type: z.string(),
  text: textOrNull,
  media: z
    .object({ kind: z.string(), caption: textOrNull, mime: textOrNull, fileName: textOrNull })
    .nullable(),
  location: z.object({ lat: z.number(), lng: z.number(), name: textOrNull, address: textOrNull }).nullable(),
  contacts: z.array(z.object({ name: z.string(), phones: z.array(z.string()) })).nullable(),
  // Never the link itself: whoever holds it can order in the customer's name.
  orderLink: z.object({ codePrefix: z.string(), expiresAt: instant }).nullable(),
  buttons: z.array(z.string()).nullish(),
  status: z.enum(WHATSAPP_MESSAGE_STATUSES),
  errorCode: integer.nullable(),
  errorTitle: textOrNull,
  errorKey: textOrNull,
  at: instant,
  sentByStaffName: textOrNull,
});
export type WhatsAppMessageDto = z.infer<typeof whatsAppMessageDtoSchema>;

export const whatsAppMessageQuerySchema = z.object({
  // A message's id: the page ends just before it.
  before: uuid.optional(),
  limit: fromText(integer.min(1).max(WHATSAPP_MESSAGE_PAGE_MAX)).default(WHATSAPP_MESSAGE_PAGE_DEFAULT),
});

export const whatsAppMessagePageSchema = z.object({
  // Oldest first.
  items: z.array(whatsAppMessageDtoSchema),
  hasMore: z.boolean(),
});
export type WhatsAppMessagePage = z.infer<typeof whatsAppMessagePageSchema>;

// `clientId` becomes the message's id, so that sending again never makes a second message.
export const whatsAppSendOrderLinkInputSchema = z.strictObject({ clientId: uuid });
export type WhatsAppSendOrderLinkInput = z.infer<typeof whatsAppSendOrderLinkInputSchema>;

export const whatsAppSendTextInputSchema = z.strictObject({
  clientId: uuid,
  text: safeMultilineText(1, WHATSAPP_TEXT_MAX),
});
export type WhatsAppSendTextInput = z.infer<typeof whatsAppSendTextInputSchema>;

export const whatsAppMessagePushSchema = z.object({
  message: whatsAppMessageDtoSchema,
  ...whatsAppConversationPushSchema.shape,
});
export type WhatsAppMessagePush = z.infer<typeof whatsAppMessagePushSchema>;

// For trying the inbox without a phone: the customer wrote, or the owner did in the phone app ("echo").
export const whatsAppSimulateInputSchema = z.strictObject({
  kind: z.enum(['inbound', 'echo']).default('inbound'),
  from: convertedText(24, toWaId, 'customers.invalid_phone'),
  name: safeText(0, 60).optional(),
  text: safeMultilineText(1, WHATSAPP_SIMULATE_TEXT_MAX),
  // As if the customer had pressed that button.
  buttonPayload: safeText(1, 256).optional(),
});
export type WhatsAppSimulateInput = z.infer<typeof whatsAppSimulateInputSchema>;

export const whatsAppSimulateResultSchema = z.object({
  conversationId: uuid,
  message: whatsAppMessageDtoSchema,
});
export type WhatsAppSimulateResult = z.infer<typeof whatsAppSimulateResultSchema>;
