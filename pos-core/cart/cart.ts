/*
 * Turns a cart and an action into the next cart, leaving the given array and its lines untouched.
 * Changes to one field go through a shared helper that returns the very same array when the value
 * stays equal, and removing an unknown id does so too; adding, replacing and clearing build a new
 * array. The maker of line ids is passed in, so a caller can supply predictable ones, and the
 * exported reducer is bound to newId.
 */
import { newId } from '@shared/domain/ids/new-id';
import { LINE_QTY_MAX } from '@shared/domain/orders/create-order';
import type { CartLine, CartLineDraft } from './cart-line';

export type CartAction =
  | { type: 'add'; draft: CartLineDraft; qty?: number }
  | { type: 'replace'; lines: readonly CartLine[] }
  | { type: 'increment' | 'decrement' | 'remove'; id: string }
  | { type: 'setNote'; id: string; note: string }
  // Null brings the menu's price back.
  | { type: 'setPrice'; id: string; unitPriceKurus: number | null }
  | { type: 'clear' };

type Cart = readonly CartLine[];

const withinLimits = (qty: number) => Math.min(Math.max(qty, 1), LINE_QTY_MAX);

const withoutLine = (lines: Cart, id: string) =>
  lines.some((line) => line.id === id) ? lines.filter((line) => line.id !== id) : lines;

function withField<Field extends keyof CartLine>(
  lines: Cart,
  id: string,
  field: Field,
  next: (line: CartLine) => CartLine[Field],
): Cart {
  const index = lines.findIndex((line) => line.id === id);
  const line = lines[index];
  // An unknown id gives index -1, and with(-1, …) would overwrite the last line.
  if (!line) return lines;
  const value = next(line);
  return value === line[field] ? lines : lines.with(index, { ...line, [field]: value });
}

// The same product twice makes two lines, so that each can have its own note and price.
export function reduceCart(lines: Cart, action: CartAction, newLineId: () => string): Cart {
  switch (action.type) {
    case 'add': {
      const { draft, qty = 1 } = action;
      // Id and quantity follow the draft's fields, so they win over whatever it carries.
      return [...lines, { ...draft, id: newLineId(), qty: withinLimits(qty), note: draft.note ?? '' }];
    }
    case 'replace':
      return [...action.lines];
    case 'increment':
      return withField(lines, action.id, 'qty', ({ qty }) => withinLimits(qty + 1));
    case 'decrement':
      // At 1 this clamps back to 1 and the cart stays the same array; it doesn't remove the line.
      return withField(lines, action.id, 'qty', ({ qty }) => withinLimits(qty - 1));
    case 'remove':
      return withoutLine(lines, action.id);
    case 'setNote':
      return withField(lines, action.id, 'note', () => action.note);
    case 'setPrice': {
      const { unitPriceKurus } = action;
      // Null stays apart from 0, which is a price of its own: -50 becomes 0 and 1250.5 becomes
      // 1251.
      const override = unitPriceKurus === null ? null : Math.max(0, Math.round(unitPriceKurus));
      return withField(lines, action.id, 'priceOverrideKurus', () => override);
    }
    case 'clear':
      return [];
  }
}

export const createCartReducer = (newLineId: () => string) => (lines: Cart, action: CartAction) =>
  reduceCart(lines, action, newLineId);

export const cartReducer = createCartReducer(newId);
