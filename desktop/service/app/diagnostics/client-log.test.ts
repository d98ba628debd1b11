/*
 * Runs the client log against a loopback cloud that records the requests it gets, so the tests
 * judge what went over the wire. Each test starts with a new cloud and a config that points both
 * addresses at it, and a test that needs another setup spreads that config and replaces single
 * fields.
 */
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type ClientLogConfig, sendClientLog } from './client-log';

let cloud: LoopbackCloud;
let config: ClientLogConfig;
beforeEach(async () => {
  cloud = await openLoopbackCloud({});
  config = {
    cloudAddress: cloud.url,
    crashReportsAddress: `${cloud.url}/crashes`,
    version: '1.2.3',
    platform: 'linux-x64 6.1',
    restaurantId: () => 'restaurant-1',
  };
});
afterEach(() => cloud.close());

const start = { kind: 'start', context: 'boot', message: 'ok' } as const;
const error = { kind: 'error', context: 'startup', message: 'disk full' } as const;

test('tells the cloud what happened, without credentials', async () => {
  await sendClientLog(config, start);
  expect(cloud.requests).toMatchObject([
    {
      method: 'POST',
      path: '/public/client-logs',
      headers: { 'content-type': 'application/json' },
      body: {
        app: 'desktop',
        version: '1.2.3',
        platform: 'linux-x64 6.1',
        ...start,
        restaurantId: 'restaurant-1',
      },
    },
  ]);
  // The match above tolerates extra headers, so the absence of this one needs its own check.
  expect(cloud.requests[0]?.headers.authorization).toBeUndefined();
});

test('errors go to the crash reports too', async () => {
  await sendClientLog(config, error);
  // Both posts run side by side and may arrive in either order, hence the sort.
  expect(cloud.paths().sort()).toEqual(['/crashes', '/public/client-logs']);
});

test('a build without a cloud sends nothing, and a database that is closed is no reason to fail', async () => {
  await sendClientLog({ ...config, cloudAddress: null, crashReportsAddress: null }, error);
  expect(cloud.requests).toEqual([]);
  const restaurantId = () => {
    throw new TypeError('The database connection is not open');
  };
  await sendClientLog({ ...config, restaurantId }, start);
  // A source that throws counts as null, and the key is then left out of the body.
  expect(cloud.requests[0]?.body).not.toHaveProperty('restaurantId');
  // There is nothing to compare here: the test passes if the failed connection doesn't reject the
  // promise.
  await sendClientLog({ ...config, cloudAddress: 'http://127.0.0.1:1' }, start);
});
