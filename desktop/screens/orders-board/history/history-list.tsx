/*
 * Shows the events of one order as a timeline under a line with their count and the time they
 * span. The times, days, gaps and tones are worked out by historyView from the events and the
 * language; the rows here merely draw them.
 */
import { describeHistoryEvent, statusText } from '@core/orders/history-sentences';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { Hint } from '@screens/kit/hint';
import { StatusDot } from '@screens/kit/status-dot';
import type { OrderHistoryEventDto } from '@shared/domain/orders/order-history';
import { useTranslation } from 'react-i18next';
import { historyView, minutesLabel, type TimelineRow } from './timeline';

export function HistoryList({ events }: { events: readonly OrderHistoryEventDto[] }) {
  const { t, i18n } = useTranslation();
  const { rows, spanMinutes } = historyView(events, i18n.language);
  // False for a span of 0 minutes, as with a single moment, and the summary then ends after the
  // count.
  const span = spanMinutes > 0 && t('audit.span', { span: minutesLabel(t, spanMinutes) });
  return (
    <>
      <Hint>
        {t('audit.summary', { count: events.length })}
        {span && ` · ${span}`}
      </Hint>
      <ol className="flex flex-col">
        {rows.map((row) => (
          <HistoryRow key={row.event.id} row={row} />
        ))}
      </ol>
    </>
  );
}

/**
 * A day heading sits inside the list item of the row that carries it, so the list still has one
 * item per event. A gap is tested against null, so a gap of 0 minutes is still shown.
 */
function HistoryRow({ row: { event, time, day, gapMinutes, tone } }: { row: TimelineRow }) {
  const { t } = useTranslation();
  const { kind, action, actorName, actorKind, meta } = event;
  const isStatus = kind === 'status';
  // The type of a reason in meta isn't certain, so anything but a string is ignored, and an empty
  // one draws nothing. Other events get no separate reason line; their whole event goes to
  // describeHistoryEvent.
  const reason = isStatus && typeof meta?.reason === 'string' && meta.reason;
  return (
    <li>
      {day && <h3 className="pt-3 pb-1 text-sm font-semibold">{day}</h3>}
      <div className="grid grid-cols-[42px_10px_minmax(0,1fr)_auto] gap-x-3 border-t py-2">
        <time dateTime={event.at} className="text-dim">
          {time}
        </time>
        <StatusDot tone={tone} className="mt-1.5" />
        <div className="wrap-anywhere">
          <p className={classes('font-medium', tone === 'err' && 'text-err')}>
            {isStatus ? statusText(t, action) : describeHistoryEvent(t, event, formatMoney)}
          </p>
          {reason && <p className="text-sm">{reason}</p>}
          <p className="text-sm text-dim">{actorName ?? t(`audit.actor.${actorKind}`)}</p>
        </div>
        <span className="text-sm text-dim">{gapMinutes !== null && `+${minutesLabel(t, gapMinutes)}`}</span>
      </div>
    </li>
  );
}
