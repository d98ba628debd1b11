/*
 * Tests the Google board against a small fake of the Google Maps API, so no real map is loaded.
 * The fake keeps the shapes and names that stand on the map and notes view moves and presses; the
 * tests draw scenes and compare what is left. A board remembers things between draws, so within
 * one test the order of the draw calls matters. Names are real DOM elements, which means the tests
 * need a document.
 */
import { courierColorMap } from '@core/dispatch/dispatch-map';
import type { Translate } from '@core/translate';
import type { GoogleMap, GoogleMaps } from '@screens/maps/google-maps';
import { expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../../../tests/fixtures/dispatch-board';
import { createGoogleBoard, type GoogleScene } from './google-board';

const t: Translate = (key) => key;
/**
 * The usual ping below is ten seconds older than this and counts as fresh. The one from 16:58:59
 * is 61 seconds older and has to come out as stale.
 */
const nowMs = Date.parse('2026-12-22T17:00:00Z');

type Look = Record<string, unknown>;

// Remembers what stands on the map, where the map was moved, and what was pressed.
function fakeGoogle() {
  // Holds the option objects themselves. Changes are written into the same object, so a changed
  // shape keeps its place in the set and is later deleted by identity.
  const shapes = new Set<Look>();
  const names = new Map<object, HTMLElement>();
  const views: unknown[] = [];
  const pressed: string[] = [];
  // Counts constructions and doesn't go down on removal, so a test can tell a moved shape from one
  // that was built anew.
  let made = 0;
  class Shape {
    look: Look;
    constructor(look: Look) {
      this.look = look;
      made += 1;
      shapes.add(look);
    }
    /**
     * Ignores the event name and keeps one handler, which a test calls through `press`.
     */
    addListener(_: string, press: () => void) {
      this.look.press = press;
    }
    setOptions(changes: object) {
      Object.assign(this.look, changes);
    }
    /**
     * Takes a call as removal whatever the argument is; a shape joins the set in its constructor.
     */
    setMap() {
      shapes.delete(this.look);
    }
  }
  class OverlayView {
    onAdd!: () => void;
    onRemove!: () => void;
    /**
     * Files the element under its overlay instead of putting it into the page.
     */
    getPanes = () => ({ floatPane: { append: (element: HTMLElement) => names.set(this, element) } });
    /**
     * Gives no projection, so the drawing of a name stops before it sets pixels. Where names stand
     * is therefore not covered here.
     */
    getProjection() {}
    /**
     * Calls the hooks at once, so the names can be read right after a draw.
     */
    setMap(map: object | null) {
      if (map) this.onAdd();
      else names.delete(this);
    }
  }
  class Bounds {
    points: object[] = [];
    extend(point: object) {
      this.points.push(point);
    }
  }
  class Plain {}
  const google = {
    Marker: Shape,
    Polyline: Shape,
    OverlayView,
    LatLngBounds: Bounds,
    LatLng: Plain,
    Size: Plain,
    Point: Plain,
    geometry: { encoding: { decodePath: (road: string) => [road, 'end'] } },
  } as unknown as GoogleMaps;
  const map = {
    // A fit is noted as its number of points and a centring as the point itself: `[shop, 3]` means
    // first centred on the shop, then fitted around three points.
    fitBounds: ({ points }: Bounds) => views.push(points.length),
    setCenter: (center: object) => views.push(center),
    setZoom() {},
  } as unknown as GoogleMap;
  const board = createGoogleBoard(google, map, (courierId) => pressed.push(courierId));
  const empty: GoogleScene = {
    couriers: [],
    orders: [],
    restaurant: null,
    restaurantName: null,
    nowMs,
    focusOrderId: null,
    isolatedId: null,
    showPins: true,
    showNames: false,
    showLabels: false,
    worldPx: 256 * 2 ** 13,
  };
  // The fake decoder puts the encoded string first in the path, so a line can be known by its
  // road. Markers have no path and give an empty array, which `flatMap` drops.
  const road = ({ path }: Look) => (path as string[] | undefined)?.[0] ?? [];
  return {
    draw: (scene: Partial<GoogleScene>) => board.draw({ ...empty, ...scene }, t),
    views,
    pressed,
    madeCount: () => made,
    markers: () => [...shapes].filter(({ position }) => position),
    roads: () => [...shapes].flatMap(road).sort(),
    // Finds a marker by its title or a line by its road. A name that contains ' road' reads the
    // stroke's opacity, because lines have no plain one.
    strengthOf: (name: string) =>
      [...shapes].find((look) => look.title === name || road(look) === name)?.[
        name.includes(' road') ? 'strokeOpacity' : 'opacity'
      ],
    names: () => [...names.values()].map((element) => `${element.textContent} ${element.style.opacity}`),
  };
}

const lastPing = { lat: 41, lng: 29, recordedAt: '2026-12-22T16:59:50Z' };
const shop = { lat: 41.01, lng: 29.01 };
/**
 * Takes one digit: eleven zeros stand before it, and the last group of a UUID has twelve places.
 */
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
  // Order 1 is a stop of the tour, order 2 has a live road, order 3 has just the road from the
  // shop, and order 4 has no place on the map and so no road.
  const orders = [road(1, carried), road(2, carried), road(3, {}), road(4, { lat: null })];
  draw({ couriers: [courier], orders });
  expect(roads()).toEqual(['live', 'shop 3', 'tour']);
  draw({ couriers: [courier], orders, showPins: false });
  expect(roads()).toEqual([]);
});

