import { currentTheme } from '@screens/theme/theme';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type GoogleMap, type GoogleMaps, loadGoogleMaps } from './google-maps';
import { mapStylesFor, useGoogleMapTheme } from './google-theme';
import { keepInSight } from './keep-in-sight';

// Google's maps know whole levels only. Up to this part of one is no reason for the next.
const SLACK = 0.1;
const wholeLevels = (levels: number) => Math.ceil(levels - SLACK);

type GoogleMapStart = { center: MapPoint; zoom: number; onImpossible: () => void };

// A Google map inside the element that gets `frame`. One for as long as that is on screen: Google charges for each.
export function useGoogleMap(apiKey: string, start: GoogleMapStart) {
  const frame = useRef<HTMLDivElement>(null);
  const [opened, setOpened] = useState<{ google: GoogleMaps; map: GoogleMap } | null>(null);

  const open = useEffectEvent((google: GoogleMaps) => {
    const map = new google.Map(frame.current!, {
      center: start.center,
      zoom: start.zoom,
      styles: mapStylesFor(currentTheme()),
      disableDefaultUI: true,
      gestureHandling: 'greedy',
    });
    setOpened({ google, map });
  });
  const giveUp = useEffectEvent((error: unknown) => {
    console.warn('[dispatch] Google Maps failed to load', error);
    start.onImpossible();
  });

  useEffect(() => {
    let isShown = true;
    loadGoogleMaps(apiKey)
      .then((google) => isShown && open(google))
      .catch((error) => isShown && giveUp(error));
    return () => {
      isShown = false;
    };
  }, [apiKey]);
  useGoogleMapTheme(opened?.map ?? null);
  useEffect(() => {
    if (!opened) return;
    const { map } = opened;
    return keepInSight(frame.current!, (before, now) => {
      const levels = wholeLevels(before) - wholeLevels(now);
      const zoom = map.getZoom();
      if (levels !== 0 && zoom !== undefined) map.setZoom(zoom + levels);
    });
  }, [opened]);

  return { frame, opened };
}
