/*
 * Gathers the calls that the WhatsApp screens make to the cloud. Each entry hands sendCloud a
 * method, a path, a body or undefined, and the schema that the answer must match. Paths that carry
 * an id, a search or a page mark come from the small builders above the table, so callers pass raw
 * values and must not encode them first. Nothing is kept between calls.
 */
import { sendCloud } from '@screens/base/cloud-send';
import { type WhatsAppManualConnectInput, whatsAppAccountDtoSchema } from '@shared/records/whatsapp/account';
import {
  type WhatsAppAiModelsInput,
  type WhatsAppSettingsPatch,
  whatsAppAiModelsDtoSchema,
  whatsAppSettingsDtoSchema,
} from '@shared/records/whatsapp/assistant';
import {
  whatsAppConversationDtoSchema,
  whatsAppConversationPageSchema,
} from '@shared/records/whatsapp/conversations';
import {
  type WhatsAppSendOrderLinkInput,
  type WhatsAppSendTextInput,
  type WhatsAppSimulateInput,
  whatsAppMessageDtoSchema,
  whatsAppMessagePageSchema,
  whatsAppSimulateResultSchema,
} from '@shared/records/whatsapp/messages';
import { orderMessageTemplatesDtoSchema } from '@shared/records/whatsapp/order-messages';
import { WHATSAPP_MESSAGE_PAGE_DEFAULT } from '@shared/records/whatsapp/whatsapp-limits';

type ConversationQuery = { filter: 'all' | 'unread'; q: string; cursor: string | null };

/**
 * Builds the list's path with the filter in it at all times, while the search and the cursor go in
 * only when there is something to send.
 */
export function conversationsPath({ filter, q, cursor }: ConversationQuery): string {
  const query = new URLSearchParams({ filter });
  if (q.trim()) query.set('q', q.trim());
  if (cursor !== null) query.set('cursor', cursor);
  // URLSearchParams writes a blank as + and a typed plus as %2B, so any + still in the string is a
  // blank and can be swapped without harm. "Ali Can+" becomes Ali+Can%2B and then Ali%20Can%2B.
  return `/whatsapp/conversations?${query.toString().replaceAll('+', '%20')}`;
}

/**
 * Encoding keeps an id within one segment: "a/b" gives a%2Fb, where a bare slash would address a
 * different path.
 */
const conversationPath = (id: string) => `/whatsapp/conversations/${encodeURIComponent(id)}`;

/**
 * The page size goes along with each read. A null before leaves the mark out, so the request names
 * no point to read back from.
 */
function messagesPath(conversationId: string, before: string | null): string {
  const query = new URLSearchParams({ limit: String(WHATSAPP_MESSAGE_PAGE_DEFAULT) });
  if (before !== null) query.set('before', before);
  return `${conversationPath(conversationId)}/messages?${query}`;
}

export const whatsAppApi = {
  account: () => sendCloud('GET', '/whatsapp/account', undefined, whatsAppAccountDtoSchema),
  connectManual: (input: WhatsAppManualConnectInput) =>
    sendCloud('POST', '/whatsapp/account/manual', input, whatsAppAccountDtoSchema),
  createSimulated: () =>
    sendCloud('POST', '/whatsapp/account/simulated', undefined, whatsAppAccountDtoSchema),
  // Disconnecting answers with an account record like the three calls above, so the caller can
  // show the new state without reading again.
  disconnect: () => sendCloud('DELETE', '/whatsapp/account', undefined, whatsAppAccountDtoSchema),

  settings: () => sendCloud('GET', '/whatsapp/settings', undefined, whatsAppSettingsDtoSchema),
  updateSettings: (patch: WhatsAppSettingsPatch) =>
    sendCloud('PATCH', '/whatsapp/settings', patch, whatsAppSettingsDtoSchema),
  aiModels: (input: WhatsAppAiModelsInput) =>
    sendCloud('POST', '/whatsapp/ai/models', input, whatsAppAiModelsDtoSchema),

  conversations: (query: ConversationQuery) =>
    sendCloud('GET', conversationsPath(query), undefined, whatsAppConversationPageSchema),
  conversation: (id: string) =>
    sendCloud('GET', conversationPath(id), undefined, whatsAppConversationDtoSchema),
  messages: (conversationId: string, before: string | null) =>
    sendCloud('GET', messagesPath(conversationId, before), undefined, whatsAppMessagePageSchema),
  // Answers with the conversation itself, checked by the same schema as a single read.
  markRead: (id: string) =>
    sendCloud('POST', `${conversationPath(id)}/read`, undefined, whatsAppConversationDtoSchema),

  // Both may be repeated: the cloud answers with the message it already has under that client id.
  sendText: (conversationId: string, input: WhatsAppSendTextInput) =>
    sendCloud('POST', `${conversationPath(conversationId)}/messages`, input, whatsAppMessageDtoSchema),
  sendOrderLink: (conversationId: string, input: WhatsAppSendOrderLinkInput) =>
    sendCloud('POST', `${conversationPath(conversationId)}/order-link`, input, whatsAppMessageDtoSchema),

  submitOrderMessages: () =>
    sendCloud('POST', '/whatsapp/order-messages/templates', undefined, orderMessageTemplatesDtoSchema),

  simulate: (input: WhatsAppSimulateInput) =>
    sendCloud('POST', '/whatsapp/dev/simulate', input, whatsAppSimulateResultSchema),
};
