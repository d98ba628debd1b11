/*
 * Runs `useCustomerLists` against a fake cloud whose handlers change the stored data first and
 * then answer as if the connection had dropped. The hook therefore can't trust an unanswered call
 * and has to read the data again to learn what became of it. Both tests compare what the hook
 * reports, what the cloud holds and how often staff were shown a toast.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { CustomerList } from '@shared/records/winback/customer-lists';
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useCustomerLists } from './use-customer-lists';

/**
 * No status and no body: this is how a call looks whose answer didn't arrive. The change may have
 * been stored all the same.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });

/**
 * `number` has to be a single digit, or the last group of the id grows past twelve characters.
 */
const aList = (number: number, name: string): CustomerList => ({
  id: `00000000-0000-4000-8000-00000000000${number}`,
  name,
  memberCount: 0,
  updatedAt: '2026-05-04T10:00:00.000Z',
});

test('a list whose answer gets lost is made once, and one that is gone is told as deleted', async () => {
  const stored = [aList(1, 'Müdavimler')];
  // Loses the answers of the list read only. Creating and deleting lose theirs in either case.
  let isAway = false;
  const each = ({ id }: CustomerList) => `/customers/lists/${id}`;
  const [old] = stored as [CustomerList];
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /customers/lists': () => (isAway ? LOST : ok([...stored])),
      'POST /customers/lists': (body) => {
        // The id follows from the count: with one list stored the new one gets number 2, the very
        // id the PATCH route below answers for.
        stored.push(aList(stored.length + 1, (body as CustomerList).name));
        return LOST;
      },
      [`PATCH ${each(aList(2, ''))}`]: (body) => ok(Object.assign(stored[1]!, body)),
      [`GET ${each(old)}`]: () => ok({ ...old, members: [] }),
      [`DELETE ${each(old)}`]: () => {
        // Takes out the right list only because the old one stands first. `old` itself stays
        // usable for its id afterwards.
        stored.shift();
        return LOST;
      },
    }),
  });
  const showToast = vi.fn();
  const { result } = renderHook(() => useCustomerLists(showToast));
  await waitFor(() => expect(result.current.lists).toHaveLength(1));

  // With the read lost as well, the hook can't find out that the list was made, so it answers
  // false and tells staff once.
  isAway = true;
  expect(await act(() => result.current.create('Doğum günü'))).toBe(false);
  expect(showToast).toHaveBeenCalledOnce();
  isAway = false;
  // The list from the lost call is found now and gets the new name through PATCH. A second POST
  // would leave three names in `stored`.
  expect(await act(() => result.current.create('Doğum günleri'))).toBe(true);
  expect(stored.map(({ name }) => name)).toEqual(['Müdavimler', 'Doğum günleri']);
  expect(result.current.selectedId).toBe(stored[1]!.id);

  // The lost DELETE is settled by reading the lists again, so the toast count stays at one.
  await act(() => result.current.remove(old.id));
  expect(result.current.lists?.map(({ name }) => name)).toEqual(['Doğum günleri']);
  expect(showToast).toHaveBeenCalledOnce();

  // Staff give up the name, and see in the rail that its list was made.
  isAway = true;
  await act(() => result.current.create('Öğle'));
  isAway = false;
  await act(() => result.current.dropName());
  await act(() => result.current.create('Akşam'));
  expect(stored.map(({ name }) => name)).toEqual(['Doğum günleri', 'Öğle', 'Akşam']);
});

test('a list whose new name or members arrived without an answer is told as changed', async () => {
  const [ali, berk] = [1, 2].map((number) => ({
    customerId: `00000000-0000-4000-8000-00000000010${number}`,
    name: '',
    phone: '+905321112233',
    orderCount: 0,
    totalSpentKurus: 0,
    lastOrderAt: null,
    daysSince: null,
    lastContactAt: null,
    optedOut: false,
    optedOutByCustomer: false,
    optOut: { code: 'K7M4RT', url: 'https://siparis.example/dur/K7M4RT' },
  }));
  let stored = { ...aList(1, 'Müdavimler'), members: [ali] };
  const path = `/customers/lists/${stored.id}`;
  // Makes a handler that merges its change into `stored` and then loses the answer, so that the
  // next read shows the change.
  const loses = (change: (body: unknown) => object) => (body: unknown) => {
    stored = { ...stored, ...change(body) };
    return LOST;
  };
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /customers/lists': () => ok([stored]),
      [`GET ${path}`]: () => ok(stored),
      [`PATCH ${path}`]: loses((body) => body as object),
      [`POST ${path}/members`]: loses(() => ({ members: [berk] })),
    }),
  });
  const showToast = vi.fn();
  const { result } = renderHook(() => useCustomerLists(showToast));
  // Nothing was selected here: the hook opens the only list by itself.
  await waitFor(() => expect(result.current.open?.members).toHaveLength(1));
  expect(await act(() => result.current.rename(stored.id, 'Öğle'))).toBe(true);
  expect(await act(() => result.current.addMembers(stored.id, [berk!.customerId]))).toBe(true);
  // The add has left `berk` alone in the stored list, so `ali` is gone already when his removal is
  // asked for.
  expect(await act(() => result.current.removeMember(stored.id, ali!.customerId))).toBe(true);
  expect(result.current.open).toMatchObject({ name: 'Öğle', members: [berk] });
  expect(showToast).not.toHaveBeenCalled();
});
