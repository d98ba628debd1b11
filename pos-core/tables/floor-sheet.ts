import { changedFields } from '@core/changed-fields';
import { bySortOrder } from '@core/menu/sort-order';
import { type DiningTableInput, TABLE_NAME_MAX } from '@shared/records/tables/table-areas';
import type { BoardArea, DiningTableDto } from '@shared/records/tables/tables-board';

// A table as its administration shows it, saved or new. Only the order within one area means something.
export type SheetRow = Pick<DiningTableDto, 'areaId' | 'name' | 'active' | 'planX' | 'planY' | 'shape'> & {
  // The same for as long as the screen is open.
  key: string;
  // Null: not saved yet.
  id: string | null;
};

export type Rows = readonly SheetRow[];
type Point = { x: number; y: number };

const savedRow = ({ id, areaId, name, active, planX, planY, shape }: DiningTableDto): SheetRow => ({
  key: id,
  id,
  areaId,
  name,
  active,
  planX,
  planY,
  shape,
});

export const sheetFromBoard = (areas: readonly BoardArea[]): SheetRow[] =>
  areas.toSorted(bySortOrder).flatMap(({ tables }) => tables.toSorted(bySortOrder).map(savedRow));

export const rowsOfArea = (rows: Rows, areaId: string) => rows.filter((row) => row.areaId === areaId);

export const updateRow = (rows: Rows, key: string, changes: Partial<Omit<SheetRow, 'key' | 'id'>>): Rows =>
  rows.map((row) => (row.key === key ? { ...row, ...changes } : row));

export const removeRow = (rows: Rows, key: string): Rows => rows.filter((row) => row.key !== key);

export const placeRow = (rows: Rows, key: string, point: Point | null): Rows =>
  updateRow(rows, key, { planX: point?.x ?? null, planY: point?.y ?? null });

export function moveRow(rows: Rows, key: string, to: number): Rows {
  const moved = rows.find((row) => row.key === key);
  if (!moved) return rows;
  const others = rowsOfArea(rows, moved.areaId).filter((row) => row !== moved);
  const area = others.toSpliced(Math.min(Math.max(to, 0), others.length), 0, moved);
  // Tables of other areas keep their places between them.
  return rows.map((row) => (row.areaId === moved.areaId ? (area.shift() as SheetRow) : row));
}

function insert(rows: Rows, row: SheetRow): Rows {
  const last = rows.findLastIndex(({ areaId }) => areaId === row.areaId);
  return rows.toSpliced(last === -1 ? rows.length : last + 1, 0, row);
}

// It stands on the plan of its former area only.
export function changeArea(rows: Rows, key: string, areaId: string): Rows {
  const row = rows.find((each) => each.key === key);
  if (!row || row.areaId === areaId) return rows;
  return insert(removeRow(rows, key), { ...row, areaId, planX: null, planY: null });
}

export const addRow = (rows: Rows, areaId: string, name: string, counter: number): Rows =>
  insert(rows, {
    key: `new:${counter}`,
    id: null,
    areaId,
    name,
    active: true,
    planX: null,
    planY: null,
    shape: 'SQUARE',
  });

// "Bahçe-5" after "Bahçe-4".
export function nextTableName(rows: Rows, areaId: string, areaName: string): string {
  const prefix = `${areaName}-`;
  const area = rowsOfArea(rows, areaId);
  const numbers = area
    .filter(({ name }) => name.startsWith(prefix))
    .map(({ name }) => Number(name.slice(prefix.length)))
    .filter((number) => Number.isInteger(number) && number > 0);
  return `${prefix}${(numbers.length > 0 ? Math.max(...numbers) : area.length) + 1}`;
}

export function rowNameError(name: string): 'empty' | 'long' | null {
  const { length } = name.trim();
  if (length === 0) return 'empty';
  return length > TABLE_NAME_MAX ? 'long' : null;
}

export type SheetChange = { row: SheetRow; input: DiningTableInput };

// What the cloud doesn't have yet: saved tables first, then new ones. Their places are always counted anew from 0.
export function sheetChanges(stored: readonly DiningTableDto[], rows: Rows) {
  const known = new Map(stored.map((table) => [table.id, table]));
  const places = new Map<string, number>();
  const all = rows.map((row): SheetChange => {
    const { areaId, name, active, planX, planY, shape } = row;
    const sortOrder = places.get(areaId) ?? 0;
    places.set(areaId, sortOrder + 1);
    return { row, input: { areaId, name: name.trim(), sortOrder, active, planX, planY, shape } };
  });
  const isChanged = ({ row: { id }, input }: SheetChange) => {
    const table = known.get(id ?? '');
    return table !== undefined && FIELDS.some((field) => table[field] !== input[field]);
  };
  return { patches: all.filter(isChanged), creates: all.filter(({ row }) => row.id === null) };
}

