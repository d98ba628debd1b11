/*
 * Checks useCloudRead, through which screens read one path of the cloud, against a fake bridge.
 * Covered are how broken answers are parsed, when a failed read is repeated, which of two
 * overlapping answers counts, how screens share a read, and what is kept or dropped when the user
 * or the path changes. Tests swap the bridge's answer first and start the read afterwards, since
 * an answer is looked up at the moment of asking.
 */
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import * as z from 'zod';
import { cloud, fakeBridge } from './bridge.fake';
import { ASK_AGAIN_MS, rowsOf, untilKnown, useCloudRead } from './cloud-read';

afterEach(() => {
  cleanup();
  // One test fakes the timers; left in place, they would hold up the tests after it that wait in
  // real time.
  vi.useRealTimers();
});

const owner = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
const signedIn = { 'session:get': () => owner };
const couriers = rowsOf(z.object({ name: z.string() }));
const refused = () => ({ ok: false, status: 500, body: null });

test('broken rows of a list are left out, and no list is a failed call', async () => {
  const service = fakeBridge({
    ...signedIn,
    'api:request': cloud({ 'GET /couriers': [{ name: 'Ali' }, { name: 7 }, null] }),
  });
  const { result } = renderHook(() => useCloudRead('/couriers', couriers));
  expect(result.current).toMatchObject({ data: null, isLoading: true });
  await waitFor(() => expect(result.current.data).toEqual([{ name: 'Ali' }]));

  // A single object where a list belongs. The status is 200, yet the read counts as failed with
  // the general server error.
  service.answer({ 'api:request': cloud({ 'GET /couriers': { name: 'Ali' } }) });
  await act(() => result.current.refresh());
  // The last good answer stays beside the error.
  expect(result.current).toMatchObject({ data: [{ name: 'Ali' }], errorKey: 'common.serverError' });
});

test('a first read that fails shows its error, never an empty list', async () => {
  fakeBridge({ ...signedIn, 'api:request': cloud({ 'GET /couriers': refused }) });
  const { result } = renderHook(() => useCloudRead('/couriers', couriers));
  await waitFor(() => expect(result.current.errorKey).toBe('common.serverError'));
  expect(result.current).toMatchObject({ data: null, isLoading: false });
});

// No connection, 503 and 429 may pass, so the read is repeated. With 403, 404 or a 409 that names
// its reason the cloud has decided, and one read is all.
test.each([
  { status: 0, reads: 3 },
  { status: 503, reads: 3 },
  { status: 429, reads: 3 },
  { status: 403, reads: 1 },
  { status: 404, reads: 1 },
  { status: 409, message: 'winback.not_enabled', reads: 1 },
])('what staff can not do without is read again unless the cloud refuses it: $status', async (answer) => {
  vi.useFakeTimers();
  const { status, reads, message = 'busy' } = answer;
  const service = fakeBridge({
    ...signedIn,
    'api:request': () => ({ ok: false, status, body: { message } }),
  });
  renderHook(() => useCloudRead('/couriers', couriers, untilKnown));
  // Two and a half intervals hold the first read and two repeats, which makes three. The half
  // keeps the end clear of the moment when a repeat is due.
  await act(() => vi.advanceTimersByTimeAsync(2.5 * ASK_AGAIN_MS));
  expect(service.asked.filter(({ channel }) => channel === 'api:request')).toHaveLength(reads);
});

