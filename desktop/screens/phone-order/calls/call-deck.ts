import type { IncomingCallPush } from '@shared/domain/calls/calls';

export const MISSED_CALLS_MAX = 12;
export const RECENT_CALLS_MAX = 20;

type Calls = readonly IncomingCallPush[];

export type CallDeck = {
  // The first one is before staff, the others wait.
  queue: Calls;
  // Closed without an order, the newest first.
  missed: Calls;
  // Whatever rang lately, the newest first.
  recent: Calls;
};

export const EMPTY_CALL_DECK: CallDeck = { queue: [], missed: [], recent: [] };

const without = (calls: Calls, callId: string) => calls.filter(({ id }) => id !== callId);
const withFirst = (calls: Calls, first: IncomingCallPush) => [first, ...without(calls, first.id)];

export function deckWithIncoming(deck: CallDeck, call: IncomingCallPush): CallDeck {
  if (deck.queue.some(({ id }) => id === call.id)) return deck;
  return {
    ...deck,
    queue: [...deck.queue, call],
    recent: withFirst(deck.recent, call).slice(0, RECENT_CALLS_MAX),
  };
}

// Only the call that staff had before them counts as missed.
export function deckDismissed(deck: CallDeck, callId: string): CallDeck {
  const [active] = deck.queue;
  const isActive = active?.id === callId;
  return {
    ...deck,
    queue: without(deck.queue, callId),
    missed: isActive ? withFirst(deck.missed, active).slice(0, MISSED_CALLS_MAX) : deck.missed,
  };
}

export const deckMissedDismissed = (deck: CallDeck, callId: string): CallDeck => ({
  ...deck,
  missed: without(deck.missed, callId),
});

export const deckReopened = (deck: CallDeck, call: IncomingCallPush): CallDeck => ({
  ...deckMissedDismissed(deck, call.id),
  queue: withFirst(deck.queue, call),
});

export function deckPromoted(deck: CallDeck, callId: string): CallDeck {
  const call = deck.queue.find(({ id }) => id === callId);
  return call ? { ...deck, queue: withFirst(deck.queue, call) } : deck;
}

export const deckActiveTaken = (deck: CallDeck): CallDeck => ({ ...deck, queue: deck.queue.slice(1) });

// What the cloud knows of the caller by now, wherever the call still stands.
export function deckWithFreshCall(deck: CallDeck, fresh: IncomingCallPush): CallDeck {
  const refreshed = (calls: Calls) => calls.map((call) => (call.id === fresh.id ? fresh : call));
  return { queue: refreshed(deck.queue), missed: refreshed(deck.missed), recent: refreshed(deck.recent) };
}
