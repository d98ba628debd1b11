/*
 * Decides when the map moves and what it then shows. The returned function remembers the last
 * scene, the members it last fitted and the focus, and compares them in that order, so a draw
 * without news costs little and leaves the map where staff dragged it. A changed focus is handled
 * after the whole board, so its fit has the last word.
 */
import type { GoogleMap, GoogleMaps } from '@screens/maps/google-maps';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { OrderFocus } from './fading';
import { type BoardScene, locatedCouriers, membersKey } from './live-scene';
import { placedOrders } from './order-pins';

// The arrival times stand to the right of their pins.
const FIT_PADDING_PX = { top: 60, right: 140, bottom: 60, left: 60 };
const FOCUS_PADDING_PX = 80;
const ZOOM_OF_ONE_POINT = 14;

type FittedScene = Pick<BoardScene, 'couriers' | 'orders' | 'restaurant'>;

// Chooses what part of the map shows. It moves when somebody joins or leaves, or when staff look at one order, and never
// because somebody drives.
export function googleView(google: GoogleMaps, map: GoogleMap) {
  // The key of the members last fitted. Empty means that the next scene with news fits everybody
  // again.
  let fitted = '';
  let focused = '';
  let last: FittedScene | null = null;

  function boundsOf(points: readonly MapPoint[]) {
    const bounds = new google.LatLngBounds();
    for (const { lat, lng } of points) bounds.extend({ lat, lng });
    return bounds;
  }

  function fitAll({ couriers, orders, restaurant }: FittedScene) {
    const located = locatedCouriers(couriers);
    const placed = placedOrders(orders);
    const members = membersKey(located, restaurant, placed);
    // The key stands for who is there, not where: a courier who moves from 41 to 41.005 gives the
    // same key and the map stays.
    if (members === fitted) return;
    fitted = members;
    const points = [
      ...located.map(({ lastPing }) => lastPing),
      ...placed,
      ...(restaurant ? [restaurant] : []),
    ];
    // Bounds around a single point have no size and would zoom in as far as the map goes, so one
    // point is centred at a fixed zoom. With no points the map stays as it is.
    const [only, second] = points;
    if (second) map.fitBounds(boundsOf(points), FIT_PADDING_PX);
    else if (only) {
      map.setCenter({ lat: only.lat, lng: only.lng });
      map.setZoom(ZOOM_OF_ONE_POINT);
    }
  }

  function fitFocus({ orderId, courierId }: OrderFocus, { couriers, orders, restaurant }: FittedScene) {
    const points = [
      ...placedOrders(orders).filter(({ id }) => id === orderId),
      ...locatedCouriers(couriers).flatMap(({ id, lastPing }) => (id === courierId ? [lastPing] : [])),
      ...(restaurant ? [restaurant] : []),
    ];
    // One point alone, such as an order without a located courier or a shop, doesn't move the map.
    if (points.length > 1) map.fitBounds(boundsOf(points), FOCUS_PADDING_PX);
  }

  return (scene: FittedScene, focus: OrderFocus | null) => {
    // Compares by identity. At the first call `last` is null, the first comparison is true, and
    // the other two, which read `last` directly, are not reached.
    const hasNews =
      scene.couriers !== last?.couriers ||
      scene.orders !== last.orders ||
      scene.restaurant !== last.restaurant;
    last = scene;
    if (hasNews) fitAll(scene);
    // The courier is part of the key, so the map moves again when the order looked at is given to
    // somebody.
    const newest = focus ? `${focus.orderId}|${focus.courierId}` : '';
    if (newest === focused) return;
    focused = newest;
    if (focus) fitFocus(focus, scene);
    // With the next change the whole board comes back into view.
    else fitted = '';
  };
}
