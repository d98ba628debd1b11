/*
 * Draws couriers and orders on a tile map inside React. The tile map hook opens the map, one
 * drawing function is made for that map, and an effect hands it the current props after each
 * render. The zoom travels the other way: when it changes, the width of the world goes into state,
 * which renders and draws again. A preview runs the same hooks but returns the bare map surface.
 */
import { mapFocus } from '@core/dispatch/dispatch-rules';
import { guardedMap } from '@screens/maps/guarded-map';
import { MapGaps } from '@screens/maps/map-gaps';
import { FALLBACK_TILES } from '@screens/maps/tiles';
import { useTileMap } from '@screens/maps/use-tile-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { Map as TileMap } from 'maplibre-gl';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TileLiveMapProps } from './live-map-props';
import { MapSwitches } from './map-switches';
import { useShownOnMaps } from './shown-on-maps';
import { createTileScene } from './tile-scene';

const FIRST_ZOOM = 12;
/**
 * An array written as the default in the parameter list would be a new one at each render; this
 * one stays the same object.
 */
const NO_ORDERS: readonly DispatchOrder[] = [];

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default guardedMap(function DispatchMap({
  couriers,
  orders = NO_ORDERS,
  restaurant,
  tiles = FALLBACK_TILES,
  nowMs,
  isPreview = false,
  onImpossible,
}: TileLiveMapProps) {
  const { t } = useTranslation();
  const shown = useShownOnMaps();
  const { frame, map, hasGaps } = useTileMap(tiles, {
    center: restaurant ?? mapFocus(couriers),
    zoom: FIRST_ZOOM,
    label: t('dispatch.title'),
    onImpossible,
  });
  // Null as long as there is no map, so the effect below then draws nothing.
  const draw = useMemo(() => map && createTileScene(map), [map]);
  const { pins: showPins, names: showNames } = shown;
  const showLabels = showPins && showNames && !isPreview;
  const worldPx = useWorldPx(map);
  // No dependency list, so it runs after each render. What the drawing function returns goes to
  // React as the effect's cleanup.
  useEffect(() =>
    draw?.(
      {
        couriers,
        orders,
        restaurant,
        restaurantName: null,
        nowMs,
        showPins,
        showNames,
        showLabels,
        worldPx,
      },
      t,
    ),
  );

  const surface = <div ref={frame} className="isolate h-full" />;
  if (isPreview) return surface;
  return (
    <div className="relative h-full">
      {surface}
      <div className="absolute top-2 left-2">
        <MapSwitches shown={shown} />
      </div>
      {hasGaps && (
        // Below the lowest pin, beside the map's own names.
        <div className="pointer-events-none absolute right-0 bottom-0 left-10 h-12">
          <MapGaps />
        </div>
      )}
      <ZoomButtons at="top" onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />
    </div>
  );
});

const WORLD_PX = 512;

function useWorldPx(map: TileMap | null): number {
  const [zoom, setZoom] = useState(FIRST_ZOOM);
  useEffect(() => {
    // Waits for the end of a zoom, so the steps in between cause no renders.
    const follow = map?.on('zoomend', () => setZoom(map.getZoom()));
    return () => follow?.unsubscribe();
  }, [map]);
  // The world doubles in width with each zoom level: at zoom 12 it is 512 * 4096 = 2,097,152
  // pixels wide.
  return WORLD_PX * 2 ** zoom;
}
