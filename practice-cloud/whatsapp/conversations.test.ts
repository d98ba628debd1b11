/*
 * Drives the chat routes as a till does: paging and searching the list, sending and being refused,
 * marking as read, and the bot's answers to a simulated customer. Customers' messages are mostly
 * put in directly with addMessage, while the staff's go through the routes and their checks. Where
 * an answer or a delivery waits on a timer, only setTimeout and clearTimeout are faked and moved
 * on by hand. Dates stay real, so message times still come from the clock.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  type WhatsAppConversationPage,
  whatsAppConversationDtoSchema,
  whatsAppConversationPageSchema,
  whatsAppConversationPushSchema,
} from '@shared/records/whatsapp/conversations';
import {
  type WhatsAppMessageDto,
  type WhatsAppMessagePush,
  whatsAppMessageDtoSchema,
  whatsAppMessagePageSchema,
  whatsAppSimulateResultSchema,
} from '@shared/records/whatsapp/messages';
import { WHATSAPP_WINDOW_MS } from '@shared/records/whatsapp/whatsapp-limits';
import { expect, vi } from 'vitest';
import type { Cloud } from '../cloud';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { REGULAR } from '../customers/practice-customers';
import { orderLinks } from '../order-links/order-link-book';
import { signInAt, type Till } from '../till';
import { botSettings } from './bot';
import { addMessage, chats, chatWith } from './chats';
import { setTheChatScene } from './practice-chats';

const FOREIGN = '+4915112345678';

/**
 * Writes as a customer without going through a route, and gives the path of the chat. An earlier
 * `at` also dates back the window in which staff may answer.
 */
function customerWrites({ feed, restaurant }: Cloud, phone: string, text = 'Merhaba', at = new Date()) {
  const { conversationId } = addMessage({ feed }, restaurant, phone, {
    origin: 'CUSTOMER',
    text,
    at: at.toISOString(),
  });
  return `/whatsapp/conversations/${conversationId}`;
}

async function listed(till: Till, query: Record<string, string> = {}): Promise<WhatsAppConversationPage> {
  const { body } = await till.ask('GET', `/whatsapp/conversations?${new URLSearchParams(query)}`);
  return whatsAppConversationPageSchema.parse(body);
}

cloudTest(
  'a customer who writes while staff page through the list shifts nobody else',
  async ({ cloud, till }) => {
    // With one shared time for all six chats, their order rests on the ids alone, which are the
    // second half of a place in the list.
    const sameTime = new Date(Date.now() - 60_000);
    const phones = cloud.restaurant.customers.slice(0, 6).map(({ phone }) => phone);
    for (const phone of phones) customerWrites(cloud, phone, 'Merhaba', sameTime);
    // A chat without messages has an empty time in its place, so it comes after all the others.
    const silent = chatWith(cloud.restaurant, FOREIGN);
    const ids = chats(cloud.restaurant).map(({ id }) => id);

    const first = await listed(till, { limit: '2' });
    const [writesAgain] = ids;
    // Written after the first page was read: this chat jumps to the top, ahead of the cursor, so
    // the later pages don't bring it.
    customerWrites(cloud, phones[0]!, 'Orada mısınız?');
    const seen = first.items.map(({ id }) => id);
    for (let cursor = first.nextCursor; cursor !== null; ) {
      const page = await listed(till, { limit: '2', cursor });
      seen.push(...page.items.map(({ id }) => id));
      cursor = page.nextCursor;
    }
    // The five other chats come once each in descending order of id, then the silent one. The chat
    // that moved up is missing here and heads a freshly read list instead.
    expect(seen).toEqual([...ids.slice(1, -1).sort().reverse(), silent.id]);
    expect((await listed(till)).items[0]!.id).toBe(writesAgain);
  },
);

