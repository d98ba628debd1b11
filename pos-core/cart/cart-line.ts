export type CartModifier = { modifierId: string; name: string; priceDeltaKurus: number };

export type CartLine = {
  id: string;
  // Null for a one-off line: a name and a price that only this order knows.
  productId: string | null;
  productName: string;
  variantId: string | null;
  variantName: string | null;
  // From the menu, when the line was made.
  unitPriceKurus: number;
  // Set by hand in its place; options still add to it.
  priceOverrideKurus?: number | null;
  // Added before it was known which prices hold at this hour.
  isPriceOpen?: boolean;
  modifiers: readonly CartModifier[];
  qty: number;
  note: string;
};

export type CartLineDraft = Omit<CartLine, 'id' | 'qty' | 'note'> & { note?: string };

// `priceRules` is null until they were read.
export const withPriceTold = <Line extends CartLineDraft>(line: Line, priceRules: object | null): Line =>
  priceRules ? line : { ...line, isPriceOpen: true };

export const lineBaseKurus = (line: CartLine) => line.priceOverrideKurus ?? line.unitPriceKurus;

export const linePerUnitKurus = (line: CartLine) =>
  line.modifiers.reduce((sum, { priceDeltaKurus }) => sum + priceDeltaKurus, lineBaseKurus(line));

export const lineRepriced = (line: CartLine) => lineBaseKurus(line) !== line.unitPriceKurus;
