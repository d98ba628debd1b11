import type { MapPoint } from '@shared/domain/delivery/distance';
import type { GoogleDot, GoogleMaps, GoogleMarker } from './google-maps';
import { cssToken } from './theme-colors';

// A word on a Google map, in the theme's ink. Without a dot it stands on the place itself.
export const googleLabel = (
  google: GoogleMaps,
  text: string,
  position: MapPoint,
  zIndex: number,
  dot?: Omit<GoogleDot, 'path'>,
): GoogleMarker => ({
  position,
  icon: { path: google.SymbolPath.CIRCLE, ...(dot ?? { scale: 0 }) },
  label: { text, color: cssToken('--text'), fontSize: '12px', fontWeight: '600' },
  clickable: false,
  zIndex,
});
