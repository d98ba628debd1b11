/*
 * Checks that what a customer and the staff write under one phone number lands in a single chat,
 * and that the push to the tills carries the message, the customer's name and the unread count.
 */
import { whatsAppMessagePushSchema } from '@shared/records/whatsapp/messages';
import { expect, vi } from 'vitest';
import { cloudTest } from '../cloud-test';
import { REGULAR } from '../customers/practice-customers';
import { addMessage, chats } from './chats';

cloudTest(
  "a customer's messages make one chat under their name, and tills hear of each",
  async ({ cloud, till }) => {
    const { restaurant } = cloud;
    const push = vi.spyOn(cloud.feed, 'push').mockReturnValue();
    addMessage(cloud, restaurant, REGULAR.phone, { origin: 'CUSTOMER', text: 'Kolay gelsin' });
    // The same number in its local spelling, which must lead to the same waId. A staff message
    // leaves the unread count at 1.
    addMessage(cloud, restaurant, '0531 100 20 01', { origin: 'STAFF', text: 'Buyurun' });

    expect(chats(restaurant)).toHaveLength(1);
    const heard = push.mock.calls.map(([, , payload]) => whatsAppMessagePushSchema.parse(payload));
    expect(heard.at(-1)).toMatchObject({
      message: { direction: 'OUT', text: 'Buyurun' },
      conversation: { customer: { name: REGULAR.name }, unreadCount: 1 },
    });
    expect((await till.ask('GET', '/whatsapp/summary')).body).toMatchObject({ totalUnread: 1 });
  },
);
