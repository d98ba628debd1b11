/*
 * Builds a small board and checks the full name of every table on it, in the board's order.
 */
import { type TablesBoard, tablesBoardSchema } from '@shared/records/tables/tables-board';
import { expect, test } from 'vitest';
import { fullTableName, tablesOn } from './board-tables';

/**
 * Padding to twelve digits gives the last group its full length, as the schema parses these ids.
 */
const uuid = (number: number) => `0197a3c2-5b1e-7f00-9d3a-${String(number).padStart(12, '0')}`;

/**
 * Table ids start at a hundred times the area's number, so the two tables named '5' get different
 * ids, 100 and 200.
 */
const area = (number: number, name: string, ...tables: string[]) => ({
  id: uuid(number),
  name,
  sortOrder: number,
  tables: tables.map((table, index) => ({
    id: uuid(number * 100 + index),
    areaId: uuid(number),
    name: table,
    sortOrder: index,
    active: true,
    openOrder: null,
  })),
});

test('tables of the same name are told apart by their areas, others need none', () => {
  const board: TablesBoard = tablesBoardSchema.parse({
    areas: [area(1, 'SALON', '5', '6'), area(2, 'BAHÇE', '5', 'Loca')],
  });

  expect(tablesOn(board).map((table) => fullTableName(board, table))).toEqual([
    'SALON / 5',
    '6',
    'BAHÇE / 5',
    'Loca',
  ]);
});
