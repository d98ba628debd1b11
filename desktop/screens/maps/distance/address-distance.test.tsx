import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { DispatchBoard } from '@shared/records/dispatch/dispatch-board';
import type { MapsRouteDto } from '@shared/records/maps/map-search';
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../../../tests/fixtures/dispatch-board';
import type { GoogleMaps } from '../google-maps';
import { UNCONFIGURED } from '../maps-config';
import { AddressDistanceModal } from './address-distance';
import type { DistantAddress } from './measure-route';
import { COURIER_POLL_MS } from './use-order-courier';

// The clock has to be fake before anything is rendered, or the dialog's polling would run on real
// time and `wait` could not drive it.
beforeEach(() => {
  vi.useFakeTimers();
});
// Unmounting comes first, so that timers of the dialog are cleared on the same fake clock that set
// them. Google's global is taken away again, or the next test would find a library it did not ask
// for.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  globalThis.google = undefined;
});

const order = aDispatchOrder({
  courierId: aDispatchCourier().id,
  courierPickedUpAt: '2026-12-22T17:00:00.000Z',
});
const route: MapsRouteDto = { distanceMeters: 1840, durationMinutes: 6, polyline: 'shop', to: null };
const lastPing = { lat: 41.02, lng: 29.01, recordedAt: '2026-12-22T17:05:00.000Z' };
const found = (body: object): ServerResult => ({ ok: true, status: 200, body });
const refused = (message: string): ServerResult => ({ ok: false, status: 404, body: { message } });
/**
 * The async variant lets promises settle between timers, and `act` lets React apply the updates
 * before the test looks at the screen. One millisecond is enough for the fake's answers.
 */
const wait = (ms = 1) => act(() => vi.advanceTimersByTimeAsync(ms));

type Answers = { route?: (body: unknown) => ServerResult; board?: Partial<DispatchBoard>; config?: object };

/**
 * Unless told otherwise, the address has a text but no pin, the route is found, the board is empty
 * and maps are not configured.
 */
async function open(address: Partial<DistantAddress>, answers: Answers = {}) {
  const onDistance = vi.fn();
  const service = fakeBridge({
    'api:request': cloud({
      'POST /maps/route': answers.route ?? (() => found(route)),
      'GET /dispatch/board': { orders: [], couriers: [], ...answers.board },
      'GET /maps/config': { ...UNCONFIGURED, ...answers.config },
    }),
  });
  render(
    <AddressDistanceModal
      address={{ fullText: 'Çınar Sok. 4', lat: null, lng: null, ...address }}
      restaurantId="branch"
      onClose={() => {}}
      onDistance={onDistance}
    />,
  );
  await wait();
  // Each recorded call has its path in `args[1]`, its body in `args[2]` and its options, with the
  // restaurant, in `args[3]`.
  const asked = service.asked.filter(({ args }) => args[1] === '/maps/route').map(({ args }) => args[2]);
  return { service, asked, onDistance };
}

// The order id goes before a pin, a pin before the text. Latitude 0 is a real coordinate and must
// not be taken for a missing one, while a latitude without longitude is no pin at all. The long
// text has 40 times 11, so 440 characters, of which 300 are sent.
test.each([
  { name: 'an order', address: { orderId: order.id, lat: 41, lng: 29 }, body: { orderId: order.id } },
  { name: 'a pin on the equator', address: { lat: 0, lng: 29 }, body: { lat: 0, lng: 29 } },
  { name: 'half a pin', address: { lat: 41 }, body: { address: 'Çınar Sok. 4' } },
  {
    name: 'an address longer than the cloud takes',
    address: { fullText: 'Çınar Sok. '.repeat(40) },
    body: { address: 'Çınar Sok. '.repeat(40).slice(0, 300) },
  },
])('the road to $name', async ({ address, body }) => {
  const { asked, onDistance, service } = await open(address);
  expect(asked).toEqual([body]);
  // One call in the whole list: the metres are reported once, not again with each render.
  expect(onDistance.mock.calls).toEqual([[1840]]);
  expect(screen.getByText('1,8 km')).toBeDefined();
  expect(screen.getByText('6 dk')).toBeDefined();
  // Maps are unconfigured here, so the figures have to appear without a map and a hint takes its
  // place.
  expect(screen.getByText(/Harita çizilemiyor/)).toBeDefined();
  for (const { args } of service.asked) expect(args[3]).toEqual({ restaurantId: 'branch' });
});

// Only an order is asked for twice, first by id and then by text. "No" has two characters where
// three are needed, and an address without order or pin was already asked for by its text.
test.each([
  { name: 'an order by its text', address: { orderId: order.id }, times: 2 },
  { name: 'an order with hardly a text', address: { orderId: order.id, fullText: 'No' }, times: 1 },
  { name: 'an address', address: {}, times: 1 },
])(
  'what the cloud does not find it is asked for once more: $name, $times times',
  async ({ address, times }) => {
    const { asked, onDistance } = await open(address, { route: () => refused('maps.address_not_found') });
    expect(asked).toHaveLength(times);
    expect(onDistance).not.toHaveBeenCalled();
    expect(screen.getByText(/Adres haritada bulunamadı/)).toBeDefined();
  },
);

