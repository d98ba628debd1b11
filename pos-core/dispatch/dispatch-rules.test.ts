/*
 * Pins the rules behind the dispatch board: reading and ageing a courier's position, giving orders
 * to couriers and taking them back, sorting both lists, centring the map and naming what a courier
 * is doing. Times are reckoned from one fixed moment, so no result hangs on the real clock. Where
 * toBe is used on a board or its entries, the very same object has to come back: callers can tell
 * by identity that nothing changed. Fixtures fill in the fields that a case leaves out.
 */
import { describe, expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../tests/fixtures/dispatch-board';
import * as dispatchRules from './dispatch-rules';

const AT = '2026-12-22T17:00:00.000Z';
const NOW = Date.parse(AT);
/**
 * A negative number gives a moment after NOW, as from a phone whose clock runs ahead.
 */
const agoIso = (ms: number) => new Date(NOW - ms).toISOString();
const pingAgo = (ms: number) => ({ lat: 41, lng: 29, recordedAt: agoIso(ms) });

describe('a position from a courier’s phone', () => {
  const location = { courierId: 'ali', lat: 41, lng: 29, recordedAt: AT };

  // A missing accuracy is filled with null and an unknown field such as battery is dropped. A
  // fault in the courier, the place or the time rejects the whole position; text is not converted
  // to a number.
  test.each([
    { name: 'without accuracy', payload: location, parsed: { ...location, accuracy: null } },
    {
      name: 'with accuracy',
      payload: { ...location, accuracy: 7.5, battery: 80 },
      parsed: { ...location, accuracy: 7.5 },
    },
    { name: 'without courier', payload: { ...location, courierId: '' }, parsed: null },
    { name: 'with a latitude as text', payload: { ...location, lat: '41' }, parsed: null },
    { name: 'from nowhere', payload: { ...location, lng: Number.POSITIVE_INFINITY }, parsed: null },
    { name: 'from an unknown time', payload: { ...location, recordedAt: 'now' }, parsed: null },
    { name: 'that is nothing', payload: null, parsed: null },
  ])('$name', ({ payload, parsed }) => {
    expect(dispatchRules.parseCourierLocation(payload)).toEqual(parsed);
  });

  test('moves its courier forward in time only', () => {
    const ali = aDispatchCourier({ id: 'ali' });
    // Ali stands second, so that the first entry can show that other couriers keep their identity.
    const board = { orders: [], couriers: [aDispatchCourier({ id: 'veli' }), ali] };
    const push = { ...location, accuracy: null };

    const moved = dispatchRules.applyCourierLocation(board, push);
    // The accuracy of the push doesn't go into the stored position.
    expect(moved.couriers[1]).toEqual({ ...ali, lastPing: { lat: 41, lng: 29, recordedAt: AT } });
    expect(moved.couriers[0]).toBe(board.couriers[0]);

    // An equal time isn't newer, so even another latitude is ignored; the next case is a
    // millisecond older. The last one names a courier who isn't on the board.
    expect(dispatchRules.applyCourierLocation(moved, { ...push, lat: 42 })).toBe(moved);
    expect(dispatchRules.applyCourierLocation(moved, { ...push, recordedAt: agoIso(1) })).toBe(moved);
    expect(dispatchRules.applyCourierLocation(board, { ...push, courierId: 'can' })).toBe(board);
  });

  test('grows stale after a minute', () => {
    const freshness = (ms: number) => dispatchRules.pingFreshness(pingAgo(ms), NOW);
    // A position from 5 seconds ahead is fresh, and so is one of exactly a minute; one more
    // millisecond makes it stale.
    expect([-5000, 60_000, 60_001].map(freshness)).toEqual(['fresh', 'fresh', 'stale']);
    expect(dispatchRules.pingFreshness(null, NOW)).toBe('nofix');
    // A time that can't be read counts like no position at all.
    expect(dispatchRules.pingFreshness({ ...pingAgo(0), recordedAt: 'now' }, NOW)).toBe('nofix');
  });
});

test('elapsed time counts whole minutes and seconds and never runs backwards', () => {
  // Parts of a minute are cut off, not rounded: 59 999 ms are 0 minutes. A moment in the future
  // gives 0 rather than -1.
  expect([59_999, 60_000, -60_000].map((ms) => dispatchRules.minutesSince(agoIso(ms), NOW))).toEqual([
    0, 1, 0,
  ]);
  expect(dispatchRules.secondsSince(agoIso(59_999), NOW)).toBe(59);
  // An unknown time gives null, which keeps it apart from 0, "just now".
  expect([null, 'now'].map((iso) => dispatchRules.minutesSince(iso, NOW))).toEqual([null, null]);
});

describe('giving orders to couriers', () => {
  const free = aDispatchOrder({ id: 'free' });
  const alis = aDispatchOrder({
    id: 'alis',
    courierId: 'ali',
    courierName: 'Ali',
    assignedAt: agoIso(60_000),
  });
  // This one has a courier and a pickup time, and the pickup decides: its state is "enroute", not
  // "assigned".
  const left = aDispatchOrder({ id: 'left', courierId: 'ali', pickedUpAt: AT });
  // Ali's load of 2 matches his two orders here. The load is a field of its own, though, and the
  // tests below change it separately.
  const board = {
    orders: [free, alis, left],
    couriers: [
      aDispatchCourier({ id: 'ali', name: 'Ali', activeLoad: 2 }),
      aDispatchCourier({ id: 'veli', name: 'Veli' }),
    ],
  };
  const loads = ({ couriers }: typeof board) => couriers.map(({ activeLoad }) => activeLoad);

  test('a tapped order is selected until it is tapped again or has left', () => {
    expect(dispatchRules.toggleOrderSelection(null, free)).toBe('free');
    expect(dispatchRules.toggleOrderSelection('free', free)).toBeNull();
    // Tapping an order that has left neither selects it nor clears the selection of another.
    expect(dispatchRules.toggleOrderSelection('free', left)).toBe('free');
    expect([free, alis, left].map(dispatchRules.orderAssignmentState)).toEqual([
      'unassigned',
      'assigned',
      'enroute',
    ]);
  });

  // A tap on the order's own courier takes it back, but a tap on another courier does not pass it
  // on. An order that has left, one that isn't on the board and an empty selection lead to
  // nothing.
  test.each([
    { selected: 'free', tapped: 'ali', intent: { kind: 'assign', orderId: 'free', courierId: 'ali' } },
    { selected: 'alis', tapped: 'ali', intent: { kind: 'unassign', orderId: 'alis' } },
    { selected: 'alis', tapped: 'veli', intent: { kind: 'none' } },
    { selected: 'left', tapped: 'ali', intent: { kind: 'none' } },
    { selected: 'gone', tapped: 'ali', intent: { kind: 'none' } },
    { selected: null, tapped: 'ali', intent: { kind: 'none' } },
  ])('with order $selected selected, a tap on $tapped means $intent.kind', ({ selected, tapped, intent }) => {
    expect(dispatchRules.resolveCourierTap(board, selected, tapped)).toEqual(intent);
  });

  test('an order shows its courier at once and moves the load', () => {
    const given = dispatchRules.optimisticAssign(board, 'free', 'veli', AT);
    expect(given.orders[0]).toEqual({ ...free, courierId: 'veli', courierName: 'Veli', assignedAt: AT });
    expect(given.orders[1]).toBe(alis);
    // The first pair shows that the given board still has its old loads: the change is made on a
    // copy.
    expect([loads(board), loads(given)]).toEqual([
      [2, 0],
      [2, 1],
    ]);

    const passedOn = dispatchRules.optimisticAssign(board, 'alis', 'veli', AT);
    // The order keeps the time of its first assignment, a minute before AT, when it goes to
    // another courier. The free order above had none and took AT.
    expect(passedOn.orders[1]).toMatchObject({ courierId: 'veli', assignedAt: alis.assignedAt });
    // One load moves from Ali to Veli: 2 and 0 become 1 and 1.
    expect(loads(passedOn)).toEqual([1, 1]);
  });

  test('an order taken back belongs to nobody, and no load falls below 0', () => {
    // With loads of 0 the counter disagrees with the orders that Ali has, so taking one back would
    // lead to -1 without a lower limit.
    const unloaded = { ...board, couriers: board.couriers.map((courier) => ({ ...courier, activeLoad: 0 })) };
    const taken = dispatchRules.optimisticUnassign(unloaded, 'alis');
    expect(taken.orders[1]).toEqual({ ...alis, courierId: null, courierName: null, assignedAt: null });
    expect(loads(taken)).toEqual([0, 0]);
  });

  test('what changes nothing keeps the board', () => {
    // Nothing changes for an order that Ali already has, one that isn't on the board, a courier
    // who isn't, or an order that has nobody to be taken from.
    expect(dispatchRules.optimisticAssign(board, 'alis', 'ali', AT)).toBe(board);
    expect(dispatchRules.optimisticAssign(board, 'gone', 'ali', AT)).toBe(board);
    expect(dispatchRules.optimisticAssign(board, 'free', 'can', AT)).toBe(board);
    expect(dispatchRules.optimisticUnassign(board, 'free')).toBe(board);
    expect(dispatchRules.optimisticUnassign(board, 'gone')).toBe(board);
  });
});

test('orders without a courier come first, then who has waited longest', () => {
  const orders = [
    aDispatchOrder({ id: 'assigned', courierId: 'ali', readyAt: agoIso(50_000) }),
    aDispatchOrder({ id: 'late', readyAt: agoIso(1000) }),
    aDispatchOrder({ id: 'in the kitchen', readyAt: null, createdAt: agoIso(20_000) }),
  ];
  // The assigned order has been ready longest, 50 seconds, and still comes last. The one without a
  // ready time is placed by its creation 20 seconds ago, ahead of the one ready for a second.
  expect(dispatchRules.sortDispatchOrders(orders).map(({ id }) => id)).toEqual([
    'in the kitchen',
    'late',
    'assigned',
  ]);
});

test('couriers with the least to do come first, equal ones by the Turkish alphabet', () => {
  const couriers = [
    aDispatchCourier({ name: 'Ali', activeLoad: 1 }),
    aDispatchCourier({ name: 'Çetin' }),
    aDispatchCourier({ name: 'Cem' }),
  ];
  // Ali would lead by name, so his place at the end shows that the load outranks the alphabet.
  expect(dispatchRules.sortDispatchCouriers(couriers).map(({ name }) => name)).toEqual([
    'Cem',
    'Çetin',
    'Ali',
  ]);
});

test('the map centres on the couriers, wherever they were last seen', () => {
  const seen = [
    aDispatchCourier({ lastPing: { lat: 40, lng: 29, recordedAt: AT } }),
    aDispatchCourier(),
    aDispatchCourier({ lastPing: { lat: 41, lng: 30, recordedAt: AT } }),
  ];
  // Midway between the two known positions. The courier without one is left out; counted as 0 it
  // would drag the centre far away.
  expect(dispatchRules.mapFocus(seen)).toEqual({ lat: 40.5, lng: 29.5 });
  expect(dispatchRules.mapFocus([aDispatchCourier()])).toBe(dispatchRules.DEFAULT_MAP_CENTER);
});

describe('what a courier is doing', () => {
  // The positions below are an hour old, which is stale by the freshness rule, yet they still
  // decide where a courier is.
  const shop = { lat: 41, lng: 29 };
  // A thousandth of a degree of latitude is 111.19 metres.
  const metersAway = (meters: number) => ({
    lat: 41 + meters / 111_194.93,
    lng: 29,
    recordedAt: agoIso(3_600_000),
  });
  // What sets a package in hand apart from the waiting one is courierPickedUpAt; both already
  // belong to ali.
  const inHand = (id: string, dailyNumber: number) =>
    aDispatchOrder({ id, dailyNumber, courierId: 'ali', courierPickedUpAt: AT });
  const waiting = aDispatchOrder({ id: 'waiting', dailyNumber: 9, courierId: 'ali' });
  const deliveredAgo = (minutes: number) => ({
    orderId: 'done',
    dailyNumber: 5,
    deliveredAt: agoIso(minutes * 60_000),
  });
  // The answer carries the order's number and its age in whole minutes, not its id or its stamp.
  const minutesAgo = (minutes: number) => ({ dailyNumber: 5, minutesAgo: minutes });

  // The cases show which state wins. A package in hand comes first, even right at the shop. The
  // tour decides between several: its first stop isn't in hand, so b, number 8, is next. A waiting
  // package comes after that, and the limit for being at the shop lies between 149 and 151 metres.
  // With nothing to do, standing at the shop beats a recent delivery, and a delivery counts as
  // recent for 30 minutes but not for 31.
  test.each([
    {
      name: 'carries one package while another waits',
      orders: [waiting, inHand('a', 7)],
      courier: { lastPing: metersAway(0) },
      activity: { kind: 'toOrder', orderNumber: 7, delivered: null },
    },
    {
      name: 'follows the planned tour',
      orders: [inHand('a', 7), inHand('b', 8)],
      courier: { plan: aRoutePlan({ stops: ['delivered', 'b', 'a'] }) },
      activity: { kind: 'toOrder', orderNumber: 8, delivered: null },
    },
    {
      name: 'has a package to collect, 149 m from the shop',
      orders: [waiting],
      courier: { lastPing: metersAway(149) },
      activity: { kind: 'pickingUp', orderNumber: 9, delivered: null },
    },
    {
      name: 'has a package to collect, 151 m from the shop',
      orders: [waiting],
      courier: { lastPing: metersAway(151), lastDelivery: deliveredAgo(2) },
      activity: { kind: 'toShop', orderNumber: 9, delivered: minutesAgo(2) },
    },
    {
      name: 'waits at the shop',
      orders: [aDispatchOrder({ courierId: 'veli' })],
      courier: { lastPing: metersAway(10), lastDelivery: deliveredAgo(2) },
      activity: { kind: 'atShop', orderNumber: null, delivered: minutesAgo(2) },
    },
    {
      name: 'delivered half an hour ago',
      orders: [],
      courier: { lastDelivery: deliveredAgo(30) },
      activity: { kind: 'returning', orderNumber: null, delivered: minutesAgo(30) },
    },
    {
      name: 'delivered 31 minutes ago',
      orders: [],
      courier: { lastPing: metersAway(500), lastDelivery: deliveredAgo(31) },
      activity: { kind: 'idle', orderNumber: null, delivered: null },
    },
  ])('who $name: $activity.kind', ({ orders, courier, activity }) => {
    const ali = aDispatchCourier({ id: 'ali', ...courier });
    // The orders of other couriers may be in the list: veli's order leaves ali waiting at the
    // shop.
    expect(dispatchRules.courierActivity(ali, orders, shop, NOW)).toEqual(activity);
  });

  test('nobody is at a shop whose place is unknown', () => {
    // Ali stands exactly where the shop is in the other cases, so only the missing place can make
    // him idle.
    const ali = aDispatchCourier({ id: 'ali', lastPing: metersAway(0) });
    expect(dispatchRules.courierActivity(ali, [], null, NOW).kind).toBe('idle');
  });
});
