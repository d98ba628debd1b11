/*
 * Draws one kitchen ticket as a list item: table or order number, waiting time, notes, dishes and
 * the button that reports it ready. The card keeps no state of its own. The caller's `now` gives
 * the minutes waited, the minutes give a tone, and the tone colours both the chip and the frame. A
 * press hands the whole ticket back through `onReady`, and `isBusy` blocks the button meanwhile.
 */
import { elapsedMinutes } from '@core/board/waiting-time';
import { type KitchenTicket, ticketTone } from '@core/kitchen/tickets';
import { lineTitle } from '@core/orders/line-title';
import { formatShortTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { Check } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { shortTableName } from './ready-notice';

const TONE_CHIP = { ok: 'ok', warn: 'warn', late: 'err' } as const;
/**
 * A ticket in good time gets no frame class and keeps the plain border; the keys must stay the
 * same as in TONE_CHIP, as one tone indexes both.
 */
const TONE_FRAME = { ok: undefined, warn: 'border-warn-fill', late: 'border-err-fill' };

type TicketCardProps = {
  ticket: KitchenTicket;
  now: number;
  isBusy: boolean;
  onReady: (ticket: KitchenTicket) => void;
};

export function TicketCard({ ticket, now, isBusy, onReady }: TicketCardProps) {
  const { t, i18n } = useTranslation();
  const { order, isTable, startedAt, lastAt } = ticket;
  // Counted from `startedAt`, while the time printed below the heading is `lastAt`, so the two
  // need not agree. The count moves on only when the caller renders with a newer `now`.
  const minutes = elapsedMinutes(startedAt, now);
  const tone = ticketTone(minutes);
  return (
    <li
      className={classes(
        'flex flex-col gap-2 rounded-card border bg-panel p-4 shadow-card',
        TONE_FRAME[tone],
      )}
    >
      <div className="flex items-start justify-between gap-2">
        <h2 className="min-w-0 text-xl font-semibold wrap-break-word">
          {isTable && order.tableName ? <TableName name={order.tableName} /> : `#${order.dailyNumber}`}
        </h2>
        <Chip tone={TONE_CHIP[tone]}>{t('kitchen.minutes', { count: minutes })}</Chip>
      </div>
      <p className="text-sm text-dim">
        {isTable
          ? t('kitchen.tableRound', { number: order.dailyNumber })
          : ORDER_CHANNEL_LABELS_TR[order.channel]}
        {' · '}
        {t(isTable ? 'kitchen.roundSince' : 'kitchen.since', {
          time: formatShortTime(lastAt, i18n.language),
        })}
      </p>
      {order.note && (
        <p className="rounded-control bg-warn-wash px-3 py-2 text-sm wrap-anywhere">{order.note}</p>
      )}
      <ul className="my-1 flex flex-col gap-2 wrap-anywhere">
        {ticket.lines.map((line) => (
          <TicketLine key={line.id} line={line} />
        ))}
      </ul>
      <Button
        // With another dish on the ticket it is another button: the cook may have set out to press it before.
        key={ticket.lines.map(({ id, qty }) => `${id} ${qty}`).join()}
        variant="outline"
        disabled={isBusy}
        onClick={() => onReady(ticket)}
        className="mt-auto"
      >
        <Check />
        {t('kitchen.ready')}
      </Button>
    </li>
  );
}

// "SALON / SALON-4" breaks after the area, not within the table's own name.
function TableName({ name }: { name: string }) {
  // Only the length of the short name is used to cut the full one, so it has to be the tail of
  // `name`. With "SALON-4" as the tail of "SALON / SALON-4", 15 - 7 leaves the first 8 characters,
  // "SALON / ", outside the unbroken span.
  const ownName = shortTableName(name);
  return (
    <>
      {name.slice(0, name.length - ownName.length)}
      <span className="inline-block max-w-full">{ownName}</span>
    </>
  );
}

function TicketLine({ line }: { line: OrderItemDto }) {
  return (
    <li>
      <div className="text-lg font-semibold">
        {line.qty}× {lineTitle(line)}
      </div>
      {line.modifiers.map(({ id, modifierName }) => (
        <div key={id} className="text-sm text-dim">
          + {modifierName}
        </div>
      ))}
      {line.note && <div className="text-sm font-medium text-warn">! {line.note}</div>}
    </li>
  );
}
