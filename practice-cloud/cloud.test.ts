/*
 * Talks to a running practice cloud from outside, over HTTP and a socket, to check tokens, planned
 * faults and the live feed. A new cloud starts before each test, so spent tokens, faults and new
 * accounts do not carry over. The cloud object itself serves to set faults, push events and cut
 * the line.
 */
import type { SessionUser } from '@shared/device/session';
import { io, type Socket } from 'socket.io-client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Cloud, startCloud } from './cloud';
import { PRACTICE_BRANCH, PRACTICE_RESTAURANT, PRACTICE_USER } from './core/accounts';

let cloud: Cloud;
let socket: Socket | undefined;
beforeEach(async () => {
  cloud = await startCloud();
});
// The socket goes first: a client that loses its server tries to connect again, and would go on
// doing so after the cloud has closed. Tests that open none leave it undefined.
afterEach(async () => {
  socket?.disconnect();
  await cloud.close();
});

type Answer = { accessToken: string; refreshToken: string; user: SessionUser };

/**
 * Rejects when the connection breaks or the answer is not JSON, and the tests for a lost answer
 * and a cut line count on that. The cast checks nothing: the body of an error comes back under the
 * same type.
 */
async function post(path: string, body: object, token = '') {
  const response = await fetch(cloud.address + path, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: `Bearer ${token}` },
    body: JSON.stringify(body),
  });
  return { status: response.status, body: (await response.json()) as Answer };
}
const signIn = async () => (await post('/auth/staff/login', PRACTICE_USER)).body;

test('a refresh token is good once, and a switch opens the other restaurant', async () => {
  const first = await signIn();
  const second = await post('/auth/refresh', { refreshToken: first.refreshToken });
  // The same token again, after the call above has used it up. The switch therefore has to go on
  // with the second pair.
  const again = await post('/auth/refresh', { refreshToken: first.refreshToken });
  const switched = await post(
    '/auth/switch',
    { restaurantId: PRACTICE_BRANCH.id, refreshToken: second.body.refreshToken },
    second.body.accessToken,
  );

  expect([second.status, again.status]).toEqual([201, 401]);
  expect(switched.body.user).toMatchObject({ name: 'Deniz Çınar', restaurantId: PRACTICE_BRANCH.id });
});

test('a fault meets the named call as often as it was asked to', async () => {
  // Planned for one call, so the first login meets the 503 and the next one gets through.
  cloud.faults.set('POST /auth/staff/login', { fail: { status: 503, message: 'busy' }, times: 1 });
  expect(await post('/auth/staff/login', PRACTICE_USER)).toEqual({ status: 503, body: { message: 'busy' } });
  expect(await post('/auth/staff/login', PRACTICE_USER)).toMatchObject({ status: 201 });

  // The signup is carried out although its answer never arrives: the request rejects, yet the new
  // account is there as the last in the list.
  cloud.faults.set('POST /auth/signup', { losesAnswer: true });
  const input = {
    restaurantName: 'Köşe Büfe',
    ownerName: 'Ece Kaya',
    phone: '05321112233',
    email: 'ece@example.com',
    password: 'uzun-parola',
    acceptTerms: true,
  };
  await expect(post('/auth/signup', input)).rejects.toThrow();
  expect(cloud.accounts.accounts.at(-1)).toMatchObject({ username: 'ece@example.com', role: 'OWNER' });
});

test('a till hears its own restaurant, until the line is cut', async () => {
  const { accessToken } = await signIn();
  socket = io(`${cloud.address}/desktop`, { transports: ['websocket'], auth: { token: accessToken } });
  const heard: unknown[] = [];
  socket.onAny((...event) => heard.push(event));
  // Events pushed before the till is connected would not reach it, so the test waits for the
  // connection first.
  await vi.waitFor(() => expect(cloud.feed.connections()).toBe(1));

  // The other restaurant's event is sent first on purpose of order: if it did reach this till, it
  // would stand before the order event and the exact comparison would fail.
  cloud.feed.push(PRACTICE_BRANCH.id, 'menu.changed');
  cloud.feed.push(PRACTICE_RESTAURANT.id, 'order.created', { nonsense: true });
  await vi.waitFor(() => expect(heard).toEqual([['order.created', { nonsense: true }]]));

  // Cutting the line drops the open socket and makes new requests fail as well. Once it is
  // restored, the same cloud takes a sign-in again.
  cloud.cutOff(true);
  await vi.waitFor(() => expect(socket?.connected).toBe(false));
  await expect(signIn()).rejects.toThrow();
  cloud.cutOff(false);
  await expect(signIn()).resolves.toMatchObject({ user: { role: 'OWNER' } });
});
