/*
 * Checks the decoding of encoded routes, the nearest point on a path and the arrival times along a
 * tour. Coordinates near the equator keep the expected metres easy to work out by hand.
 */
import { expect, test } from 'vitest';
import { decodePolyline, projectOnPath, type TourPlan, tourStops } from './route-geometry';

test('an encoded route becomes its points, a cut one none', () => {
  const encoded = '_p~iF~ps|U_ulLnnqC_mqNvxq`@';

  // Later points are sums of differences: 38.5 + 2.2 = 40.7, then + 2.552 = 43.252.
  expect(decodePolyline(encoded)).toEqual([
    { lat: 38.5, lng: -120.2 },
    { lat: 40.7, lng: -120.95 },
    { lat: 43.252, lng: -126.453 },
  ]);
  // The character now last announces another chunk, so the number never ends and the whole path is
  // dropped.
  expect(decodePolyline(encoded.slice(0, -1))).toEqual([]);
  expect(decodePolyline('')).toEqual([]);
});

test('a position finds the nearest point of the road', () => {
  const road = [
    { lat: 0, lng: 0 },
    { lat: 0, lng: 0.01 },
    { lat: 0.01, lng: 0.01 },
  ];

  // 0.001° of latitude is 111.2 metres off the road, and 0.005° of longitude 556 metres along it.
  const beside = projectOnPath(road, { lat: 0.001, lng: 0.005 });
  expect(beside).toMatchObject({ index: 0, point: { lat: 0, lng: expect.closeTo(0.005) } });
  expect(beside?.offMeters).toBeCloseTo(111.2, 1);
  expect(beside?.alongMeters).toBeCloseTo(556, 0);

  // The projection stops at the end of the road, after two segments of about 1_112 metres.
  const beyond = projectOnPath(road, { lat: 0.02, lng: 0.01 });
  expect(beyond).toMatchObject({ index: 1, point: road[2] });
  expect(beyond?.alongMeters).toBeCloseTo(2_224, 0);
});

test('a road of one spot is still somewhere', () => {
  const spot = { lat: 38.67, lng: 39.22 };

  expect(projectOnPath([], spot)).toBeNull();
  expect(projectOnPath([spot], spot)).toEqual({ index: 0, point: spot, offMeters: 0, alongMeters: 0 });
  // A segment without length must not lead to a division by zero.
  expect(projectOnPath([spot, spot], spot)).toEqual({ index: 0, point: spot, offMeters: 0, alongMeters: 0 });
});

test('the stops of a tour know when the courier arrives', () => {
  const plan: TourPlan = {
    stops: ['A', 'B'],
    legs: [
      { kind: 'pickup', minutes: 5 },
      { kind: 'stop', minutes: 10 },
      { kind: 'stop', minutes: 7 },
      { kind: 'return', minutes: 12 },
    ],
  };

  // 5 + 10 = 15 and 15 + 7 = 22; the return leg adds to no arrival.
  expect([...tourStops(plan)]).toEqual([
    ['A', { step: 1, total: 2, minutes: 15 }],
    ['B', { step: 2, total: 2, minutes: 22 }],
  ]);
  // No stop legs for two stops: the times become null, while step and total remain.
  expect(tourStops({ ...plan, legs: plan.legs.slice(0, 1) }).get('B')).toEqual({
    step: 2,
    total: 2,
    minutes: null,
  });
});
