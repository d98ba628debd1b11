import type { MapPoint } from '@shared/domain/delivery/distance';
import { Marker } from 'maplibre-gl';

// A word on a tile map. It is set as a text: names come from outside.
export function labelMarker(
  text: string,
  position: MapPoint,
  anchor: 'center' | 'top' | 'bottom' = 'center',
): Marker {
  const element = document.createElement('span');
  element.className =
    'pointer-events-none rounded-full bg-glass px-2 py-px text-2xs font-semibold whitespace-nowrap';
  element.textContent = text;
  return new Marker({ element, anchor }).setLngLat(position);
}
