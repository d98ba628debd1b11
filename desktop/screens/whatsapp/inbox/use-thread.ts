/*
 * Holds one conversation's messages and joins three sources: pages read from the cloud, pushed
 * messages, and replies written here that the cloud hasn't given back yet. `refresh` reads the
 * newest page at the start and whenever `useKeepReading` calls it, `loadOlder` extends the list at
 * its beginning, and `apply` adds a single message. Written replies are never stored in `held`;
 * they are merged in only for the result.
 */
import {
  type HeldMessages,
  mergeMessages,
  type ThreadMessage,
  withMessage,
  withNewestPage,
} from '@core/whatsapp/thread';
import { reconnected, useKeepReading } from '@screens/base/keep-reading';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import type { WhatsAppMessageDto } from '@shared/records/whatsapp/messages';
import { useCallback, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { confirmSent, useWrittenMessages } from '../outbox';
import { whatsAppApi } from '../whatsapp-api';

// The messages of one conversation for as long as it is open. A component for another conversation needs another `key`.
export function useThread(conversationId: string) {
  const [held, setHeld] = useState<HeldMessages>({ messages: [], hasMore: false });
  const [isRead, setIsRead] = useState(false);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const [isLoadingOlder, setIsLoadingOlder] = useState(false);

  // Has no dependencies, so it stays the same function while the component lives. `post` in the
  // thread depends on it.
  const apply = useCallback(
    (message: WhatsAppMessageDto) => setHeld((known) => withMessage(known, message)),
    [],
  );

  const refresh = useCallback(async () => {
    const answer = await whatsAppApi.messages(conversationId, null);
    // A failed read leaves the held messages and `isRead` alone, so what was read before stays
    // visible beside the error.
    setErrorKey(answer.ok ? null : answer.errorKey);
    if (!answer.ok) return;
    setHeld((known) => withNewestPage(known, answer.data));
    setIsRead(true);
    confirmSent(answer.data.items);
  }, [conversationId]);

  useEffect(() => void refresh(), [refresh]);
  useKeepReading(refresh, { pushes: [reconnected] });
  useEffect(
    () =>
      whatsAppLive.onMessage(({ message }) => {
        if (message.conversationId === conversationId) apply(message);
      }),
    [conversationId, apply],
  );

  async function loadOlder() {
    // The first held message serves as the cursor, which needs the list to run from oldest to
    // newest.
    const [oldest] = held.messages;
    if (!oldest || isLoadingOlder) return;
    setIsLoadingOlder(true);
    const answer = await whatsAppApi.messages(conversationId, oldest.id);
    setIsLoadingOlder(false);
    // `hasMore` stays as it was, so the older page can be asked for again.
    if (!answer.ok) return;
    const { items, hasMore } = answer.data;
    setHeld((known) =>
      // The conversation has been read anew meanwhile, and begins elsewhere.
      known.messages[0]?.id === oldest.id
        ? { messages: mergeMessages(known.messages, items), hasMore }
        : known,
    );
  }

  // What was written here leaves after the cloud's copy has come: the message never blinks.
  const written = useDeferredValue(useWrittenMessages());
  const messages = useMemo((): readonly ThreadMessage[] => {
    const known = new Set(held.messages.map(({ id }) => id));
    // When an id is in both, the held copy wins and the written one is dropped, so no message
    // shows twice.
    const open = written.filter(
      (message) => message.conversationId === conversationId && !known.has(message.id),
    );
    return open.length === 0 ? held.messages : mergeMessages(held.messages, open);
  }, [held.messages, written, conversationId]);

  return { messages, hasMore: held.hasMore, isRead, errorKey, isLoadingOlder, loadOlder, apply };
}
