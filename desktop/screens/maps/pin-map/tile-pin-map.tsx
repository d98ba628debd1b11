/*
 * Shows a movable pin on a tile map, behind the same MapPin methods as the Google kind, so that
 * usePin can drive both. The marker itself holds the position: a drag or a press changes it first,
 * then tell reads it back and reports it. The pin is made once useTileMap has a map to give.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { Map as TileMap } from 'maplibre-gl';
import { guardedMap } from '../guarded-map';
import { imageMarker } from '../image-marker';
import { MapGaps } from '../map-gaps';
import { SHOP_DISC, shopDiscUrl } from '../pins';
import type { TileChoice } from '../tiles';
import { useTileMap } from '../use-tile-map';
import { ZoomButtons } from '../zoom-buttons';
import type { PinMapProps } from './pin-map';
import { type MapPin, pinStart, usePin } from './use-pin';

/**
 * Names of the map's own gesture handlers, each with enable and disable. One that is left out here
 * would go on working at rest.
 */
const GESTURES = ['dragPan', 'scrollZoom', 'doubleClickZoom', 'touchZoomRotate', 'keyboard'] as const;

function createTilePin(map: TileMap, start: MapPoint, onMove: (point: MapPoint) => void): MapPin {
  const marker = imageMarker(shopDiscUrl(), SHOP_DISC, start).addTo(map);
  let isAtRest = false;

  function tell() {
    const { lat, lng } = marker.getLngLat();
    onMove({ lat, lng });
  }

  marker.on('dragend', tell);
  // A press on the pin is none on the map.
  marker.getElement().addEventListener('click', (event) => event.stopPropagation());
  const presses = map.on('click', ({ lngLat }) => {
    // Turning the gestures off does not stop click events, so a press has to be refused here.
    if (isAtRest) return;
    marker.setLngLat(lngLat);
    tell();
  });

  return {
    at: () => marker.getLngLat(),
    place(point) {
      marker.setLngLat(point);
      map.panTo(point);
    },
    // Covers the hand on pin and map; the zoom buttons are left out separately, by disabled.
    setAtRest(rests) {
      isAtRest = rests;
      marker.setDraggable(!rests);
      for (const gesture of GESTURES) map[gesture][rests ? 'disable' : 'enable']();
    },
    remove() {
      // This listener belongs to the map, so removing the marker alone would leave it reporting
      // presses.
      presses.unsubscribe();
      marker.remove();
    },
  };
}

type TilePinMapProps = PinMapProps & { tiles: TileChoice; onImpossible: () => void };

// In a file of its own, because what draws tiles is large and comes only when a map is wanted.
export default guardedMap(function TilePinMap({ tiles, label, onImpossible, ...pin }: TilePinMapProps) {
  const { frame, map, hasGaps } = useTileMap(tiles, { ...pinStart(pin.point), label, onImpossible });
  usePin(map, createTilePin, pin);
  return (
    <>
      <div ref={frame} className="h-full" />
      {hasGaps && <MapGaps />}
      {!pin.disabled && <ZoomButtons onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />}
    </>
  );
});
