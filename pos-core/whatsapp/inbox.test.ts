import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { describe, expect, test } from 'vitest';
import { listTimeKind, matchesQuery, mergeConversation, withFirstPage } from './conversation-list';
import { composerText, replyWindow } from './reply-window';
import {
  bubbleContent,
  groupByDay,
  mergeMessages,
  type ThreadMessage,
  withMessage,
  withNewestPage,
} from './thread';

const conversation = (
  id: string,
  changes: Partial<WhatsAppConversationDto> = {},
): WhatsAppConversationDto => ({
  id,
  waId: '905550000000',
  phoneE164: '+905550000000',
  profileName: null,
  customer: null,
  lastMessageAt: null,
  lastMessagePreview: null,
  lastDirection: 'IN',
  lastOrigin: 'CUSTOMER',
  unreadCount: 0,
  lastInboundAt: null,
  windowOpenUntil: null,
  ...changes,
});

const at = (clock: string) => `2026-12-23T${clock}:00.000Z`;

const message = (id: string, clock: string, changes: Partial<ThreadMessage> = {}): ThreadMessage => ({
  id,
  conversationId: 'c',
  direction: 'OUT',
  origin: 'STAFF',
  type: 'text',
  text: id,
  media: null,
  location: null,
  contacts: null,
  orderLink: null,
  status: 'SENT',
  errorCode: null,
  errorTitle: null,
  errorKey: null,
  at: at(clock),
  sentByStaffName: null,
  ...changes,
});

const ids = (list: readonly { id: string }[] | null) => list?.map(({ id }) => id).join(' ');

describe('a conversation that was pushed', () => {
  const list = [
    conversation('b', { lastMessageAt: at('12:00'), unreadCount: 1 }),
    conversation('a', { lastMessageAt: at('11:00') }),
  ];
  const all = { filter: 'all', q: '', keepId: null } as const;
  const pushed = (id: string, clock: string, unreadCount = 0) =>
    conversation(id, { lastMessageAt: at(clock), unreadCount, profileName: 'Deniz' });

  test.each([
    ['moves up with its new message', pushed('a', '13:00'), all, 'a b'],
    ['changes nothing when it is out of date', pushed('b', '10:00'), all, 'b a'],
    ['joins a list that it belongs to', pushed('n', '11:30'), all, 'b n a'],
    ['waits for the page that it stands on', pushed('n', '10:00'), all, 'b a'],
    ['stays out of a search for others', pushed('n', '13:00'), { ...all, q: 'Mert' }, 'b a'],
    ['leaves the unread ones once read', pushed('b', '12:00'), { ...all, filter: 'unread' }, 'a'],
    ['stays while it is open', pushed('b', '12:00'), { ...all, filter: 'unread', keepId: 'b' }, 'b a'],
  ] as const)('%s', (_, conversation, view, expected) => {
    expect(ids(mergeConversation(list, conversation, view, true))).toBe(expected);
  });

  test('a list that is read again keeps its further pages only when nothing is missing in between', () => {
    const reread = [pushed('n', '13:00'), list[0]!];
    expect(ids(withFirstPage(list, reread))).toBe('n b a');
    expect(withFirstPage(list, [pushed('n', '13:00')])).toBeNull();
  });
});

test.each([
  ['DENİZ', true],
  ['DENIZ', false],
  ['0555 000', true],
  ['5', false],
  ['', true],
])('a search for "%s" finds Deniz at 0555 000 00 00: %s', (q, isFound) => {
  expect(matchesQuery(conversation('a', { profileName: 'Deniz' }), q)).toBe(isFound);
});

test.each([
  ['2026-12-22T20:59:00Z', 'yesterday'],
  ['2026-12-22T21:01:00Z', 'time'],
  ['2026-12-17T12:00:00Z', 'weekday'],
  ['2026-12-16T12:00:00Z', 'date'],
])('the list tells the time of %s as "%s"', (instant, kind) => {
  expect(listTimeKind(instant, '2026-12-23')).toBe(kind);
});

