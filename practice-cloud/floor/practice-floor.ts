/*
 * Builds the areas and tables that a practice restaurant starts with, from a small table of names,
 * prefixes and counts. The ids are derived from positions, so the same restaurant gets the same
 * floor on every call.
 */
import type { DiningTableDto, TableAreaDto } from '@shared/records/tables/tables-board';
import { type DataRestaurant, dataId } from '../data/ids';

type Area = { name: string; prefix: string; tables: number };

const AREAS: Record<DataRestaurant, Area[]> = {
  1: [
    { name: 'SALON', prefix: 'SALON', tables: 12 },
    { name: 'BAHÇE', prefix: 'B', tables: 8 },
    { name: 'TERAS', prefix: 'T', tables: 4 },
  ],
  2: [{ name: 'SALON', prefix: 'S', tables: 6 }],
};

// The last table of the terrace is out of service.
const CLOSED_TABLE = 'T-4';

export function practiceFloor(restaurant: DataRestaurant): {
  areas: TableAreaDto[];
  tables: DiningTableDto[];
} {
  const areas = AREAS[restaurant].map(({ name }, sortOrder) => ({
    id: dataId(restaurant, 'area', sortOrder + 1),
    name,
    sortOrder,
    planVersion: null,
    boardView: 'GRID' as const,
  }));
  // Area position times 100 plus table position keeps the numbers apart: T-4, fourth table of the
  // third area, gets 304. An area with more than 100 tables would run into the next one's numbers.
  const tables = AREAS[restaurant].flatMap(({ prefix, tables: count }, area) =>
    Array.from({ length: count }, (_, sortOrder) => {
      const name = `${prefix}-${sortOrder + 1}`;
      return {
        id: dataId(restaurant, 'table', (area + 1) * 100 + sortOrder + 1),
        areaId: areas[area]!.id,
        name,
        sortOrder,
        active: name !== CLOSED_TABLE,
        planX: null,
        planY: null,
        shape: 'SQUARE' as const,
      };
    }),
  );
  return { areas, tables };
}
