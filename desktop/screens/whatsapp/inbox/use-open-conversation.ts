/*
 * Finds the conversation for `openId` and keeps it current while the list around it changes. The
 * list's entry and a copy held here compete, and the newer one is used. Pushes and answers pass
 * through `hear`, which feeds both the list and the held copy. If neither has the conversation
 * once the list was read or has failed, it is fetched by its id. An open conversation with unread
 * messages is marked as read while the window has focus.
 */
import { isNotOlder, markReadKey } from '@core/whatsapp/conversation-list';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { useLatest } from '@screens/kit/use-latest';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { useCallback, useEffect, useRef, useState } from 'react';
import { whatsAppApi } from '../whatsapp-api';
import type { useConversations } from './use-conversations';
import { useWindowFocused } from './use-window-focused';

type List = Pick<ReturnType<typeof useConversations>, 'items' | 'errorKey' | 'merge'>;

// The conversation that staff look at, also when the list doesn't reach back to it. While they look, it is read.
export function useOpenConversation(
  openId: string | null,
  list: List,
  onGone: () => void,
  showToast: ShowToast,
) {
  const errorText = useErrorText();
  const { items, errorKey, merge } = list;
  const [held, setHeld] = useState<WhatsAppConversationDto | null>(null);
  // Id of the last failed fetch. While it equals `openId`, the conversation doesn't count as
  // missing and isn't asked for again.
  const [failedId, setFailedId] = useState<string | null>(null);
  const isFocused = useWindowFocused();
  // Key of the mark-read request on its way, so that a new draw with the same key doesn't send it
  // twice.
  const marking = useRef<string>(null);

  const listed = items?.find(({ id }) => id === openId);
  const known = held?.id === openId ? held : null;
  const open = listed && (!known || isNotOlder(listed, known)) ? listed : known;

  const hear = useCallback(
    (conversation: WhatsAppConversationDto) => {
      merge(conversation);
      if (conversation.id !== openId) return;
      // A late answer may be older than a push that overtook it; then the held copy stays.
      setHeld((last) => (last?.id === openId && !isNotOlder(conversation, last) ? last : conversation));
    },
    [merge, openId],
  );

  // Answers join the list as it is when they come, whatever has been searched for since.
  const hearNow = useLatest(hear);

  useEffect(() => {
    const removers = [
      whatsAppLive.onMessage(({ conversation }) => hear(conversation)),
      whatsAppLive.onConversation(({ conversation }) => hear(conversation)),
    ];
    return () => {
      for (const remove of removers) remove();
    };
  }, [hear]);

  // It left the list, or a search, but stays open.
  useEffect(() => {
    if (listed) setHeld(listed);
  }, [listed]);

  const isListRead = items !== null || errorKey !== null;
  const isMissing = openId !== null && !open && isListRead && failedId !== openId;
  useEffect(() => {
    if (!isMissing || openId === null) return;
    // Turned off by the cleanup, so an answer for a conversation that staff have left changes
    // nothing.
    let isCurrent = true;
    whatsAppApi.conversation(openId).then((answer) => {
      if (!isCurrent) return;
      if (answer.ok) return setHeld(answer.data);
      setFailedId(openId);
      if (answer.status === 404) onGone();
      showToast(errorText(answer.errorKey), 'err');
    });
    return () => {
      isCurrent = false;
    };
  }, [isMissing, openId, onGone, showToast, errorText]);

  useEffect(() => {
    if (!open || open.unreadCount === 0 || !isFocused) return;
    const key = markReadKey(open);
    if (marking.current === key) return;
    marking.current = key;
    whatsAppApi.markRead(open.id).then((answer) => {
      // Cleared only while it is still this request's key, or an early answer would release a
      // later request. It is also cleared after a failure, so the next change of `open` or focus
      // tries again.
      if (marking.current === key) marking.current = null;
      if (answer.ok) hearNow.current(answer.data);
    });
  }, [open, isFocused, hearNow]);

  // After a refusal: the reply window may have closed.
  const reread = useCallback(
    async (id: string) => {
      const answer = await whatsAppApi.conversation(id);
      if (answer.ok) hearNow.current(answer.data);
    },
    [hearNow],
  );

  return { open, reread };
}
