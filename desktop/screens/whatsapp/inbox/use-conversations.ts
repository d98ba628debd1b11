import {
  appendConversations,
  type ConversationFilter,
  mergeConversation,
  withFirstPage,
} from '@core/whatsapp/conversation-list';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { useLatest } from '@screens/kit/use-latest';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { useCallback, useEffect, useRef, useState } from 'react';
import { whatsAppApi } from '../whatsapp-api';

type Conversations = {
  // Null: not read yet.
  items: readonly WhatsAppConversationDto[] | null;
  errorKey: string | null;
  // Where the next page begins; null: there is none.
  cursor: string | null;
  isLoadingMore: boolean;
};

const UNREAD: Conversations = { items: null, errorKey: null, cursor: null, isLoadingMore: false };

// What comes in while a page is on its way is newer than that page.
type Reading = { heard: WhatsAppConversationDto[] };

// The restaurant's conversations, page by page. Pushes keep them current.
export function useConversations(filter: ConversationFilter, q: string, keepId: string | null) {
  const [list, setList] = useState(UNREAD);
  const newest = useLatest({ list, keepId });
  const reading = useRef<Reading>(null);

  const read = useCallback(
    async (cursor: string | null) => {
      const own: Reading = { heard: [] };
      reading.current = own;
      const answer = await whatsAppApi.conversations({ filter, q, cursor });
      // A newer one has taken its place.
      if (reading.current !== own) return;
      reading.current = null;
      if (!answer.ok) {
        const { errorKey } = answer;
        // A further page can simply be asked for again.
        setList((known) => ({
          ...known,
          errorKey: cursor === null ? errorKey : known.errorKey,
          isLoadingMore: false,
        }));
        return;
      }
      const { items, nextCursor, totalUnread } = answer.data;
      if (own.heard.length === 0) whatsAppLive.setTotalUnread(totalUnread);
      const { keepId } = newest.current;
      setList((known) => {
        // Conversations that were read elsewhere leave the unread ones.
        const joined =
          cursor === null && filter === 'all' && known.items && withFirstPage(known.items, items);
        const next = joined ? known.cursor : nextCursor;
        const listed = joined || (cursor === null ? items : appendConversations(known.items ?? [], items));
        const view = { filter, q, keepId };
        return {
          items: own.heard.reduce(
            (merged, conversation) => mergeConversation(merged, conversation, view, next !== null),
            listed,
          ),
          errorKey: null,
          cursor: next,
          isLoadingMore: false,
        };
      });
    },
    [filter, q, newest],
  );

  const reload = useCallback(() => {
    setList((known) => ({ ...known, isLoadingMore: false }));
    return read(null);
  }, [read]);

  useEffect(() => {
    setList(UNREAD);
    read(null);
    return () => {
      reading.current = null;
    };
  }, [read]);

  function loadMore() {
    const { cursor } = list;
    // The first page is on its way, and may bring another end.
    if (cursor === null || reading.current) return;
    setList((known) => ({ ...known, isLoadingMore: true }));
    read(cursor);
  }

  const merge = useCallback(
    (conversation: WhatsAppConversationDto) => {
      reading.current?.heard.push(conversation);
      const view = { filter, q, keepId: newest.current.keepId };
      setList((known) => {
        if (!known.items) return known;
        const items = mergeConversation(known.items, conversation, view, known.cursor !== null);
        return items === known.items ? known : { ...known, items };
      });
    },
    [filter, q, newest],
  );

  return { ...list, hasMore: list.cursor !== null, reload, loadMore, merge };
}
