/*
 * Shows a route on a Google map with zoom buttons of its own. The library loads first, then the
 * map is created in the frame, and after that effects draw the scene and apply the theme. A failed
 * load is reported through `onImpossible`.
 */
import { currentTheme } from '@screens/theme/theme';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type GoogleMap, type GoogleMaps, loadGoogleMaps } from '../maps/google-maps';
import { mapStylesFor, useGoogleMapTheme } from '../maps/google-theme';
import { ZoomButtons } from '../maps/zoom-buttons';
import { drawScene } from './google-scene';
import type { RouteScene } from './route-scene';

const FIRST_ZOOM = 14;
/**
 * Used when the map can't tell its zoom: one step in then asks for 14.
 */
const UNKNOWN_ZOOM = 13;

type GoogleRouteMapProps = { apiKey: string; scene: RouteScene; onImpossible: () => void };

export function GoogleRouteMap({ apiKey, scene, onImpossible }: GoogleRouteMapProps) {
  const { t } = useTranslation();
  const frame = useRef<HTMLDivElement>(null);
  // One map for as long as the dialog is open: Google charges for each.
  const [opened, setOpened] = useState<{ google: GoogleMaps; map: GoogleMap } | null>(null);

  // As an effect event it reads the newest `scene` without being a dependency, so a new scene is
  // drawn on the map at hand and opens no second one.
  const open = useEffectEvent((google: GoogleMaps) => {
    const map = new google.Map(frame.current!, {
      center: scene.to,
      zoom: FIRST_ZOOM,
      styles: mapStylesFor(currentTheme()),
      disableDefaultUI: true,
      gestureHandling: 'greedy',
    });
    setOpened({ google, map });
  });
  const giveUp = useEffectEvent(onImpossible);

  useEffect(() => {
    // Loading may end after the dialog was closed or the key has changed. The flag drops such a
    // late result.
    let isShown = true;
    loadGoogleMaps(apiKey).then(
      (google) => isShown && open(google),
      () => isShown && giveUp(),
    );
    return () => {
      isShown = false;
    };
  }, [apiKey]);

  // What `drawScene` returns becomes the cleanup, which React runs before the next scene is drawn
  // and on unmount.
  useEffect(() => (opened ? drawScene(opened.google, opened.map, scene) : undefined), [opened, scene]);
  useGoogleMapTheme(opened?.map ?? null);

  function zoomBy(steps: number) {
    opened?.map.setZoom((opened.map.getZoom() ?? UNKNOWN_ZOOM) + steps);
  }

  return (
    <>
      <section ref={frame} aria-label={t('customers.distance.mapAria')} className="h-full" />
      <ZoomButtons onZoom={zoomBy} />
    </>
  );
}
