// Places on a floor plan run from 0 to 1 of its width and height, whatever its size on screen.
export type PlanPoint = { x: number; y: number };
type Box = { left: number; top: number; width: number; height: number };

const clamp01 = (value: number) => (Number.isFinite(value) ? Math.min(1, Math.max(0, value)) : 0);

// Where a point of the screen lies on the plan.
export function pointInBox(point: PlanPoint, { left, top, width, height }: Box): PlanPoint {
  if (width === 0 || height === 0) return { x: 0, y: 0 };
  return { x: clamp01((point.x - left) / width), y: clamp01((point.y - top) / height) };
}

const percent = (value: number) => `${(clamp01(value) * 100).toFixed(2)}%`;

// For the style of what stands there.
export const tilePercent = ({ x, y }: PlanPoint) => ({ left: percent(x), top: percent(y) });

type Placing = { planX: number | null; planY: number | null };

export const isPlaced = <Table extends Placing>(
  table: Table,
): table is Table & { planX: number; planY: number } => table.planX !== null && table.planY !== null;
