import { mapFocus } from '@core/dispatch/dispatch-rules';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FALLBACK_TILES } from '../maps/tiles';
import { useTileMap } from '../maps/use-tile-map';
import type { TileLiveMapProps } from './live-map-props';
import { createTileScene } from './tile-scene';

const FIRST_ZOOM = 12;

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default function DispatchMap({
  couriers,
  restaurant,
  tiles = FALLBACK_TILES,
  nowMs,
  onImpossible,
}: TileLiveMapProps) {
  const { t } = useTranslation();
  const { frame, map } = useTileMap(tiles, {
    center: restaurant ?? mapFocus(couriers),
    zoom: FIRST_ZOOM,
    label: t('dispatch.title'),
    onImpossible,
  });
  const draw = useMemo(() => map && createTileScene(map), [map]);
  useEffect(() => draw?.({ couriers, restaurant, nowMs }), [draw, couriers, restaurant, nowMs]);
  return <div ref={frame} className="h-full" />;
}
