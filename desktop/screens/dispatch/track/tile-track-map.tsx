/*
 * Draws a courier's day on a map of tiles. `useTileMap` gives the frame and the map,
 * `createTileTrack` turns that map into a canvas, and `useTrackDrawing` keeps the canvas in step
 * with the picture it is handed.
 */
import { DEFAULT_MAP_CENTER } from '@core/dispatch/dispatch-rules';
import { guardedMap } from '@screens/maps/guarded-map';
import { MapGaps } from '@screens/maps/map-gaps';
import type { TileChoice } from '@screens/maps/tiles';
import { useTileMap } from '@screens/maps/use-tile-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { createTileTrack } from './tile-track';
import { type TrackPicture, useTrackDrawing } from './use-track-drawing';

type TileTrackMapProps = { tiles: TileChoice; picture: TrackPicture; onImpossible: () => void };

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default guardedMap(function TileTrackMap({ tiles, picture, onImpossible }: TileTrackMapProps) {
  const { t } = useTranslation();
  const label = t('dispatch.track.mapLabel');
  const { frame, map, hasGaps } = useTileMap(tiles, {
    center: picture.shop ?? DEFAULT_MAP_CENTER,
    zoom: 13,
    label,
    onImpossible,
  });
  // One canvas for each map. This component renders again as the played time moves, and a canvas
  // made on each render would add the same sources and layers twice and rerun the effects that
  // depend on it.
  useTrackDrawing(
    useMemo(() => map && createTileTrack(map), [map]),
    picture,
  );
  return (
    <>
      <div ref={frame} role="img" aria-label={label} className="isolate h-full" />
      {hasGaps && <MapGaps />}
      <ZoomButtons at="top" onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />
    </>
  );
});
