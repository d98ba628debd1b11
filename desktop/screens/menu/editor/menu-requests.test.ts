import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { knownMenu } from '@screens/base/menu';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { renewMenu } from './menu-requests';

test('only an answer of the cloud itself counts as a menu that was read, however it is dated', async () => {
  const newest = { ...aMenu(), fetchedAt: '2026-12-22T17:00:00.000Z', categories: [] };
  // What the service knows, also when it has reached nobody.
  let known = aMenu();
  let misses = 1;
  const service = fakeBridge({
    'menu:get': (isOutdated) => {
      if (isOutdated && misses-- === 0) known = newest;
      return known;
    },
  });
  expect(await renewMenu()).toBeNull();
  expect(knownMenu()).toEqual(aMenu());

  misses = 1;
  service.answer({ 'api:request': cloud({ 'GET /menu': newest }) });
  expect(await renewMenu()).toEqual(newest);
  expect(knownMenu()).toEqual(newest);
  // Nothing has changed since.
  expect(await renewMenu()).toEqual(newest);
});

test('a menu that the service has read since the screen was told is not the answer to a press', async () => {
  fakeBridge({ 'menu:get': () => ({ ...aMenu(), fetchedAt: '2026-12-22T18:00:00.000Z' }) });
  expect(await renewMenu()).toBeNull();
});
