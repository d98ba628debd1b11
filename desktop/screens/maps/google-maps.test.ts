/*
 * Runs the Google loader with script tags that never reach the page and a clock moved by hand. The
 * steps build on each other, because the loader keeps its promise in the module: two failures
 * first, then a load that two maps share.
 */
import { fakeBridge } from '@screens/base/bridge.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BOOTSTRAP_TIMEOUT_MS, type GoogleMaps, loadGoogleMaps } from './google-maps';

let scripts: HTMLScriptElement[];

beforeEach(() => {
  vi.useFakeTimers();
  scripts = [];
  vi.spyOn(document.head, 'append').mockImplementation((script) => {
    scripts.push(script as HTMLScriptElement);
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  globalThis.google = undefined;
});

/**
 * Catches the rejection at once, so that it does not count as unhandled while the clock moves.
 */
const outcome = (loading: Promise<unknown>) => loading.catch(({ message }) => message);

test('maps that open together share one script; a failed load is tried again by the next map', async () => {
  const service = fakeBridge({ 'api:request': () => ({ ok: true, status: 204, body: null }) });
  const blocked = outcome(loadGoogleMaps('key 1'));
  scripts[0]?.onerror?.(new Event('error'));
  expect(await blocked).toBe('maps.script_failed');

  const empty = outcome(loadGoogleMaps('key 1'));
  scripts[1]?.onload?.(new Event('load'));
  // The loader gives up at its first check past the limit; checks come every 50 ms, so 100 ms more
  // are enough.
  await vi.advanceTimersByTimeAsync(BOOTSTRAP_TIMEOUT_MS + 100);
  expect(await empty).toBe('maps.script_failed');

  const both = Promise.all([loadGoogleMaps('key 2'), loadGoogleMaps('key 3')]);
  scripts[2]?.onload?.(new Event('load'));
  await vi.advanceTimersByTimeAsync(500);
  const imported: string[] = [];
  const maps = { importLibrary: async (name: string) => imported.push(name) } as unknown as GoogleMaps;
  globalThis.google = { maps };
  await vi.advanceTimersByTimeAsync(100);

  expect(await both).toEqual([maps, maps]);
  expect(imported).toEqual(['maps', 'marker', 'geometry']);
  // Key 3 gets no script, since the second call joins the load begun with key 2.
  expect(scripts.map(({ src }) => new URL(src).searchParams.get('key'))).toEqual(['key 1', 'key 1', 'key 2']);
  // The load is noted only after the library is there, so both failures count nothing.
  expect(service.asked.map(({ args }) => args[1])).toEqual(['/maps/usage/map-load']);
});