test.each(['first', 'later'])(
  'the newest answer wins over the %s one that is still on its way',
  async (read) => {
    const service = fakeBridge({
      ...signedIn,
      'api:request': cloud({ 'GET /couriers': [{ name: 'first' }] }),
    });
    // Does nothing until `late` has been asked; from then on, calling it releases the outdated
    // answer that was held back.
    let answerLate = () => {};
    const late = () =>
      new Promise<{ ok: true; status: number; body: unknown }>((resolve) => {
        answerLate = () => resolve({ ok: true, status: 200, body: [{ name: 'outdated' }] });
      });
    if (read === 'first') service.answer({ 'api:request': late });
    const { result } = renderHook(() => useCloudRead('/couriers', couriers));
    // The read must have reached the bridge before the answers are swapped below, or it would get
    // the newest answer and nothing would be left to come late.
    await waitFor(() => expect(service.asked.map(({ channel }) => channel)).toContain('api:request'));
    if (read === 'later') {
      await waitFor(() => expect(result.current.data).toEqual([{ name: 'first' }]));
      service.answer({ 'api:request': late });
      // Not awaited: this refresh stays open until answerLate is called, so waiting for it here
      // would block the test.
      act(() => void result.current.refresh());
      // Three questions: the session, the first read, and the refresh that now hangs.
      await waitFor(() => expect(service.asked).toHaveLength(3));
    }

    service.answer({ 'api:request': cloud({ 'GET /couriers': [{ name: 'newest' }] }) });
    // Starts a read of its own although one is still under way. Were it to join the hanging one,
    // it would wait for an answer that is released only on the next line.
    await act(() => result.current.refresh());
    answerLate();
    await waitFor(() => expect(result.current.data).toEqual([{ name: 'newest' }]));
  },
);

test('screens that read the same again at once ask once', async () => {
  const service = fakeBridge({ ...signedIn, 'api:request': cloud({ 'GET /couriers': [{ name: 'Ali' }] }) });
  // Two separate renders, like two screens open at once. They share what was read because they
  // read the same path for the same user.
  const [some, other] = [1, 2].map(() => renderHook(() => useCloudRead('/couriers', couriers)).result);
  await waitFor(() => expect(other!.current.data).not.toBeNull());
  // Counted after the first reads are done, so that just the two refreshes are measured: together
  // they may add one request.
  const before = service.asked.length;
  await act(() => Promise.all([some!.current.refresh(), other!.current.refresh()]));
  expect(service.asked).toHaveLength(before + 1);
});

test('staff who sign in after an owner start without what the owner was told', async () => {
  const service = fakeBridge({ ...signedIn, 'api:request': cloud({ 'GET /couriers': [{ name: 'Ali' }] }) });
  const { result } = renderHook(() => useCloudRead('/couriers', couriers));
  await waitFor(() => expect(result.current.data).not.toBeNull());

  // Has to come before the push, because the new session starts a read at once. As that read is
  // refused, any row still showing could only be the owner's.
  service.answer({ 'api:request': cloud({ 'GET /couriers': refused }) });
  act(() => service.push('session:changed', { ...owner, id: 'user-2', role: 'STAFF' }));
  await waitFor(() => expect(result.current.errorKey).toBe('common.serverError'));
  expect(result.current.data).toBeNull();
});

test('the last answer stays while another period loads, and tells which one it belongs to', async () => {
  const service = fakeBridge({
    ...signedIn,
    'api:request': cloud({ 'GET /sales?day=1': [{ name: 'Ali' }], 'GET /sales?day=2': refused }),
  });
  const { result, rerender } = renderHook(
    ({ day }) => useCloudRead(`/sales?day=${day}`, couriers, { keepsLast: true }),
    { initialProps: { day: 1 } },
  );
  await waitFor(() => expect(result.current.data).toEqual([{ name: 'Ali' }]));

  rerender({ day: 2 });
  // dataPath names the path that the rows came from, here still day 1 while day 2 is being asked
  // for, so a screen can tell whose figures it shows.
  expect(result.current).toMatchObject({
    data: [{ name: 'Ali' }],
    dataPath: '/sales?day=1',
    isLoading: true,
  });
  // What could not be read never stands under the figures of another day.
  await waitFor(() => expect(result.current.errorKey).toBe('common.serverError'));
  expect(result.current).toMatchObject({ data: null, dataPath: null });

  service.answer({ 'api:request': cloud({ 'GET /sales?day=2': refused }) });
  // Like the error in the result, refresh() hands back the key of what went wrong, and null once
  // the read succeeds.
  expect(await act(() => result.current.refresh())).toBe('common.serverError');
  service.answer({ 'api:request': cloud({ 'GET /sales?day=2': [] }) });
  expect(await act(() => result.current.refresh())).toBeNull();
  // An empty list is an answer too: data is [] and dataPath moves to day 2, while null would mean
  // that nothing was read.
  expect(result.current).toMatchObject({ data: [], dataPath: '/sales?day=2' });
});
