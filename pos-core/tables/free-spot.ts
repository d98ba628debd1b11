import type { PlanPoint } from './plan-geometry';

// The side of a table on the plan, whatever the plan's size.
export const PLAN_TILE_PX = 84;

const COLUMNS = 10;
const ROWS = 6;
const MIDDLE = { x: 0.5, y: 0.5 };

const SPOTS = Array.from({ length: COLUMNS * ROWS }, (_, index) => ({
  x: ((index % COLUMNS) + 0.5) / COLUMNS,
  y: (Math.floor(index / COLUMNS) + 0.5) / ROWS,
}));

// Where a table goes that is put on the plan: the first place, row by row, where it covers no other.
export function nextFreeSpot(
  placed: readonly PlanPoint[],
  box: { width: number; height: number },
): PlanPoint {
  const minX = box.width > 0 ? PLAN_TILE_PX / box.width : 0.1;
  const minY = box.height > 0 ? PLAN_TILE_PX / box.height : 0.15;
  const isTaken = (spot: PlanPoint) =>
    placed.some(({ x, y }) => Math.abs(spot.x - x) < minX && Math.abs(spot.y - y) < minY);
  return SPOTS.find((spot) => !isTaken(spot)) ?? MIDDLE;
}
