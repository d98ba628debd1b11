/*
 * Draws one open WhatsApp conversation: a header with the contact and the reply window, the
 * messages day by day, and the reply box. Messages come from `useThread`, are split by
 * `groupByDay`, and each `Day` draws its bubbles. A new reply runs through `send` into `post`,
 * while a retry from a bubble enters at `post` directly; both pass `apply` on, so that the result
 * can join the thread. The scroll pane and the `isAtEnd` flag are shared with `useKeptPlace`:
 * scrolling and sending write the flag, and the hook reads it when messages change.
 */
import { composerBlock, orderLinkBlock, type ReplyWindow, replyWindow } from '@core/whatsapp/reply-window';
import {
  type DayOfMessages,
  dayInstant,
  dayLabel,
  groupByDay,
  type ThreadMessage,
} from '@core/whatsapp/thread';
import { useErrorText } from '@screens/base/error-text';
import { formatInstant } from '@screens/base/format';
import { useSessionUser } from '@screens/base/session';
import type { ShowToast } from '@screens/base/show-toast';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { ErrorBox } from '@screens/kit/error-box';
import { MoreButton } from '@screens/kit/more-button';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { type ComponentProps, memo, useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isRefusal, sendMessage, sendOrderLink, writtenMessage } from '../outbox';
import { Bubble } from './bubble';
import { Composer } from './composer';
import { Avatar, phoneOf, useContactName } from './contact';
import { useKeptPlace } from './use-kept-place';
import { useThread } from './use-thread';

// So close to the end, whoever reads wants to see what comes next.
const STICK_SLACK_PX = 120;

type ThreadProps = {
  conversation: WhatsAppConversationDto;
  account: WhatsAppAccountDto | null;
  /**
   * Comes from the parent, so the reply window and the day labels move on only when a new value is
   * passed.
   */
  now: number;
  showToast: ShowToast;
  // The cloud refused a message: it may know more of the conversation.
  onRefused: (conversationId: string) => void;
};

// Drawn anew, by its `key`, for each conversation.
export const Thread = memo(({ conversation, account, now, showToast, onRefused }: ThreadProps) => {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const staffName = useSessionUser()?.name ?? null;
  const { id } = conversation;
  const { messages, hasMore, isRead, errorKey, isLoadingOlder, loadOlder, apply } = useThread(id);
  const [isSendingLink, setIsSendingLink] = useState(false);
  const days = useMemo(() => groupByDay(messages), [messages]);
  const { pane, isAtEnd, keepPlace } = useKeptPlace(messages);
  const name = useContactName(conversation);
  // One reading feeds the chip, the reply box and both of its blocks, so they can't disagree
  // within one draw.
  const leftToReply = replyWindow(conversation, now);
  // A number rather than a Date: `isSameDay` compares it with ===, and a new Date object at each
  // draw would make every day draw again.
  const today = dayInstant(istanbulBusinessDate(now)).getTime();

  const isOnScreen = useIsOnScreen();
  // Memoized because `post` depends on it, and `post` is what each `Day` compares as `onRetry`.
  const tellError = useCallback(
    (errorKey: string) => {
      const text = errorText(errorKey);
      // Staff may be with the next guest already.
      showToast(isOnScreen.current ? text : `${name}: ${text}`, 'err');
    },
    [name, showToast, errorText, isOnScreen],
  );

  // Sends a new message, or one that a bubble tries again. A change of its identity draws all days
  // anew, so its dependencies should stay as steady as they can.
  const post = useCallback(
    async (message: ThreadMessage) => {
      const failure = await sendMessage(message, apply);
      if (!failure) return;
      // Without an answer, the message itself says so to whoever looks at it.
      if (isRefusal(failure) || !isOnScreen.current) tellError(failure.errorKey);
      // Only a 409 has the parent look at the conversation again; other refusals end with the
      // toast.
      if (failure.status === 409) onRefused(message.conversationId);
    },
    [apply, tellError, onRefused, isOnScreen],
  );

  function send(text: string) {
    // Set before the message joins the list: `useKeptPlace` then scrolls to the end, so a reply is
    // seen even by someone who had been reading further up.
    isAtEnd.current = true;
    post(writtenMessage(id, text, staffName));
  }

  async function sendLink() {
    setIsSendingLink(true);
    const answer = await sendOrderLink(id);
    setIsSendingLink(false);
    // Without an answer there is neither a toast nor a message to add. The busy state has been
    // cleared before this, so the button doesn't stay blocked.
    if (!answer) return;
    if (!answer.ok) return tellError(answer.errorKey);
    apply(answer.data);
    // The call can succeed while the message it returns is FAILED. That message still joins the
    // thread, but no toast claims that the link was sent.
    if (answer.data.status !== 'FAILED') showToast(t('whatsapp.inbox.linkSent'));
  }

  return (
    <section
      aria-label={name}
      className="flex min-h-0 flex-col overflow-clip rounded-card border bg-panel shadow-card"
    >
      <header className="shrink-0 border-b px-4 py-3 max-xl:px-3 max-xl:py-2">
        <Column className="flex items-center gap-3">
          <Avatar contact={conversation} />
          <div className="min-w-0 flex-1">
            <h2 className="truncate text-lg font-semibold">{name}</h2>
            <ContactLine conversation={conversation} name={name} />
          </div>
          <WindowChip {...leftToReply} />
        </Column>
      </header>
      <div
        ref={pane}
        onScroll={({ currentTarget: { scrollHeight, scrollTop, clientHeight } }) => {
          // What is left below the visible part. With a height of 2000, a pane of 600 and a
          // scrollTop of 1300, 100 px are left, which is under 120 and counts as the end; at 1200
          // it is 200 and doesn't. The flag is a ref, so scrolling causes no new draw.
          isAtEnd.current = scrollHeight - scrollTop - clientHeight < STICK_SLACK_PX;
        }}
        className="min-h-0 flex-1 overflow-y-auto px-4 py-3 contain-strict max-xl:px-3"
      >
        <Column className="flex min-h-full flex-col justify-end gap-2">
          <MoreButton
            hasMore={hasMore}
            isLoading={isLoadingOlder}
            onMore={() => {
              // The height and position have to be noted before the older page joins. If the
              // height was 2000 at scrollTop 50 and grows to 3000, `useKeptPlace` sets 50 + 3000 -
              // 2000 = 1050, and the same lines stay in view.
              keepPlace();
              loadOlder();
            }}
          >
            {t('whatsapp.inbox.olderMessages')}
          </MoreButton>
          {days.map(({ day, messages }) => (
            <Day key={day} day={day} messages={messages} today={today} onRetry={post} />
          ))}
          {errorKey && <ErrorBox>{errorText(errorKey)}</ErrorBox>}
          {!isRead && !errorKey && <Notice>{t('common.loading')}</Notice>}
          {isRead && messages.length === 0 && <Notice>{t('whatsapp.inbox.threadEmpty')}</Notice>}
        </Column>
      </div>
      <footer className="border-t p-3 max-xl:p-2">
        <Column>
          <Composer
            conversationId={id}
            block={composerBlock(account, leftToReply)}
            linkBlock={orderLinkBlock(account, leftToReply, conversation)}
            replyWindow={leftToReply}
            isSendingLink={isSendingLink}
            onSend={send}
            onSendLink={sendLink}
          />
        </Column>
      </footer>
    </section>
  );
});