cloudTest.for([
  { q: 'AYŞE YIL', finds: [REGULAR.phone] },
  { q: 'ıŞIK', finds: [FOREIGN] },
  { q: '0531 100 20', finds: [REGULAR.phone] },
  { q: '+49', finds: [FOREIGN] },
  { q: '4', finds: [] },
])('staff look for $q', async ({ q, finds }, { cloud, till }) => {
  customerWrites(cloud, REGULAR.phone);
  customerWrites(cloud, FOREIGN);
  chatWith(cloud.restaurant, FOREIGN).profileName = 'Işık Weber';
  const { items } = await listed(till, { q });
  expect(items.map(({ waId }) => `+${waId}`)).toEqual(finds);
});

cloudTest(
  'a message whose answer was lost is sent once, also when the window has closed since',
  async ({ cloud, till }) => {
    const path = customerWrites(cloud, REGULAR.phone);
    const other = customerWrites(cloud, FOREIGN);
    const message = { clientId: newId(), text: 'Buyurun' };
    // The route does its work and only the answer gets lost, so the till can't tell that its
    // message was kept.
    cloud.faults.set('POST /whatsapp/conversations/:id/messages', { losesAnswer: true, times: 1 });
    await expect(till.ask('POST', `${path}/messages`, message)).rejects.toThrow();

    const chat = chatWith(cloud.restaurant, REGULAR.phone);
    // In a closed window a new message would be refused, so the repeat succeeds only if its
    // clientId is recognised before that check.
    chat.windowOpenUntil = new Date().toISOString();
    const again = await till.ask('POST', `${path}/messages`, message);
    expect(whatsAppMessageDtoSchema.parse(again.body)).toMatchObject({
      id: message.clientId,
      origin: 'STAFF',
      sentByStaffName: 'Deniz Çınar',
    });
    // The customer's message and one from the staff: the repeat added nothing.
    expect(chat.messages).toHaveLength(2);
    // The same clientId in another chat is a conflict, not a repeat.
    expect(await till.ask('POST', `${other}/messages`, message)).toMatchObject({
      status: 409,
      body: { message: 'whatsapp.id_conflict' },
    });
  },
);

const now = new Date();
/**
 * A message written at this moment has a window that has just run out.
 */
const yesterday = new Date(now.getTime() - WHATSAPP_WINDOW_MS);

// The last row also fixes the order of the checks: the foreign number has no known phone for an
// order link either, yet the missing connection is what gets reported.
cloudTest.for([
  { call: 'messages', from: REGULAR.phone, at: yesterday, status: 409, message: 'whatsapp.window_closed' },
  { call: 'order-link', from: REGULAR.phone, at: yesterday, status: 409, message: 'whatsapp.window_closed' },
  { call: 'order-link', from: FOREIGN, at: now, status: 422, message: 'whatsapp.phone_unknown' },
  {
    call: 'messages',
    from: FOREIGN,
    at: now,
    account: 'ERROR',
    status: 409,
    message: 'whatsapp.not_connected',
  },
  {
    call: 'order-link',
    from: FOREIGN,
    at: now,
    account: 'ERROR',
    status: 409,
    message: 'whatsapp.not_connected',
  },
] as const)(
  '$call is refused with $message',
  async ({ call, from, at, status, message, ...more }, { cloud, till }) => {
    const path = customerWrites(cloud, from, 'Merhaba', at);
    cloud.whatsAppAccount.changeAccount(cloud.restaurant, 'account' in more ? { status: more.account } : {});
    // Spreading false adds nothing, so the order link call carries a clientId and no text.
    const body = { clientId: newId(), ...(call === 'messages' && { text: 'Buyurun' }) };
    expect(await till.ask('POST', `${path}/${call}`, body)).toMatchObject({ status, body: { message } });
    // Only the customer's own message is there, so a refused call left no trace in the chat.
    expect(chats(cloud.restaurant)[0]!.messages).toHaveLength(1);
  },
);

