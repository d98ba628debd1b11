/*
 * Plays one chat over a line that loses an answer and refuses a message while a second till writes
 * into the same chat. The faults are set just before the message they are meant for, and the push
 * is silenced, so the page learns what the cloud holds by opening the chat again. At the end both
 * sides must show each message once.
 */
import { expect } from 'vitest';
import { signIn } from '../practice/sign-in';
import { REGULAR } from '../practice-cloud/customers/practice-customers';
import { signInAt } from '../practice-cloud/till';
import { addMessage, chatWith } from '../practice-cloud/whatsapp/chats';
import { programTest } from './program-test';

/**
 * Faults are looked up by the pattern of the route, so :id stays as it is and isn't replaced by a
 * conversation.
 */
const SEND = 'POST /whatsapp/conversations/:id/messages';

programTest(
  'two tills answer one customer over a bad line: each message arrives once',
  async ({ program }) => {
    const { cloud, page } = program;
    const { feed, restaurant, faults } = cloud;
    const { conversationId } = addMessage(cloud, restaurant, REGULAR.phone, {
      origin: 'CUSTOMER',
      text: 'Siparişim nerede?',
    });
    // The outgoing texts in the order in which the cloud keeps them; incoming ones become empty
    // lists and drop out.
    const sent = () =>
      chatWith(restaurant, REGULAR.phone).messages.flatMap(({ direction, text }) =>
        direction === 'OUT' ? text : [],
      );
    const openChat = async () => {
      await page.getByText('WhatsApp', { exact: true }).click();
      await page.getByRole('button', { name: new RegExp(REGULAR.name) }).click();
    };
    const write = async (text: string) => {
      await page.getByRole('textbox', { name: 'Mesaj' }).fill(text);
      await page.keyboard.press('Enter');
    };
    const retry = page.getByRole('button', { name: 'Tekrar dene' });
    const bubble = (text: string) => page.getByRole('region', { name: REGULAR.name }).getByText(text);

    await signIn(program);
    await openChat();
    await bubble('Siparişim nerede?').waitFor();
    await expect.poll(() => chatWith(restaurant, REGULAR.phone).unreadCount).toBe(0);

    // The cloud has the first message, but neither its answer nor its push comes; the second one never gets there.
    feed.isSilent = true;
    faults.set(SEND, { losesAnswer: true, times: 1 });
    await write('Yola çıktı');
    await retry.waitFor();
    faults.set(SEND, { fail: { status: 503, message: '' }, times: 1 });
    await write('Birazdan kapınızda');
    // To the page both messages look equally failed, though the cloud has the first.
    await expect.poll(() => retry.count()).toBe(2);
    const otherTill = await signInAt(cloud);
    await otherTill.ask('POST', `/whatsapp/conversations/${conversationId}/messages`, {
      clientId: crypto.randomUUID(),
      text: 'Kuryemiz Emre',
    });

    await page.getByRole('button', { name: 'Ana Menü' }).first().click();
    await openChat();
    await bubble('Kuryemiz Emre').waitFor();
    // Opening the chat again shows the first message among those of the cloud, so its retry goes.
    // The second remains, as it never arrived.
    expect(await retry.count()).toBe(1);
    await retry.click();
    await expect.poll(() => retry.count()).toBe(0);
    // The retried message comes last although it was written before that of the other till:
    // arrival decides the order.
    expect(sent()).toEqual(['Yola çıktı', 'Kuryemiz Emre', 'Birazdan kapınızda']);
    for (const text of sent()) expect(await bubble(text ?? '').count()).toBe(1);
  },
);
