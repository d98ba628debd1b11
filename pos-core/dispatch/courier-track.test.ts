/*
 * Checks the playback of a courier's day and the comparison of driven with planned roads. Made-up
 * fixes, one per minute and 200 metres apart, go north or lie a given distance beside that line,
 * so positions and minutes can be worked out by hand. The last test joins these parts in
 * `deliveryLegs`.
 */
import type { CourierTrackDelivery } from '@shared/records/couriers/courier-tracks';
import { expect, test } from 'vitest';
import { deliveryLegs, drivenRoad, type Fix, offRouteOf, positionAt, travelledUntil } from './courier-track';

const MINUTE = 60_000;
/**
 * One metre in degrees of latitude. Degrees of longitude are shorter away from the equator, hence
 * the cosine in `fix`.
 */
const METER = 1 / 111_195;

// On a road to the north, or so many metres beside it.
const fix = (minutes: number, besideMeters = 0): Fix => ({
  lat: 41 + minutes * 200 * METER,
  lng: 29 + (besideMeters * METER) / Math.cos((41 * Math.PI) / 180),
  ms: minutes * MINUTE,
});
/**
 * Longer than the fixes tested against it, so that their distance is purely sideways.
 */
const ROAD = [fix(-5), fix(60)];

test.each([
  { at: 'before the first fix', ms: -1, minutes: 0, passed: 1 },
  { at: 'between two fixes', ms: 1.5 * MINUTE, minutes: 1.5, passed: 3 },
  { at: 'on a fix', ms: 2 * MINUTE, minutes: 2, passed: 3 },
  { at: 'after the last fix', ms: 9 * MINUTE, minutes: 3, passed: 4 },
])('the courier stands where the phone was: $at', ({ ms, minutes, passed }) => {
  const fixes = [0, 1, 2, 3].map((minute) => fix(minute));
  expect(positionAt(fixes, ms)?.lat).toBeCloseTo(fix(minutes).lat, 9);
  expect(travelledUntil(fixes, ms)).toHaveLength(passed);
});

test('of fixes with the same time the first one counts', () => {
  expect(positionAt([fix(0), { ...fix(3), ms: MINUTE }, { ...fix(4), ms: MINUTE }], MINUTE)?.lat).toBe(
    fix(3).lat,
  );
  expect(positionAt([], 0)).toBeNull();
});

test('the two parts of a driven road leave no gap', () => {
  const fixes = Array.from({ length: 1000 }, (_, minute) => fix(minute));
  for (const minutes of [0, 249, 250.5, 700, 999]) {
    const { settled, end } = drivenRoad(fixes, minutes * MINUTE);
    const whole = travelledUntil(fixes, minutes * MINUTE);
    // At minute 700, 701 fixes are passed, `settled` is 500 and `end` starts at 250. Joined at
    // that index, the parts must give the whole road without a double point.
    const joined = [...fixes.slice(0, Math.max(0, settled - 250)), ...end];
    expect(joined).toEqual(whole);
    expect(end.length).toBeLessThanOrEqual(501);
  }
});

// A stretch runs until the first fix back on the road and takes in one neighbour on either side.
// There and back: off at 1 and 2, back at 3, so 2 minutes and the points 0 to 3. Without a return
// the last fix ends it: from 2 to 3 is 1 minute.
test.each([
  { way: 'one stray fix', beside: [0, 150, 0, 0], minutes: 0, points: [] },
  { way: 'near enough', beside: [0, 99, 99, 0], minutes: 0, points: [] },
  { way: 'there and back', beside: [0, 150, 150, 0, 0], minutes: 2, points: [4] },
  { way: 'not back by the end', beside: [0, 0, 150, 150], minutes: 1, points: [3] },
  { way: 'twice', beside: [150, 150, 0, 150, 150, 150, 0], minutes: 5, points: [3, 5] },
])('minutes off the planned road: $way', ({ beside, minutes, points }) => {
  const off = offRouteOf(
    beside.map((meters, minute) => fix(minute, meters)),
    ROAD,
  );
  expect(off.minutes).toBe(minutes);
  expect(off.stretches.map(({ length }) => length)).toEqual(points);
});

// From 41.00000, 29.00000 about 1.1 km to the north.
const PLAN = '_qbyF_hgoD_|@?';

test('a way is held against its plan only when it began at the shop', () => {
  const at = (minutes: number) => new Date(minutes * MINUTE).toISOString();
  const delivery = (changes: Partial<CourierTrackDelivery>): CourierTrackDelivery => ({
    orderId: '019b3f60-5a00-7a10-8c00-000000000001',
    dailyNumber: 1,
    lat: 41,
    lng: 29,
    deliveredAt: at(10),
    plannedPolyline: PLAN,
    plannedMinutes: 4,
    ...changes,
  });
  // The courier stands 300 metres beside the plan all the time, so every minute held against a
  // plan is one off it.
  const fixes = Array.from({ length: 50 }, (_, minute) => ({ ...fix(2, 300), ms: minute * MINUTE }));
  // The first has no known start. The second starts at its pickup at 12, after the delivery at 10.
  // The third was picked up at 12 too, but its way starts at the door left at 20, so its plan is
  // dropped. The fourth took 6.5 minutes, rounded to 7, and its plan has fewer than two points.
  const legs = deliveryLegs(fixes, [
    delivery({}),
    delivery({ pickedUpAt: at(12), deliveredAt: at(20) }),
    delivery({ pickedUpAt: at(12), deliveredAt: at(25) }),
    delivery({ pickedUpAt: at(30), deliveredAt: at(36.5), plannedPolyline: '_qbyF_hgoD' }),
  ]);
  expect(legs.map((leg) => [leg.actualMinutes, leg.plannedMinutes, leg.offRouteMinutes])).toEqual([
    [null, null, 0],
    [8, 4, 8],
    [5, null, 0],
    [7, null, 0],
  ]);
});
