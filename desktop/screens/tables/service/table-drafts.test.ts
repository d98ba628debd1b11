/*
 * Writes raw text under the one storage key, reads it back with readDrafts and compares what is
 * left. The clock is handed in as NOW, so ages are exact to the millisecond. Storage is emptied
 * before each test, because the tests share that key and would otherwise find each other's drafts.
 */
import type { CartLine } from '@core/cart/cart-line';
import { beforeEach, expect, test } from 'vitest';
import {
  DRAFT_MAX_AGE_MS,
  draftTotalKurus,
  readDrafts,
  storeDrafts,
  TABLE_DRAFTS_STORAGE_KEY,
} from './table-drafts';

beforeEach(() => localStorage.clear());

const NOW = Date.parse('2026-12-23T20:00:00.000Z');
const line: CartLine = {
  id: '1',
  productId: 'ayran',
  productName: 'Ayran',
  variantId: null,
  variantName: null,
  unitPriceKurus: 4500,
  modifiers: [],
  qty: 2,
  note: 'soğuk',
};
const draft = { lines: [line], note: 'doğum günü', startedAt: new Date(NOW).toISOString() };
const since = (ageMs: number) => ({ ...draft, startedAt: new Date(NOW - ageMs).toISOString() });

test('drafts of the last twelve hours are found again; what is older or damaged is dropped and harms no other', () => {
  // An age of exactly twelve hours still passes, one millisecond more does not. A note alone keeps
  // a draft; neither lines nor note leaves nothing to keep.
  const stored = {
    whole: draft,
    old: since(DRAFT_MAX_AGE_MS),
    older: since(DRAFT_MAX_AGE_MS + 1),
    noteAlone: { ...draft, lines: [] },
    empty: { ...draft, lines: [], note: '' },
    undated: { ...draft, startedAt: 'dün' },
    damaged: { ...draft, lines: [{ ...line, modifiers: null }] },
    nothing: null,
  };
  localStorage.setItem(TABLE_DRAFTS_STORAGE_KEY, JSON.stringify(stored));
  const drafts = readDrafts(NOW);
  expect([...drafts.keys()]).toEqual(['whole', 'old', 'noteAlone']);
  expect(drafts.get('whole')).toEqual({ ...draft, billId: null, sent: null });
  // Two at 4500 make 9000. A draft with only a note has no total at all, which is null and not 0.
  expect(['whole', 'noteAlone'].map((id) => draftTotalKurus(drafts.get(id)))).toEqual([9000, null]);
});

test('a round that an older program has sent is still known by its lines', () => {
  const sent = { orderId: '42', lines: [line], note: '', isMissing: false };
  const stored = { masa: { ...draft, sent: { ...sent, linesBefore: ['7', '8'] } } };
  localStorage.setItem(TABLE_DRAFTS_STORAGE_KEY, JSON.stringify(stored));
  const linesBefore = ['7', '8'].map((id) => ({ id, qty: null }));
  expect(readDrafts(NOW).get('masa')?.sent).toEqual({ ...sent, linesBefore });
});

test.each(['yarım {', '[]', 'null'])('stored drafts that read %s are none', (text) => {
  localStorage.setItem(TABLE_DRAFTS_STORAGE_KEY, text);
  // Unreadable text gives an empty map, and storing an empty map takes the key away.
  storeDrafts(readDrafts(NOW));
  expect(localStorage.getItem(TABLE_DRAFTS_STORAGE_KEY)).toBeNull();
});