cloudTest('an order link is sent once and never shows its whole code', async ({ cloud, till }) => {
  const path = customerWrites(cloud, REGULAR.phone);
  const clientId = newId();
  // The elements are awaited one after the other, so the second call finds the message that the
  // first one made.
  const [sent, again] = [
    await till.ask('POST', `${path}/order-link`, { clientId }),
    await till.ask('POST', `${path}/order-link`, { clientId }),
  ];
  const links = orderLinks(cloud.restaurant);
  expect(links).toHaveLength(1);
  expect(whatsAppMessageDtoSchema.parse(again.body)).toMatchObject({
    id: clientId,
    type: 'order_link',
    orderLink: { expiresAt: links[0]!.expiresAt },
  });
  // Both answers are searched as text, so the code would be noticed in any field.
  expect(JSON.stringify([sent, again])).not.toContain(links[0]!.code);
});

cloudTest('a chat that one till has read is read on the others', async ({ cloud, till }) => {
  const path = customerWrites(cloud, REGULAR.phone);
  customerWrites(cloud, FOREIGN);
  const push = vi.spyOn(cloud.feed, 'push').mockReturnValue();
  const { body } = await till.ask('POST', `${path}/read`);
  const conversation = whatsAppConversationDtoSchema.parse(body);
  expect(conversation).toMatchObject({ unreadCount: 0, customer: { name: REGULAR.name } });
  const [, event, payload] = push.mock.calls.at(-1)!;
  expect(event).toBe('whatsapp.conversation');
  // The remaining 1 is the other chat's, which nobody has read.
  expect(whatsAppConversationPushSchema.parse(payload)).toEqual({
    conversation,
    totalUnread: 1,
  });
  expect((await listed(till, { filter: 'unread' })).items).toHaveLength(1);
});

cloudTest('the bot answers a simulated customer, and its answer travels', async ({ cloud, till }) => {
  // The settings are changed directly on the current object. The canned reply is meant for 'Açık
  // mısınız?'; no reply is set up for the thanks that follow, which go to the AI.
  const { current } = botSettings(cloud.restaurant);
  current.cannedReplies = [{ id: newId(), keywords: ['AÇIK'], reply: '01:00’e kadar', active: true }];
  Object.assign(current.ai, { enabled: true, hasApiKey: true });
  // Every change of status makes a new message object, so each entry keeps the status it had when
  // it was pushed.
  const told: WhatsAppMessageDto[] = [];
  vi.spyOn(cloud.feed, 'push').mockImplementation((_restaurant, _event, payload) => {
    told.push((payload as WhatsAppMessagePush).message);
  });
  const simulate = (text: string, at = till) =>
    at.ask('POST', '/whatsapp/dev/simulate', { from: '0533 710 44 21', name: 'Selim', text });

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const { conversationId } = whatsAppSimulateResultSchema.parse((await simulate('Açık mısınız?')).body);
  // Ten seconds cover the bot's answer and its last delivery step, which comes 4000 ms after
  // sending.
  vi.advanceTimersByTime(10_000);
  await simulate('Teşekkürler');
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();

  const answers = told.filter(({ origin }) => origin === 'BOT');
  const way = ['QUEUED', 'SENT', 'DELIVERED', 'READ'];
  // Two answers, each heard of four times: once when it is added as QUEUED and once for each of
  // the three delivery steps.
  expect(answers.map(({ status }) => status)).toEqual([...way, ...way]);
  expect(answers[0]!.text).toBe('01:00’e kadar');
  expect(answers.at(-1)!.text).toContain('asistan');
  expect((await listed(till)).items).toMatchObject([{ id: conversationId, profileName: 'Selim' }]);

  // Signed in as PRACTICE_STAFF, a till may not simulate. The first till may, but not once the
  // account's mode is MANUAL.
  expect((await simulate('Merhaba', await signInAt(cloud, PRACTICE_STAFF))).status).toBe(403);
  cloud.whatsAppAccount.changeAccount(cloud.restaurant, { mode: 'MANUAL' });
  expect(await simulate('Merhaba')).toMatchObject({
    status: 409,
    body: { message: 'whatsapp.simulate_requires_simulated' },
  });
});

