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
