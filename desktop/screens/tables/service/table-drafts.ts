/*
 * Keeps what staff have typed at each table as one JSON record in the device's storage, keyed by
 * table id. readDrafts lets each entry through by its shape, its content and its age; withDraft
 * works out the next map, and storeDrafts writes a whole map back. Maps are not changed in place,
 * so a caller has to go on with the one that is returned. Nothing here writes by itself: a map
 * from withDraft is lost unless it is stored.
 */
import type { CartLine } from '@core/cart/cart-line';
import { cartTotals } from '@core/cart/cart-totals';
import { readStoredJson } from '@screens/base/device-storage';
import { writeLasting } from '@screens/base/lasting-storage';
import { LINE_QTY_MAX } from '@shared/domain/orders/create-order';
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import type { TableDraft } from './table-service';

export const TABLE_DRAFTS_STORAGE_KEY = 'dazazedere.tableDrafts';
export const DRAFT_MAX_AGE_MS = 12 * 3_600_000;

export type TableDrafts = ReadonlyMap<string, TableDraft>;

const cartLineSchema = z.object({
  id: z.string(),
  productId: z.string().nullable(),
  productName: z.string(),
  variantId: z.string().nullable(),
  variantName: z.string().nullable(),
  unitPriceKurus: integer,
  priceOverrideKurus: integer.nullish(),
  isPriceOpen: z.boolean().optional(),
  modifiers: z.array(z.object({ modifierId: z.string(), name: z.string(), priceDeltaKurus: integer })),
  qty: integer.min(1).max(LINE_QTY_MAX),
  note: z.string(),
}) satisfies z.ZodType<CartLine>;

// An older program wrote down only the ids.
const lineBeforeSchema = z.union([
  z.object({ id: z.string(), qty: integer.nullable() }),
  z.string().transform((id) => ({ id, qty: null })),
]);

/**
 * The defaults let an entry without note, billId or sent still pass, with null in place of
 * undefined. A startedAt that Date.parse can't read fails the whole draft, since its age could not
 * be told.
 */
const draftSchema = z.object({
  lines: z.array(cartLineSchema),
  note: z.string().default(''),
  startedAt: z.string().refine((text) => !Number.isNaN(Date.parse(text))),
  billId: z.string().nullable().default(null),
  sent: z
    .object({
      orderId: z.string(),
      lines: z.array(cartLineSchema).min(1),
      note: z.string().default(''),
      linesBefore: z.array(lineBeforeSchema).nullable(),
      isMissing: z.boolean(),
    })
    .nullable()
    .default(null),
}) satisfies z.ZodType<TableDraft>;

/**
 * Values stay unknown at this step; each is parsed on its own later.
 */
const storedDraftsSchema = z.record(z.string(), z.unknown());

// One that is damaged is dropped and leaves the others alone.
export function readDrafts(now: number): TableDrafts {
  // What is no record, such as a list or null, counts as no drafts.
  const stored = storedDraftsSchema.safeParse(readStoredJson(TABLE_DRAFTS_STORAGE_KEY)).data ?? {};
  const drafts = Object.entries(stored).flatMap(([tableId, value]) => {
    const draft = draftSchema.safeParse(value).data;
    return draft && holdsSomething(draft) ? [[tableId, draft] as const] : [];
  });
  return recentDrafts(new Map(drafts), now);
}

export const recentDrafts = (drafts: TableDrafts, now: number): TableDrafts =>
  new Map([...drafts].filter(([, { startedAt }]) => now - Date.parse(startedAt) <= DRAFT_MAX_AGE_MS));

// Answers once they outlast a power cut.
export const storeDrafts = (drafts: TableDrafts) =>
  writeLasting(
    TABLE_DRAFTS_STORAGE_KEY,
    drafts.size === 0 ? null : JSON.stringify(Object.fromEntries(drafts)),
  );

const NOTHING = { lines: [], note: '', billId: null, sent: null };

const holdsSomething = ({ lines, note }: Pick<TableDraft, 'lines' | 'note'>) =>
  lines.length > 0 || note !== '';

export type DraftChanges = Partial<Omit<TableDraft, 'startedAt'>>;

export function withDraft(drafts: TableDrafts, tableId: string, changes: DraftChanges): TableDrafts {
  const draft = drafts.get(tableId);
  // The age counts from the first line. While there is only a note, each change sets the time
  // anew; once there are lines, it stays.
  const startedAt = draft && draft.lines.length > 0 ? draft.startedAt : new Date().toISOString();
  // Later spreads win: empty values first, then the draft as it was, then what has changed.
  const changed: TableDraft = { ...NOTHING, ...draft, startedAt, ...changes };
  const next = new Map(drafts);
  // Clearing the last line and the note takes the table out of the map, so an empty draft is never
  // stored from here.
  if (holdsSomething(changed)) next.set(tableId, changed);
  else next.delete(tableId);
  return next;
}

// What the unsent lines of a table come to; null: there are none, or they don't add up.
export function draftTotalKurus(draft: TableDraft | undefined): number | null {
  if (!draft || draft.lines.length === 0) return null;
  try {
    return cartTotals(draft.lines, 0, 0).grandTotalKurus;
  } catch {
    return null;
  }
}
