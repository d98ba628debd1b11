import { recipeCostKurus, recipeLinesFor } from '@shared/records/stock/recipe-cost';
import type { ProductCostRow, RecipeInput, RecipeLineInput } from '@shared/records/stock/recipes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { matches } from './stock-list';

// The lines of all portions together. Null as portion is the recipe that a portion without lines of its own uses. A line
// of quantity 0 has just been added: it is shown, and never sent.
export type RecipeDraft = readonly RecipeLineInput[];

const isLine = (variantId: string | null, stockItemId: string) => (line: RecipeLineInput) =>
  line.variantId === variantId && line.stockItemId === stockItemId;

export const draftOf = (lines: readonly RecipeLineInput[]): RecipeLineInput[] =>
  lines.map(({ variantId, stockItemId, quantityMilli }) => ({ variantId, stockItemId, quantityMilli }));

export const portionLines = (draft: RecipeDraft, variantId: string | null) =>
  draft.filter((line) => line.variantId === variantId);

export const addDraftLine = (
  draft: RecipeDraft,
  variantId: string | null,
  stockItemId: string,
): RecipeDraft =>
  draft.some(isLine(variantId, stockItemId))
    ? draft
    : [...draft, { variantId, stockItemId, quantityMilli: 0 }];

export function setDraftQuantity(
  draft: RecipeDraft,
  variantId: string | null,
  stockItemId: string,
  quantityMilli: number,
): RecipeDraft {
  const isChanged = isLine(variantId, stockItemId);
  return draft.map((line) => (isChanged(line) ? { ...line, quantityMilli } : line));
}

export function removeDraftLine(
  draft: RecipeDraft,
  variantId: string | null,
  stockItemId: string,
): RecipeDraft {
  const isRemoved = isLine(variantId, stockItemId);
  return draft.filter((line) => !isRemoved(line));
}

export const draftToInput = (draft: RecipeDraft): RecipeInput => ({
  lines: draftOf(draft.filter(({ quantityMilli }) => quantityMilli > 0)),
});

const draftKey = (draft: RecipeDraft) =>
  draftToInput(draft)
    .lines.map(
      ({ variantId, stockItemId, quantityMilli }) => `${variantId ?? ''}|${stockItemId}|${quantityMilli}`,
    )
    .sort()
    .join(';');

// The order of the lines means nothing.
export const isDraftDirty = (draft: RecipeDraft, saved: RecipeDraft) => draftKey(draft) !== draftKey(saved);

// What was changed here, in the recipe as the cloud has it now: the lines that another till has changed since stay.
export function mergeRecipe(opened: RecipeDraft, edited: RecipeDraft, newest: RecipeDraft): RecipeDraft {
  const quantity = (lines: RecipeDraft, { variantId, stockItemId }: RecipeLineInput) =>
    lines.find(isLine(variantId, stockItemId))?.quantityMilli ?? 0;
  const isChanged = (line: RecipeLineInput) => quantity(opened, line) !== quantity(edited, line);
  return [...newest.filter((line) => !isChanged(line)), ...edited.filter(isChanged)];
}

// What one portion costs at the prices of now. Archived items are not taken from the stock, so they cost nothing.
export function draftPortionCost(
  draft: RecipeDraft,
  variantId: string | null,
  items: readonly StockItemDto[],
): { costKurus: number; usesBase: boolean } {
  const lines = recipeLinesFor(draftToInput(draft).lines, variantId);
  const priced = lines.flatMap(({ stockItemId, quantityMilli }) => {
    const item = items.find(({ id }) => id === stockItemId);
    return item?.active ? [{ quantityMilli, unitCostKurus: item.unitCostKurus }] : [];
  });
  const usesBase = variantId !== null && lines.length > 0 && lines.every((line) => line.variantId === null);
  return { costKurus: recipeCostKurus(priced), usesBase };
}

export type ProductEntry = {
  id: string;
  name: string;
  categoryName: string;
  // Of its first portion that has a recipe; null: none has.
  costKurus: number | null;
};

export function productEntries(rows: readonly ProductCostRow[]): ProductEntry[] {
  const entries = new Map<string, ProductEntry>();
  for (const { productId: id, productName: name, categoryName, hasRecipe, costKurus } of rows) {
    const entry = entries.get(id) ?? { id, name, categoryName, costKurus: null };
    entries.set(id, { ...entry, costKurus: entry.costKurus ?? (hasRecipe ? costKurus : null) });
  }
  return [...entries.values()];
}

export const COST_VIEWS = ['all', 'withRecipe', 'withoutRecipe'] as const;
export type CostView = (typeof COST_VIEWS)[number];

export const filterCostRows = (rows: readonly ProductCostRow[], search: string, view: CostView) =>
  rows.filter(
    ({ hasRecipe, productName, categoryName, variantName }) =>
      (view === 'all' || hasRecipe === (view === 'withRecipe')) &&
      [productName, categoryName, variantName].some((text) => matches(search, text)),
  );
