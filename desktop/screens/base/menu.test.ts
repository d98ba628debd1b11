/*
 * Checks that a menu read again with equal content keeps its identity, down to the categories that
 * a change did not touch.
 */
import { expect, test } from 'vitest';
import { aMenu } from '../../../tests/fixtures/menu';
import { fakeBridge } from './bridge.fake';
import { readMenu } from './menu';

test('a menu that is read again keeps what has not changed, so that hardly a tile is drawn again', async () => {
  const dearer = aMenu();
  dearer.categories[0]!.products[0]!.priceKurus += 100;
  // The first two are equal but separate objects, so `toBe` passes only if the cached one is kept.
  const answers = [aMenu(), aMenu(), dearer];
  fakeBridge({ 'menu:get': () => answers.shift()! });

  const menu = await readMenu(false);
  expect(await readMenu(false)).toBe(menu);
  const changed = await readMenu(false);
  expect(changed).toEqual(dearer);
  expect(changed?.categories[1]).toBe(menu?.categories[1]);
});
