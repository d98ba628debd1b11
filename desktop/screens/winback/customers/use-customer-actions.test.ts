/*
 * Checks what staff are told when the answer to an opt-out is lost. The fake bridge leaves each
 * POST without an answer, and the two cases differ only in whether the change reached the stored
 * row. The hook has to read the list again to find out: a row now opted out means success, an
 * unchanged one means the connection error is told.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { WinbackRow } from '@shared/records/winback/winback-lists';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useCustomerActions } from './use-customer-actions';
import { useWinbackList } from './use-winback-list';

afterEach(cleanup);

const guest: WinbackRow = {
  customerId: '0197a3c2-5b1e-7f00-9d3a-000000000001',
  name: 'Tolga Arslan',
  phone: '+905311002152',
  orderCount: 25,
  totalSpentKurus: 1_859_000,
  lastOrderAt: '2026-11-04T18:00:00.000Z',
  daysSince: 50,
  lastContactAt: null,
  optedOut: false,
  optedOutByCustomer: false,
  optOut: { code: 'K7M4RT', url: 'https://siparis.example/dur/K7M4RT' },
};

// Told as a failure, it would be pressed again, and meet the next guest, who has come to its place.
test.each([
  { name: 'with the cloud', arrives: true, told: /^Tolga Arslan mesaj listesinden çıkarıldı/ },
  { name: 'on its way', arrives: false, told: /^Sunucuya ulaşılamadı/ },
])('"no more messages" whose answer was lost $name', async ({ arrives, told }) => {
  // Read anew by each GET, so the reading after the POST sees what the POST changed.
  let rows = [guest];
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': (method) => {
      if (method === 'GET') return { ok: true, status: 200, body: rows };
      if (arrives) rows = [{ ...guest, optedOut: true }];
      return { ok: false, status: 0, body: null };
    },
  });
  const showToast = vi.fn();
  const given = { template: '', showToast, onContact() {}, onOptChange() {} };
  // The real list hook is used here, because the outcome hangs on its second reading through the
  // same bridge.
  const { result } = renderHook(() => {
    const list = useWinbackList('risk');
    return { list, actions: useCustomerActions({ ...given, list }) };
  });
  // The first reading must be in before the toggle, or it could be mistaken for the one that
  // checks the outcome.
  await waitFor(() => expect(result.current.list.data).toHaveLength(1));
  await act(async () => result.current.actions.toggleOptOut(guest));
  await waitFor(() =>
    expect(showToast.mock.calls.map(([text]) => text)).toEqual([expect.stringMatching(told)]),
  );
});
