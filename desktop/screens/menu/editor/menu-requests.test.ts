import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { knownMenu, readMenu } from '@screens/base/menu';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { renewMenu } from './menu-requests';

test('a cloud that dates its menu by the last change tells itself whether it was read', async () => {
  const newest = { ...aMenu(), categories: [] };
  // What the service knows, also when it has reached nobody.
  const service = fakeBridge({ 'menu:get': aMenu });
  await readMenu(false);
  expect(await renewMenu()).toBeNull();
  expect(knownMenu()).toEqual(aMenu());

  service.answer({ 'api:request': cloud({ 'GET /menu': newest }) });
  expect(await renewMenu()).toEqual(newest);
  expect(knownMenu()).toEqual(newest);
});
