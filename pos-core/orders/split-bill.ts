/*
 * Works out which part of a bill goes to another table and what it costs. The selection maps line
 * ids to units; toggling and stepping return a new map, or the same one where nothing changes, so
 * identity tells whether there was a change. Totals and request lines both read it through
 * selectedLines, against the bill as it is now.
 */
import type { OrderItemDto } from '@shared/domain/orders/order';
import type { SplitTableLine } from '@shared/records/tables/table-bills';

type Line = Pick<OrderItemDto, 'id' | 'qty' | 'lineTotalKurus'>;

// How many units of a line go to the other table, by the line's id.
export type SplitSelection = ReadonlyMap<string, number>;

/**
 * Rounds to the nearest kuruş, so the last unit can cost more or less than the others: 2000 for 3
 * gives 667, 667 and 666.
 */
const splitPerUnitKurus = ({ lineTotalKurus, qty }: Omit<Line, 'id'>) => Math.round(lineTotalKurus / qty);

// What rounding leaves over stays with the line until its last unit goes.
export const splitLineAmountKurus = (line: Omit<Line, 'id'>, units: number) =>
  units >= line.qty ? line.lineTotalKurus : splitPerUnitKurus(line) * units;

export const totalUnits = (lines: readonly Pick<Line, 'qty'>[]) =>
  lines.reduce((sum, { qty }) => sum + qty, 0);

export function toggleSplitLine(
  lines: readonly Line[],
  selection: SplitSelection,
  orderItemId: string,
): SplitSelection {
  // Taking out comes before the search for the line, so an id that is no longer on the bill can
  // still be dropped. Putting in takes the whole quantity.
  if (selection.has(orderItemId)) return new Map([...selection].filter(([id]) => id !== orderItemId));
  const line = lines.find(({ id }) => id === orderItemId);
  return line ? new Map(selection).set(orderItemId, line.qty) : selection;
}

export function stepSplitLine(
  lines: readonly Line[],
  selection: SplitSelection,
  orderItemId: string,
  delta: number,
): SplitSelection {
  const line = lines.find(({ id }) => id === orderItemId);
  const current = selection.get(orderItemId);
  if (!line || current === undefined) return selection;
  // Stays within 1 and the line's quantity: stepping down from 1 keeps 1, and only a toggle takes
  // the line out.
  const units = Math.min(Math.max(current + delta, 1), line.qty);
  return units === current ? selection : new Map(selection).set(orderItemId, units);
}

/**
 * Goes by the bill's order, not the order of selection, and passes over ids that have no line.
 */
const selectedLines = (lines: readonly Line[], selection: SplitSelection) =>
  lines.flatMap((line) => {
    const units = selection.get(line.id);
    return units === undefined ? [] : [{ line, units }];
  });

export function splitSelectionTotals(lines: readonly Line[], selection: SplitSelection) {
  const selected = selectedLines(lines, selection);
  return {
    units: selected.reduce((sum, { units }) => sum + units, 0),
    amountKurus: selected.reduce((sum, { line, units }) => sum + splitLineAmountKurus(line, units), 0),
  };
}

// A whole bill is moved, not split.
export function isFullSplit(lines: readonly Line[], selection: SplitSelection): boolean {
  // The check for more than 0 keeps an empty bill, 0 of 0 units, from counting as full.
  const { units } = splitSelectionTotals(lines, selection);
  return units > 0 && units >= totalUnits(lines);
}

/**
 * A line that goes whole is sent without qty; spreading false adds nothing.
 */
export const toSplitLines = (lines: readonly Line[], selection: SplitSelection): SplitTableLine[] =>
  selectedLines(lines, selection).map(({ line, units }) => ({
    orderItemId: line.id,
    ...(units < line.qty && { qty: units }),
  }));
