/*
 * Keeps the list of chats of each restaurant and adds or changes the messages in it. A phone
 * number becomes a waId, the waId finds or opens the chat, keepMessage appends the message and
 * brings the chat's last-message fields up to date, and tellOfMessage then pushes it with the
 * conversation and the unread total. Chat objects are shared and changed in place, whereas a
 * changed message is replaced by a new object.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import type { WhatsAppMessageDto, WhatsAppMessagePush } from '@shared/records/whatsapp/messages';
import { toWaId, whatsAppWindowOpenUntil } from '@shared/records/whatsapp/whatsapp-limits';
import { CloudError } from '../core/cloud-error';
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
  // The customer is looked up again on each call, so the null that chatOf puts in the chat's own
  // customer field isn't what goes out.
  const { messages: _, ...conversation } = chat;
  const known = restaurant.customers.find(({ phone }) => phone === chat.phoneE164);
  const customer = known && {
    id: known.id,
    name: known.name,
    orderCount: ordersOf(restaurant, known.id).length,
  };
  return { ...conversation, customer: customer ?? null };
}

export function findChat(restaurant: Restaurant, id: string): Chat {
  const chat = chats(restaurant).find((each) => each.id === id);
  if (!chat) throw new CloudError(404, 'whatsapp.conversation_not_found');
  return chat;
}

/**
 * Finds the chat or opens an empty one, which keeps it to one chat per waId. A waId such as
 * 905311002001 gets the phone +905311002001; one such as 4915112345678 gets null, and its chat
 * then matches no customer.
 */
export function chatOf(restaurant: Restaurant, waId: string): Chat {
  const known = chats(restaurant).find((chat) => chat.waId === waId);
  if (known) return known;
  const chat: Chat = {
    id: newId(),
    waId,
    phoneE164: waId.startsWith('90') ? `+${waId}` : null,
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

export function chatWith(restaurant: Restaurant, phone: string): Chat {
  const waId = toWaId(phone);
  // Stops before a chat is opened for a number that has no waId.
  if (!waId) throw new Error(`nobody has WhatsApp under ${phone}`);
  return chatOf(restaurant, waId);
}

export type NewMessage = Pick<WhatsAppMessageDto, 'origin' | 'text'> & Partial<WhatsAppMessageDto>;

const PREVIEWS: Readonly<Record<string, string>> = {
  image: 'Fotoğraf',
  video: 'Video',
  audio: 'Sesli mesaj',
  document: 'Belge',
  sticker: 'Çıkartma',
  location: 'Konum',
  contacts: 'Kişi kartı',
};

// Keeps it in the chat without telling anybody.
export function keepMessage(chat: Chat, message: NewMessage): WhatsAppMessageDto {
  const isInbound = message.origin === 'CUSTOMER';
  // The message's own fields are spread last and win over these defaults, so a caller can bring
  // its own id, time, type or status.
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
  // These fields follow the order of adding, not the times, so messages have to be added oldest
  // first. An audio message without text is previewed as 'Sesli mesaj'. For an outgoing message
  // the spread of false adds nothing, and the unread count and the window stay as they were.
  Object.assign(chat, {
    lastMessageAt: added.at,
    lastMessagePreview: added.text ?? PREVIEWS[added.type] ?? null,
    lastDirection: added.direction,
    lastOrigin: added.origin,
    ...(isInbound && {
      unreadCount: chat.unreadCount + 1,
      lastInboundAt: added.at,
      windowOpenUntil: whatsAppWindowOpenUntil(added.at)?.toISOString() ?? null,
    }),
  });
  return added;
}

type Feed = Pick<Core, 'feed'>;

function tellOfMessage({ feed }: Feed, restaurant: Restaurant, chat: Chat, message: WhatsAppMessageDto) {
  const push: WhatsAppMessagePush = {
    message,
    conversation: conversationDto(restaurant, chat),
    totalUnread: totalUnread(restaurant),
  };
  feed.push(restaurant.id, 'whatsapp.message', push);
}

// Whoever writes, customer, staff, bot or the cloud itself: the message joins its chat and every till hears of it.
export function addToChat(
  core: Feed,
  restaurant: Restaurant,
  chat: Chat,
  message: NewMessage,
): WhatsAppMessageDto {
  const added = keepMessage(chat, message);
  // Comes after keepMessage, so that the pushed conversation and total already count this message.
  tellOfMessage(core, restaurant, chat, added);
  return added;
}

export const addMessage = (core: Feed, restaurant: Restaurant, phone: string, message: NewMessage) =>
  addToChat(core, restaurant, chatWith(restaurant, phone), message);

/**
 * Moves a message on, for example from QUEUED to SENT. The id must belong to this chat. An object
 * handed out earlier, such as the one from addToChat, keeps its old status, and the chat's
 * last-message fields aren't recalculated.
 */
export function changeMessage(
  core: Feed,
  restaurant: Restaurant,
  chat: Chat,
  id: string,
  changes: Partial<WhatsAppMessageDto>,
) {
  const index = chat.messages.findIndex((message) => message.id === id);
  const changed = { ...chat.messages[index]!, ...changes };
  chat.messages[index] = changed;
  tellOfMessage(core, restaurant, chat, changed);
}
