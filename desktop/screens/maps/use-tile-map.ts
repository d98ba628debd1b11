import { useEffectiveTheme } from '@screens/theme/theme';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { AttributionControl, type Map as TileMap } from 'maplibre-gl';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { keepInSight } from './keep-in-sight';
import { applyTileTheme, createTileMap, onGaps, whenStyled } from './tile-map';
import { type TileChoice, tilesFromKey, tilesKey } from './tiles';

// Keeps an open map in step with the light or dark theme.
export function useTileMapTheme(map: TileMap | null, tiles: TileChoice) {
  const theme = useEffectiveTheme();
  const key = tilesKey(tiles);
  useEffect(() => {
    if (map) whenStyled(map, () => applyTileTheme(map, tilesFromKey(key), theme));
  }, [map, key, theme]);
}

const REMOVE_AFTER_MS = 100;

type TileMapStart = {
  center: MapPoint;
  zoom: number;
  label: string;
  // Without a graphics card that the browser trusts there are no such maps.
  onImpossible: () => void;
  // It goes to paper with the screen around it.
  isPrinted?: boolean;
};

// A tile map inside the element that gets `frame`, for as long as that is on screen.
export function useTileMap(tiles: TileChoice, start: TileMapStart) {
  const frame = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<TileMap | null>(null);
  const [hasGaps, setHasGaps] = useState(false);
  const key = tilesKey(tiles);

  const open = useEffectEvent((chosen: TileChoice) => {
    const { center, zoom, label, isPrinted = false } = start;
    const container = frame.current!;
    const locale = { 'Map.Title': label };
    return createTileMap(chosen, {
      container,
      center,
      zoom,
      locale,
      attributionControl: false,
      canvasContextAttributes: { preserveDrawingBuffer: isPrinted },
    });
  });
  const giveUp = useEffectEvent(start.onImpossible);

  useEffect(() => {
    try {
      const opened = open(tilesFromKey(key));
      opened.addControl(new AttributionControl({ compact: true }), 'bottom-left');
      onGaps(opened, setHasGaps);
      setMap(opened);
      const leaveFrame = keepInSight(opened.getContainer(), (before, now) => {
        const zoom = () => void opened.setZoom(opened.getZoom() + before - now);
        // It would end a flight halfway.
        if (opened.isMoving()) opened.once('moveend', zoom);
        else zoom();
      });
      return () => {
        leaveFrame();
        // Other tiles take its place at once. When the screen goes, the next one comes first: letting go of the graphics card
        // takes most of a frame.
        if (frame.current) opened.remove();
        else setTimeout(() => opened.remove(), REMOVE_AFTER_MS);
      };
    } catch (error) {
      console.warn('[maps] this computer draws no tile maps', error);
      giveUp();
    }
  }, [key]);
  useTileMapTheme(map, tiles);

  return { frame, map, hasGaps };
}
