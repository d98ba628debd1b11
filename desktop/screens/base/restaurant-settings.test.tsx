/*
 * Tests the one shared copy of the restaurant's settings against a fake service whose cloud can
 * answer, stay silent or lose an answer. Hooks show what open screens would see, while the tests
 * load, publish and change settings from outside them. The copy lives in the module's query
 * client, so it carries over from one test to the next.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { cloud, fakeBridge } from './bridge.fake';
import {
  changeRestaurantSettings,
  loadRestaurantSettings,
  publishRestaurantSettings,
  useRestaurantSettings,
} from './restaurant-settings';

afterEach(cleanup);

const user = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
const settings = restaurantSettingsDtoSchema.parse({});

test('screens that open together ask once, and a save reaches them all', async () => {
  const service = fakeBridge({
    'session:get': () => user,
    'api:request': cloud({ 'GET /restaurant/settings': { ...settings, isOpen: false } }),
  });
  const { result } = renderHook(() => [useRestaurantSettings(), useRestaurantSettings()]);
  await waitFor(() => expect(result.current.map((read) => read?.isOpen)).toEqual([false, false]));
  // The session is asked through the same service, so only the cloud's requests are counted.
  expect(service.asked.filter(({ channel }) => channel === 'api:request')).toHaveLength(1);

  act(() => publishRestaurantSettings({ ...settings, isOpen: true }));
  await waitFor(() => expect(result.current.map((read) => read?.isOpen)).toEqual([true, true]));

  // The cloud falls silent: what is known stays.
  service.answer({ 'api:request': cloud({}) });
  // A prefetch swallows its error, so this settles instead of throwing, and a failed read leaves
  // the cached data in place.
  await act(loadRestaurantSettings);
  expect(result.current.map((read) => read?.isOpen)).toEqual([true, true]);
});

test('a load that began before a save does not bring the old settings back', async () => {
  // Holds the resolver of the latest request, so the test decides when the old settings arrive.
  let answer = () => {};
  fakeBridge({
    'session:get': () => user,
    'api:request': () =>
      new Promise((resolve) => {
        answer = () => resolve({ ok: true, status: 200, body: { ...settings, isOpen: false } });
      }),
  });
  const { result } = renderHook(useRestaurantSettings);
  const loading = loadRestaurantSettings();
  // Publishing cancels the load under way before it writes; otherwise the late `isOpen: false`
  // would overwrite this.
  act(() => publishRestaurantSettings({ ...settings, isOpen: true }));
  answer();
  await act(() => loading);
  await waitFor(() => expect(result.current?.isOpen).toBe(true));
});

test('each change is made in the newest settings, one after the other', async () => {
  // What the cloud has by now, changed by another till since this one read it.
  let stored = { ...settings, quickNotes: ['Acısız', 'Zile basma'] };
  const service = fakeBridge({
    'session:get': () => user,
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: stored }),
      'PATCH /restaurant/settings': (patch) => {
        // A patch replaces whole fields, so a list built from outdated settings would wipe out the
        // notes added meanwhile.
        stored = { ...stored, ...(patch as object) };
        return { ok: true, status: 200, body: stored };
      },
    }),
  });
  const add = (note: string) =>
    changeRestaurantSettings(({ quickNotes }) => ({ quickNotes: [...quickNotes, note] }));
  // Both begin together, but the second reads only after the first has been stored. If both read
  // at once, each would start from the same two notes and one addition would be lost.
  await act(() => Promise.all([add('Bol peçete'), add('Az pişmiş')]));
  expect(stored.quickNotes).toEqual(['Acısız', 'Zile basma', 'Bol peçete', 'Az pişmiş']);

  // Without the newest settings nothing is sent.
  service.answer({ 'api:request': cloud({}) });
  expect(await act(() => add('Soslu'))).toMatchObject({ ok: false });
  // The last request was the read; no PATCH followed it.
  expect(service.asked.at(-1)?.args[0]).toBe('GET');
});

test.each([
  { name: 'has arrived all the same', arrives: true },
  { name: 'has not arrived', arrives: false },
])('after a lost answer the cloud is asked: the change $name', async ({ arrives }) => {
  let stored = settings;
  fakeBridge({
    'session:get': () => user,
    'api:request': cloud({
      'GET /restaurant/settings': () => ({ ok: true, status: 200, body: stored }),
      'PATCH /restaurant/settings': (patch) => {
        // The change may be stored although the caller sees the same failure in both cases.
        if (arrives) stored = { ...stored, ...(patch as object) };
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  const answer = await act(() => changeRestaurantSettings({ quickNotes: ['Acısız'] }));
  // After the lost answer the settings are read again. If they hold the patch, that read's answer
  // is returned as a success, otherwise the failed one of the PATCH.
  expect(answer.ok).toBe(arrives);
});
