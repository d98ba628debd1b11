import { MILLI_PER_UNIT } from './stock-quantity';

type CostedLine = { quantityMilli: number; unitCostKurus: number };

export const lineCostKurus = (quantityMilli: number, unitCostKurus: number) =>
  Math.round((quantityMilli * unitCostKurus) / MILLI_PER_UNIT);

// Rounded once for the whole portion: many small lines would lose or gain a kuruş each.
export const recipeCostKurus = (lines: readonly CostedLine[]) =>
  Math.round(lines.reduce((sum, line) => sum + line.quantityMilli * line.unitCostKurus, 0) / MILLI_PER_UNIT);

// The percentage has one decimal; there is none of a product that costs nothing.
export function marginOf(priceKurus: number, costKurus: number) {
  const marginKurus = priceKurus - costKurus;
  return {
    marginKurus,
    marginPct: priceKurus > 0 ? Math.round((marginKurus / priceKurus) * 1000) / 10 : null,
  };
}

// A variant with lines of its own uses none of the base recipe.
export function recipeLinesFor<Line extends { variantId: string | null }>(
  lines: readonly Line[],
  variantId: string | null,
): Line[] {
  const own = lines.filter((line) => line.variantId === variantId);
  return own.length > 0 ? own : lines.filter((line) => line.variantId === null);
}
