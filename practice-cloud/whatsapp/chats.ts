import { newId } from '@shared/domain/ids/new-id';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import type { WhatsAppMessageDto, WhatsAppMessagePush } from '@shared/records/whatsapp/messages';
import { toWaId, whatsAppWindowOpenUntil } from '@shared/records/whatsapp/whatsapp-limits';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { ordersOf } from '../customers/customers';

export type Chat = WhatsAppConversationDto & { waId: string; messages: WhatsAppMessageDto[] };

export const chats = perRestaurant((): Chat[] => []);

export const totalUnread = (restaurant: Restaurant) =>
  chats(restaurant).reduce((sum, { unreadCount }) => sum + unreadCount, 0);

// The customer is whoever has this number now.
export function conversationDto(restaurant: Restaurant, chat: Chat): WhatsAppConversationDto {
  const { messages: _, ...conversation } = chat;
  const known = restaurant.customers.find(({ phone }) => phone === chat.phoneE164);
  const customer = known && {
    id: known.id,
    name: known.name,
    orderCount: ordersOf(restaurant, known.id).length,
  };
  return { ...conversation, customer: customer ?? null };
}

export function chatWith(restaurant: Restaurant, phone: string): Chat {
  const waId = toWaId(phone);
  if (!waId) throw new Error(`nobody has WhatsApp under ${phone}`);
  const known = chats(restaurant).find((chat) => chat.waId === waId);
  if (known) return known;
  const chat: Chat = {
    id: newId(),
    waId,
    phoneE164: normalizeTurkishPhone(phone).e164,
    profileName: null,
    customer: null,
    lastMessageAt: null,
    lastMessagePreview: null,
    lastDirection: null,
    lastOrigin: null,
    unreadCount: 0,
    lastInboundAt: null,
    windowOpenUntil: null,
    messages: [],
  };
  chats(restaurant).push(chat);
  return chat;
}

type NewMessage = Pick<WhatsAppMessageDto, 'origin' | 'text'> & Partial<WhatsAppMessageDto>;

// Whoever writes, customer, staff, bot or the cloud itself: the message joins its chat and every till hears of it.
export function addMessage(
  { feed }: Pick<Core, 'feed'>,
  restaurant: Restaurant,
  phone: string,
  message: NewMessage,
): WhatsAppMessageDto {
  const chat = chatWith(restaurant, phone);
  const isInbound = message.origin === 'CUSTOMER';
  const added: WhatsAppMessageDto = {
    id: newId(),
    conversationId: chat.id,
    direction: isInbound ? 'IN' : 'OUT',
    type: 'text',
    media: null,
    location: null,
    contacts: null,
    orderLink: null,
    status: isInbound ? 'RECEIVED' : 'QUEUED',
    errorCode: null,
    errorTitle: null,
    errorKey: null,
    at: new Date().toISOString(),
    sentByStaffName: null,
    ...message,
  };
  chat.messages.push(added);
  Object.assign(chat, {
    lastMessageAt: added.at,
    lastMessagePreview: added.text,
    lastDirection: added.direction,
    lastOrigin: added.origin,
    ...(isInbound && {
      unreadCount: chat.unreadCount + 1,
      lastInboundAt: added.at,
      windowOpenUntil: whatsAppWindowOpenUntil(added.at)?.toISOString() ?? null,
    }),
  });
  const push: WhatsAppMessagePush = {
    message: added,
    conversation: conversationDto(restaurant, chat),
    totalUnread: totalUnread(restaurant),
  };
  feed.push(restaurant.id, 'whatsapp.message', push);
  return added;
}