const FIELDS = ['areaId', 'name', 'sortOrder', 'active', 'planX', 'planY', 'shape'] as const;

// Puts what the cloud has now under the draft: what was edited here stays, the rest follows the cloud, so that a save takes
// back nothing that another till has done. Tables that were deleted elsewhere go, and those that were added elsewhere come to
// the end of their area. `before` is what the draft was made from.
export function mergeSheet(fresh: Rows, before: Rows, draft: Rows): Rows {
  const [now, then] = [byId(fresh), byId(before)];
  const kept = draft.flatMap((row) => {
    if (row.id === null) return [row];
    const [newest, opened] = [now.get(row.id), then.get(row.id)];
    if (!newest) return [];
    return [opened ? { ...newest, ...changedFields(opened, row), key: row.key } : row];
  });
  const keptIds = new Set(kept.map(({ id }) => id));
  const added = fresh.filter(({ id }) => !keptIds.has(id));
  const merged = added.reduce<Rows>((rows, row) => insert(rows, row), kept);
  const isSorted = (areaId: string) => idsOf(before, areaId).join() !== idsOf(draft, areaId).join();
  return inOrderOf(fresh, merged, isSorted);
}

const byId = (rows: Rows) => new Map(rows.flatMap((row) => (row.id === null ? [] : [[row.id, row]])));
const idsOf = (rows: Rows, areaId: string) => rowsOfArea(rows, areaId).flatMap(({ id }) => id ?? []);

// New rows, and areas that were sorted here, keep their places.
function inOrderOf(fresh: Rows, rows: Rows, isSorted: (areaId: string) => boolean): Rows {
  const known = byId(rows);
  const next = new Map(
    [...new Set(rows.map(({ areaId }) => areaId))].flatMap((areaId) =>
      isSorted(areaId)
        ? []
        : [[areaId, idsOf(fresh, areaId).filter((id) => known.get(id)?.areaId === areaId)] as const],
    ),
  );
  return rows.map((row) => (row.id !== null && known.get(next.get(row.areaId)?.shift() ?? row.id)) || row);
}

// No table may stay in an area that is gone: nobody could see it there, and the cloud refuses it.
export function withoutLostAreas(fresh: Rows, draft: Rows, areaIds: ReadonlySet<string>): Rows {
  const areaOf = new Map(fresh.map(({ id, areaId }) => [id, areaId]));
  return draft.flatMap((row) => {
    if (areaIds.has(row.areaId)) return [row];
    const areaId = row.id === null ? undefined : areaOf.get(row.id);
    return areaId === undefined ? [] : [{ ...row, areaId, planX: null, planY: null }];
  });
}

// After saving: what arrived is as the cloud has it, unless somebody has typed on since. A new row whose answer was lost is
// the table of that name which its area has gained.
export function settleSheet(
  fresh: Rows,
  before: Rows,
  draft: Rows,
  sent: ReadonlyMap<string, { row: SheetRow; id: string | null }>,
): Rows {
  const knownBefore = byId(before);
  const claimed = new Set([...sent.values()].map(({ id }) => id));
  const gained = fresh.filter(({ id }) => id !== null && !knownBefore.has(id) && !claimed.has(id));
  const now = byId(fresh);

  const settled = draft.map((row) => {
    const arrived = sent.get(row.key);
    if (arrived) {
      const saved = now.get(arrived.id ?? '');
      return saved && row === arrived.row ? { ...saved, key: row.key } : { ...row, id: arrived.id };
    }
    if (row.id !== null) return row;
    const at = gained.findIndex(({ areaId, name }) => areaId === row.areaId && name === row.name.trim());
    const [own] = at === -1 ? [] : gained.splice(at, 1);
    return own ? { ...row, id: own.id } : row;
  });
  // Whoever has typed on did so over what was sent.
  const sentRows = new Map([...sent.values()].map(({ row, id }) => [id, row]));
  return mergeSheet(
    fresh,
    before.map((row) => sentRows.get(row.id) ?? row),
    settled,
  );
}
