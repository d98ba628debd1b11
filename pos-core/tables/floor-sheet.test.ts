/*
 * Takes the draft of a floor sheet from its first edit to its save: rows are read from a small
 * board, edited by key, compared with the stored tables and merged with a fresher board. The row
 * functions leave the rows they get as they are, so one fixture can serve as the state before, the
 * draft and the fresh state at once. The last test looks for free places on a plan instead.
 */
import type { BoardArea, DiningTableDto } from '@shared/records/tables/tables-board';
import { expect, test } from 'vitest';
import {
  addRow,
  changeArea,
  mergeSheet,
  moveRow,
  nextTableName,
  placeRow,
  rowNameError,
  type SheetRow,
  settleSheet,
  sheetChanges,
  sheetFromBoard,
  updateRow,
  withoutLostAreas,
} from './floor-sheet';
import { nextFreeSpot } from './free-spot';

const table = (name: string, areaId: string, sortOrder: number): DiningTableDto => ({
  id: `id ${name}`,
  areaId,
  name,
  sortOrder,
  active: true,
  planX: null,
  planY: null,
  shape: 'SQUARE',
});
/**
 * The places run 0, 1, 3. A save counts them anew from 0, so S-3 differs from its stored place
 * even when nobody has edited it.
 */
const SALON = [table('S-1', 'salon', 0), table('S-2', 'salon', 1), table('S-3', 'salon', 3)];
const GARDEN = [table('B-1', 'garden', 0), table('B-4', 'garden', 1)];
const area = (id: string, tables: DiningTableDto[]): BoardArea => ({
  id,
  name: id,
  sortOrder: 0,
  planVersion: null,
  boardView: 'GRID',
  tables: tables.map((each) => ({ ...each, openOrder: null })),
});
/**
 * Added tables join the garden, whose rows come after the salon's.
 */
const board = (...added: DiningTableDto[]) =>
  sheetFromBoard([area('salon', SALON), area('garden', [...GARDEN, ...added])]);
const stored = [...SALON, ...GARDEN];
const names = (rows: readonly SheetRow[]) => rows.map(({ name }) => name).join(' ');

test('rows move within their area and keep the others in place', () => {
  // The target counts among the other rows of the area and is clamped: -2 becomes 0 for S-3, and 9
  // becomes 1 for B-1, behind its only neighbour.
  expect(names(moveRow(board(), 'id S-3', -2))).toBe('S-3 S-1 S-2 B-1 B-4');
  expect(names(moveRow(board(), 'id B-1', 9))).toBe('S-1 S-2 S-3 B-4 B-1');
});

test('a gap in the stored order is a change of its own, and a move off its plan', () => {
  const { patches, creates } = sheetChanges(stored, board());
  expect([patches.map(({ input }) => [input.name, input.sortOrder]), creates]).toEqual([[['S-3', 2]], []]);

  const placed = placeRow(board(), 'id S-3', { x: 0.2, y: 0.4 });
  // S-3 lands behind B-1 and B-4, hence place 2. The salon's other two still have 0 and 1, so S-3
  // is the only patch.
  const moved = sheetChanges(stored, changeArea(placed, 'id S-3', 'garden')).patches;
  expect(moved[0]?.input).toMatchObject({ areaId: 'garden', sortOrder: 2, planX: null, planY: null });
});

test.each([
  { name: 'after the highest number', areaName: 'B', expected: 'B-5' },
  { name: 'by the count without numbers', areaName: 'Bahçe', expected: 'Bahçe-3' },
])('the next table is named $name', ({ areaName, expected }) => {
  // B-1 and B-4 give 4 + 1. No name starts with "Bahçe-", so there the two rows of the area are
  // counted: 2 + 1.
  expect(nextTableName(board(), 'garden', areaName)).toBe(expected);
});

test('names are checked without their blanks', () => {
  // The last name has 42 characters with its blanks but 40 without, which is still allowed.
  expect(['  ', 'x'.repeat(41), ` ${'x'.repeat(40)} `].map(rowNameError)).toEqual(['empty', 'long', null]);
});

