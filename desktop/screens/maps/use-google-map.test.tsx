/*
 * Runs the hook against a fake Google Maps whose timers move only when a test moves them. The fake
 * and the hook's list of waiting maps live as long as the file, so the tests depend on their
 * order: the first counts from no maps at all, and the refusal in the last one stays in force
 * after its screen is gone.
 */
import { act, cleanup, render } from '@testing-library/react';
import { Activity, StrictMode, useEffect } from 'react';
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
  // Stands for a screen that changes the shared map, which the next screen must not notice.
  if (isAtRest) opened?.map.setOptions({ gestureHandling: 'none' });
  return <div ref={frame} />;
}

/**
 * StrictMode runs each effect, cleans it up and runs it again. The first run finds itself hidden
 * once loading ends and makes no map, so one place still gives one map.
 */
async function show(...places: PlaceProps[]) {
  const { container } = render(
    <StrictMode>
      {places.map((place, index) => (
        <Place key={String(index)} {...place} />
      ))}
    </StrictMode>,
  );
  await act(() => vi.advanceTimersByTimeAsync(100));
  // One entry for each map made so far, not for each place shown.
  return google.made.map(
    ({ surface, drawnIn }) => container.contains(surface) && container.contains(drawnIn),
  );
}

test('a map that has left the screen serves the next, as if it were new', async () => {
  expect(await show({ isAtRest: true })).toEqual([true]);
  cleanup();
  expect(await show({ zoom: 16 })).toEqual([true]);
  expect(google.made[0]?.options).toMatchObject({ zoom: 16, gestureHandling: 'greedy' });
  cleanup();
  expect(await show({}, {})).toEqual([true, true]);
  cleanup();
  // Still two: one is on screen again, the other waits off the page.
  expect(await show({})).toHaveLength(2);
});

test('an order that was put aside draws only once its map is back on screen', async () => {
  const drawn: boolean[] = [];
  function Order() {
    const { frame, opened } = useGoogleMap('key', {
      center: { lat: 41, lng: 29 },
      zoom: 13,
      onImpossible: () => {},
    });
    useEffect(() => {
      // Had the hook kept its old map while hidden, this would run with a removed surface on
      // return and add a false.
      if (opened) drawn.push(opened.surface.isConnected);
    }, [opened]);
    return <div ref={frame} />;
  }
  const order = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Order />
    </Activity>
  );
  const { rerender } = render(order('visible'));
  for (const mode of ['hidden', 'visible'] as const) {
    await act(() => vi.advanceTimersByTimeAsync(100));
    rerender(order(mode));
  }
  await act(() => vi.advanceTimersByTimeAsync(100));
  expect(drawn).toEqual([true, true]);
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
  // The second call comes without another gm_authFailure.
  expect(onImpossible).toHaveBeenCalledTimes(2);
});
