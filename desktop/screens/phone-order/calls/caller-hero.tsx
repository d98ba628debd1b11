/*
 * Shows the head of the caller popup: a round badge, the name and number, and the state of the
 * call. A missing name or number gets a dimmed substitute text, so neither line stays blank.
 * CallerHero passes all props but the call on to CallState, which shows a dot and a word for a
 * fresh call and a coloured chip with the waiting time for a late one.
 */
import { callerPhoneText, initialsOf } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { StatusDot } from '@screens/kit/status-dot';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { Phone, UserRound } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import type { Lateness } from './call-lateness';
import type { CallStatus } from './call-status';
import { WaitingTime } from './waiting-time';

/**
 * The satisfies check makes a status without a text key a compile error, while as const keeps the
 * exact keys for t.
 */
const STATUS_KEY = {
  ringing: 'callPopup.ringing',
  answered: 'callPopup.answered',
  missed: 'callPopup.missedCall',
} as const satisfies Record<CallStatus, string>;

// Who is calling, from which number, and whether somebody has answered.
export function CallerHero({ call, ...state }: { call: IncomingCallPush } & CallStateProps) {
  const { t } = useTranslation();
  const { customer, phone } = call;
  // A name of blanks alone becomes empty and is treated like no name, in the badge as in the text.
  const name = customer?.name?.trim();
  const number = callerPhoneText(phone);
  // A customer on file without a name is told apart from a caller who is not on file.
  const nameless = t(customer ? 'callPopup.unnamedCustomer' : 'callPopup.unknownCaller');
  return (
    <div className="flex items-center gap-4">
      <span
        aria-hidden
        className={classes(
          'grid size-16 shrink-0 place-items-center rounded-full text-xl font-semibold [&_.lucide]:size-7',
          customer ? 'bg-accent-wash text-accent' : 'bg-wash text-dim',
        )}
      >
        {name ? initialsOf(name) : customer ? <UserRound /> : <Phone />}
      </span>
      <div className="min-w-0 flex-1 text-lg">
        <p className={classes('text-xl font-semibold wrap-anywhere', !name && 'text-dim')}>
          {name || nameless}
        </p>
        <p className={classes(!number && 'text-dim')}>{number ?? t('callPopup.maskedNumber')}</p>
      </div>
      <CallState {...state} />
    </div>
  );
}

type CallStateProps = Lateness & { status: CallStatus };

// The dot beside the word.
const RINGING = '*:first:animate-pulse *:first:[animation-duration:1.6s] *:first:motion-reduce:animate-none';

function CallState({ status, urgency, waitSeconds }: CallStateProps) {
  const { t } = useTranslation();
  // False for calls that no longer ring, which leaves the dot still.
  const look = status === 'ringing' && RINGING;
  const text = t(STATUS_KEY[status]);
  return (
    <div role="status" className="shrink-0 font-medium">
      {urgency === 'fresh' ? (
        <span className={classes('flex items-center gap-2', look)}>
          <StatusDot tone={status === 'missed' ? 'warn' : 'ok'} />
          {text}
        </span>
      ) : (
        <Chip tone={urgency === 'warn' ? 'warn' : 'err'} className={classes('h-8.5 px-3.5 text-base', look)}>
          {text} · <WaitingTime seconds={waitSeconds} />
        </Chip>
      )}
    </div>
  );
}
