/*
 * Pins how the stamps of an order become spans, an average and a short Turkish text. One helper
 * fixes the creation at 12:00, so a case only names the pickup and the delivery.
 */
import { expect, test } from 'vitest';
import * as deliveryTime from './delivery-time';

const MINUTE = 60_000;
const at = (time: string) => `2025-03-01T${time}:00.000Z`;
const delivered = (pickedUpAt: string | null, deliveredAt: string | null) => ({
  createdAt: at('12:00'),
  pickedUpAt,
  deliveredAt,
});

test.each([
  { name: 'an ordinary one', order: delivered(at('12:20'), at('12:30')), road: 10, total: 30 },
  { name: 'one that was never picked up', order: delivered(null, at('12:30')), road: null, total: 30 },
  {
    name: 'one picked up after its delivery',
    order: delivered(at('12:31'), at('12:30')),
    road: null,
    total: 30,
  },
  { name: 'one on its way', order: delivered(at('12:20'), null), road: null, total: null },
])('the spans of $name', ({ order, road, total }) => {
  // The && passes null through and turns minutes into milliseconds otherwise.
  expect(deliveryTime.deliverySpans(order)).toEqual({
    roadMs: road && road * MINUTE,
    totalMs: total && total * MINUTE,
  });
});

test('the average leaves out orders without a road time', () => {
  const orders = [
    delivered(at('12:20'), at('12:30')),
    delivered(null, at('12:30')),
    delivered(at('12:20'), at('12:41')),
  ];
  // The road times are 10 and 21 minutes. Counting the order without a pickup as 0 would give
  // about 10.3 instead of 15.5.
  expect(deliveryTime.averageRoadMs(orders)).toBe(15.5 * MINUTE);
  expect(deliveryTime.averageRoadMs([delivered(null, null)])).toBeNull();
});

// 119 minutes and 40 seconds must round up to 120 before the hours are split off, or it would read
// "1 sa 60 dk".
test.each([
  [59_999, '<1 dk'],
  [MINUTE, '1 dk'],
  [59.5 * MINUTE, '60 dk'],
  [60 * MINUTE, '1 sa'],
  [90 * MINUTE, '1 sa 30 dk'],
  [119 * MINUTE + 40_000, '2 sa'],
  [120 * MINUTE, '2 sa'],
])('%d ms read "%s"', (ms, text) => {
  expect(deliveryTime.formatDuration(ms)).toBe(text);
});
