/*
 * Runs the whole inbox against a faked bridge and checks what becomes of messages and order links
 * whose answer is late, lost or a refusal. open sets up the routes, renders the screen and records
 * the body of each send, so a test can compare the client ids; write and press act for staff, push
 * plays a live message from the cloud. Elements are found by their Turkish texts, which is why the
 * translations are started by the import here.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import type { ServerResult } from '@shared/device/server-result';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import WhatsAppInbox from './inbox';

afterEach(() => {
  // Unmounts before the live store is reset, so no screen is left to react to it. The store and
  // localStorage live outside React and would reach into the next test.
  cleanup();
  whatsAppLive.reset();
  localStorage.clear();
});

/**
 * The last letter matters: a test further down makes the id of a second guest by turning the final
 * 'a' into 'b'.
 */
const ID = '01900000-0000-7000-8000-00000000000a';
/**
 * As it stands the box can be written in; a windowOpenUntil in the past closes it, as one of the
 * tests does.
 */
const conversation: WhatsAppConversationDto = {
  id: ID,
  waId: '905550000000',
  phoneE164: '+905550000000',
  profileName: 'Zeynep Kaya',
  customer: null,
  lastMessageAt: new Date().toISOString(),
  lastMessagePreview: 'Merhaba',
  lastDirection: 'IN',
  lastOrigin: 'CUSTOMER',
  unreadCount: 0,
  lastInboundAt: new Date().toISOString(),
  windowOpenUntil: null,
};
/**
 * exists has to be true here, since false would draw the hint to connect in place of the chats.
 */
const account = {
  exists: true,
  status: 'CONNECTED',
  mode: 'MANUAL',
  statusReason: null,
  phoneNumberId: null,
  wabaId: null,
  displayPhoneNumber: null,
  verifiedName: null,
  isOnBizApp: false,
  hasToken: true,
  onboardedAt: null,
  lastWebhookAt: null,
  devToolsEnabled: false,
  webhookUrl: null,
  webhookConfigured: true,
  hasAppSecret: true,
  verifyToken: null,
};

/**
 * Status 0 stands for a server that was not reached. The message then stays as a bubble with a
 * retry, while a 409 or 429 is an answer that refuses it.
 */
const NO_ANSWER: ServerResult = { ok: false, status: 0, body: null };
const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });

/**
 * A message as the cloud holds it once taken. Its id is the client id, by which the screen finds
 * the bubble it already shows instead of adding a second.
 */
const stored = (clientId: string, text: string | null, type = 'text'): WhatsAppMessageDto => ({
  id: clientId,
  conversationId: ID,
  direction: 'OUT',
  origin: 'STAFF',
  type,
  text,
  media: null,
  location: null,
  contacts: null,
  orderLink: null,
  status: 'SENT',
  errorCode: null,
  errorTitle: null,
  errorKey: null,
  at: new Date().toISOString(),
  sentByStaffName: 'Deniz',
});

// `send` answers what staff send, texts and order links alike.
async function open(
  send: (body: { clientId: string; text?: string }) => ServerResult | Promise<ServerResult>,
) {
  // The routes read this object at each request, so a test can change the conversation or take the
  // list away after the screen is up.
  const known = { conversation, isListAway: false };
  const sent: { clientId: string; text?: string }[] = [];
  const hear = (body: unknown) => {
    const message = body as { clientId: string; text?: string };
    // Recorded before send is asked, so a send that looks at sent.length counts the current
    // request too: it is 1 during the first.
    sent.push(message);
    return send(message);
  };
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'STAFF', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /whatsapp/account': account,
      'GET /whatsapp/conversations?filter=all': () =>
        known.isListAway ? NO_ANSWER : ok({ items: [known.conversation], nextCursor: null, totalUnread: 0 }),
      // A route of its own for the one conversation, so it can still be read when the list gives
      // no answer.
      [`GET /whatsapp/conversations/${ID}`]: () => ok(known.conversation),
      [`GET /whatsapp/conversations/${ID}/messages?limit=50`]: { items: [], hasMore: false },
      [`POST /whatsapp/conversations/${ID}/messages`]: hear,
      [`POST /whatsapp/conversations/${ID}/order-link`]: hear,
    }),
  });
  const enter = async () => {
    const { unmount } = render(<WhatsAppInbox focusConversationId={ID} onOpenAdmin={() => {}} />);
    // An empty act lets the first requests settle, so a test starts with the loaded screen.
    await act(async () => {});
    return unmount;
  };
  // leave unmounts the first screen only; a later enter returns an unmount of its own. sent and
  // known go on across both.
  return { leave: await enter(), enter, sent, known };
}

/**
 * Looked up at each call, because the element is a new one after the screen or the thread has been
 * mounted again.
 */
const box = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: 'Mesaj' });
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', { name })));

async function write(text: string) {
  fireEvent.change(box(), { target: { value: text } });
  // The key comes after the change has been rendered, as send works with the draft of the last
  // render.
  await act(async () => void fireEvent.keyDown(box(), { key: 'Enter' }));
}

/**
 * Connects the live store to a faked source, picks up the listener it registers and calls that
 * with the message. from has to be given for another guest, since it defaults to the conversation
 * above.
 */
async function push(message: WhatsAppMessageDto, from = conversation) {
  const onMessage = vi.fn();
  whatsAppLive.connect({ onMessage, onConversation: () => () => {}, onAccount: () => () => {} });
  await act(async () => onMessage.mock.calls[0]![0]({ message, conversation: from, totalUnread: 0 }));
}

