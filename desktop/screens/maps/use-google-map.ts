import { currentTheme } from '@screens/theme/theme';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type GoogleMap,
  type GoogleMapOptions,
  type GoogleMaps,
  loadGoogleMaps,
  onKeyRefused,
} from './google-maps';
import { mapStylesFor, useGoogleMapTheme } from './google-theme';
import { keepInSight } from './keep-in-sight';

// Google's maps know whole levels only. Up to this part of one is no reason for the next.
const SLACK = 0.1;
const wholeLevels = (levels: number) => Math.ceil(levels - SLACK);

type GoogleMapStart = { center: MapPoint; zoom: number; onImpossible: () => void };

type OpenMap = { google: GoogleMaps; map: GoogleMap; surface: HTMLElement };

// Google charges for each map, and the page never lets go of one: those that have left the screen wait here for the next.
const waiting: OpenMap[] = [];

function newMap(google: GoogleMaps, frame: HTMLElement, options: GoogleMapOptions): OpenMap {
  const surface = document.createElement('div');
  surface.className = 'h-full';
  frame.append(surface);
  return { google, map: new google.Map(surface, options), surface };
}

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

// A Google map inside the element that gets `frame`, for as long as that is on screen. Other screens get it afterwards, so
// whoever draws or listens on it takes that off again.
export function useGoogleMap(apiKey: string, start: GoogleMapStart) {
  const frame = useRef<HTMLDivElement>(null);
  const [opened, setOpened] = useState<OpenMap | null>(null);

  const load = useEffectEvent(() => loadGoogleMaps(apiKey));
  const optionsNow = useEffectEvent(
    (): GoogleMapOptions => ({
      center: start.center,
      zoom: start.zoom,
      styles: mapStylesFor(currentTheme()),
      disableDefaultUI: true,
      gestureHandling: 'greedy',
    }),
  );
  const giveUp = useEffectEvent((error: unknown) => {
    console.warn('[dispatch] Google Maps failed to load', error);
    start.onImpossible();
  });

  useEffect(() => {
    let isShown = true;
    let taken: OpenMap | undefined;
    async function open() {
      const google = await load();
      if (!isShown) return;
      taken = waiting.pop();
      if (taken) {
        frame.current!.append(taken.surface);
        // Until it was drawn there it has the size of its last place, and would fit everything into that.
        await nextFrame();
        if (!isShown) return;
        // A map that was taken off the page may stay blank until its camera moves.
        taken.map.moveCamera({});
        taken.map.setOptions(optionsNow());
      } else {
        taken = newMap(google, frame.current!, optionsNow());
      }
      setOpened(taken);
    }
    open().catch((error) => isShown && giveUp(error));
    const stopHearing = onKeyRefused((error) => giveUp(error));
    return () => {
      isShown = false;
      stopHearing();
      if (!taken) return;
      // An order that is put aside keeps its state: nobody may draw there once it is taken up again.
      setOpened(null);
      taken.surface.remove();
      waiting.push(taken);
    };
  }, []);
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
