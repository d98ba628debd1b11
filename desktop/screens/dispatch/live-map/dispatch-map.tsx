import { mapFocus } from '@core/dispatch/dispatch-rules';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { FALLBACK_TILES } from '../maps/tiles';
import { useTileMap } from '../maps/use-tile-map';
import type { LiveScene } from './live-scene';
import { createTileScene } from './tile-scene';

const FIRST_ZOOM = 12;

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default function DispatchMap({
  couriers,
  restaurant,
  nowMs,
  onImpossible,
}: LiveScene & { onImpossible: () => void }) {
  const { t } = useTranslation();
  const { frame, map } = useTileMap(FALLBACK_TILES, {
    center: restaurant ?? mapFocus(couriers),
    zoom: FIRST_ZOOM,
    label: t('dispatch.title'),
    onImpossible,
  });
  const draw = useMemo(() => map && createTileScene(map), [map]);
  useEffect(() => draw?.({ couriers, restaurant, nowMs }), [draw, couriers, restaurant, nowMs]);
  return <div ref={frame} className="h-full" />;
}