// Head, messages and reply box share a column no wider than the eye follows.
const Column = ({ className, ...column }: ComponentProps<'div'>) => (
  <div className={classes('mx-auto max-w-220', className)} {...column} />
);

const Notice = ({ children }: { children: string }) => (
  <p role="status" className="py-8 text-center text-sm text-dim">
    {children}
  </p>
);

/**
 * The phone is left out when the heading already shows it as the name, so it never stands there
 * twice. A customer with zero orders still gets the count; the other text is for contacts without
 * a customer record.
 */
function ContactLine({ conversation, name }: { conversation: WhatsAppConversationDto; name: string }) {
  const { t } = useTranslation();
  const phone = phoneOf(conversation);
  const { customer } = conversation;
  const known = customer
    ? t('whatsapp.inbox.orderCount', { count: customer.orderCount })
    : t('whatsapp.inbox.notACustomer');
  return (
    <p className="truncate text-sm text-dim">{phone && phone !== name ? `${phone} · ${known}` : known}</p>
  );
}

const MINUTES_PER_HOUR = 60;

/**
 * A window in the state `never` gets no chip at all. States without a case of their own fall to
 * the default, which reads `minutesLeft`.
 */
function WindowChip(replyWindow: ReplyWindow) {
  const { t } = useTranslation();
  switch (replyWindow.state) {
    case 'never':
      return null;
    case 'closed':
      return <Chip tone="warn">{t('whatsapp.inbox.window.closed')}</Chip>;
    case 'closingSoon':
      return (
        <Chip tone="warn">{t('whatsapp.inbox.window.closingChip', { count: replyWindow.minutesLeft })}</Chip>
      );
    default: {
      // Rounded down, so the chip never promises more time than is left: 119 minutes show as 1
      // hour, 120 as 2.
      const count = Math.floor(replyWindow.minutesLeft / MINUTES_PER_HOUR);
      return <Chip>{t('whatsapp.inbox.window.open', { count })}</Chip>;
    }
  }
}

type DayProps = DayOfMessages & { today: number; onRetry: (message: ThreadMessage) => void };

// A new message draws its own day anew, not the thousands before it.
const isSameDay = (last: DayProps, next: DayProps) =>
  last.today === next.today &&
  last.onRetry === next.onRetry &&
  last.messages.length === next.messages.length &&
  last.messages.every((message, index) => message === next.messages[index]);

/**
 * The comparison leaves out `day`, which is also the key, so another day is another element.
 * Messages are compared by identity: a changed message has to be a new object, or its bubble keeps
 * showing the old one.
 */
const Day = memo(({ day, messages, today, onRetry }: DayProps) => {
  const label = useDayText(day, today);
  return (
    <section aria-label={label} className="flex flex-col gap-2">
      <h3 className="py-1 text-center text-xs text-dim">{label}</h3>
      {messages.map((message) => (
        <Bubble key={message.id} message={message} onRetry={onRetry} />
      ))}
    </section>
  );
}, isSameDay);

/**
 * `now` is the start value of today's date that `Thread` derived, not the time of the clock. Days
 * other than today and yesterday are written out with their weekday, and the year is added only
 * for the kind `dateWithYear`.
 */
function useDayText(day: string, now: number): string {
  const { t, i18n } = useTranslation();
  const kind = dayLabel(day, now);
  if (kind === 'today' || kind === 'yesterday') return t(`whatsapp.inbox.day.${kind}`);
  return formatInstant(dayInstant(day), i18n.language, {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    year: kind === 'dateWithYear' ? 'numeric' : undefined,
  });
}
