import type { OrderItemInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto } from '@shared/domain/orders/order';
import * as z from 'zod';

const replySchema = z.object({ items: z.array(z.unknown()) });
const lineSchema = z.object({ id: z.string() });

// A line that a bill had before a round went out. Null: a till that noted the round some time ago wrote down no quantities.
export type LineBefore = { id: string; qty: number | null };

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
// rather one line too many than one too few. Last to first, since the first one that is named says where a round begins.
export function joinedLineIds(
  added: readonly string[],
  items: readonly OrderItemDto[],
  round: readonly OrderItemInput[],
): string[] {
  const own = items.filter(({ id }) => added.includes(id));
  const missing = round.filter((line) => !own.some((item) => isSameDish(item, line)));
  return items
    .flatMap((item) => (missing.some((line) => isSameDish(item, line)) ? item.id : []))
    .toReversed();
}

// Where the cloud's reply was lost, the bill itself tells whether the round is on it: as new lines, in a row and as they
// were sent. Null: it isn't.
export function findRound(
  linesBefore: readonly { id: string }[],
  items: readonly OrderItemDto[],
  round: readonly OrderItemInput[],
): string[] | null {
  const added = items.filter(({ id }) => !linesBefore.some((line) => line.id === id));
  const isAt = (start: number) =>
    round.every((line, index) => {
      const item = added[start + index];
      return item !== undefined && item.qty === line.qty && isSameDish(item, line);
    });
  const start = added.findIndex((_, index) => isAt(index));
  return start < 0 ? null : added.slice(start, start + round.length).map(({ id }) => id);
}

// The same where the cloud puts dishes into lines that are there: then only their quantities tell. Null: it isn't there. Not
// sure: another till may have added the same.
export function findJoinedRound(
  linesBefore: readonly LineBefore[],
  items: readonly OrderItemDto[],
  round: readonly OrderItemInput[],
): { lineIds: string[]; isSure: boolean } | null {
  const known = new Map(linesBefore.map(({ id, qty }) => [id, qty]));
  const addedTo = ({ id, qty }: OrderItemDto) => (known.has(id) ? qty - (known.get(id) ?? qty) : qty);
  const grown = items.filter((item) => addedTo(item) > 0 && round.some((line) => isSameDish(item, line)));
  const surpluses = round.map((line) => {
    const dishes = grown.filter((item) => isSameDish(item, line));
    const sent = round.filter((other) => other === line || dishes.some((item) => isSameDish(item, other)));
    return sum(dishes.map(addedTo)) - sum(sent.map(({ qty }) => qty));
  });
  if (surpluses.some((surplus) => surplus < 0)) return null;
  const joined = grown.filter(({ id }) => known.has(id)).toReversed();
  const added = grown.filter((item) => !joined.includes(item));
  return {
    lineIds: [...added, ...joined].map(({ id }) => id),
    isSure: added.length < round.length && surpluses.every((surplus) => surplus === 0),
  };
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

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
