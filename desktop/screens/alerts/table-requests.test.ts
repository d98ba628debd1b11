/*
 * Checks what tills learn of guests' requests: which ones useTableRequests lists and when it reads
 * them again, and how badgesByTable sums them up for each table. The hook runs against a fake
 * bridge whose cloud answer is the variable `list`, so a test changes the list first and then
 * pushes an event to have it read.
 */
import { fakeBridge } from '@screens/base/bridge.fake';
import type {
  TableRequestDto,
  TableRequestKind,
  TableRequestPush,
} from '@shared/records/table-qr/table-requests';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { badgesByTable, useTableRequests } from './table-requests';

afterEach(cleanup);

/**
 * Takes one digit only: the number ends the id here and is the minute of createdAt below, so a
 * higher number also means a later request.
 */
const idOf = (number: number) => `019b3f60-0000-7000-8000-00000000000${number}`;
const request = (
  number: number,
  kind: TableRequestKind,
  { table = 1, status = 'PENDING' as TableRequestDto['status'] } = {},
): TableRequestDto => ({
  id: idOf(number),
  tableId: idOf(table),
  tableName: `SALON-${table}`,
  areaName: 'SALON',
  kind,
  status,
  createdAt: `2026-12-22T18:0${number}:00.000Z`,
  lines: [],
  totalKurus: 0,
});

test('what guests wait for is read anew whenever something happens at a table', async () => {
  // Out of order and with number 3 twice: merging has to give 1, then 3 once.
  let list: unknown = [request(3, 'BILL'), request(1, 'ORDER'), request(3, 'BILL')];
  const service = fakeBridge({
    'session:get': () => ({ id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' }),
    'api:request': () => ({ ok: true, status: 200, body: list }),
  });
  const { result, rerender } = renderHook((isEnabled: boolean) => useTableRequests(isEnabled), {
    initialProps: true,
  });
  const waiting = () => result.current.requests.map(({ id }) => id);
  // An empty payload is enough, since the push only prompts a new read and the rows come from the
  // api:request answer.
  const answered = () => act(async () => service.push('orders:table-request', {} as TableRequestPush));
  await act(async () => {});
  expect(waiting()).toEqual([idOf(1), idOf(3)]);

  list = [request(1, 'ORDER', { status: 'CONFIRMED' }), request(3, 'BILL')];
  await answered();
  expect(waiting()).toEqual([idOf(3)]);

  // An answer that can't be read changes nothing.
  list = [{ id: idOf(4) }];
  // An entry with nothing but an id fails the schema, so request 3 from the read before stays
  // listed.
  await answered();
  expect(waiting()).toEqual([idOf(3)]);

  // Guests have ordered while the line was down: nobody announces that any more.
  list = [request(5, 'ORDER')];
  // True on this channel says that the line is back, which prompts a read without any request
  // being pushed.
  await act(async () => service.push('dispatch:feed-status', true));
  expect(waiting()).toEqual([idOf(5)]);

  // Once disabled, the hook gives no rows at all, not even request 5 that it had just read.
  rerender(false);
  expect(waiting()).toEqual([]);
  const asked = service.asked.length;
  await answered();
  await act(() => result.current.reload());
  // Neither the push nor a reload by hand may reach the bridge while disabled, so the count stays
  // where it was.
  expect(service.asked).toHaveLength(asked);
});

test('a table shows how many orders wait there, and whether it called', () => {
  // Table 1 has two orders and a bill, table 2 a waiter call. The request of table 3 is DONE, so
  // that table gets no entry, not one with zeros.
  const badges = badgesByTable([
    request(1, 'ORDER'),
    request(2, 'ORDER'),
    request(3, 'BILL'),
    request(4, 'WAITER', { table: 2 }),
    request(5, 'ORDER', { table: 3, status: 'DONE' }),
  ]);
  expect(Object.fromEntries(badges)).toEqual({
    [idOf(1)]: { order: 2, waiter: false, bill: true },
    [idOf(2)]: { order: 0, waiter: true, bill: false },
  });
});
