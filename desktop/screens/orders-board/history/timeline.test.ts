/*
 * Feeds hand-made events to historyView and checks the rows that come back. One test follows clock
 * times, gaps, day headings and the whole span across a midnight, the other the tone of each row.
 * Events are written in UTC, while the expected texts are in Istanbul time, three hours ahead.
 */
import '@screens/i18n/start';
import type { OrderHistoryEventDto } from '@shared/domain/orders/order-history';
import i18next from 'i18next';
import { expect, test } from 'vitest';
import { historyView, minutesLabel } from './timeline';

const at = (time: string, changes: Partial<OrderHistoryEventDto> = {}): OrderHistoryEventDto => ({
  id: time,
  at: `2026-12-21T${time}.000Z`,
  kind: 'status',
  action: 'ACCEPTED',
  actorName: null,
  actorKind: 'SYSTEM',
  meta: null,
  ...changes,
});

test('the time between events, and a new day after midnight in Istanbul', () => {
  // 20:45:59 is 59 seconds after the event before and gets no gap, 20:47:29 is 90 seconds later
  // and rounds to 2, and 21:01:00 is 13 minutes 31 seconds later and rounds to 14.
  const { rows, spanMinutes } = historyView(
    [at('20:45:00'), at('20:45:59'), at('20:47:29'), at('21:01:00'), at('22:00:00')],
    'tr',
  );
  expect(rows.map(({ time, gapMinutes, day }) => [time, gapMinutes, day])).toEqual([
    ['23:45', null, '21 Aralık Pazartesi'],
    ['23:45', null, null],
    ['23:47', 2, null],
    ['00:01', 14, '22 Aralık Salı'],
    ['01:00', 59, null],
  ]);
  // From 20:45 to 22:00 is 75 minutes.
  expect(minutesLabel(i18next.t, spanMinutes)).toBe('1 sa 15 dk');
  expect(historyView([at('20:45:00')], 'tr').spanMinutes).toBe(0);
});

test('what took something away stands out', () => {
  const tones = [
    at('01:00:00'),
    at('02:00:00', { action: 'READY' }),
    at('03:00:00', { action: 'REJECTED' }),
    at('04:00:00', { kind: 'audit', action: 'LINE_ADJUSTED', meta: { from: 3, to: 1 } }),
    at('05:00:00', { kind: 'audit', action: 'LINE_ADJUSTED', meta: { from: 1, to: 3 } }),
  ];
  expect(historyView(tones, 'tr').rows.map(({ tone }) => tone)).toEqual([
    'neutral',
    'warn',
    'err',
    'err',
    'neutral',
  ]);
});
