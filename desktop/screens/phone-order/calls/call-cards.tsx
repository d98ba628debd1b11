/*
 * Shows a floating column of cards for calls other than the one in hand: first those still
 * waiting, then the missed ones. Opening a waiting call promotes it in the deck, while a missed
 * one is reopened; closing a card takes a separate path for each kind. One card component draws
 * both and tells them apart by whether it has a lateness.
 */
import { callerPhoneText } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { PhoneIncoming, PhoneMissed, X } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Lateness } from './call-lateness';
import { reopenCall } from './reopen-call';
import { callDeck } from './use-call-deck';
import { WaitingTime } from './waiting-time';

type CallCardsProps = {
  waiting: readonly IncomingCallPush[];
  missed: readonly IncomingCallPush[];
  /**
   * Asked only for waiting calls; missed ones get null.
   */
  latenessOf: (callId: string) => Lateness;
};

// Beside the call that staff have before them: the others that wait, and those that nobody took.
export function CallCards({ waiting, missed, latenessOf }: CallCardsProps) {
  const { t } = useTranslation();
  // Who was missed may be ringing again.
  const onlyMissed = missed.filter(({ id }) => !waiting.some((call) => call.id === id));
  // Waiting a with missed a and b leaves only b as missed, so a gets one card and the keys stay
  // unique. With no cards at all, nothing is rendered.
  if (waiting.length + onlyMissed.length === 0) return null;
  // The column itself lets presses through to the screen beneath; only the cards in it take them.
  return (
    <section
      aria-label={t('callPopup.waitingCalls')}
      aria-live="polite"
      className="pointer-events-none fixed top-14 right-0 z-40 flex max-h-[calc(100dvh-3.5rem)] w-81 flex-col gap-2 overflow-y-auto p-4 *:pointer-events-auto print:hidden"
    >
      {waiting.map((call) => (
        <CallCard
          key={call.id}
          call={call}
          lateness={latenessOf(call.id)}
          onOpen={() => callDeck.promote(call.id)}
          onDismiss={() => callDeck.dismiss(call.id)}
        />
      ))}
      {onlyMissed.map((call) => (
        <CallCard
          key={call.id}
          call={call}
          lateness={null}
          onOpen={() => reopenCall(call)}
          onDismiss={() => callDeck.dismissMissed(call.id)}
        />
      ))}
    </section>
  );
}

type CallCardProps = {
  call: IncomingCallPush;
  // Null for a missed call.
  lateness: Lateness | null;
  /**
   * For a waiting call this promotes it in the deck; for a missed one it goes through reopenCall.
   */
  onOpen: () => void;
  onDismiss: () => void;
};

/**
 * Class names are written out in full because Tailwind finds them by scanning the source; names
 * put together at run time would get no styles.
 */
const EDGES = { fresh: 'border-glass-border', warn: 'border-warn-fill', urgent: 'border-err' };
const WORDS = { fresh: 'text-dim', warn: 'text-warn', urgent: 'text-err' };

function CallCard({ call: { customer, phone }, lateness, onOpen, onDismiss }: CallCardProps) {
  const { t } = useTranslation();
  // A missed call has no urgency and falls back to 'fresh', which gives it the plain edge; its red
  // icon marks it instead.
  const urgency = lateness?.urgency ?? 'fresh';
  const Icon = lateness ? PhoneIncoming : PhoneMissed;
  // Opening and closing are two buttons side by side, as one button may not contain another. An
  // empty name falls back to the unknown caller just as a missing customer does. The waiting time
  // appears only from 'warn' on, so a fresh call shows just that it rings.
  return (
    <article
      className={classes(
        'flex shrink-0 items-center rounded-card border bg-glass pr-1.5 shadow-float backdrop-blur-sm',
        EDGES[urgency],
      )}
    >
      <button
        type="button"
        title={t('callPopup.openCall')}
        onClick={onOpen}
        className="flex min-w-0 flex-1 items-center gap-3 rounded-card py-1.5 pl-3.5 text-left"
      >
        <Icon aria-hidden className={lateness ? undefined : 'text-err'} />
        <span className="min-w-0 flex-1 text-sm wrap-anywhere">
          <span className="block truncate text-base font-semibold">
            {customer?.name || t('callPopup.unknownCaller')}
          </span>
          <span className="block truncate text-dim">
            {callerPhoneText(phone) ?? t('callPopup.maskedNumber')}
          </span>
          <span className={classes('block text-xs font-semibold', WORDS[urgency])}>
            {t(lateness ? 'callPopup.ringing' : 'callPopup.missedCall')}{' '}
            {lateness && urgency !== 'fresh' && <WaitingTime seconds={lateness.waitSeconds} />}
          </span>
        </span>
      </button>
      <IconButton label={t('common.close')} onClick={onDismiss}>
        <X />
      </IconButton>
    </article>
  );
}
