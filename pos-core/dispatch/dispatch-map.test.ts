/*
 * Checks what the dispatch maps draw and say: courier colours, planned stops and tour legs,
 * arrival times, links between couriers and orders, dimming and pin texts. Shared fixtures build
 * the couriers, orders and plans, and a case names only the fields that matter to it. Several
 * expected colours follow from hashing a courier's id, so a change to the hash, the palette or its
 * order breaks tests in more than one group.
 */
import { orderColor } from '@shared/domain/screens/order-colors';
import { describe, expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../tests/fixtures/dispatch-board';
import * as dispatchMap from './dispatch-map';

const NOW = Date.parse('2026-12-22T17:00:00.000Z');

describe('courier colours', () => {
  test('follow from the id alone', () => {
    expect(['abc', ''].map(dispatchMap.courierColor)).toEqual(['#c98500', '#008300']);
  });

  test('differ for up to four couriers, even when all would take the same', () => {
    // The numbers run from 10 to 69, all with two digits, so sorting the ids as text keeps them in
    // this order.
    const ids = Array.from({ length: 60 }, (_, number) => `courier ${number + 10}`);
    const alike = ids.filter((id) => dispatchMap.courierColor(id) === '#9085e9').slice(0, 5);
    // Reversed and with one id twice: the map sorts and removes duplicates first, so neither may
    // change the outcome.
    const colors = dispatchMap.courierColorMap([...alike.toReversed(), alike[0]!]);
    // All five hash to the third colour. The first takes it, the next three go on through the
    // palette and around its end, and the fifth finds nothing free and falls back to its own.
    expect([...colors]).toEqual([
      [alike[0], '#9085e9'],
      [alike[1], '#c98500'],
      [alike[2], '#d55181'],
      [alike[3], '#008300'],
      [alike[4], '#9085e9'],
    ]);
  });
});

const leg = (kind: 'pickup' | 'stop' | 'return', minutes: number, polyline: string | null = null) => ({
  kind,
  minutes,
  polyline,
  meters: 0,
});

test('a planned stop knows its place, its time and where the tour began', () => {
  const plan = aRoutePlan({
    origin: 'courier',
    stops: ['a', 'b'],
    legs: [leg('pickup', 3), leg('stop', 4), leg('stop', 5), leg('return', 6)],
  });
  const stops = dispatchMap.plannedStops([
    aDispatchCourier({ id: 'ali', plan }),
    aDispatchCourier({ id: 'veli', plan: aRoutePlan({ stops: ['c'] }) }),
  ]);
  // The minutes add up to the stop itself: 3 to the pickup, 4 to a and 5 to b make 12. The 6
  // minutes back come later and don't count.
  expect(stops.get('b')).toEqual({ courierId: 'ali', origin: 'courier', step: 2, total: 2, minutes: 12 });
  expect(dispatchMap.plannedEta(stops.get('b')!)).toEqual({ source: 'live', minutes: 12, ageing: false });
  expect(dispatchMap.plannedEta(stops.get('c')!)).toBeNull();
});

// A pickupAfter of 5 lies beyond the three stops; toSpliced clamps it to the end, so the shop
// comes last. Without a pickup the number is ignored.
test.each([
  { pickup: true, pickupAfter: 0, sequence: 'shop a b c' },
  { pickup: true, pickupAfter: 1, sequence: 'a shop b c' },
  { pickup: true, pickupAfter: 5, sequence: 'a b c shop' },
  { pickup: false, pickupAfter: 1, sequence: 'a b c' },
])('a tour runs $sequence', ({ sequence, ...call }) => {
  const items = dispatchMap.planSequence(aRoutePlan({ stops: ['a', 'b', 'c'], ...call }));
  expect(items.map((item) => (item.kind === 'shop' ? 'shop' : item.orderId)).join(' ')).toBe(sequence);
});

describe('the legs of a tour', () => {
  const drawn = (plan: Parameters<typeof aRoutePlan>[0]) =>
    dispatchMap
      .tourLegs(
        [aDispatchCourier({ id: 'abc', plan: aRoutePlan(plan) })],
        [aDispatchOrder({ id: 'b', dailyNumber: 12 })],
      )
      .map(({ key, kind, color, polyline }) => [key, kind, color, polyline]);

  test('take the colours of their orders, or of their place for an unknown order', () => {
    // The order "gone" isn't on the board, so its leg takes the colour of its place, 1, while b
    // takes that of its number, 12. The line for the whole tour is left out because each stop has
    // a leg.
    const legs = [leg('pickup', 1, 'p'), leg('stop', 1, 's1'), leg('stop', 1, 's2'), leg('return', 1, 'r')];
    expect(drawn({ stops: ['gone', 'b'], legs, polyline: 'all' })).toEqual([
      ['abc|0', 'pickup', '#c98500', 'p'],
      ['abc|1', 'stop', orderColor(1), 's1'],
      ['abc|2', 'stop', orderColor(12), 's2'],
      ['abc|3', 'return', '#9aa1ac', 'r'],
    ]);
  });

  test('keep their colour when one before them has no route', () => {
    // The first leg draws nothing but still counts as a step. Otherwise the second would look up
    // "gone" and lose the colour of order 12.
    const legs = [leg('stop', 1, ''), leg('stop', 1, 's2')];
    expect(drawn({ stops: ['gone', 'b'], legs })).toEqual([['abc|1', 'stop', orderColor(12), 's2']]);
  });

  test('become one line when the plan has none for each stop', () => {
    // One stop leg for two stops is not enough, so that leg is dropped and the whole line takes
    // over. The way back stays, and its key keeps the index 1 that it has in the plan.
    const legs = [leg('stop', 1, 's1'), leg('return', 1, 'r')];
    expect(drawn({ stops: ['gone', 'b'], legs, polyline: 'all' })).toEqual([
      ['abc|1', 'return', '#9aa1ac', 'r'],
      ['abc|whole', 'whole', '#c98500', 'all'],
    ]);
  });
});

// 16:58:00 is exactly 120 000 ms before NOW and still fresh; a second earlier is ageing. A live
// time of 0 minutes counts too, because only null falls back to the shop's estimate.
test.each([
  { order: { liveEtaMinutes: 4, liveEtaAt: '2026-12-22T16:58:00.000Z' }, eta: ['live', 4, false] },
  { order: { liveEtaMinutes: 4, liveEtaAt: '2026-12-22T16:57:59.000Z' }, eta: ['live', 4, true] },
  { order: { liveEtaMinutes: 0 }, eta: ['live', 0, true] },
  { order: {}, eta: ['shop', 6, false] },
])('an order with $order arrives in $eta.1 minutes', ({ order, eta: [source, minutes, ageing] }) => {
  expect(dispatchMap.orderEta(aDispatchOrder(order), NOW)).toEqual({ source, minutes, ageing });
  expect(dispatchMap.orderEta(aDispatchOrder({ etaMinutes: null }), NOW)).toBeNull();
});

test('couriers are tied to their orders where both places are known', () => {
  const ping = { lat: 41, lng: 29, recordedAt: '2026-12-22T16:00:00.000Z' };
  const couriers = [aDispatchCourier({ id: 'abc', lastPing: ping }), aDispatchCourier({ id: 'unseen' })];
  // Three of these give no link: one has no latitude, one belongs to a courier without a position,
  // and one has no courier.
  const links = dispatchMap.courierLinks(couriers, [
    aDispatchOrder({ id: 'a', courierId: 'abc', lat: 41.1, lng: 29.1, liveRoutePolyline: '' }),
    aDispatchOrder({ id: 'b', courierId: 'abc', liveRoutePolyline: 'route' }),
    aDispatchOrder({ id: 'nowhere', courierId: 'abc', lat: null }),
    aDispatchOrder({ id: 'c', courierId: 'unseen' }),
    aDispatchOrder({ id: 'free' }),
  ]);
  expect(links.map(({ orderId, routePolyline }) => [orderId, routePolyline !== null])).toEqual([
    ['a', false],
    ['b', true],
  ]);
  // The start holds the coordinates alone, without the time of the position, and an empty route
  // has become null.
  expect(links[0]).toEqual({
    courierId: 'abc',
    orderId: 'a',
    color: '#c98500',
    from: { lat: 41, lng: 29 },
    to: { lat: 41.1, lng: 29.1 },
    routePolyline: null,
  });
});

test('looking at one courier dims the others', () => {
  const states = [null, 'ali'].flatMap((isolated) =>
    ['ali', 'veli', null].map((owner) => dispatchMap.isolationState(isolated, owner)),
  );
  // The first three answers are for nobody singled out, the last three for ali. An order without a
  // courier dims as well.
  expect(states).toEqual(['normal', 'normal', 'normal', 'focus', 'dim', 'dim']);
  expect(dispatchMap.toggleIsolation('ali', 'ali')).toBeNull();
  expect(dispatchMap.toggleIsolation('ali', 'veli')).toBe('veli');
});

// The initial is the first letter or digit, so quotes are skipped and a lone "…" falls back to the
// number. Upper case follows Turkish rules, where i becomes İ.
test.each([
  { customerName: 'ismet', showNames: true, text: 'İ' },
  { customerName: '"Şirin" Büfe', showNames: true, text: 'Ş' },
  { customerName: '…', showNames: true, text: '42' },
  { customerName: null, showNames: true, text: '42' },
  { customerName: 'ismet', showNames: false, text: '42' },
])('the pin of $customerName reads $text', ({ customerName, showNames, text }) => {
  expect(dispatchMap.orderBadgeText({ customerName, dailyNumber: 42 }, showNames)).toBe(text);
});
