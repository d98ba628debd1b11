/*
 * Confirms a guests' order through the hook while the answer to the confirmation is lost. The two
 * cases differ in the list that is read afterwards. If the request is gone from it, the order
 * counts as confirmed, its bill is found on the board and the receipt is printed. If it still
 * waits there, the error is told and nothing is printed.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { useRequestDesk } from './use-request-desk';

/**
 * The last group of a UUID has 12 digits and 10 are given here, so an ending needs exactly two.
 */
const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
const request: TableRequestDto = {
  id: id('01'),
  tableId: id('71'),
  tableName: 'B-1',
  areaName: 'Bahçe',
  kind: 'ORDER',
  status: 'PENDING',
  createdAt: '2026-12-22T16:00:00.000Z',
  lines: [],
  totalKurus: 0,
};
/**
 * Shares its table with the request, which is how the bill is found when the lost answer can't
 * name it.
 */
const order = anOrder({ channel: 'TABLE', status: 'ACCEPTED', tableId: request.tableId });
const { id: orderId, dailyNumber, grandTotalKurus, createdAt: openedAt } = order;
/**
 * The open order carries the id of the order above, so the board, the read of the order and the
 * print all speak of the same bill.
 */
const table = {
  id: request.tableId,
  areaId: id('a1'),
  name: 'B-1',
  sortOrder: 0,
  active: true,
  planX: null,
  planY: null,
  shape: 'SQUARE',
  openOrder: { id: orderId, dailyNumber, grandTotalKurus, openedAt, itemCount: 1 },
};
/**
 * No answer at all: this alone doesn't tell whether the server has acted.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };

test.each([
  {
    name: 'has arrived',
    left: [],
    told: 'B-1: sipariş mutfağa gönderildi',
    printed: [[orderId, ['receipt']]],
  },
  {
    name: 'was lost on its way',
    left: [request],
    told: expect.stringContaining('Sunucuya ulaşılamadı'),
    printed: [],
  },
])("guests' order whose confirmation $name", async ({ left, told, printed }) => {
  const { asked } = fakeBridge({
    'api:request': cloud({
      [`POST /table-qr/requests/${request.id}/confirm`]: () => LOST,
      'GET /table-qr/requests': left,
      'GET /tables/board': { areas: [{ id: id('a1'), name: 'Bahçe', sortOrder: 0, tables: [table] }] },
      [`GET /orders/${orderId}`]: order,
    }),
    'orders:get': () => ({ order, syncState: 'synced', provisional: false }),
    'orders:print': () => ['job'],
  });
  // Collects each toast in order. The comparison with a list of one also rules out a second
  // message, such as that of a failed print.
  const words: string[] = [];
  const { result } = renderHook(() =>
    useRequestDesk([request], { onChanged: async () => {}, showToast: (word) => words.push(word) }),
  );
  // Waits for the whole chain, from the confirmation to the print, before anything is compared.
  await act(() => result.current.decide(request, 'confirm'));
  expect(words).toEqual([told]);
  expect(asked.filter(({ channel }) => channel === 'orders:print').map(({ args }) => args)).toEqual(printed);
});