cloudTest('the bot greets, sends the menu, and leaves a talk to the staff', async ({ cloud, till }) => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Gives what stands after the simulated message in its chat once ten seconds have passed on the
  // faked timers. An empty list means that the bot kept quiet.
  const answerTo = async (text: string, more = {}) => {
    const from = '0533 710 44 21';
    const { body } = await till.ask('POST', '/whatsapp/dev/simulate', { from, name: 'Selim', text, ...more });
    vi.advanceTimersByTime(10_000);
    const { conversationId, message } = whatsAppSimulateResultSchema.parse(body);
    const { messages } = chats(cloud.restaurant).find(({ id }) => id === conversationId)!;
    return messages.slice(messages.findIndex(({ id }) => id === message.id) + 1);
  };

  expect(await answerTo('İyi akşamlar')).toMatchObject([
    { origin: 'BOT', text: expect.stringContaining('Merhaba Selim!') },
  ]);
  // Only the first message is greeted, and 'Siparişim' doesn't count as the keyword 'sipariş', so
  // nothing comes back.
  expect(await answerTo('Siparişim nerede kaldı?')).toEqual([]);
  expect(await answerTo('MENÜ lütfen')).toMatchObject([
    { origin: 'BOT', type: 'order_link', status: 'READ' },
  ]);
  // After an echo the bot pauses, and the keyword that brought the menu a moment ago brings
  // nothing. With a pause of 0 minutes it answers again.
  await answerTo('Buyurun, ben yardımcı olayım', { kind: 'echo' });
  expect(await answerTo('Menü')).toEqual([]);
  botSettings(cloud.restaurant).current.botPauseMinutes = 0;
  expect(await answerTo('Menü')).toHaveLength(1);
  vi.useRealTimers();
});

cloudTest('whoever could not be reached gets nothing until they write again', async ({ cloud, till }) => {
  setTheChatScene(cloud.restaurant);
  // The scene holds a chat whose last message could not be delivered.
  const chat = chats(cloud.restaurant).find(({ messages }) => messages.at(-1)?.status === 'FAILED')!;
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const sendsAs = async () => {
    const body = { clientId: newId(), text: 'Orada mısınız?' };
    await till.ask('POST', `/whatsapp/conversations/${chat.id}/messages`, body);
    vi.advanceTimersByTime(10_000);
    // Read from the chat after the timers have run, because delivery puts a new object in the
    // message's place.
    return chat.messages.at(-1);
  };
  // This send fails because the message before it had failed. Once the customer writes, the last
  // message is theirs and RECEIVED, and the next send gets through to READ.
  expect(await sendsAs()).toMatchObject({ status: 'FAILED', errorKey: 'whatsapp.recipient_unavailable' });
  customerWrites(cloud, chat.phoneE164!);
  expect(await sendsAs()).toMatchObject({ status: 'READ', errorKey: null });
  vi.useRealTimers();
});

cloudTest('every chat of the practice evening can be read back to its beginning', async ({ cloud, till }) => {
  setTheChatScene(cloud.restaurant);
  const { items } = await listed(till);
  const lengths: number[] = [];
  for (const { id } of items) {
    const read: WhatsAppMessageDto[] = [];
    // Walks backwards: the oldest message read so far becomes `before` for the next page, and each
    // page is put in front. The first round has no `before` and gets the newest messages.
    for (let hasMore = true; hasMore; ) {
      const before = read[0] ? `?before=${read[0].id}` : '';
      const { body } = await till.ask('GET', `/whatsapp/conversations/${id}/messages${before}`);
      const page = whatsAppMessagePageSchema.parse(body);
      read.unshift(...page.items);
      hasMore = page.hasMore;
    }
    const times = read.map(({ at }) => at);
    expect(times).toEqual(times.toSorted());
    // No message may come twice where two pages meet.
    expect(read.map((message) => message.id)).toEqual([...new Set(read.map((message) => message.id))]);
    lengths.push(read.length);
  }
  expect(items).toHaveLength(12);
  // The longest chat has 22 days of 6 lines, which makes 132 messages.
  expect(Math.max(...lengths)).toBeGreaterThan(120);
});
