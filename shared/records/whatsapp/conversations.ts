/*
 * Describes the inbox's conversation list: the query that asks for a page, the page that answers
 * it and the push that updates a single conversation. Page and push carry the same conversation
 * shape and the same unread total, so a client can handle both alike.
 */
import { safeText } from '@shared/domain/text/safe-text';
import { WHATSAPP_DIRECTIONS, WHATSAPP_MESSAGE_ORIGINS } from '@shared/domain/vocabulary/enumerations';
import { fromText } from '@shared/fields/query';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import {
  WHATSAPP_CONVERSATION_PAGE_DEFAULT,
  WHATSAPP_CONVERSATION_PAGE_MAX,
  WHATSAPP_SEARCH_MAX,
} from './whatsapp-limits';

export const whatsAppConversationDtoSchema = z.object({
  id: uuid,
  waId: z.string().nullable(),
  // Turkish numbers only; nobody else can get a personal order link.
  phoneE164: z.string().nullable(),
  profileName: z.string().nullable(),
  customer: z.object({ id: uuid, name: z.string(), orderCount: integer.min(0) }).nullable(),
  lastMessageAt: instant.nullable(),
  lastMessagePreview: z.string().nullable(),
  lastDirection: z.enum(WHATSAPP_DIRECTIONS).nullable(),
  lastOrigin: z.enum(WHATSAPP_MESSAGE_ORIGINS).nullable(),
  unreadCount: integer.min(0),
  lastInboundAt: instant.nullable(),
  // May lie in the past.
  windowOpenUntil: instant.nullable(),
});
export type WhatsAppConversationDto = z.infer<typeof whatsAppConversationDtoSchema>;

/**
 * `limit` goes through fromText because query values arrive as text; the range is checked on the
 * number. Without a filter or limit the defaults apply.
 */
export const whatsAppConversationQuerySchema = z.object({
  filter: z.enum(['all', 'unread']).default('all'),
  // A name, or digits of a phone number.
  q: safeText(0, WHATSAPP_SEARCH_MAX).optional(),
  cursor: z.string().max(200).optional(),
  limit: fromText(integer.min(1).max(WHATSAPP_CONVERSATION_PAGE_MAX)).default(
    WHATSAPP_CONVERSATION_PAGE_DEFAULT,
  ),
});

// The badge: unread messages of all the restaurant's conversations, whatever the filter.
const totalUnread = integer.min(0);

/**
 * `totalUnread` can exceed the sum of unreadCount over `items`, since a page holds only part of
 * the conversations.
 */
export const whatsAppConversationPageSchema = z.object({
  items: z.array(whatsAppConversationDtoSchema),
  nextCursor: z.string().nullable(),
  totalUnread,
});
export type WhatsAppConversationPage = z.infer<typeof whatsAppConversationPageSchema>;

/**
 * The message push spreads this schema's `shape`, so a field added here appears there as well, but
 * a refinement added here would not.
 */
export const whatsAppConversationPushSchema = z.object({
  conversation: whatsAppConversationDtoSchema,
  totalUnread,
});
export type WhatsAppConversationPush = z.infer<typeof whatsAppConversationPushSchema>;
