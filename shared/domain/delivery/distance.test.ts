/*
 * Checks the distance formulas against known lengths on the globe, and the rounding of the Turkish
 * distance text.
 */
import { expect, test } from 'vitest';
import { estimateRoadDistanceMeters, formatDistanceTr, haversineMeters, pointAtDistance } from './distance';

test('a degree of latitude is 111 km, by road a third more', () => {
  const from = { lat: 38, lng: 39 };
  const to = { lat: 39, lng: 39 };

  expect(haversineMeters(from, to)).toBeCloseTo(111_194.93, 1);
  // 111_194.93 × 1.3 = 144_553.4, rounded to whole metres.
  expect(estimateRoadDistanceMeters(from, to)).toBe(144_553);
  expect(haversineMeters({ lat: 0, lng: 0 }, { lat: 0, lng: 180 })).toBeCloseTo(20_015_086.8, 1);
});

// 1112 metres are about 0.01° of latitude, but 0.013° of longitude at this latitude, where
// meridians lie closer together.
test.each([
  { side: 'north', bearing: 0, lat: 41, lng: 29 },
  { side: 'east', bearing: Math.PI / 2, lat: 40.99, lng: 29.013 },
  { side: 'south-west', bearing: 1.25 * Math.PI, lat: 40.983, lng: 28.991 },
])('1112 metres $side of a shop lies $lat, $lng', ({ bearing, lat, lng }) => {
  const shop = { lat: 40.99, lng: 29 };
  const point = pointAtDistance(shop, 1112, bearing);
  expect(point.lat).toBeCloseTo(lat, 3);
  expect(point.lng).toBeCloseTo(lng, 3);
  expect(haversineMeters(shop, point)).toBeCloseTo(1112, 6);
});

// 995 rounds to 1000 in steps of ten, so it already switches to kilometres.
test.each([
  [0, '0 m'],
  [744, '740 m'],
  [995, '1 km'],
  [1_049, '1 km'],
  [1_050, '1,1 km'],
  [12_340, '12,3 km'],
])('%d metres are shown as %s', (meters, text) => {
  expect(formatDistanceTr(meters)).toBe(text);
});
