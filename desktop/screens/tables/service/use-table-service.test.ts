/*
 * Checks where a refusal goes when staff have already moved to another table. The cloud's answer
 * to the opening of B-1 is held back until B-2 is selected, and only then refused. Two arrays
 * stand for the two places where words can appear: the toast of the sheet and that of the window.
 */
import '@screens/i18n/start';
import { directDraft } from '@core/menu/product-picker';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { useWindowToast } from '@screens/kit/window-toast';
import type { ServerResult } from '@shared/device/server-result';
import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { useTableService } from './use-table-service';

const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
const place = { areaId: id('a1'), sortOrder: 0, active: true, planX: null, planY: null, openOrder: null };
const tables = ['B-1', 'B-2'].map((name, index) => ({ ...place, id: id(`7${index}`), name }));

test('a refusal of a table that staff have left is no matter of the one on show', async () => {
  // Replaced by the resolver of the held request once that is sent; calling it earlier would do
  // nothing.
  let refuse = (_: ServerResult) => {};
  fakeBridge({
    'api:request': cloud({
      'GET /tables/board': { areas: [{ id: id('a1'), name: 'Bahçe', sortOrder: 0, tables }] },
      [`POST /tables/${id('70')}/open`]: () => new Promise((resolve) => (refuse = resolve)),
    }),
  });
  const onSheet: string[] = [];
  const inWindow: string[] = [];
  const tell = (words: string[]) => (word: string) => void words.push(word);
  const { result } = renderHook(() => {
    useWindowToast(tell(inWindow));
    return useTableService({
      requests: [],
      reloadRequests: async () => {},
      showToast: tell(onSheet!),
    });
  });
  await act(async () => {});
  const service = result.current;
  service.selectTable(id('70'), 'Bahçe');
  service.add(directDraft(aMenu().categories[1]!.products[0]!));
  // The promise is dropped on purpose: its request is answered only by refuse below, so waiting
  // here could hang the test.
  await act(async () => void service.confirmEntry());
  service.selectTable(id('71'), 'Bahçe');
  await act(async () => refuse({ ok: false, status: 409, body: { message: 'tables.table_occupied' } }));
  // The table's name leads the text, since the sheet on show is B-2's.
  expect([onSheet, inWindow]).toEqual([[], ['B-1: Bu masada zaten açık bir adisyon var']]);
});