/**
 * The leg to the order is 900 m and 4 minutes, set apart from the shop's 1840 m and 6 minutes so
 * that a figure shows which road it came from.
 */
const plan = aRoutePlan({
  origin: 'courier',
  stops: [order.id],
  legs: [{ kind: 'stop', polyline: 'tour', minutes: 4, meters: 900 }],
});
/**
 * Two boards differ only in the live minutes of the order; ping and plan stay the same.
 */
const boardAt = (minutes: number) => ({
  orders: [{ ...order, liveEtaMinutes: minutes }],
  couriers: [aDispatchCourier({ lastPing, plan })],
});

test('a courier on the way counts in place of the shop, and is followed', async () => {
  const { service, onDistance } = await open({ orderId: order.id }, { board: boardAt(4) });
  // Label and figure are neighbours in the markup, so the sibling check ties the 900 m to the
  // courier's label.
  expect(screen.getByText('Kuryeden mesafe').nextSibling?.textContent).toBe('900 m');
  expect(screen.getByText('~4 dk')).toBeDefined();
  expect(screen.getByText('Kurye Mehmet Kaya paketi aldı · adrese ~4 dk')).toBeDefined();
  // Whoever charges by distance still gets the road from the shop, although the dialog now shows
  // the courier's 900 m.
  expect(onDistance.mock.calls).toEqual([[1840]]);

  service.answer({ 'api:request': cloud({ 'GET /dispatch/board': boardAt(3) }) });
  await wait(COURIER_POLL_MS);
  expect(screen.getByText('Kurye Mehmet Kaya paketi aldı · adrese ~3 dk')).toBeDefined();

  // Without an answer the last one stays.
  service.answer({ 'api:request': cloud({}) });
  await wait(COURIER_POLL_MS);
  expect(screen.getByText('Kurye Mehmet Kaya paketi aldı · adrese ~3 dk')).toBeDefined();
});

// Google's library, as far as it can be looked at: which maps there are, and what lies on them.
function fakeGoogle() {
  const maps: unknown[] = [];
  const moveView = vi.fn();
  // A shape is known by its options object: creating it adds the object, and any call of `setMap`
  // takes it away. The set therefore holds what is still drawn, as long as `setMap` is called just
  // to remove.
  const shapes = new Set<{ icon?: object; path?: string; strokeWeight?: number }>();
  class Shape {
    readonly options: object;
    constructor(options: object) {
      this.options = options;
      shapes.add(options);
    }
    setMap() {
      shapes.delete(this.options);
    }
  }
  class Bounds {
    extend() {}
  }
  class GoogleMap {
    constructor() {
      maps.push(this);
    }
    setOptions() {}
    /**
     * One spy is shared by all maps, so its count covers every move of the view.
     */
    fitBounds = moveView;
  }
  globalThis.google = {
    maps: {
      importLibrary: async () => {},
      Map: GoogleMap,
      Marker: Shape,
      Polyline: Shape,
      LatLngBounds: Bounds,
      Size: class {},
      Point: class {},
      geometry: { encoding: { decodePath: (encoded: string) => [encoded, encoded] } },
    } as unknown as GoogleMaps,
  };
  return {
    maps,
    moveView,
    markers: () => [...shapes].filter(({ icon }) => icon).length,
    // The fake decoder returns the encoded text itself as both points, so `path[0]` names the road
    // that was drawn. Markers have no path and drop out.
    roads: () => [...shapes].flatMap(({ path, strokeWeight }) => (path ? [[path[0], strokeWeight]] : [])),
  };
}

test('one Google map serves the dialog and stays where it is, however far the courier gets', async () => {
  const google = fakeGoogle();
  const config = { clientKey: 'key', shop: { lat: 40.99, lng: 29.03 } };
  const address = { orderId: order.id, lat: 41, lng: 29 };
  const { service } = await open(address, { config });
  await wait();
  // Shop and home; the board has no courier yet.
  expect(google.markers()).toBe(2);
  expect(google.roads()).toEqual([['shop', 2]]);

  service.answer({ 'api:request': cloud({ 'GET /dispatch/board': boardAt(4) }) });
  await wait(COURIER_POLL_MS);
  service.answer({ 'api:request': cloud({ 'GET /dispatch/board': boardAt(3) }) });
  await wait(COURIER_POLL_MS);
  expect(google.markers()).toBe(3);
  // The courier's leg has replaced the shop's road, and the repeated polls have left no second
  // copy behind.
  expect(google.roads()).toEqual([['tour', 4]]);
  expect(google.maps).toHaveLength(1);
  // When it opened, and when the courier appeared.
  expect(google.moveView).toHaveBeenCalledTimes(2);
});
