import type { MapPoint } from '@shared/domain/delivery/distance';
import type { GoogleMaps, GoogleMarker } from './google-maps';

// A round mark whose centre is the place.
export const googleDisc = (
  google: GoogleMaps,
  url: string,
  sizePx: number,
  position: MapPoint,
  zIndex: number,
): GoogleMarker => ({
  position,
  icon: {
    url,
    scaledSize: new google.Size(sizePx, sizePx),
    anchor: new google.Point(sizePx / 2, sizePx / 2),
  },
  zIndex,
});
