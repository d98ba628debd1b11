/*
 * Shows the track picture on a Google map. The map opens first, then a canvas is made for it, and
 * useTrackDrawing draws the picture there. Until the map is open there is no canvas, and the zoom
 * buttons do nothing.
 */
import { guardedMap } from '@screens/maps/guarded-map';
import { useGoogleMap } from '@screens/maps/use-google-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { createGoogleTrack } from './google-track';
import { type TrackPicture, useTrackDrawing } from './use-track-drawing';

const SHOP_ZOOM = 13;
// Nobody knows where the shop is.
const COUNTRY = { center: { lat: 39, lng: 35 }, zoom: 6 };

type GoogleTrackMapProps = { apiKey: string; picture: TrackPicture; onImpossible: () => void };

export const GoogleTrackMap = guardedMap(function GoogleTrackMap({
  apiKey,
  picture,
  onImpossible,
}: GoogleTrackMapProps) {
  const { t } = useTranslation();
  const { shop } = picture;
  const start = shop ? { center: shop, zoom: SHOP_ZOOM } : COUNTRY;
  const { frame, opened } = useGoogleMap(apiKey, { ...start, onImpossible });
  // Kept for as long as the opened map is the same. A canvas remembers its own shapes, so a new
  // one at each render could not replace what the one before had drawn.
  const track = useMemo(() => opened && createGoogleTrack(opened.google, opened.map), [opened]);
  // First, so that it is also done after a drawing that broke off.
  useEffect(() => () => track?.wipe(), [track]);
  useTrackDrawing(track, picture);
  return (
    <>
      <div ref={frame} role="img" aria-label={t('dispatch.track.mapLabel')} className="isolate h-full" />
      <ZoomButtons
        at="top"
        onZoom={(steps) => opened?.map.setZoom((opened.map.getZoom() ?? SHOP_ZOOM) + steps)}
      />
    </>
  );
});
