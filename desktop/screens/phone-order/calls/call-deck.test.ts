/*
 * Checks the pure functions that move calls between the queue, the missed list and the recent
 * list, and those that remember outcomes, reopened calls and silenced numbers. Nothing is changed
 * in place, so the tests chain steps from an empty deck or memory and compare ids or statuses.
 * Times are passed in as plain numbers, so no clock is needed.
 */
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { expect, test } from 'vitest';
import {
  type CallDeck,
  deckActiveTaken,
  deckDismissed,
  deckPromoted,
  deckReopened,
  deckWithFreshCall,
  deckWithIncoming,
  EMPTY_CALL_DECK,
} from './call-deck';
import { callUrgency } from './call-lateness';
import {
  type CallMemory,
  callStatus,
  EMPTY_CALL_MEMORY,
  isPhoneSilenced,
  withCallOutcome,
  withReopenedCall,
  withSilencedPhone,
} from './call-status';

const aCall = (id: string, raw = '02164445566'): IncomingCallPush => ({
  id,
  phone: { e164: null, raw, isMasked: false },
  calledAt: '2026-12-22T17:00:00.000Z',
  customer: null,
});

const names = (deck: CallDeck) => {
  const ids = (calls: readonly IncomingCallPush[]) => calls.map(({ id }) => id).join(' ');
  return { queue: ids(deck.queue), missed: ids(deck.missed), recent: ids(deck.recent) };
};

/**
 * Arrival order gives the queue a b c, while recent is the reverse, c b a. One deck can serve
 * every row since no step alters it.
 */
const ringing = [aCall('a'), aCall('b'), aCall('c')].reduce(deckWithIncoming, EMPTY_CALL_DECK);

// Rows leave out recent where c b a stays; only a call that rings anew moves to its front.
test.each([
  {
    name: 'the one before staff is closed',
    deck: deckDismissed(ringing, 'a'),
    queue: 'b c',
    missed: 'a',
  },
  { name: 'a waiting one is closed', deck: deckDismissed(ringing, 'b'), queue: 'a c', missed: '' },
  { name: 'a waiting one is opened', deck: deckPromoted(ringing, 'c'), queue: 'c a b', missed: '' },
  { name: 'an order is taken', deck: deckActiveTaken(ringing), queue: 'b c', missed: '' },
  { name: 'one is reported twice', deck: deckWithIncoming(ringing, aCall('a')), queue: 'a b c', missed: '' },
  {
    name: 'a missed one is opened',
    deck: deckReopened(deckDismissed(ringing, 'a'), aCall('a')),
    queue: 'a b c',
    missed: '',
  },
  {
    name: 'a missed one rings again',
    deck: deckWithIncoming(deckDismissed(ringing, 'a'), aCall('a')),
    queue: 'b c a',
    missed: 'a',
    recent: 'a c b',
  },
])('of three calls, $name', ({ deck, queue, missed, recent = 'c b a' }) => {
  expect(names(deck)).toEqual({ queue, missed, recent });
});

test('the oldest missed and recent calls make room', () => {
  let deck = EMPTY_CALL_DECK;
  for (let number = 1; number <= 21; number++) {
    deck = deckDismissed(deckWithIncoming(deck, aCall(`${number}`)), `${number}`);
  }
  // Each call is first in the queue when closed, so all 21 are missed in turn, and the limit of 12
  // leaves 21 down to 10.
  expect(deck.missed.map(({ id }) => id)).toEqual('21 20 19 18 17 16 15 14 13 12 11 10'.split(' '));
  expect(deck.recent).toHaveLength(20);
  // With 20 places for 21 calls, only call 1 has dropped out.
  expect(deck.recent.at(-1)?.id).toBe('2');
});

test('what the cloud knows by now replaces a call only where it still stands', () => {
  const deck = deckDismissed(ringing, 'a');
  // Call a no longer queues, so the fresh copy must land in missed and recent without putting it
  // back in the queue.
  const fresh = deckWithFreshCall(deck, aCall('a', '0532'));
  expect(names(fresh)).toEqual(names(deck));
  expect([fresh.missed[0], fresh.recent[2]].map((call) => call?.phone.raw)).toEqual(['0532', '0532']);
});

test('an answered call stays answered, also when staff open it again', () => {
  const reopened = withReopenedCall(EMPTY_CALL_MEMORY, 'a');
  expect(callStatus(EMPTY_CALL_MEMORY, 'a')).toBe('ringing');
  expect(callStatus(reopened, 'a')).toBe('missed');
  // An outcome of ANSWERED outranks the reopened mark, which alone would read as missed.
  expect(callStatus(withCallOutcome(reopened, 'a', 'ANSWERED'), 'a')).toBe('answered');
});

test('of more than fifty outcomes the one without news for longest is forgotten', () => {
  const hear = (memory: CallMemory, id: number) => withCallOutcome(memory, `${id}`, 'ANSWERED');
  const fifty = Array.from({ length: 50 }, (_, id) => id).reduce(hear, EMPTY_CALL_MEMORY);
  // Hearing of 0 again moves it behind 49, so the 51st outcome pushes out 1, which then reads as
  // ringing.
  const memory = hear(hear(fifty, 0), 50);
  expect(['0', '1', '2'].map((id) => callStatus(memory, id))).toEqual(['answered', 'ringing', 'answered']);
});

test('a number is silenced for two minutes, and no other one with it', () => {
  const memory = withSilencedPhone(withSilencedPhone(EMPTY_CALL_MEMORY, 'a', 0), 'b', 60_000);
  expect(isPhoneSilenced(memory, 'a', 119_999)).toBe(true);
  // The two minutes end exactly at 120,000 ms, which no longer counts as silenced; b, silenced at
  // 60,000, has another minute to go.
  expect(isPhoneSilenced(memory, 'a', 120_000)).toBe(false);
  expect(isPhoneSilenced(memory, 'b', 120_000)).toBe(true);
  expect(isPhoneSilenced(memory, 'c', 60_000)).toBe(false);
});

// Each limit belongs to the later level: 20,000 ms is already warn and 45,000 already urgent.
test.each([
  { status: 'ringing', ringingMs: 19_999, urgency: 'fresh' },
  { status: 'ringing', ringingMs: 20_000, urgency: 'warn' },
  { status: 'ringing', ringingMs: 45_000, urgency: 'urgent' },
  { status: 'ringing', ringingMs: null, urgency: 'fresh' },
  { status: 'answered', ringingMs: 60_000, urgency: 'fresh' },
] as const)('a call $status for $ringingMs ms is $urgency', ({ status, ringingMs, urgency }) => {
  expect(callUrgency(status, ringingMs)).toBe(urgency);
});
