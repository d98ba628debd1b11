/*
 * Shows a movable pin on a Google map. useGoogleMap opens the map in the frame, then usePin makes
 * the pin through createGooglePin and keeps it in step with the props. A drag and a press take the
 * same path, follow, which stores the position, moves the marker and reports it; place moves pin
 * and view without reporting.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import { googleDisc } from '../google-disc';
import type { GoogleMap, GoogleMaps } from '../google-maps';
import { guardedMap } from '../guarded-map';
import { SHOP_DISC, shopDiscUrl } from '../pins';
import { useGoogleMap } from '../use-google-map';
import { ZoomButtons } from '../zoom-buttons';
import type { PinMapProps } from './pin-map';
import { type MapPin, pinStart, usePin } from './use-pin';

type Opened = { google: GoogleMaps; map: GoogleMap };

export function createGooglePin(
  { google, map }: Opened,
  start: MapPoint,
  onMove: (point: MapPoint) => void,
): MapPin {
  const marker = new google.Marker({ ...googleDisc(google, shopDiscUrl(), SHOP_DISC, start, 3), map });
  let at = start;
  let isAtRest = false;

  function put(position: MapPoint) {
    at = position;
    marker.setOptions({ position });
  }

  function follow({ latLng }: { latLng: { lat(): number; lng(): number } }) {
    // The click listener stays on the map at rest, and neither draggable nor gestureHandling is
    // relied on to silence it.
    if (isAtRest) return;
    // Stored before it is told: when the form hands the same point back, usePin finds it equal to
    // at() and does not move the view.
    put({ lat: latLng.lat(), lng: latLng.lng() });
    onMove(at);
  }

  const listeners = [marker.addListener('dragend', follow), map.addListener('click', follow)];
  return {
    at: () => at,
    place(point) {
      put(point);
      map.panTo(point);
    },
    setAtRest(rests) {
      isAtRest = rests;
      marker.setOptions({ draggable: !rests });
      map.setOptions({ gestureHandling: rests ? 'none' : 'greedy' });
    },
    remove() {
      for (const listener of listeners) listener.remove();
      marker.setMap(null);
    },
  };
}

type GooglePinMapProps = PinMapProps & { apiKey: string; onImpossible: () => void };

export const GooglePinMap = guardedMap(function GooglePinMap({
  apiKey,
  label,
  onImpossible,
  ...pin
}: GooglePinMapProps) {
  const { frame, opened } = useGoogleMap(apiKey, { ...pinStart(pin.point), onImpossible });
  usePin(opened, createGooglePin, pin);

  function zoomBy(steps: number) {
    const { map } = opened ?? {};
    // While the map has no zoom of its own, steps count from the starting one: 16 with a point, 12
    // without.
    map?.setZoom((map.getZoom() ?? pinStart(pin.point).zoom) + steps);
  }

  return (
    <>
      <section ref={frame} aria-label={label} className="h-full" />
      {!pin.disabled && <ZoomButtons onZoom={zoomBy} />}
    </>
  );
});
