import { courierColorMap, STALE_OPACITY } from '@core/dispatch/dispatch-map';
import { pingFreshness } from '@core/dispatch/dispatch-rules';
import type { Translate } from '@core/translate';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import { googleDisc } from '../maps/google-disc';
import type { GoogleLine, GoogleMap, GoogleMaps, GoogleMarker } from '../maps/google-maps';
import { googleShapes } from '../maps/google-shapes';
import { PIN_SIZE } from '../maps/order-pin';
import { COURIER_DISC, roundPinUrl, SHOP_DISC, shopDiscUrl } from '../maps/pins';
import { googleLines } from './google-lines';
import { courierInitial, type LiveScene, locatedCouriers, membersKey } from './live-scene';
import { orderPins, placedOrders } from './order-pins';
import { readShowCustomerNames, readShowOrderPins } from './shown-on-maps';

const FIT_PADDING_PX = 60;
const ZOOM_OF_ONE_POINT = 14;

export type BoardScene = LiveScene & { orders: readonly DispatchOrder[] };

// Draws on a Google map, again and again, the couriers at work and the orders that they bring.
export function createGoogleBoard(google: GoogleMaps, map: GoogleMap, t: Translate) {
  const drawMarkers = googleShapes<GoogleMarker>(map, google.Marker);
  const drawLines = googleShapes<GoogleLine>(map, google.Polyline);
  const decode = (encoded: string) => google.geometry.encoding.decodePath(encoded);
  let fitted = '';

  function fit(points: readonly MapPoint[], members: string) {
    const [first] = points;
    if (!first || members === fitted) return;
    fitted = members;
    if (points.length === 1) {
      map.setCenter(first);
      map.setZoom(ZOOM_OF_ONE_POINT);
      return;
    }
    const bounds = new google.LatLngBounds();
    for (const point of points) bounds.extend(point);
    map.fitBounds(bounds, FIT_PADDING_PX);
  }

  return (scene: BoardScene) => {
    const { couriers, orders, restaurant } = scene;
    const showPins = readShowOrderPins();
    drawMarkers(
      new Map([...(showPins ? orderMarkers(google, scene, t) : []), ...placeMarkers(google, scene)]),
    );
    drawLines(showPins ? googleLines(couriers, orders, decode) : new Map());
    const located = locatedCouriers(couriers);
    const placed = placedOrders(orders);
    const points = [
      ...located.map(({ lastPing }) => lastPing),
      ...placed,
      ...(restaurant ? [restaurant] : []),
    ];
    fit(points, membersKey(located, restaurant, placed));
  };
}

type KeyedMarker = [string, GoogleMarker];

function orderMarkers(google: GoogleMaps, scene: BoardScene, t: Translate): KeyedMarker[] {
  const badgeCentre = new google.Point(PIN_SIZE / 2, PIN_SIZE / 2);
  return orderPins({ ...scene, showNames: readShowCustomerNames() }, t).map(({ orderId, position, icon }) => [
    orderId,
    {
      position,
      icon: { url: icon.url, scaledSize: new google.Size(icon.width, PIN_SIZE), anchor: badgeCentre },
      zIndex: 2,
    },
  ]);
}

function placeMarkers(google: GoogleMaps, { couriers, restaurant, nowMs }: LiveScene): KeyedMarker[] {
  const colors = courierColorMap(couriers.map(({ id }) => id));
  const discs = locatedCouriers(couriers).map((courier): KeyedMarker => {
    const { id, lastPing } = courier;
    const picture = roundPinUrl(colors.get(id)!, courierInitial(courier));
    const opacity = pingFreshness(lastPing, nowMs) === 'stale' ? STALE_OPACITY : 1;
    return [id, { ...googleDisc(google, picture, COURIER_DISC, lastPing, 4), opacity }];
  });
  if (!restaurant) return discs;
  return [['shop', googleDisc(google, shopDiscUrl(), SHOP_DISC, restaurant, 3)], ...discs];
}
