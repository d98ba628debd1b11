/*
 * Plays the customers' side of WhatsApp for a practice restaurant. A developer route and the
 * evening both bring customer messages, and both pass them to one helper, which stores the
 * message, stamps the account's webhook time and has the bot answer a moment later. An echo, a
 * message written in the business's own app, is stored too but bypasses that helper, so it neither
 * moves the webhook time nor wakes the bot.
 */
import { type WhatsAppSimulateResult, whatsAppSimulateInputSchema } from '@shared/records/whatsapp/messages';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { whatsApp } from './account';
import { botAnswer } from './bot-answer';
import { addToChat, type Chat, chatOf, chats, type NewMessage } from './chats';
import { openDelivery } from './delivery';

const BOT_THINKS_MS = 800;

const NEWS = [
  'Merhaba, bu akşam kaça kadar açıksınız?',
  'Siparişim yola çıktı mı?',
  'Yarın 6 kişilik yeriniz var mı?',
  'Elinize sağlık, çok güzeldi 🙏',
];

export function openSimulator(core: Core) {
  const { app, enterAsOwner, evening } = core;
  const { later, send } = openDelivery(core);

  function customerWrites(restaurant: Restaurant, chat: Chat, message: Omit<NewMessage, 'origin'>) {
    const added = addToChat(core, restaurant, chat, { ...message, origin: 'CUSTOMER' });
    whatsApp(restaurant).account.lastWebhookAt = added.at;
    // The stored message goes back to the caller at once; the bot is asked 800 ms later, and when
    // it has no answer nothing is sent.
    later(BOT_THINKS_MS, () => {
      const answer = botAnswer(restaurant, chat, added);
      if (answer) send(restaurant, chat, answer);
    });
    return added;
  }

  app.post('/whatsapp/dev/simulate', async (request): Promise<WhatsAppSimulateResult> => {
    const { restaurant } = enterAsOwner(request);
    const { kind, from, name, text, buttonPayload } = whatsAppSimulateInputSchema.parse(request.body);
    const { exists, status, mode } = whatsApp(restaurant).account;
    // Checked before the chat is looked up, so a refused request leaves the chats alone.
    if (!exists || status !== 'CONNECTED' || mode !== 'SIMULATED') {
      throw new CloudError(409, 'whatsapp.simulate_requires_simulated');
    }
    const chat = chatOf(restaurant, from);
    if (kind === 'echo') {
      const message = addToChat(core, restaurant, chat, { origin: 'BUSINESS_APP', text, status: 'SENT' });
      return { conversationId: chat.id, message };
    }
    if (name) chat.profileName = name;
    // The payload of a button decides the type but is not itself kept in the message.
    const type = buttonPayload ? 'interactive' : 'text';
    return { conversationId: chat.id, message: customerWrites(restaurant, chat, { type, text }) };
  });

  const pick = <Value>(values: readonly Value[]) => values[Math.floor(Math.random() * values.length)];

  evening.mayBring((restaurant) => {
    // With no chats the index is 0 in an empty list, so pick gives undefined and the evening
    // brings nothing.
    const chat = pick(chats(restaurant));
    if (chat && whatsApp(restaurant).account.status === 'CONNECTED')
      customerWrites(restaurant, chat, { text: pick(NEWS) ?? null });
  });
}
