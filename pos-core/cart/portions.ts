// A line's price can stand for one portion or for one and a half; the kitchen reads it from the note.
export const PORTION_PRESETS = [1, 1.5] as const;

export const portionPrice = (menuPriceKurus: number, factor: number) => Math.round(menuPriceKurus * factor);

export const portionOf = (menuPriceKurus: number, priceKurus: number) =>
  PORTION_PRESETS.find((factor) => portionPrice(menuPriceKurus, factor) === priceKurus) ?? null;

export const portionLabel = (factor: number) => `${String(factor).replace('.', ',')} porsiyon`;

// In capitals it is "PORSİYON". "2 porsiyonluk tabak" is the customer's wish, not a mark.
const PORTION_MARK = /^\s*(\d+(?:,\d+)?)\s+pors[iİ]yon(?!\p{L})\s*(?:,\s*)?/iu;

export function withPortionNote(note: string, factor: number | null): string {
  const rest = note.replace(PORTION_MARK, '').trim();
  if (factor === null || factor === 1) return rest;
  return rest ? `${portionLabel(factor)}, ${rest}` : portionLabel(factor);
}

// The portion that a price stands for besides one; null: the note tells none of those.
export function portionInNote(note: string): number | null {
  const factor = Number(PORTION_MARK.exec(note)?.[1]?.replace(',', '.'));
  return PORTION_PRESETS.find((preset) => preset === factor && preset !== 1) ?? null;
}
