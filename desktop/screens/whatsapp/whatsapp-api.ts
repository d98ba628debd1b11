import { bridge } from '@screens/base/bridge';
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
import { createParsedCall } from './parsed-call';

type ConversationQuery = { filter: 'all' | 'unread'; q: string; cursor: string | null };

export function conversationsPath({ filter, q, cursor }: ConversationQuery): string {
  const query = new URLSearchParams({ filter });
  if (q.trim()) query.set('q', q.trim());
  if (cursor !== null) query.set('cursor', cursor);
  return `/whatsapp/conversations?${query.toString().replaceAll('+', '%20')}`;
}

const conversationPath = (id: string) => `/whatsapp/conversations/${encodeURIComponent(id)}`;

function messagesPath(conversationId: string, before: string | null): string {
  const query = new URLSearchParams({ limit: String(WHATSAPP_MESSAGE_PAGE_DEFAULT) });
  if (before !== null) query.set('before', before);
  return `${conversationPath(conversationId)}/messages?${query}`;
}

const call = createParsedCall((method, path, body) => bridge.api.request(method, path, body));

export const whatsAppApi = {
  account: () => call(whatsAppAccountDtoSchema, 'GET', '/whatsapp/account'),
  connectManual: (input: WhatsAppManualConnectInput) =>
    call(whatsAppAccountDtoSchema, 'POST', '/whatsapp/account/manual', input),
  createSimulated: () => call(whatsAppAccountDtoSchema, 'POST', '/whatsapp/account/simulated'),
  disconnect: () => call(whatsAppAccountDtoSchema, 'DELETE', '/whatsapp/account'),

  settings: () => call(whatsAppSettingsDtoSchema, 'GET', '/whatsapp/settings'),
  updateSettings: (patch: WhatsAppSettingsPatch) =>
    call(whatsAppSettingsDtoSchema, 'PATCH', '/whatsapp/settings', patch),
  aiModels: (input: WhatsAppAiModelsInput) =>
    call(whatsAppAiModelsDtoSchema, 'POST', '/whatsapp/ai/models', input),

  conversations: (query: ConversationQuery) =>
    call(whatsAppConversationPageSchema, 'GET', conversationsPath(query)),
  conversation: (id: string) => call(whatsAppConversationDtoSchema, 'GET', conversationPath(id)),
  messages: (conversationId: string, before: string | null) =>
    call(whatsAppMessagePageSchema, 'GET', messagesPath(conversationId, before)),
  markRead: (id: string) => call(whatsAppConversationDtoSchema, 'POST', `${conversationPath(id)}/read`),

  // Both may be repeated: the cloud answers with the message it already has under that client id.
  sendText: (conversationId: string, input: WhatsAppSendTextInput) =>
    call(whatsAppMessageDtoSchema, 'POST', `${conversationPath(conversationId)}/messages`, input),
  sendOrderLink: (conversationId: string, input: WhatsAppSendOrderLinkInput) =>
    call(whatsAppMessageDtoSchema, 'POST', `${conversationPath(conversationId)}/order-link`, input),

  submitOrderMessages: () =>
    call(orderMessageTemplatesDtoSchema, 'POST', '/whatsapp/order-messages/templates'),

  simulate: (input: WhatsAppSimulateInput) =>
    call(whatsAppSimulateResultSchema, 'POST', '/whatsapp/dev/simulate', input),
};