test.each([
  [null, null, { state: 'never' }],
  [at('12:00'), null, { state: 'closed' }],
  [at('12:01'), null, { state: 'closingSoon', minutesLeft: 1 }],
  [at('13:00'), null, { state: 'closingSoon', minutesLeft: 60 }],
  [at('13:01'), null, { state: 'open', minutesLeft: 61 }],
  // The cloud knows better.
  [at('13:01'), '2026-12-24T11:00:00.000Z', { state: 'closed' }],
])(
  'after a message at %s, with the cloud saying %s, the window is %j',
  (lastInboundAt, windowOpenUntil, expected) => {
    const now = Date.parse('2026-12-24T12:00:00Z');
    expect(replyWindow({ lastInboundAt, windowOpenUntil }, now)).toEqual(expected);
  },
);

test.each([
  [' \n ', { canBeSent: false, charsLeft: null }],
  ['a'.repeat(3795), { canBeSent: true, charsLeft: null }],
  ['a'.repeat(4096), { canBeSent: true, charsLeft: 0 }],
  ['a'.repeat(4097), { canBeSent: false, charsLeft: -1 }],
])('a reply is measured by what is sent of it (%#)', (draft, expected) => {
  expect(composerText(draft)).toMatchObject(expected);
});

describe('messages', () => {
  test.each([
    [['SENT', 'READ', 'DELIVERED'], 'READ'],
    [['SENT', 'FAILED'], 'FAILED'],
    [['FAILED', 'DELIVERED'], 'DELIVERED'],
    [['DELIVERED', 'FAILED'], 'DELIVERED'],
  ] as const)('%j leave a message %s', (states, last) => {
    const merged = states.reduce(
      (messages, status) => mergeMessages(messages, [message('m', '12:00', { status })]),
      [] as readonly ThreadMessage[],
    );
    expect(merged).toMatchObject([{ status: last }]);
  });

  test('the newest page closes up with what is held, or takes its place when some are missing', () => {
    const held = { messages: [message('1', '10:00'), message('2', '10:01')], hasMore: false };
    const joined = withNewestPage(held, {
      items: [message('2', '10:01'), message('3', '10:02')],
      hasMore: true,
    });
    expect([ids(joined.messages), joined.hasMore]).toEqual(['1 2 3', false]);

    // The push after the outage doesn't hide the gap before it.
    const pushed = withMessage(held, message('9', '11:00'));
    const page = { items: [message('8', '10:50'), message('9', '11:00')], hasMore: true };
    const replaced = withNewestPage(pushed, page);
    expect([ids(replaced.messages), replaced.hasMore]).toEqual(['8 9', true]);
    expect(withMessage(replaced, message('4', '10:10'))).toBe(replaced);
  });

  test('a push that comes before the first page hides no older messages', () => {
    const pushed = withMessage({ messages: [], hasMore: false }, message('1', '10:00', { status: 'READ' }));
    const page = { items: [message('1', '10:00'), message('2', '10:01')], hasMore: true };
    expect(withNewestPage(pushed, page).hasMore).toBe(true);
  });

  test('midnight in Istanbul parts the days', () => {
    const days = groupByDay([message('1', '20:58'), message('2', '21:05')]);
    expect(days.map(({ day }) => day)).toEqual(['2026-12-23', '2026-12-24']);
  });

  test.each([
    [{ text: ' \n' }, { kind: 'unsupported' }],
    [{ type: 'location' }, { kind: 'unsupported' }],
    [
      { type: 'sticker', text: null },
      { kind: 'media', media: 'sticker' },
    ],
    [
      { type: 'order_link', text: null },
      { kind: 'orderLink', prefix: null },
    ],
    [
      { type: 'interactive', buttons: ['Evet'] },
      { kind: 'text', buttons: ['Evet'] },
    ],
  ])('%j shows as %j', (changes, expected) => {
    expect(bubbleContent(message('m', '12:00', changes))).toMatchObject(expected);
  });
});
