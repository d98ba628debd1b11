/*
 * Drives createGooglePin with a fake of Google Maps that records what marker and map are told.
 * Listeners land in one table by event name, act plays the hand by calling them, and looks holds
 * the latest options. The one test walks through a pin's life: moved by hand, placed by code, set
 * at rest, removed.
 */
import { expect, test } from 'vitest';
import type { GoogleMap, GoogleMaps } from '../google-maps';
import { createGooglePin } from './google-pin-map';

type Point = { lat: number; lng: number };

// A map with one marker, which a hand can drag or press.
function fakeGoogle() {
  // Marker and map share this table, so a second listener for the same event would push out the
  // first.
  const hands = new Map<string, (event: { latLng: object }) => void>();
  const looks = { marker: {} as Record<string, unknown>, map: {} as Record<string, unknown>, centre: {} };
  const addListener = (event: string, tell: (event: { latLng: object }) => void) => {
    hands.set(event, tell);
    return { remove: () => hands.delete(event) };
  };
  class Marker {
    addListener = addListener;
    constructor(look: object) {
      this.setOptions(look);
    }
    setOptions(look: object) {
      // Merged, not replaced: a call that sets only draggable leaves the position as it was.
      Object.assign(looks.marker, look);
    }
    setMap(map: object | null) {
      looks.marker.map = map;
    }
  }
  const map = {
    addListener,
    setOptions: (options: object) => Object.assign(looks.map, options),
    panTo: (point: Point) => {
      looks.centre = point;
    },
  } as unknown as GoogleMap;
  const google = { Marker, Size: class {}, Point: class {} } as unknown as GoogleMaps;
  const act = (event: 'click' | 'dragend', { lat, lng }: Point) =>
    hands.get(event)?.({ latLng: { lat: () => lat, lng: () => lng } });
  return { google, map, looks, act, hands };
}

test('a pin is dragged or put where the map is pressed, and rests when nobody may move it', () => {
  const { google, map, looks, act, hands } = fakeGoogle();
  const moved: Point[] = [];
  const pin = createGooglePin({ google, map }, { lat: 41, lng: 29 }, (point) => moved.push(point));
  pin.setAtRest(false);
  act('dragend', { lat: 41.1, lng: 29 });
  act('click', { lat: 41.2, lng: 29 });
  expect(moved).toEqual([
    { lat: 41.1, lng: 29 },
    { lat: 41.2, lng: 29 },
  ]);
  expect(looks.marker.position).toEqual(pin.at());

  // Placing by code moves pin and view but reports nothing, which is why moved still has two
  // points below.
  pin.place({ lat: 40, lng: 30 });
  expect([looks.marker.position, looks.centre]).toEqual([pin.at(), { lat: 40, lng: 30 }]);
  pin.setAtRest(true);
  // The fake delivers this press in spite of the rest, so it is the pin itself that has to ignore
  // it.
  act('click', { lat: 1, lng: 1 });
  expect(moved).toHaveLength(2);
  expect([looks.marker.draggable, looks.map.gestureHandling]).toEqual([false, 'none']);

  pin.remove();
  expect([looks.marker.map, hands.size]).toEqual([null, 0]);
});
