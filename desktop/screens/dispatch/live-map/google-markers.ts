/*
 * Builds the options of the order and courier markers, keyed by id, and leaves it to the caller to
 * put them on the map. Both take their opacity from the fading of the scene. A courier first gets
 * a look from his shift and the age of his last ping, and that look's opacity is then faded. Order
 * pins lie at level 2, couriers off shift at 3 and the others at 4.
 */
import { courierColorMap, STALE_OPACITY } from '@core/dispatch/dispatch-map';
import { pingFreshness } from '@core/dispatch/dispatch-rules';
import type { Translate } from '@core/translate';
import { googleDisc } from '@screens/maps/google-disc';
import type { GoogleMaps, GoogleMarker } from '@screens/maps/google-maps';
import { PIN_SIZE } from '@screens/maps/order-pin';
import { COURIER_DISC, roundPinUrl } from '@screens/maps/pins';
import type { Fading } from './fading';
import { type BoardScene, courierInitial, type LocatedCourier, locatedCouriers } from './live-scene';
import type { OrderPin } from './words-with-room';

const OFF_SHIFT_COLOR = '#7A8290';
const OFF_SHIFT_OPACITY = 0.45;

export function orderMarkers(google: GoogleMaps, pins: readonly OrderPin[], fading: Fading) {
  // The icon has a width of its own, but the anchor is the middle of the square at its left end.
  // The badge thus stays on the address however wide the icon is.
  const badgeCentre = new google.Point(PIN_SIZE / 2, PIN_SIZE / 2);
  return new Map(
    pins.map(({ orderId, courierId, position, icon, title }): [string, GoogleMarker] => [
      orderId,
      {
        position,
        icon: { url: icon.url, scaledSize: new google.Size(icon.width, PIN_SIZE), anchor: badgeCentre },
        title,
        opacity: fading.order({ id: orderId, courierId }),
        zIndex: 2,
      },
    ]),
  );
}

// Who is off shift lies below the others.
function courierLook(
  { name, onShift, lastPing }: LocatedCourier,
  ownColor: string,
  nowMs: number,
  t: Translate,
) {
  // Comes before the check of the ping: somebody off shift with an old ping is grey and titled as
  // off shift, not as stale.
  if (!onShift) {
    const title = t('dispatch.map.courierOffShift', { name });
    return { color: OFF_SHIFT_COLOR, opacity: OFF_SHIFT_OPACITY, title, zIndex: 3 };
  }
  // Somebody stale keeps his own colour and level and just gets fainter, with a title that says
  // so.
  if (pingFreshness(lastPing, nowMs) === 'stale') {
    const title = t('dispatch.map.courierStale', { name });
    return { color: ownColor, opacity: STALE_OPACITY, title, zIndex: 4 };
  }
  return { color: ownColor, opacity: 1, title: name, zIndex: 4 };
}

export function courierMarkers(google: GoogleMaps, scene: BoardScene, fading: Fading, t: Translate) {
  // Colours are worked out from the whole list, including couriers without a position. The located
  // ones come from that same list, which is why the lookup below can do without a fallback.
  const colors = courierColorMap(scene.couriers.map(({ id }) => id));
  return new Map(
    locatedCouriers(scene.couriers).map((courier): [string, GoogleMarker] => {
      const { id, lastPing } = courier;
      // This opacity is a start value. A stale 0.45 becomes 0.099 while another courier stands
      // alone, and 0.22 while an order of somebody else is looked at.
      const { color, opacity, title, zIndex } = courierLook(courier, colors.get(id)!, scene.nowMs, t);
      const disc = roundPinUrl(color, courierInitial(courier));
      return [
        id,
        {
          ...googleDisc(google, disc, COURIER_DISC, lastPing, zIndex),
          title,
          opacity: fading.courier(id, opacity),
        },
      ];
    }),
  );
}
