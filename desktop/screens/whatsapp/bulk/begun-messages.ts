/*
 * Remembers for each customer list which message was begun and whom it has reached, in a store
 * that is copied to the device at each change. Stored content that doesn't fit the schema counts
 * as nothing begun.
 */
import { type BegunMessage, begunMessageSchema } from '@core/whatsapp/begun-message';
import { readStoredJson, writeStored } from '@screens/base/device-storage';
import * as z from 'zod';
import { createStore, useStore } from 'zustand';

const STORAGE_KEY = 'dazazedere.bulk.begun';
const begunSchema = z.record(z.string(), begunMessageSchema);

// By list. Taking a call closes the screen, and the sending with it.
const begun = createStore<Record<string, BegunMessage>>(
  () => begunSchema.safeParse(readStoredJson(STORAGE_KEY)).data ?? {},
);
begun.subscribe((messages) => writeStored(STORAGE_KEY, JSON.stringify(messages)));

export const useBegunMessage = (listId: string | undefined): BegunMessage | undefined =>
  useStore(begun, (messages) => (listId ? messages[listId] : undefined));

/**
 * Replaces what was begun for this list; setState merges, so other lists keep theirs.
 */
export const noteBegun = (listId: string, message: Omit<BegunMessage, 'reachedIds' | 'at'>) =>
  begun.setState({ [listId]: { ...message, reachedIds: [], at: new Date().toISOString() } });

/**
 * Does nothing for a list without a begun message.
 */
export function noteReached(listId: string, customerId: string) {
  const message = begun.getState()[listId];
  if (message) begun.setState({ [listId]: { ...message, reachedIds: [...message.reachedIds, customerId] } });
}
