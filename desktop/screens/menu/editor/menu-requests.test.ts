/*
 * Checks when `renewMenu` returns a menu and when null, with a fake service whose `fetchedAt`
 * moves on only when it has really read.
 */
import { fakeBridge } from '@screens/base/bridge.fake';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { renewMenu } from './menu-requests';

test('only a menu that the service has read for this press counts as read', async () => {
  let readings = 1;
  let isReached = false;
  // The count becomes the minute: the first reading is 18:01, the second 18:02.
  const known = () => ({ ...aMenu(), fetchedAt: `2026-12-22T18:0${readings}:00.000Z` });
  fakeBridge({
    'menu:get': (isOutdated) => {
      if (isOutdated && isReached) readings += 1;
      return known();
    },
  });
  expect(await renewMenu()).toBeNull();
  isReached = true;
  expect(await renewMenu()).toEqual(known());

  // It reads by itself, too, and tells the screen only of another menu.
  readings += 1;
  // The service's own reading has already moved the time on, so this press finds the same time
  // before and after, and gets null.
  isReached = false;
  expect(await renewMenu()).toBeNull();
});

test('of two changes that follow each other faster than the cloud answers, both are read', async () => {
  let readings = 1;
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  fakeBridge({
    'menu:get': async (isOutdated) => {
      // Only a request for a fresh menu waits; a plain one is answered at once with the last
      // reading.
      if (isOutdated) {
        await answered;
        readings += 1;
      }
      return { ...aMenu(), fetchedAt: `2026-12-22T19:0${readings}:00.000Z` };
    },
  });
  const first = renewMenu();
  // Lets the first call get as far as its waiting read before the second one starts.
  await new Promise((resolve) => setTimeout(resolve));
  const second = renewMenu();
  await new Promise((resolve) => setTimeout(resolve));
  answer();
  expect(await Promise.all([first, second])).not.toContain(null);
});
