import { act, cleanup, render } from '@testing-library/react';
import { StrictMode } from 'react';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { fakeGoogleMaps } from './google-maps.fake';
import { useGoogleMap } from './use-google-map';

let google: ReturnType<typeof fakeGoogleMaps>;
beforeAll(() => {
  vi.useFakeTimers();
  google = fakeGoogleMaps();
});
afterEach(cleanup);

type PlaceProps = { zoom?: number; isAtRest?: boolean; onImpossible?: () => void };

function Place({ zoom = 13, isAtRest = false, onImpossible = () => {} }: PlaceProps) {
  const { frame, opened } = useGoogleMap('key', { center: { lat: 41, lng: 29 }, zoom, onImpossible });
  if (isAtRest) opened?.map.setOptions({ gestureHandling: 'none' });
  return <div ref={frame} />;
}

async function show(...places: PlaceProps[]) {
  const { container } = render(
    <StrictMode>
      {places.map((place, index) => (
        <Place key={String(index)} {...place} />
      ))}
    </StrictMode>,
  );
  await act(() => vi.advanceTimersByTimeAsync(100));
  return google.made.map(({ surface }) => container.contains(surface));
}

test('a map that has left the screen serves the next, as if it were new', async () => {
  expect(await show({ isAtRest: true })).toEqual([true]);
  cleanup();
  expect(await show({ zoom: 16 })).toEqual([true]);
  expect(google.made[0]?.options).toMatchObject({ zoom: 16, gestureHandling: 'greedy' });
  cleanup();
  expect(await show({}, {})).toEqual([true, true]);
  cleanup();
  expect(await show({})).toHaveLength(2);
});

test('a key that Google refuses ends the maps that are open, and each later one', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const onImpossible = vi.fn();
  await show({ onImpossible });
  expect(onImpossible).not.toHaveBeenCalled();
  act(() => globalThis.gm_authFailure());
  expect(onImpossible).toHaveBeenCalledOnce();
  cleanup();
  await show({ onImpossible });
  expect(onImpossible).toHaveBeenCalledTimes(2);
});
