import type { BoardTable, TablesBoard } from '@shared/records/tables/tables-board';

type NamedTable = Pick<BoardTable, 'id' | 'name'>;

// In the board's order.
export const tablesOn = (board: TablesBoard | null): BoardTable[] =>
  board?.areas.flatMap(({ tables }) => tables) ?? [];

export const findTable = (board: TablesBoard | null, tableId: string): BoardTable | null =>
  tablesOn(board).find(({ id }) => id === tableId) ?? null;

// Where it stands, if its name alone doesn't tell: both hall and garden may have a "5".
export function areaToTell(board: TablesBoard | null, { id, name }: NamedTable): string | null {
  if (tablesOn(board).filter((table) => table.name === name).length < 2) return null;
  return board?.areas.find(({ tables }) => tables.some((table) => table.id === id))?.name ?? null;
}

// "BAHÇE / 5", or "Loca" where no other table has that name.
export const fullTableName = (board: TablesBoard | null, table: NamedTable) =>
  [areaToTell(board, table), table.name].filter((part) => part !== null).join(' / ');

// A table that was taken out of service stays one of the others until its bill is closed.
export const isServed = ({ active, openOrder }: Pick<BoardTable, 'active' | 'openOrder'>) =>
  active || openOrder !== null;

// Where the guests of a table can move to.
export const freeTables = (board: TablesBoard | null) =>
  tablesOn(board).filter(({ active, openOrder }) => active && !openOrder);

// Whom they can pay with.
export const otherBills = (board: TablesBoard | null, tableId: string) =>
  tablesOn(board).filter(({ id, openOrder }) => id !== tableId && openOrder);

// Where some of their lines can go.
export const otherTables = (board: TablesBoard | null, tableId: string) =>
  tablesOn(board).filter(({ id }) => id !== tableId);
