/*
 * Draws one conversation as a row: avatar, name, time and preview of the last message, and at most
 * one mark at the end. A press passes the id up; the row keeps no state. The mark has two sources,
 * the outbox and the unread count, and a reply that could not be sent goes before the count.
 * RowTime words the time by how it lies to today.
 */
import { listTimeKind } from '@core/whatsapp/conversation-list';
import { formatDate, formatInstant, formatShortTime, unreadBadgeLabel } from '@screens/base/format';
import { Badge } from '@screens/kit/badge';
import { classes } from '@screens/kit/classes';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { CircleAlert } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsUnsent } from '../outbox';
import { Avatar, useContactName } from './contact';

/**
 * The row is memoised on these. isOpen is a boolean and not the open id, so choosing another
 * conversation changes this prop for two rows at most; today is a string, compared by value, and
 * changes once a day.
 */
type ConversationRowProps = {
  conversation: WhatsAppConversationDto;
  isOpen: boolean;
  today: string;
  onOpen: (id: string) => void;
};

export const ConversationRow = memo(({ conversation, isOpen, today, onOpen }: ConversationRowProps) => {
  const { t } = useTranslation();
  const name = useContactName(conversation);
  const { id, lastMessageAt, lastMessagePreview, lastDirection, lastOrigin, unreadCount } = conversation;
  const isUnread = unreadCount > 0;
  // The hook stands before the && because it has to run on every render, open or not. The open row
  // goes without the mark, as its thread shows the failure.
  const isUnsent = useIsUnsent(id) && !isOpen;
  // Matters only when the last message went out. Every origin but 'BUSINESS_APP', a bot's too, is
  // told as 'previewYou'.
  const writer = lastOrigin === 'BUSINESS_APP' ? 'previewPhone' : 'previewYou';
  // aria-current is left out when the row is not open; the highlight classes hang on its value
  // being true. The badge is hidden from screen readers, and the sr-only text beside it gives them
  // the count in words.
  return (
    <li className="border-t">
      <button
        type="button"
        aria-current={isOpen || undefined}
        onClick={() => onOpen(id)}
        className="relative flex h-17 w-full items-center gap-3 px-4 text-left -outline-offset-2 transition hover:bg-wash aria-[current=true]:bg-accent-wash aria-[current=true]:before:absolute aria-[current=true]:before:inset-y-0 aria-[current=true]:before:left-0 aria-[current=true]:before:w-1 aria-[current=true]:before:bg-accent max-xl:h-16 max-xl:px-3"
      >
        <Avatar contact={conversation} />
        <span className="grid min-w-0 flex-1 grid-cols-[minmax(0,1fr)_auto] items-center gap-x-2 text-sm text-dim">
          <b className="truncate text-lg font-semibold text-ink">{name}</b>
          {lastMessageAt && <RowTime at={lastMessageAt} today={today} isUnread={isUnread} />}
          <span className={classes('col-start-1 truncate', isUnread && 'text-ink')}>
            {lastDirection === 'OUT' && <b className="font-semibold">{t(`whatsapp.inbox.${writer}`)} </b>}
            {lastMessagePreview}
          </span>
          {isUnsent && (
            <span title={t('whatsapp.inbox.sendFailed')} className="justify-self-end">
              <CircleAlert
                role="img"
                aria-label={t('whatsapp.inbox.sendFailed')}
                className="size-5 text-err"
              />
            </span>
          )}
          {isUnread && !isUnsent && (
            <>
              <Badge aria-hidden variant="accent" className="justify-self-end">
                {unreadBadgeLabel(unreadCount)}
              </Badge>
              <span className="sr-only">{t('whatsapp.inbox.unreadSr', { count: unreadCount })}</span>
            </>
          )}
        </span>
      </button>
    </li>
  );
});

function RowTime({ at, today, isUnread }: { at: string; today: string; isUnread: boolean }) {
  const { t, i18n } = useTranslation();
  const kind = listTimeKind(at, today);
  // Functions and not finished texts, so just the chosen one is formatted. The keys have to cover
  // each kind that listTimeKind can return.
  const texts = {
    time: () => formatShortTime(at, i18n.language),
    yesterday: () => t('whatsapp.inbox.day.yesterday'),
    weekday: () => formatInstant(at, i18n.language, { weekday: 'long' }),
    date: () => formatDate(at, i18n.language),
  };
  return (
    <time dateTime={at} className={classes('text-xs', isUnread && 'font-semibold text-accent')}>
      {texts[kind]()}
    </time>
  );
}
