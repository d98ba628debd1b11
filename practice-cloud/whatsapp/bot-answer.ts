/*
 * Decides what the bot answers to a customer's message, or that it stays silent. The first rule
 * that fits wins: bot off or staff talking, a canned reply, a menu word, the greeting, and last
 * the AI's line.
 */
import { lowerTr } from '@shared/domain/text/lower-tr';
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import type { Restaurant } from '../core/restaurant';
import { botSettings } from './bot';
import type { Chat, NewMessage } from './chats';
import { orderLinkMessage } from './order-link-message';

const MS_PER_MINUTE = 60_000;

/**
 * The spaces around the text make whole words findable: "Sipariş, menü" becomes " sipariş menü ",
 * which holds " menü ".
 */
const inWords = (text: string) =>
  ` ${lowerTr(text)
    .split(/[^\p{L}\p{N}]+/u)
    .join(' ')} `;

// Whoever asks for "menü" wants it; "menümüz" is part of another talk.
const holdsWord = (text: string, words: readonly string[]) =>
  words.some((word) => inWords(text).includes(inWords(word)));

function isWithStaff({ messages }: Chat, pauseMinutes: number): boolean {
  // With a pause of 30 minutes, a staff message sent at 12:00 keeps the bot silent until 12:30.
  // Each further one starts the pause anew.
  const since = Date.now() - pauseMinutes * MS_PER_MINUTE;
  return messages.some(
    ({ origin, at }) => (origin === 'STAFF' || origin === 'BUSINESS_APP') && Date.parse(at) > since,
  );
}

// What the bot says to a customer's message; null leaves it to the staff.
export function botAnswer(
  restaurant: Restaurant,
  chat: Chat,
  message: WhatsAppMessageDto,
): NewMessage | null {
  const { current } = botSettings(restaurant);
  const { botEnabled, botPauseMinutes, cannedReplies, keywords, greetFirstMessage, ai } = current;
  if (!botEnabled || isWithStaff(chat, botPauseMinutes)) return null;

  const said = message.text ?? '';
  const say = (text: string): NewMessage => ({ origin: 'BOT', text });
  const wording = (key: string) =>
    current.messageTemplates.find((template) => template.key === key)?.text ?? '';

  // Canned keywords match inside words too, unlike the menu words below, and the first active
  // reply in the list wins.
  const canned = cannedReplies.find(
    (reply) => reply.active && reply.keywords.some((keyword) => lowerTr(said).includes(lowerTr(keyword))),
  );
  if (canned) return say(canned.reply);
  if (holdsWord(said, keywords)) {
    // The order link needs a phone number, so a chat without one gets a fixed text.
    if (!chat.phoneE164) return say(wording('bot.nonTr'));
    return { ...orderLinkMessage(restaurant, chat.phoneE164, current.menuMessageBody), origin: 'BOT' };
  }
  // Compared by id, so the message must already be in the chat when this is called.
  const isFirst = chat.messages.find(({ origin }) => origin === 'CUSTOMER')?.id === message.id;
  if (greetFirstMessage && isFirst) {
    // The name brings its own leading space, so a chat without a name leaves no gap in the
    // greeting.
    const name = chat.profileName ? ` ${chat.profileName}` : '';
    return say(wording('bot.welcome').replace('{ad}', name).replace('{restoran}', restaurant.profile.name));
  }
  if (!ai.enabled || !ai.hasApiKey) return null;
  return say(`Merhaba, ben ${restaurant.profile.name} asistanıyım. Size nasıl yardımcı olabilirim?`);
}
