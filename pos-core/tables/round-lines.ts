import type { OrderItemInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto } from '@shared/domain/orders/order';
import * as z from 'zod';

const replySchema = z.object({ items: z.array(z.unknown()) });
const lineSchema = z.object({ id: z.string() });

// The lines that a round added to a table's bill, for the kitchen's printers. Undefined when the cloud's reply tells
// nothing of lines: then the kitchen prints the whole bill rather than nothing.
export function roundLineIds(linesBefore: readonly { id: string }[], reply: unknown): string[] | undefined {
  const { data } = replySchema.safeParse(reply);
  if (!data) return undefined;
  const known = new Set(linesBefore.map(({ id }) => id));
  return data.items.flatMap((item) => {
    const line = lineSchema.safeParse(item).data;
    return line && !known.has(line.id) ? [line.id] : [];
  });
}

// Some clouds put a dish that the bill has already into its line, which is no new one then. The kitchen needs it all the same:
// rather one line too many than one too few.
export function joinedLineIds(
  linesBefore: readonly string[],
  items: readonly OrderItemDto[],
  round: readonly OrderItemInput[],
): string[] {
  const added = items.filter(({ id }) => !linesBefore.includes(id));
  if (added.length >= round.length) return [];
  const missing = round.filter((line) => !added.some((item) => isSameDish(item, line)));
  return items.flatMap((item) =>
    linesBefore.includes(item.id) && missing.some((line) => isSameDish(item, line)) ? [item.id] : [],
  );
}

// Where the cloud's reply was lost, the bill itself tells whether the round is on it: as new lines, in a row and as they
// were sent. Null: it isn't.
export function findRound(
  linesBefore: readonly string[],
  items: readonly OrderItemDto[],
  round: readonly OrderItemInput[],
): string[] | null {
  const added = items.filter(({ id }) => !linesBefore.includes(id));
  const isAt = (start: number) =>
    round.every((line, index) => {
      const item = added[start + index];
      return item !== undefined && item.qty === line.qty && isSameDish(item, line);
    });
  const start = added.findIndex((_, index) => isAt(index));
  return start < 0 ? null : added.slice(start, start + round.length).map(({ id }) => id);
}

function isSameDish(item: OrderItemDto, sent: OrderItemInput): boolean {
  const options = new Set(item.modifiers.map(({ modifierId }) => modifierId));
  return (
    item.productId === (sent.productId ?? null) &&
    (sent.name === undefined || item.productName === sent.name.trim()) &&
    item.variantId === (sent.variantId ?? null) &&
    (item.note ?? '') === (sent.note ?? '') &&
    (sent.unitPriceKurus === undefined || item.unitPriceKurus === sent.unitPriceKurus) &&
    options.size === sent.modifiers.length &&
    sent.modifiers.every(({ modifierId }) => options.has(modifierId))
  );
}
