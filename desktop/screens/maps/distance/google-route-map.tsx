/*
 * Draws a route scene on a Google map with zoom buttons. Until the map has opened, the drawing
 * effect and the buttons do nothing; after that a new scene replaces the shapes on the same map.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { putShapes } from '../google-shapes';
import { guardedMap } from '../guarded-map';
import { useGoogleMap } from '../use-google-map';
import { ZoomButtons } from '../zoom-buttons';
import { drawScene, fitScene } from './google-scene';
import type { RouteScene } from './route-scene';
import { useSceneFit } from './use-scene-fit';

const FIRST_ZOOM = 14;
const UNKNOWN_ZOOM = 13;

type GoogleRouteMapProps = { apiKey: string; scene: RouteScene; onImpossible: () => void };

export const GoogleRouteMap = guardedMap(function GoogleRouteMap({
  apiKey,
  scene,
  onImpossible,
}: GoogleRouteMapProps) {
  const { t } = useTranslation();
  const { frame, opened } = useGoogleMap(apiKey, { center: scene.to, zoom: FIRST_ZOOM, onImpossible });

  // What `putShapes` returns is the effect's cleanup, so the old scene's shapes go before the next
  // ones are drawn. Without the `return` they would pile up.
  useEffect(() => {
    if (opened) return putShapes(drawScene(opened.google, opened.map, scene));
  }, [opened, scene]);
  useSceneFit(scene, opened, ({ google, map }) => fitScene(google, map, scene));

  function zoomBy(steps: number) {
    // Google may not know its zoom yet; one step in then counts from 13 and gives 14.
    opened?.map.setZoom((opened.map.getZoom() ?? UNKNOWN_ZOOM) + steps);
  }

  return (
    <>
      <section ref={frame} aria-label={t('customers.distance.mapAria')} className="h-full" />
      <ZoomButtons onZoom={zoomBy} />
    </>
  );
});
