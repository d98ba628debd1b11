/*
 * Draws tracks on a Google map behind the common TrackCanvas interface. Each kind of line and each
 * kind of mark has its own drawer, found by its place in the list of names, so drawing one kind
 * anew leaves the others alone. A drawer is given the full set of shapes wanted, by key.
 */
import { googleDisc } from '@screens/maps/google-disc';
import type { GoogleLine, GoogleMap, GoogleMaps, GoogleMarker } from '@screens/maps/google-maps';
import { googleShapes } from '@screens/maps/google-shapes';
import type { MapPoint } from '@shared/domain/delivery/distance';
import {
  FIT_PADDING_PX,
  TRACK_LINE_NAMES,
  TRACK_LINES,
  TRACK_MARKS,
  type TrackCanvas,
  type TrackLine,
} from './track-canvas';

function lineLook(line: TrackLine, path: readonly MapPoint[], strokeColor: string): GoogleLine {
  const { widthPx, opacity, isDashed } = TRACK_LINES[line];
  const look = {
    path,
    strokeColor,
    strokeWeight: widthPx,
    clickable: false,
    zIndex: TRACK_LINE_NAMES.indexOf(line),
  } as const;
  if (!isDashed) return { ...look, strokeOpacity: opacity };
  // Dashes are symbols set along a line that is itself invisible. The path is 2 units long, so at
  // scale 3 a dash takes about 6 of every 12 pixels, and the rest is gap.
  const dash = { path: 'M 0,-1 0,1', strokeColor, strokeOpacity: opacity, scale: 3 };
  return { ...look, strokeOpacity: 0, icons: [{ icon: dash, offset: '0', repeat: '12px' }] };
}

export function createGoogleTrack(google: GoogleMaps, map: GoogleMap): TrackCanvas & { wipe(): void } {
  const lines = TRACK_LINE_NAMES.map(() => googleShapes<GoogleLine>(map, google.Polyline));
  const marks = TRACK_MARKS.map(() => googleShapes<GoogleMarker>(map, google.Marker));
  return {
    drawLine(line, paths, color) {
      // Paths have no id, so their place in the list is the key.
      const looks = paths.map((path, index) => [String(index), lineLook(line, path, color)] as const);
      lines[TRACK_LINE_NAMES.indexOf(line)]!(new Map(looks));
    },
    drawMarks(mark, wanted) {
      // The place in the list picks the drawer and is also handed to the disc as its level.
      const level = TRACK_MARKS.indexOf(mark);
      const looks = [...wanted].map(([key, { url, sizePx, position, opacity }]) => {
        const disc = googleDisc(google, url, sizePx, position, level);
        return [key, { ...disc, opacity, clickable: false }] as const;
      });
      marks[level]!(new Map(looks));
    },
    fit(points) {
      // Bounds around no points would be empty, so the view stays as it is.
      if (points.length === 0) return;
      const bounds = new google.LatLngBounds();
      for (const { lat, lng } of points) bounds.extend({ lat, lng });
      map.fitBounds(bounds, FIT_PADDING_PX);
    },
    wipe() {
      // An empty map asks each drawer for no shapes at all. The drawers stay usable afterwards.
      for (const draw of [...lines, ...marks]) draw(new Map());
    },
  };
}