test('the view follows who is on the map and the order that is looked at, not who drives', () => {
  const { draw, views, markers, madeCount } = fakeGoogle();
  const order = aDispatchOrder();
  const board = (lat: number) => ({
    couriers: [aDispatchCourier({ lastPing: { ...lastPing, lat } })],
    orders: [order],
    restaurant: shop,
  });
  // The shop alone is centred. With a courier and an order there are three points to fit, and the
  // third draw moves just the courier, which leaves the view alone.
  draw({ restaurant: shop });
  draw(board(41));
  draw(board(41.005));
  expect(views).toEqual([shop, 3]);
  // Three shapes in all, for the shop, the order and the courier: the courier's disc was moved,
  // not made again.
  expect([madeCount(), markers().at(-1)?.position]).toEqual([3, { ...lastPing, lat: 41.005 }]);

  const looked = board(41.006);
  draw({ ...looked, focusOrderId: order.id });
  draw({ ...board(41.007), focusOrderId: order.id });
  // Looking at the order fits two points, the order and the shop, and the next draw with the same
  // focus adds nothing. `splice` also empties the list for the checks that follow.
  expect(views.splice(0)).toEqual([shop, 3, 2]);
  // Leaving the order doesn't move the map at once. Drawing the same arrays again changes nothing
  // either; the next new arrays bring back the fit around three points.
  const left = board(41.008);
  draw(left);
  expect(views).toEqual([]);
  draw(left);
  expect(views).toEqual([]);
  draw(board(41.009));
  expect(views).toEqual([3]);
});

test('what belongs to others fades while one courier or one order is looked at', () => {
  const { draw, strengthOf, names, markers, pressed } = fakeGoogle();
  const [ali, bora] = [id(7), id(8)];
  const couriers = [
    aDispatchCourier({ id: ali, name: 'Ali', lastPing }),
    aDispatchCourier({
      id: bora,
      name: 'Bora',
      lastPing: { ...lastPing, recordedAt: '2026-12-22T16:58:59Z' },
    }),
  ];
  const order = (number: number, courierId: string | null) =>
    aDispatchOrder({
      id: id(number),
      dailyNumber: number,
      customerName: `Customer ${number}`,
      courierId,
      routePolyline: `${number} road`,
      lat: 41 + number / 10,
    });
  const orders = [order(1, ali), order(2, bora), order(3, null)];
  const scene = { couriers, orders, restaurant: shop, restaurantName: ' Tarlemo ', showLabels: true };

  draw({ ...scene, isolatedId: ali });
  expect(names()).toEqual(['Customer 1 1', 'Customer 2 0.22', 'Customer 3 0.22', 'Tarlemo 1']);
  expect(strengthOf('Ali')).toBe(1);
  // Isolation multiplies: a stale courier starts at 0.45 and is dimmed by 0.22, which gives 0.099.
  expect(strengthOf('dispatch.map.courierStale')).toBeCloseTo(0.45 * 0.22);
  // The road of the order without a courier keeps its full 0.55, although the name of that order
  // fades to 0.22.
  expect(['1 road', '2 road', '3 road'].map(strengthOf)).toEqual([0.55, 0.55 * 0.22, 0.55]);

  draw({ ...scene, focusOrderId: id(3) });
  expect(names()).toEqual(['Customer 1 0.22', 'Customer 2 0.22', 'Customer 3 1', 'Tarlemo 1']);
  // Focus on an order caps instead of multiplying: 1 and 0.45 both end at 0.22.
  expect([strengthOf('Ali'), strengthOf('dispatch.map.courierStale')]).toEqual([0.22, 0.22]);

  const disc = markers().find(({ title }) => title === 'Ali')!;
  (disc.press as () => void)();
  expect(pressed).toEqual([ali]);
  expect(decodeURIComponent(JSON.stringify(disc.icon))).toContain(courierColorMap([ali, bora]).get(ali));
});

test('who is off shift is grey and lies below the others', () => {
  const { draw, markers } = fakeGoogle();
  draw({ couriers: [aDispatchCourier({ lastPing, onShift: false })] });
  expect(markers()).toMatchObject([{ title: 'dispatch.map.courierOffShift', opacity: 0.45, zIndex: 3 }]);
});
