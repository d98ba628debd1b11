/*
 * Turns the events of an order into timeline rows and the minutes from the first event to the
 * last. A row is worked out from its event and the one before it, so the events must arrive oldest
 * first: nothing here sorts them. minutesLabel puts a number of minutes into words.
 */
import { isRemovalEvent } from '@core/orders/history-sentences';
import type { Translate } from '@core/translate';
import { formatInstant, formatShortTime } from '@screens/base/format';
import type { Tone } from '@screens/kit/status-dot';
import type { OrderHistoryEventDto } from '@shared/domain/orders/order-history';

const MINUTE_MS = 60_000;

const STATUS_TONE: Readonly<Record<string, Tone>> = {
  NEW: 'info',
  READY: 'warn',
  ON_THE_WAY: 'info',
  DELIVERED: 'ok',
  COMPLETED: 'ok',
  CANCELLED: 'err',
  REJECTED: 'err',
};

/**
 * A removal is asked for first, so it is red whatever its kind. Actions outside the table, such as
 * ACCEPTED, and other audit events end as neutral.
 */
function toneOf(event: OrderHistoryEventDto): Tone {
  if (isRemovalEvent(event)) return 'err';
  return (event.kind === 'status' && STATUS_TONE[event.action]) || 'neutral';
}

export type TimelineRow = {
  event: OrderHistoryEventDto;
  time: string;
  // Only on the first event of a day.
  day: string | null;
  // Since the event before, when that was a minute ago or longer.
  gapMinutes: number | null;
  tone: Tone;
};

const msBetween = (from: OrderHistoryEventDto, to: OrderHistoryEventDto) =>
  Date.parse(to.at) - Date.parse(from.at);

export function historyView(events: readonly OrderHistoryEventDto[], language: string) {
  const dayOf = ({ at }: OrderHistoryEventDto) =>
    formatInstant(at, language, { weekday: 'long', day: 'numeric', month: 'long' });

  const rows = events.map((event, index): TimelineRow => {
    const before = events[index - 1];
    // The first event has nothing before it, and its 0 becomes a null gap below.
    const gapMs = before ? msBetween(before, event) : 0;
    const day = dayOf(event);
    return {
      event,
      time: formatShortTime(event.at, language),
      day: before && dayOf(before) === day ? null : day,
      gapMinutes: gapMs < MINUTE_MS ? null : Math.round(gapMs / MINUTE_MS),
      tone: toneOf(event),
    };
  });

  const first = events[0];
  const last = events.at(-1);
  // Rounded from the whole span, not added up from the gaps: two gaps of 90 seconds show as 2 and
  // 2, but the span is 3. No events give 0.
  const spanMinutes = first && last ? Math.round(msBetween(first, last) / MINUTE_MS) : 0;
  return { rows, spanMinutes };
}

export const minutesLabel = (t: Translate, minutes: number): string =>
  minutes < 60
    ? t('audit.minutes', { count: minutes })
    : t('audit.hoursMinutes', { h: Math.floor(minutes / 60), m: minutes % 60 });
