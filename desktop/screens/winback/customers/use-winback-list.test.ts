/*
 * Checks that rows which were read once are dropped as soon as a later read fails: the hook then
 * gives null with an error key, neither the old rows nor an empty list.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useWinbackList } from './use-winback-list';

afterEach(cleanup);

test('customers who can not be read again are no longer shown, nor told as none', async () => {
  const path = 'GET /customers/winback?days=30&includeOptedOut=true&segment=risk';
  const user = { id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' } as const;
  const service = fakeBridge({ 'session:get': () => user, 'api:request': cloud({ [path]: [] }) });
  const { result } = renderHook(() => useWinbackList('risk'));
  // An empty list is a real answer, "nobody is at risk"; null below means that nothing is known.
  await waitFor(() => expect(result.current.data).toEqual([]));

  service.answer({ 'api:request': () => ({ ok: false, status: 502, body: null }) });
  await act(() => result.current.refresh());
  expect(result.current).toMatchObject({ data: null, errorKey: 'common.serverError' });
});
