/*
 * Tests the floor draft against a fake bridge: what happens to unsaved changes when the board
 * changes elsewhere, and when answers are lost on the way.
 */
import { addRow } from '@core/tables/floor-sheet';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { DiningTableInput } from '@shared/records/tables/table-areas';
import { expect, test } from 'vitest';
import { createFloorDraft } from './floor-draft';

const AREA = {
  id: '019b3f60-0000-7000-8109-000000000001',
  name: 'Bahçe',
  sortOrder: 0,
  planVersion: null,
  boardView: 'GRID',
};

// `refresh` keeps only the drawn pictures whose area is on the newest board, so the count of
// changes falls from 1 to 0.
test('the picture of an area that was deleted goes with it', async () => {
  let areas = [{ ...AREA, tables: [] }];
  fakeBridge({ 'api:request': () => ({ ok: true, status: 200, body: { areas } }) });
  const floor = createFloorDraft();
  await floor.refresh();
  floor.drawPlan(AREA.id, 'data:image/jpeg;base64,');
  expect(floor.changeCount()).toBe(1);
  // The fake reads this variable at each request, so the next refresh gets a board without areas.
  areas = [];
  await floor.refresh();
  expect(floor.changeCount()).toBe(0);
});

test('a save whose answers get lost makes no table twice, however often it is pressed', async () => {
  const tables: object[] = [];
  let isLineBroken = false;
  let losesAnswers = true;
  fakeBridge({
    'api:request': (method, _path, body) => {
      if (isLineBroken) return { ok: false, status: 0, body: null };
      if (method === 'GET') {
        return { ok: true, status: 200, body: { areas: [{ ...AREA, tables: [...tables] }] } };
      }
      // The table is stored before the answer is lost: the request did arrive, though the caller
      // sees a failure.
      const table = { id: crypto.randomUUID(), ...(body as DiningTableInput), openOrder: null };
      tables.push(table);
      // Also breaks the board read that follows the failed save, which leaves the draft unsure of
      // what has arrived.
      isLineBroken = losesAnswers;
      return losesAnswers ? { ok: false, status: 0, body: null } : { ok: true, status: 200, body: table };
    },
  });
  const floor = createFloorDraft();
  await floor.refresh();
  floor.change((rows) => addRow(addRow(rows, AREA.id, 'Bahçe-1', 1), AREA.id, 'Bahçe-2', 2));

  expect(await floor.save()).toMatchObject({ ok: false });
  // The line is still down: nothing is sent before it is known what has arrived.
  expect(await floor.save()).toMatchObject({ ok: false });
  isLineBroken = false;
  losesAnswers = false;
  // The board now shows "Bahçe-1", so it is no longer a change and only "Bahçe-2" is posted: a
  // count of 1.
  expect(await floor.save()).toEqual({ ok: true, count: 1 });
  expect(tables).toMatchObject([{ name: 'Bahçe-1' }, { name: 'Bahçe-2' }]);
  expect(floor.changeCount()).toBe(0);
  expect(await floor.save()).toEqual({ ok: true, count: 0 });
});
