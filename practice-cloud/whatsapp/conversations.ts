/*
 * Serves a restaurant's chats to its tills: the list with filter, search and cursor, one chat, its
 * messages page by page, marking as read, and sending a text or an order link. Both sending routes
 * take the same path: a clientId that is already known is answered with its message, then the
 * account and the window are checked, and only then does `send` add the message and start its
 * delivery. The chats themselves live in chats.ts and are changed there in place.
 */
import { digitsOf } from '@shared/domain/text/digits-of';
import { lowerTr } from '@shared/domain/text/lower-tr';
import {
  type WhatsAppConversationDto,
  type WhatsAppConversationPage,
  type WhatsAppConversationPush,
  whatsAppConversationQuerySchema,
} from '@shared/records/whatsapp/conversations';
import {
  type WhatsAppMessageDto,
  type WhatsAppMessagePage,
  whatsAppMessageQuerySchema,
  whatsAppSendOrderLinkInputSchema,
  whatsAppSendTextInputSchema,
} from '@shared/records/whatsapp/messages';
import { isWhatsAppWindowOpen } from '@shared/records/whatsapp/whatsapp-limits';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { whatsApp } from './account';
import { type Chat, chats, conversationDto, findChat, totalUnread } from './chats';
import { openDelivery } from './delivery';
import { orderLinkMessage } from './order-link-message';
import { setTheChatScene } from './practice-chats';

const PHONE_LIKE_RE = /^[\d\s()+.-]+$/;
const PHONE_MIN_DIGITS = 2;

/**
 * Tries the names first, then looks for the digits anywhere in the waId. '0531 100 20' becomes
 * 053110020, which lies in 905311002001 because the 90 supplies the leading 0. A search with a
 * letter in it, or with a single digit, isn't compared with numbers.
 */
function matches({ customer, profileName, waId }: WhatsAppConversationDto, q: string): boolean {
  if ([customer?.name, profileName].some((name) => name && lowerTr(name).includes(lowerTr(q)))) return true;
  const digits = PHONE_LIKE_RE.test(q) ? digitsOf(q) : '';
  return digits.length >= PHONE_MIN_DIGITS && (waId ?? '').includes(digits);
}

// Where it stands in the list, and the cursor of what follows it: a chat that moves up meanwhile shifts no page.
const placeOf = ({ lastMessageAt, id }: WhatsAppConversationDto) => `${lastMessageAt ?? ''}.${id}`;

/**
 * Gives -1 when a is the greater, 1 when it is the smaller and 0 when they are equal. It compares
 * strings just as the `<` against the cursor does; with another order, pages could skip or repeat
 * chats.
 */
const descending = (a: string, b: string) => Number(a < b) - Number(a > b);

/**
 * Swapping a and b turns this into oldest first, with the id deciding between equal times. The
 * sorted copy leaves chat.messages in order of adding, which delivery relies on when it reads the
 * last one.
 */
const inOrder = ({ messages }: Chat) =>
  messages.toSorted((a, b) => descending(`${b.at}.${b.id}`, `${a.at}.${a.id}`));

