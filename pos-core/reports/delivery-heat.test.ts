/*
 * Checks the drawing order and scaling of heat circles, the choice of badges, and the grouping of
 * places into ranked zones.
 */
import { expect, test } from 'vitest';
import { heatBadges, heatCircles, topZones } from './delivery-heat';

/**
 * The latitude follows from the order count, so a zone's latitude tells which of its places was
 * taken.
 */
const cell = (orderCount: number, district: string | null = null) => ({
  lat: 40 + orderCount / 100,
  lng: 29,
  orderCount,
  grandTotalKurus: orderCount * 1000,
  district,
});

test('a busier place is larger, denser and hotter, and lies on top', () => {
  const circles = heatCircles({ cells: [cell(5), cell(1), cell(2)], cellMeters: 250 });
  // For 1 order of at most 5 the intensity is √0.2 ≈ 0.447, and 125 × (0.4 + 0.6 × 0.447) ≈ 84.
  expect(circles.map(({ radiusMeters }) => Math.round(radiusMeters))).toEqual([84, 97, 125]);
  expect(circles.map(({ opacity }) => opacity.toFixed(2))).toEqual(['0.47', '0.57', '0.78']);
  expect(circles.map(({ colorIndex }) => colorIndex)).toEqual([2, 3, 4]);
  expect(heatBadges([cell(1), cell(2), cell(5)]).map(({ orderCount }) => orderCount)).toEqual([5, 2]);
});

test('places of one district are one zone, at its busiest place', () => {
  const cells = [cell(4), cell(2, 'Merkez'), cell(3, 'Merkez'), cell(1, 'Merkez')];
  // The three Merkez places add up to 6 and pass the unnamed one with 4, though that is the
  // busiest single place.
  expect(topZones({ cells, totalOrders: 10 })).toMatchObject([
    { rank: 1, district: 'Merkez', orderCount: 6, sharePct: 60, lat: 40.03 },
    { rank: 2, district: null, orderCount: 4, sharePct: 40 },
  ]);
});
