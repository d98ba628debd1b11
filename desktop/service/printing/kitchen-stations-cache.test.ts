/*
 * Checks which answers from the cloud may replace the kitchen stations kept on this device. Each
 * case first stores two stations, then refreshes once more with another answer and looks at what
 * is left.
 */
import { openLocalDb } from '@service/local-db';
import { expect, test, vi } from 'vitest';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { KitchenStationsCache } from './kitchen-stations-cache';

const stations = [aStation('Izgara', { sortOrder: 1 }), aStation('Bar')];
/**
 * Spreads a valid station, so that only its printer differs.
 */
const abroad = { ...stations[0], printer: { transport: 'network', host: '8.8.8.8' } };

// A 404 empties the list only when it carries a message body; without one the stations stay.
test.each([
  { name: 'a new list', status: 200, body: { stations: [stations[1]] }, kept: ['Bar'] },
  { name: 'no kitchen stations', status: 404, body: { message: 'not_found' }, kept: [] },
  { name: 'nothing but the page of its gateway', status: 404, body: null, kept: ['Izgara', 'Bar'] },
  { name: 'a refusal, since it has none', status: 403, body: null, kept: [] },
  { name: 'that the sign-in has ended', status: 401, body: null, kept: ['Izgara', 'Bar'] },
  { name: 'no reply', status: 0, body: null, kept: ['Izgara', 'Bar'] },
  { name: 'a fault of its own', status: 500, body: null, kept: ['Izgara', 'Bar'] },
  {
    name: 'a printer outside the restaurant',
    status: 200,
    body: { stations: [abroad] },
    kept: ['Izgara', 'Bar'],
  },
])('after the cloud answered with $name the kitchen has $kept', async ({ status, body, kept }) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const db = openLocalDb(':memory:');
  let answer: { status: number; body: unknown } = { status: 200, body: { stations } };
  const request = async () => ({ ok: answer.status === 200, ...answer });
  const cache = new KitchenStationsCache(db, { request }, Date.now);
  // Null means nothing was ever fetched, which differs from the empty list that a 403 leaves.
  expect(cache.getCached()).toBe(null);
  await cache.refresh();

  answer = { status, body };
  await cache.refresh();

  expect(cache.getCached()?.map((station) => station.name)).toEqual(kept);
  // This refresh is still waiting for its reply when the database closes. Awaiting it fails the
  // test if it rejects.
  const late = cache.refresh();
  db.close();
  await late;
  warn.mockRestore();
});