test('reading again keeps edits, drops what was deleted elsewhere and adds what was added', () => {
  const draft = addRow(updateRow(board(), 'id S-1', { name: 'Cam kenarı' }), 'salon', 'Yeni', 1);
  const fresh = board(table('B-9', 'garden', 2)).filter(({ name }) => name !== 'S-2');
  // Only fields that differ between the board before and the draft are laid over the fresh rows.
  // Yeni has no id to be looked up by and therefore stays.
  expect(names(mergeSheet(fresh, board(), draft))).toBe('Cam kenarı S-3 Yeni B-1 B-4 B-9');
});

test("another till's changes are no changes of this one", () => {
  const draft = addRow(updateRow(board(), 'id B-1', { active: false }), 'garden', 'Yeni', 1);
  const renamed = updateRow(updateRow(board(), 'id B-1', { name: 'Havuz' }), 'id S-1', { name: 'Kapı' });
  const fresh = moveRow(moveRow(renamed, 'id B-4', 0), 'id S-3', 0);
  const merged = mergeSheet(fresh, board(), draft);
  // Neither area was sorted in the draft, so both take the fresh order. B-1 gets its name from the
  // other till and stays inactive from this one, and Yeni keeps its slot.
  expect(names(merged)).toBe('S-3 Kapı S-2 B-4 Havuz Yeni');
  expect(merged.filter(({ active }) => !active).map(({ name }) => name)).toEqual(['Havuz']);
  // Moving S-2 makes the salon's order this till's own, while its names and the garden's order
  // still follow the fresh rows.
  expect(names(mergeSheet(fresh, board(), moveRow(draft, 'id S-2', 0)))).toBe('S-2 Kapı S-3 B-4 Havuz Yeni');
});

test('tables of an area that was deleted go with it, or back where the cloud has them', () => {
  const draft = addRow(changeArea(board(), 'id B-1', 'salon'), 'salon', 'Yeni', 1);
  const fresh = board().filter(({ areaId }) => areaId === 'garden');
  // B-1 was dragged into the salon, which is gone, so it returns to the garden, where the fresh
  // rows have it. Yeni has no saved area to return to and is dropped.
  const rows = withoutLostAreas(fresh, mergeSheet(fresh, board(), draft), new Set(['garden']));
  expect(rows.map(({ name, areaId }) => `${name} ${areaId}`)).toEqual(['B-1 garden', 'B-4 garden']);
});

test('a table that arrived is never new again, also when its answer was lost', () => {
  const draft = addRow(addRow(board(), 'garden', 'Çardak', 1), 'garden', 'Havuz ', 2);
  const answered = draft.find(({ key }) => key === 'new:1')!;
  const fresh = board(table('Çardak', 'garden', 2), table('Havuz', 'garden', 3));
  // The map holds the very row object that was sent. An edit makes a new object, and by that it is
  // noticed that somebody has typed on.
  const sent = new Map([['new:1', { row: answered, id: 'id Çardak' }]]);
  const typedOn = updateRow(draft, 'new:1', { name: 'Çardak altı' });

  const settled = settleSheet(fresh, board(), typedOn, sent);
  expect(names(settled)).toBe('S-1 S-2 S-3 B-1 B-4 Çardak altı Havuz ');
  const now = [...stored, table('Çardak', 'garden', 2), table('Havuz', 'garden', 3)];
  // Havuz found its id by its trimmed name and its area. Names are trimmed again here, so its
  // trailing blank makes no patch.
  const { patches, creates } = sheetChanges(now, settled);
  expect([patches.map(({ input }) => input.name), creates]).toEqual([['S-3', 'Çardak altı'], []]);
});

test('a table is put where it covers no other', () => {
  const first = nextFreeSpot([], { width: 1000, height: 600 });
  expect(first).toEqual({ x: 0.05, y: 1 / 12 });
  // A tile takes 84 / 1000 = 0.084 of the width, so the next column, 0.1 away, is free. At a width
  // of 420 it takes 0.2, and the column after that is the first one far enough off.
  expect(nextFreeSpot([first], { width: 1000, height: 600 }).x).toBeCloseTo(0.15);
  expect(nextFreeSpot([first], { width: 420, height: 600 }).x).toBeCloseTo(0.25);
  const all = Array.from({ length: 60 }, (_, at) => ({
    x: ((at % 10) + 0.5) / 10,
    y: (Math.floor(at / 10) + 0.5) / 6,
  }));
  // With all 60 places taken the middle is used, although a table may stand there.
  expect(nextFreeSpot(all, { width: 1000, height: 600 })).toEqual({ x: 0.5, y: 0.5 });
});
