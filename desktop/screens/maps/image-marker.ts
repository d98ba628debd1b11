/*
 * Makes a MapLibre marker from a picture whose centre, not its lower edge, lies on the place.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import { Marker } from 'maplibre-gl';

export function imageMarker(url: string, sizePx: number, position: MapPoint, title = ''): Marker {
  const image = new Image(sizePx, sizePx);
  // Otherwise the browser would drag the picture itself.
  Object.assign(image, { src: url, alt: '', title, draggable: false });
  return new Marker({ element: image, anchor: 'center' }).setLngLat(position);
}
