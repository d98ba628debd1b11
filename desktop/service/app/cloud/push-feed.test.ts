/*
 * Runs DesktopFeed against a practice cloud started for each test and checks what comes out at the
 * desktop's end. Orders, emitted events and console warnings collect in three shared arrays, which
 * the tests wait on after they have pushed something or cut the line. Two tests fake the timeouts
 * to step through the feed's own five-second retry. The last test replaces start() and looks only
 * at when applyFeedSettings calls it.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { SessionManager } from '@service/app/session/session-manager';
import type { DeviceSettings } from '@shared/device/device-settings';
import type { SessionUser } from '@shared/device/session';
import type { OrderDto } from '@shared/domain/orders/order';
import { SOCKET_NAMESPACES } from '@shared/domain/push/events';
import { Server } from 'socket.io';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type Cloud, startCloud } from '../../../../practice-cloud/cloud';
import { PRACTICE_RESTAURANT } from '../../../../practice-cloud/core/accounts';
import { anOrder } from '../../../../tests/fixtures/order';
import { applyFeedSettings, DesktopFeed } from './push-feed';

const restaurantId = PRACTICE_RESTAURANT.id;
let cloud: Cloud;
let feed: DesktopFeed;
const orders: OrderDto[] = [];
const heard: unknown[][] = [];
const warnings: string[] = [];

beforeEach(async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation((line) => warnings.push(line));
  cloud = await startCloud();
  feed = new DesktopFeed({ takePush: (order) => void orders.push(order) });
  // The listeners and the console spy write into these very arrays, so they are emptied in place.
  // It happens after startCloud, so a warning from the cloud's start doesn't count.
  for (const list of [orders, heard, warnings]) list.length = 0;
  const events = [
    'connect',
    'disconnect',
    'callerid:updated',
    'orders:kitchen-ready',
    'dispatch:changed',
    'dispatch:staff-alert',
  ] as const;
  for (const event of events) feed.on(event, (...payload: unknown[]) => heard.push([event, ...payload]));
});
afterEach(async () => {
  // The feed goes first: stop() takes its listeners off, so closing the cloud causes no disconnect
  // event and no retry.
  feed.stop();
  await cloud.close();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const token = () => cloud.sessions.issue({ userId: '1', restaurantId }).accessToken;
const start = (getToken: () => Promise<string | null> = async () => token(), renewToken = async () => {}) =>
  feed.start({ serverUrl: `${cloud.address}/`, getToken, renewToken, fallbackToken: 'yedek' });
const connected = () => vi.waitFor(() => expect(feed.isConnected()).toBe(true));

test('orders reach the order sink, everything else its event, and nonsense nobody', async () => {
  start();
  await connected();
  const call = { id: anOrder().id, outcome: 'MISSED' };
  cloud.feed.push(restaurantId, 'order.created', anOrder());
  cloud.feed.push(restaurantId, 'order.updated', { id: 'half an order' });
  // Damaged too, but this event is one of SILENTLY_DROPPED: it shows up neither in heard nor in
  // warnings.
  cloud.feed.push(restaurantId, 'kitchen.ready', { orderId: '1' });
  cloud.feed.push(restaurantId, 'call.updated', call);
  cloud.feed.push(restaurantId, 'staff.alert', 'as it came');
  cloud.feed.push(restaurantId, 'dispatch.changed', { ignored: true });

  // The push sent last is one that is heard. A socket keeps the order, so at four entries the
  // dropped ones before it have been dealt with as well.
  await vi.waitFor(() => expect(heard).toHaveLength(4));
  expect(heard).toEqual([
    ['connect'],
    ['callerid:updated', call],
    ['dispatch:staff-alert', 'as it came'],
    ['dispatch:changed', undefined],
  ]);
  expect(orders).toEqual([anOrder()]);
  expect(warnings).toEqual(['[desktop-feed] dropped invalid order.updated payload']);
});

test('starting again replaces the line without a word, stopping ends it', async () => {
  start();
  await connected();
  // start() calls stop(), which takes the listeners off before it disconnects. That is why heard
  // gets a second connect but no disconnect in between.
  start();
  await vi.waitFor(() => expect(heard).toEqual([['connect'], ['connect']]));
  await vi.waitFor(() => expect(cloud.feed.connections()).toBe(1));
  feed.stop();
  await vi.waitFor(() => expect(cloud.feed.connections()).toBe(0));
  expect([feed.isConnected(), heard]).toEqual([false, [['connect'], ['connect']]]);
});

test('a line that broke is mended by the client itself', async () => {
  start();
  await connected();
  cloud.cutOff(true);
  await vi.waitFor(() => expect(heard).toEqual([['connect'], ['disconnect']]));
  cloud.cutOff(false);
  // The client's own pause before it tries again can outlast the one second that waitFor allows by
  // default.
  await vi.waitFor(() => expect(feed.isConnected()).toBe(true), 4000);
  // After a network failure socket.active stays true, so #scheduleRetry returns before it logs or
  // sets a timer.
  expect(warnings.filter((line) => line.includes('reconnecting'))).toEqual([]);
});

test('a cloud of several servers hears each request at the same one, also without WebSocket', async () => {
  const servers = createServer().listen(0, '127.0.0.1');
  // Offers no WebSocket, so the client has to fall back to polling, where each request goes out on
  // its own and needs the cookie.
  const sockets = new Server(servers, { transports: ['polling'] });
  sockets.of(SOCKET_NAMESPACES.desktop);
  sockets.engine.on('initial_headers', (headers) => {
    headers['Set-Cookie'] = 'server=2; Path=/';
  });
  // Put before the engine's own listener, which then reads the changed URL. Without the cookie the
  // session id becomes 1, which the engine doesn't know, so it refuses the request. The very first
  // request has no sid yet and passes.
  servers.prependListener('request', (request) => {
    // Another server knows nothing of the connection.
    if (request.headers.cookie !== 'server=2') request.url = request.url?.replace(/\bsid=[^&]+/, 'sid=1');
  });
  await once(servers, 'listening');
  const serverUrl = `http://127.0.0.1:${(servers.address() as AddressInfo).port}`;
  feed.start({ serverUrl, getToken: async () => null, renewToken: async () => {}, fallbackToken: '' });
  await connected();
  await sockets.close();
});

describe('a connection that the cloud itself ends or refuses', () => {
  test('is tried again after five seconds, with a new token each time', async () => {
    const tokens = vi.fn(async () => token());
    start(tokens);
    await connected();
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });

    cloud.feed.refusesLogins = true;
    // An end from the cloud's side leaves socket.active false, so the feed's own timer has to
    // bring the line back. The refused login then sets that timer a second time.
    cloud.feed.cut();
    const retries = () => warnings.filter((line) => line.endsWith('reconnecting in 5000ms')).length;
    // Lets the network move on by one turn of the event loop. vi.waitFor would push the faked
    // clock forward at its checks and spoil the count to 4999.
    const turn = () => new Promise((next) => setImmediate(next));
    while (retries() < 1) await turn();
    expect(heard).toEqual([['connect'], ['disconnect']]);
    vi.advanceTimersByTime(4999);
    expect(tokens).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    while (retries() < 2) await turn();

    cloud.feed.refusesLogins = false;
    vi.advanceTimersByTime(5000);
    while (!feed.isConnected()) await turn();
    expect(tokens).toHaveBeenCalledTimes(3);
    expect(heard).toEqual([['connect'], ['disconnect'], ['connect']]);
  });

  test('has its token renewed, once until it is taken: a slow clock calls an old one good', async () => {
    let offered = 'ended an hour ago';
    const renewToken = vi.fn(async () => {
      offered = token();
    });
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    cloud.feed.refusesLogins = true;
    start(async () => offered, renewToken);
    const retries = () => warnings.filter((line) => line.endsWith('reconnecting in 5000ms')).length;
    const turn = () => new Promise((next) => setImmediate(next));
    // Two attempts are refused: the first refusal sets #hasRenewedToken and calls renewToken, the
    // second finds it set and only waits. The refusing ends before the third attempt, which
    // connects.
    for (const retry of [1, 2]) {
      while (retries() < retry) await turn();
      if (retry === 2) cloud.feed.refusesLogins = false;
      vi.advanceTimersByTime(5000);
    }
    while (!feed.isConnected()) await turn();
    expect(renewToken).toHaveBeenCalledOnce();
  });

  test.each([
    { name: 'nobody is signed in', getToken: async () => null },
    {
      name: 'the token can not be had',
      getToken: async () => {
        throw new Error('no token');
      },
    },
  ])('shows the fallback token when $name', async ({ getToken }) => {
    const who = vi.spyOn(cloud.sessions, 'who');
    start(getToken);
    await vi.waitFor(() => expect(who).toHaveBeenCalledWith('yedek'));
  });
});

test('the feed is connected anew only when address, fallback token or restaurant change', () => {
  const started = vi.spyOn(feed, 'start').mockImplementation(() => {});
  const stopped = vi.spyOn(feed, 'stop');
  let user: Pick<SessionUser, 'restaurantId'> | null = null;
  const session = { getUser: () => user } as SessionManager;
  const settings = (serverUrl: string, callerToken: string, enabled = true) =>
    ({
      serverUrl,
      callerId: { serverUrl: 'http://yedek', token: callerToken },
      printStation: { enabled },
    }) as DeviceSettings;
  let key: string | undefined;
  // Hands each answer back in as the next previousKey and returns what start() was given, or an
  // empty list when it wasn't called.
  const apply = (next: DeviceSettings) => {
    started.mockClear();
    key = applyFeedSettings(feed, session, next, key);
    return started.mock.calls.map(([{ serverUrl, fallbackToken }]) => [serverUrl, fallbackToken]);
  };

  expect(apply(settings('', 'a'))).toEqual([['http://yedek', 'a']]);
  expect(apply(settings('http://bulut', 'a'))).toEqual([['http://bulut', 'a']]);
  expect(apply(settings('http://bulut', 'a', false))).toEqual([]);
  expect(apply(settings('http://bulut', 'b'))).toEqual([['http://bulut', 'b']]);
  // Signing in changes the last part of the key from 'out' to the restaurant's id.
  user = { restaurantId };
  expect(apply(settings('http://bulut', 'b'))).toHaveLength(1);
  expect(apply(settings('http://bulut', 'b'))).toEqual([]);
  // The real start() calls stop() itself. As it is mocked here, a call could only come from
  // applyFeedSettings.
  expect(stopped).not.toHaveBeenCalled();
  expect(apply({ ...settings('', ''), callerId: { serverUrl: '', token: '' } })).toEqual([]);
  expect(stopped).toHaveBeenCalledOnce();
});
