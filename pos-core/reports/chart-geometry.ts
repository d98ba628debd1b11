// Where a chart's figures stand in its drawing, in the drawing's own units.
export type ChartGeometry = { left: number; width: number; top: number; height: number };

const powerOfTenUpTo = (peak: number) => 10 ** Math.floor(Math.log10(peak));

// The top of a money axis: 1, 2 or 5 with zeros.
export function niceAxisMax(peak: number): number {
  if (peak <= 0) return 0;
  const unit = powerOfTenUpTo(peak);
  return [1, 2, 5].map((step) => step * unit).find((top) => top >= peak) ?? 10 * unit;
}

// The top of an axis of whole things, whose half is marked too and must be whole.
export function niceCountMax(peak: number): number {
  if (peak <= 0) return 0;
  if (peak <= 10) return Math.ceil(peak / 2) * 2;
  const unit = powerOfTenUpTo(peak);
  return [2, 4].map((step) => step * unit).find((top) => top >= peak) ?? 10 * unit;
}

// Drawings count downwards: 0 lies at the bottom.
export const scaleY = (value: number, axisMax: number, top: number, height: number) =>
  axisMax <= 0 ? top + height : top + height - (value / axisMax) * height;

export const pointX = (index: number, count: number, left: number, width: number) =>
  count <= 0 ? left : left + ((index + 0.5) * width) / count;

export const polylinePoints = (
  values: readonly number[],
  axisMax: number,
  { left, width, top, height }: ChartGeometry,
) =>
  values
    .map((value, index) => {
      const x = pointX(index, values.length, left, width);
      return `${x.toFixed(2)},${scaleY(value, axisMax, top, height).toFixed(2)}`;
    })
    .join(' ');

const MIN_VISIBLE_BAR_PCT = 3;

// In percent of the bar's track; the smallest share stays visible.
export function shareBarWidth(value: number, max: number): number {
  if (value <= 0 || max <= 0) return 0;
  const width = Math.round((value * 1000) / max) / 10;
  return Math.min(100, Math.max(MIN_VISIBLE_BAR_PCT, width));
}
