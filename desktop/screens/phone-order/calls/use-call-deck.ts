import { bridge } from '@screens/base/bridge';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { createStore, useStore } from 'zustand';
import {
  type CallDeck,
  deckActiveTaken,
  deckDismissed,
  deckMissedDismissed,
  deckPromoted,
  deckReopened,
  deckWithFreshCall,
  deckWithIncoming,
  EMPTY_CALL_DECK,
} from './call-deck';
import {
  type CallMemory,
  callStatus,
  EMPTY_CALL_MEMORY,
  isPhoneSilenced,
  withCallOutcome,
  withoutReopenedCall,
  withReopenedCall,
  withSilencedPhone,
} from './call-status';

type Calls = {
  deck: CallDeck;
  memory: CallMemory;
  // When each call first reached this window, in ms.
  arrivedAt: ReadonlyMap<string, number>;
  // `seq` grows with every ring that is reported, also with the second report of the same one.
  lastArrival: { id: string; seq: number } | null;
  // The one that staff brought before them themselves.
  chosenId: string | null;
  // Whose callers they are.
  restaurantId: string | null;
};

const calls = createStore<Calls>(() => ({
  deck: EMPTY_CALL_DECK,
  memory: EMPTY_CALL_MEMORY,
  arrivedAt: new Map(),
  lastArrival: null,
  chosenId: null,
  restaurantId: null,
}));

const changeDeck = (change: (deck: CallDeck) => CallDeck) =>
  calls.setState(({ deck }) => ({ deck: change(deck) }));
const changeMemory = (change: (memory: CallMemory) => CallMemory) =>
  calls.setState(({ memory }) => ({ memory: change(memory) }));

const arrive = (call: IncomingCallPush) =>
  calls.setState(({ deck, arrivedAt, lastArrival }) => ({
    deck: deckWithIncoming(deck, call),
    arrivedAt: arrivedAt.has(call.id) ? arrivedAt : new Map(arrivedAt).set(call.id, Date.now()),
    lastArrival: { id: call.id, seq: (lastArrival?.seq ?? 0) + 1 },
  }));

// The number by which a caller is silenced.
export const callNumber = ({ phone }: IncomingCallPush) => phone.e164 ?? phone.raw;

// The telephone calls that this window knows of, for as long as it is open.
export const callDeck = {
  follow(): () => void {
    const ends = [
      bridge.callerId.onIncomingCall(arrive),
      bridge.callerId.onCallUpdated(({ id, outcome }) => {
        if (outcome) changeMemory((memory) => withCallOutcome(memory, id, outcome));
      }),
    ];
    return () => {
      for (const end of ends) end();
    };
  },

  // One restaurant's callers are nothing for the staff of the next.
  serve: (restaurantId: string) =>
    calls.setState((state) =>
      state.restaurantId === null || state.restaurantId === restaurantId
        ? { restaurantId }
        : { ...calls.getInitialState(), restaurantId },
    ),

  silence: (phone: string) => changeMemory((memory) => withSilencedPhone(memory, phone, Date.now())),

  dismiss(callId: string) {
    changeMemory((memory) => withoutReopenedCall(memory, callId));
    changeDeck((deck) => deckDismissed(deck, callId));
  },

  dismissMissed: (callId: string) => changeDeck((deck) => deckMissedDismissed(deck, callId)),

  reopen(call: IncomingCallPush) {
    calls.setState({ chosenId: call.id });
    changeMemory((memory) => withReopenedCall(memory, call.id));
    changeDeck((deck) => deckReopened(deck, call));
  },

  renew: (fresh: IncomingCallPush) => changeDeck((deck) => deckWithFreshCall(deck, fresh)),

  promote(callId: string) {
    calls.setState({ chosenId: callId });
    changeDeck((deck) => deckPromoted(deck, callId));
  },

  // Its order is being taken.
  takeActive() {
    const [active] = calls.getState().deck.queue;
    if (!active) return;
    changeMemory((memory) => withoutReopenedCall(memory, active.id));
    changeDeck(deckActiveTaken);
  },

  // At sign-out. Missed and recent calls are still there for the next shift.
  clearQueue: () =>
    calls.setState(({ deck }) => ({
      deck: { ...deck, queue: [] },
      memory: EMPTY_CALL_MEMORY,
      arrivedAt: new Map(),
    })),
};

export type CallDeckState = ReturnType<typeof useCallDeck>;

export function useCallDeck() {
  const { deck, memory, arrivedAt, lastArrival, chosenId } = useStore(calls);
  const [activeCall = null, ...queuedCalls] = deck.queue;
  return {
    activeCall,
    queuedCalls,
    missedCalls: deck.missed,
    recentCalls: deck.recent,
    lastArrival,
    chosenId,
    statusOf: (callId: string) => callStatus(memory, callId),
    isSilenced: (phone: string) => isPhoneSilenced(memory, phone, Date.now()),
    arrivedAtOf: (callId: string) => arrivedAt.get(callId) ?? null,
  };
}