export function openConversations(core: Core) {
  const { app, feed, enter, evening } = core;
  const { send } = openDelivery(core);
  type ById = { Params: { id: string } };

  app.get('/whatsapp/conversations', async (request): Promise<WhatsAppConversationPage> => {
    const { restaurant } = enter(request);
    const { filter, q, cursor, limit } = whatsAppConversationQuerySchema.parse(request.query);
    const found = chats(restaurant)
      .filter(({ unreadCount }) => filter === 'all' || unreadCount > 0)
      .map((chat) => conversationDto(restaurant, chat))
      .filter((conversation) => !q || matches(conversation, q))
      .filter((conversation) => cursor === undefined || placeOf(conversation) < cursor)
      .sort((a, b) => descending(placeOf(a), placeOf(b)));
    const items = found.slice(0, limit);
    const last = items.at(-1);
    // The cursor is the place of the last chat given, and the next page holds what sorts below it.
    // With a limit of 2, five found chats give a cursor and exactly two give null. The unread
    // total covers all chats, whatever the filter or search.
    return {
      items,
      nextCursor: last && found.length > limit ? placeOf(last) : null,
      totalUnread: totalUnread(restaurant),
    };
  });

  app.get<ById>('/whatsapp/conversations/:id', async (request) => {
    const { restaurant } = enter(request);
    return conversationDto(restaurant, findChat(restaurant, request.params.id));
  });

  app.post<ById>('/whatsapp/conversations/:id/read', async (request) => {
    const { restaurant } = enter(request);
    const chat = findChat(restaurant, request.params.id);
    // Set before the conversation and the total are built, so that the answer and the push both
    // show it.
    chat.unreadCount = 0;
    const conversation = conversationDto(restaurant, chat);
    const push: WhatsAppConversationPush = { conversation, totalUnread: totalUnread(restaurant) };
    feed.push(restaurant.id, 'whatsapp.conversation', push);
    return conversation;
  });

  app.get<ById>('/whatsapp/conversations/:id/messages', async (request): Promise<WhatsAppMessagePage> => {
    const { restaurant } = enter(request);
    const { before, limit } = whatsAppMessageQuerySchema.parse(request.query);
    const messages = inOrder(findChat(restaurant, request.params.id));
    // The page ends just before the message named by `before`. With 132 messages and a limit of
    // 50, the first page runs from index 82 to 131, and the next, before message 82, from 32 to
    // 81. An id that isn't in this chat gives -1 and is refused.
    const end = before === undefined ? messages.length : messages.findIndex(({ id }) => id === before);
    if (end < 0) throw new CloudError(400, 'validation.failed');
    const start = Math.max(0, end - limit);
    return { items: messages.slice(start, end), hasMore: start > 0 };
  });

  // What was sent already is answered again, whatever has changed since.
  function sentBefore(restaurant: Restaurant, chat: Chat, clientId: string): WhatsAppMessageDto | undefined {
    // A clientId becomes the id of its message, so it has to be looked for in every chat of the
    // restaurant, not just this one.
    const known = chats(restaurant)
      .flatMap(({ messages }) => messages)
      .find(({ id }) => id === clientId);
    if (known && known.conversationId !== chat.id) throw new CloudError(409, 'whatsapp.id_conflict');
    return known;
  }

  function checkConnected(restaurant: Restaurant) {
    const { exists, status } = whatsApp(restaurant).account;
    if (!exists || status !== 'CONNECTED') throw new CloudError(409, 'whatsapp.not_connected');
  }

  function checkWindow({ windowOpenUntil }: Chat) {
    if (!isWhatsAppWindowOpen(windowOpenUntil, new Date())) {
      throw new CloudError(409, 'whatsapp.window_closed');
    }
  }

  app.post<ById>('/whatsapp/conversations/:id/messages', async (request) => {
    const { restaurant, user } = enter(request);
    const { clientId, text } = whatsAppSendTextInputSchema.parse(request.body);
    const chat = findChat(restaurant, request.params.id);
    const known = sentBefore(restaurant, chat, clientId);
    if (known) return known;
    checkConnected(restaurant);
    checkWindow(chat);
    return send(restaurant, chat, { id: clientId, origin: 'STAFF', text, sentByStaffName: user.name });
  });

  app.post<ById>('/whatsapp/conversations/:id/order-link', async (request) => {
    const { restaurant, user } = enter(request);
    const { clientId } = whatsAppSendOrderLinkInputSchema.parse(request.body);
    const chat = findChat(restaurant, request.params.id);
    const known = sentBefore(restaurant, chat, clientId);
    if (known) return known;
    checkConnected(restaurant);
    if (chat.phoneE164 === null) throw new CloudError(422, 'whatsapp.phone_unknown');
    checkWindow(chat);
    // orderLinkMessage makes a new link as soon as it is called, so every refusal has to come
    // before this. The id is the clientId, by which a repeat is recognised.
    return send(restaurant, chat, {
      ...orderLinkMessage(restaurant, chat.phoneE164),
      id: clientId,
      origin: 'STAFF',
      sentByStaffName: user.name,
    });
  });

  evening.begins(setTheChatScene);
}
