/*
 * Adds an outgoing message to its chat and then plays its way to the phone on timers: SENT,
 * DELIVERED and READ, or a single failure. Each step goes through changeMessage, so the tills hear
 * of it. The waiting timers are kept together and cleared when the app closes.
 */
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { addToChat, type Chat, changeMessage, type NewMessage } from './chats';

const WAY = [
  { afterMs: 300, status: 'SENT' },
  { afterMs: 1000, status: 'DELIVERED' },
  { afterMs: 4000, status: 'READ' },
] as const;

export const UNDELIVERED = {
  status: 'FAILED',
  errorCode: 131026,
  errorTitle: 'Message undeliverable',
  errorKey: 'whatsapp.recipient_unavailable',
} as const;

// Carries messages to the phones of customers, for as long as the cloud runs.
export function openDelivery(core: Core) {
  const timers = new Set<NodeJS.Timeout>();
  core.app.addHook('onClose', async () => {
    for (const timer of timers) clearTimeout(timer);
  });

  function later(ms: number, happen: () => void) {
    const timer = setTimeout(() => {
      timers.delete(timer);
      happen();
    }, ms);
    // Without unref, a waiting step would keep the process alive.
    timers.add(timer.unref());
  }

  return {
    later,

    // Whoever could not be reached stays so until they write again.
    send(restaurant: Restaurant, chat: Chat, message: NewMessage): WhatsAppMessageDto {
      // Must be read before addToChat, which makes the new message the last one. An empty chat
      // counts as reached.
      const isReached = chat.messages.at(-1)?.status !== 'FAILED';
      const sent = addToChat(core, restaurant, chat, message);
      // Each delay counts from the sending, not from the step before.
      const rise = (afterMs: number, changes: Partial<WhatsAppMessageDto>) =>
        later(afterMs, () => changeMessage(core, restaurant, chat, sent.id, changes));
      if (isReached) for (const { afterMs, status } of WAY) rise(afterMs, { status });
      else rise(WAY[0].afterMs, UNDELIVERED);
      return sent;
    },
  };
}
