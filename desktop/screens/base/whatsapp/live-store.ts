import type { Dazazedere, Pushes } from '@bridge/contract';
import { createStore, useStore } from 'zustand';

type Listener<Value> = (value: Value) => void;

// A listener that fails keeps no other from hearing.
export function fanOut<Value>(listeners: ReadonlySet<Listener<Value>>, value: Value) {
  for (const listener of listeners) {
    try {
      listener(value);
    } catch (error) {
      console.error('[whatsapp-live] listener failed', error);
    }
  }
}

export function addTo<Item>(set: Set<Item>, item: Item): () => void {
  set.add(item);
  return () => void set.delete(item);
}

// What WhatsApp pushes, for whichever screens listen, and the unread messages of all conversations.
export function createWhatsAppLive() {
  // Null: not known.
  const unread = createStore<{ totalUnread: number | null }>(() => ({ totalUnread: null }));
  const messageListeners = new Set<Listener<Pushes['whatsapp:message']>>();
  const conversationListeners = new Set<Listener<Pushes['whatsapp:conversation']>>();
  const accountListeners = new Set<Listener<Pushes['whatsapp:account']>>();
  const resetListeners = new Set<() => void>();

  function setTotalUnread(totalUnread: number | null) {
    if (totalUnread !== unread.getState().totalUnread) unread.setState({ totalUnread });
  }

  // Answers a function that ends the connection.
  function connect(source: Dazazedere['whatsapp']): () => void {
    const removers = [
      source.onMessage((push) => {
        setTotalUnread(push.totalUnread);
        fanOut(messageListeners, push);
      }),
      source.onConversation((push) => {
        setTotalUnread(push.totalUnread);
        fanOut(conversationListeners, push);
      }),
      source.onAccount((account) => fanOut(accountListeners, account)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }

  return {
    unread,
    setTotalUnread,
    // Whoever was signed in has left.
    reset() {
      setTotalUnread(null);
      fanOut(resetListeners, undefined);
    },
    connect,
    // Each answers a function that removes the listener again.
    onMessage: (listener: Listener<Pushes['whatsapp:message']>) => addTo(messageListeners, listener),
    onConversation: (listener: Listener<Pushes['whatsapp:conversation']>) =>
      addTo(conversationListeners, listener),
    onAccount: (listener: Listener<Pushes['whatsapp:account']>) => addTo(accountListeners, listener),
    onReset: (listener: () => void) => addTo(resetListeners, listener),
  };
}

export const whatsAppLive = createWhatsAppLive();

export const useWhatsAppUnread = () => useStore(whatsAppLive.unread).totalUnread;
