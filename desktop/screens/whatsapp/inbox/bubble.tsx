/*
 * Draws one message as a bubble: ours sits at the end of the row on a filled ground, the other
 * side's at the start with a border. statusTick reduces the message to at most one tick, and that
 * tick picks the icon, its colour and the row under the bubble, an error for 'failed' and a retry
 * button for 'unsent'. No state is kept here; a retry hands the whole message back to the parent.
 */
import { statusTick, type ThreadMessage, type Tick } from '@core/whatsapp/thread';
import { useErrorText } from '@screens/base/error-text';
import { formatShortTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Check, CheckCheck, CircleAlert, Clock, type LucideIcon } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { BubbleText } from './bubble-text';

/**
 * Keyed by the Tick type, so a tick added in core does not compile until it has an icon here.
 * 'delivered' and 'read' differ by colour alone; 'failed' and 'unsent' look alike and are told
 * apart by their label and the row under the bubble.
 */
const TICKS: Record<Tick, [LucideIcon, string]> = {
  pending: [Clock, ''],
  sent: [Check, ''],
  delivered: [CheckCheck, ''],
  read: [CheckCheck, 'text-ok'],
  failed: [CircleAlert, 'text-err'],
  unsent: [CircleAlert, 'text-err'],
};

/**
 * Bubble is memoised on these two by identity, so an unchanged bubble is skipped while the parent
 * passes the same message object and the same onRetry.
 */
type BubbleProps = { message: ThreadMessage; onRetry: (message: ThreadMessage) => void };

// The side tells who writes. Colour is left for what was read and what went wrong.
export const Bubble = memo(({ message, onRetry }: BubbleProps) => {
  const { t, i18n } = useTranslation();
  const errorText = useErrorText();
  const { direction, at, errorKey, errorTitle } = message;
  const isOurs = direction === 'OUT';
  const tick = statusTick(message);
  return (
    <div
      className={classes(
        'flex max-w-[min(75%,560px)] flex-col gap-1',
        isOurs ? 'items-end self-end' : 'self-start',
      )}
    >
      <div
        className={classes(
          'flex max-w-full flex-wrap items-end gap-x-4 gap-y-1 rounded-card px-3.5 py-2',
          isOurs ? 'bg-wash-strong' : 'border',
        )}
      >
        <div className="flex min-w-0 flex-col gap-1">
          <BubbleText message={message} />
        </div>
        {/* Beside the last line where there is room, else below. */}
        <p className="ml-auto flex items-center gap-1.5 text-xs text-dim">
          {isOurs && <Origin {...message} />}
          <time dateTime={at}>{formatShortTime(at, i18n.language)}</time>
          {tick && <TickIcon tick={tick} />}
        </p>
      </div>
      {tick === 'failed' && (
        <p className="flex flex-wrap items-center justify-end gap-2 text-xs text-dim">
          <Chip tone="err" className="h-auto! py-1 whitespace-normal">
            {errorText(errorKey ?? 'whatsapp.graph_rejected', 'whatsapp.inbox.sendFailed')}
          </Chip>
          {errorTitle}
        </p>
      )}
      {tick === 'unsent' && (
        <div className="flex items-center gap-2">
          <Chip tone="err">{t('whatsapp.inbox.unsent')}</Chip>
          <Button variant="outline" size="xs" onClick={() => onRetry(message)}>
            {t('whatsapp.inbox.retry')}
          </Button>
        </div>
      )}
    </div>
  );
});

function TickIcon({ tick }: { tick: Tick }) {
  const { t } = useTranslation();
  // The capital in Icon is needed: JSX takes a lower-case name for an HTML element.
  const [Icon, tone] = TICKS[tick];
  const label = t(`whatsapp.inbox.tick.${tick}`);
  return (
    <span title={label}>
      <Icon aria-label={label} role="img" className={classes('size-4', tone)} />
    </span>
  );
}

function Origin({ origin, sentByStaffName }: Pick<ThreadMessage, 'origin' | 'sentByStaffName'>) {
  const { t } = useTranslation();
  // A null or empty name draws nothing, so a staff message stored without a name shows just its
  // time and tick.
  const names = {
    CUSTOMER: null,
    STAFF: sentByStaffName,
    BUSINESS_APP: t('whatsapp.inbox.origin.phone'),
    BOT: t('whatsapp.inbox.origin.bot'),
    HISTORY: t('whatsapp.inbox.origin.history'),
  };
  const name = names[origin];
  if (!name) return null;
  return (
    <b className={classes('font-semibold', origin === 'BUSINESS_APP' && 'rounded-full border px-1.5')}>
      {name}
    </b>
  );
}