test('a message without an answer outlasts the inbox and goes out again under its id', async () => {
  let isOnline = false;
  const { leave, enter, sent } = await open(({ clientId, text = '' }) =>
    isOnline ? ok(stored(clientId, text)) : NO_ANSWER,
  );
  await write('Yola çıktı');
  screen.getByText('Sunucuya ulaşılamadı');
  expect(box().value).toBe('');

  // A call is taken.
  leave();
  // This is a new screen, so a message that is still there must have been kept outside the
  // components.
  await enter();
  isOnline = true;
  await press('Tekrar dene');
  // One bubble shows that the retry took the place of the failed message and did not add another.
  expect(screen.getAllByText('Yola çıktı')).toHaveLength(1);
  screen.getByRole('img', { name: 'Gönderildi' });
  // However often it went out, the set holds one id, by which a repeat can be recognised as the
  // same message.
  expect(new Set(sent.map(({ clientId }) => clientId)).size).toBe(1);
});

test('a message that fails after staff have gone on to the next guest is told with the name, and marked', async () => {
  // Gets replaced by the resolver once the request is made, so the answer comes when the test
  // calls it and not before.
  let answer = (_: ServerResult) => {};
  await open(() => new Promise((resolve) => (answer = resolve)));
  const next = { ...conversation, id: ID.replace(/a$/, 'b'), profileName: 'Can Demir' };
  await write('Adresiniz eksik');
  // The faked list knows only the first guest, so the push is what brings the second into the
  // rail.
  await push({ ...stored(next.id, 'Merhaba'), conversationId: next.id }, next);
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: /Can Demir/ })));
  await act(async () => answer({ ok: false, status: 429, body: { message: 'whatsapp.rate_limited' } }));
  screen.getByText(/^Zeynep Kaya: /);
  await act(
    async () => void fireEvent.click(screen.getByRole('button', { name: /Zeynep Kaya.*Gönderilemedi/ })),
  );
  // The refused text went back to the draft of its own conversation although another was open at
  // the time.
  expect(box().value).toBe('Adresiniz eksik');
});

test('a refused message is back in its box, under what the cloud now says of the window', async () => {
  const { known } = await open(() => {
    // Changed while the request is being answered: the screen still believes the window open and
    // learns otherwise by reading the conversation again after the 409.
    known.conversation = { ...conversation, windowOpenUntil: new Date(Date.now() - 1000).toISOString() };
    return { ok: false, status: 409, body: { message: 'whatsapp.window_closed' } };
  });
  await write('Kolay gelsin');
  expect(box().value).toBe('Kolay gelsin');
  expect(box().disabled).toBe(true);
  screen.getByText('Pencere kapalı');
});

test('a message refused while staff write the next one can still be read', async () => {
  let refuse = (_: ServerResult) => {};
  await open(
    () =>
      new Promise((resolve) => {
        refuse = resolve;
      }),
  );
  await write('Adresiniz eksik');
  fireEvent.change(box(), { target: { value: 'Kapı numaranız' } });
  await act(async () => refuse({ ok: false, status: 429, body: { message: 'whatsapp.rate_limited' } }));
  // The box already holds the next text, which the refused one must not overwrite. So that one
  // stays as a failed bubble, and without a retry.
  expect(box().value).toBe('Kapı numaranız');
  screen.getByText('Adresiniz eksik');
  screen.getByRole('img', { name: 'Gönderilemedi' });
  expect(screen.queryByText('Tekrar dene')).toBeNull();
});

test('a push confirms a message whose answer is late: it is never offered again', async () => {
  let lose = (_: ServerResult) => {};
  const { sent } = await open(
    () =>
      new Promise((resolve) => {
        lose = resolve;
      }),
  );
  await write('Hazır');
  screen.getByRole('img', { name: 'Gönderiliyor' });
  await push(stored(sent[0]!.clientId, 'Hazır'));
  // The loss comes after the push has confirmed the message under the same id and must not turn it
  // back into an unsent one.
  await act(async () => lose(NO_ANSWER));
  screen.getByRole('img', { name: 'Gönderildi' });
  expect(screen.queryByText('Tekrar dene')).toBeNull();
});

test('a failure whose reason has no text is told as one', async () => {
  await open(() => NO_ANSWER);
  // The key has no translation, so the bubble falls back to the general text for a failed send.
  await push({ ...stored(ID, 'Hazır'), status: 'FAILED', errorKey: 'whatsapp.unheard_of' });
  screen.getByText('Gönderilemedi');
});

test('a conversation is read also while the list of all can not be', async () => {
  const { leave, enter, known } = await open(() => NO_ANSWER);
  leave();
  // Set between two screens, so the second one never gets the list and has to read the
  // conversation by itself.
  known.isListAway = true;
  await enter();
  expect(box().disabled).toBe(false);
});

test('an order link pressed again after no answer is the same link', async () => {
  // The first request gets a 502, the later two succeed. So the second press repeats the first id,
  // and the third, coming after a success, needs a new one.
  const { sent } = await open(({ clientId }) =>
    sent.length === 1 ? { ok: false, status: 502, body: null } : ok(stored(clientId, null, 'order_link')),
  );
  await press('Menü bağlantısı gönder');
  await press('Menü bağlantısı gönder');
  await press('Menü bağlantısı gönder');
  const [first, second, third] = sent.map(({ clientId }) => clientId);
  expect(second).toBe(first);
  expect(third).not.toBe(first);
});

test('a customer who asks again gets a new order link, also when the answer to the first was lost', async () => {
  const { sent } = await open(() => ({ ok: false, status: 502, body: null }));
  await press('Menü bağlantısı gönder');
  // The push shows that the first link was taken after all. The next press is then a new request
  // and no repeat, in contrast to the test above.
  await push(stored(sent[0]!.clientId, null, 'order_link'));
  await press('Menü bağlantısı gönder');
  expect(sent[1]!.clientId).not.toBe(sent[0]!.clientId);
});
