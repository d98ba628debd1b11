/*
 * Remembers what happened to calls and which numbers staff have silenced, and derives a call's
 * status from that. Each update copies the memory and leaves the old one untouched. Outcomes are
 * capped at 50 and expired silences are dropped on the next silencing, whereas reopened ids stay
 * until withoutReopenedCall removes them.
 */
import type { CallOutcome } from '@shared/domain/calls/calls';

export type CallStatus = 'ringing' | 'answered' | 'missed';

const OUTCOMES_MAX = 50;
export const CALL_RING_SILENCE_MS = 120_000;

// What is known of calls by their ids and numbers, in whichever list they stand.
export type CallMemory = {
  // The latest news last.
  outcomes: ReadonlyMap<string, CallOutcome>;
  reopened: ReadonlySet<string>;
  // When staff took notice of a number, in ms.
  silenced: ReadonlyMap<string, number>;
};

export const EMPTY_CALL_MEMORY: CallMemory = {
  outcomes: new Map(),
  reopened: new Set(),
  silenced: new Map(),
};

export function callStatus({ outcomes, reopened }: CallMemory, callId: string): CallStatus {
  const outcome = outcomes.get(callId);
  if (outcome === 'ANSWERED') return 'answered';
  // Without any news a call counts as ringing, also once its outcome has been forgotten.
  return outcome === 'MISSED' || reopened.has(callId) ? 'missed' : 'ringing';
}

export function withCallOutcome(memory: CallMemory, callId: string, outcome: CallOutcome): CallMemory {
  // Taken out and appended anew, since setting a key that a Map already holds would keep its old
  // place in the order.
  const others = [...memory.outcomes].filter(([id]) => id !== callId);
  return { ...memory, outcomes: new Map([...others, [callId, outcome] as const].slice(-OUTCOMES_MAX)) };
}

export const withReopenedCall = (memory: CallMemory, callId: string): CallMemory => ({
  ...memory,
  reopened: new Set(memory.reopened).add(callId),
});

export const withoutReopenedCall = (memory: CallMemory, callId: string | undefined): CallMemory => ({
  ...memory,
  reopened: new Set([...memory.reopened].filter((id) => id !== callId)),
});

/**
 * An unknown number gives an infinite span, which is never below the limit.
 */
export const isPhoneSilenced = ({ silenced }: CallMemory, phone: string, now: number) =>
  now - (silenced.get(phone) ?? Number.NEGATIVE_INFINITY) < CALL_RING_SILENCE_MS;

export function withSilencedPhone(memory: CallMemory, phone: string, now: number): CallMemory {
  const stillSilenced = [...memory.silenced].filter(([other]) => isPhoneSilenced(memory, other, now));
  return { ...memory, silenced: new Map(stillSilenced).set(phone, now) };
}
