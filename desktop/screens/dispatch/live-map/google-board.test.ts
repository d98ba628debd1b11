import type { Translate } from '@core/translate';
import { beforeEach, expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../../../tests/fixtures/dispatch-board';
import type { GoogleMap, GoogleMaps } from '../maps/google-maps';
import { createGoogleBoard } from './google-board';
import { SHOW_ORDER_PINS_KEY } from './shown-on-maps';

beforeEach(() => localStorage.clear());

const t: Translate = (key) => key;
const nowMs = Date.parse('2026-12-22T17:00:00Z');

// Remembers what stands on the map, and how often something was put there.
function fakeGoogle() {
  const shapes = new Set<Record<string, unknown>>();
  const counts = { made: 0, fitted: 0 };
  class Shape {
    look: Record<string, unknown>;
    constructor(look: Record<string, unknown>) {
      this.look = look;
      counts.made += 1;
      shapes.add(look);
    }
    setOptions(changes: object) {
      Object.assign(this.look, changes);
    }
    setMap() {
      shapes.delete(this.look);
    }
  }
  class Plain {
    extend() {}
  }
  const google = {
    Marker: Shape,
    Polyline: Shape,
    LatLngBounds: Plain,
    Size: Plain,
    Point: Plain,
    geometry: { encoding: { decodePath: (road: string) => [road, 'end'] } },
  } as unknown as GoogleMaps;
  const map = {
    fitBounds() {
      counts.fitted += 1;
    },
    setCenter() {},
    setZoom() {},
  } as unknown as GoogleMap;
  const roads = () => [...shapes].flatMap(({ path }) => (path as string[] | undefined)?.[0] ?? []).sort();
  const places = () => [...shapes].flatMap(({ position }) => position ?? []);
  return { draw: createGoogleBoard(google, map, t), counts, roads, places };
}

const lastPing = { lat: 41, lng: 29, recordedAt: '2026-12-22T16:59:50Z' };
const id = (number: number) => `019b3f60-5a00-7a10-8c00-00000000000${number}`;

test('each order shows one road: the tour, its courier’s, or that from the shop', () => {
  const { draw, roads } = fakeGoogle();
  const courier = aDispatchCourier({
    lastPing,
    plan: aRoutePlan({ stops: [id(1)], legs: [], polyline: 'tour' }),
  });
  const road = (number: number, changes: object) =>
    aDispatchOrder({ id: id(number), routePolyline: `shop ${number}`, ...changes });
  const carried = { courierId: courier.id, liveRoutePolyline: 'live' };
  const orders = [road(1, carried), road(2, carried), road(3, {}), road(4, { lat: null })];
  draw({ couriers: [courier], orders, restaurant: null, nowMs });
  expect(roads()).toEqual(['live', 'shop 3', 'tour']);
});

test('a courier who moves takes the disc along, and the view stays', () => {
  const { draw, counts, places } = fakeGoogle();
  const shop = { lat: 41.01, lng: 29.01 };
  const at = (lat: number) => ({
    couriers: [aDispatchCourier({ lastPing: { ...lastPing, lat } })],
    orders: [],
    restaurant: shop,
    nowMs,
  });
  draw(at(41));
  draw(at(41.005));
  expect(places()).toEqual([shop, { ...lastPing, lat: 41.005 }]);
  expect(counts).toEqual({ made: 2, fitted: 1 });
});

test('addresses that this till hides are not on the map', () => {
  localStorage.setItem(SHOW_ORDER_PINS_KEY, '0');
  const { draw, counts } = fakeGoogle();
  draw({ couriers: [], orders: [aDispatchOrder({ routePolyline: 'shop' })], restaurant: null, nowMs });
  expect(counts.made).toBe(0);
});
