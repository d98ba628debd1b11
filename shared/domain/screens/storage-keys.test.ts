/*
 * Runs the migration of stored preferences against an in-memory storage and compares both the keys
 * it reports and what is left behind. The fake keeps its entries in a Map, so the order in which a
 * test lists them is the order in which the migration finds them. Each migrated storage goes
 * through a second run, which must find nothing more to do.
 */
import { expect, test } from 'vitest';
import { migrateLegacyStorageKeys } from './storage-keys';

type Entries = Record<string, string>;

// Like the browser's: removing a key shifts the index of those behind it, and a full one refuses to write.
function fakeStorage(entries: Entries, freeEntries = Number.POSITIVE_INFINITY) {
  const stored = new Map(Object.entries(entries));
  // Fixed at the start, so a removal makes room for a new key. With two entries and freeEntries 0
  // the limit stays 2.
  const capacity = stored.size + freeEntries;
  return {
    get length() {
      return stored.size;
    },
    key: (index: number) => [...stored.keys()][index] ?? null,
    getItem: (key: string) => stored.get(key) ?? null,
    setItem(key: string, value: string) {
      if (!stored.has(key) && stored.size >= capacity) throw new Error('QuotaExceededError');
      stored.set(key, value);
    },
    removeItem: (key: string) => void stored.delete(key),
    entries: () => Object.fromEntries(stored),
  };
}

test.each<{ name: string; before: Entries; written: string[]; after: Entries }>([
  {
    name: 'keys of both former names move, others stay',
    before: { 'morvakale.theme': 'dark', 'morvak.sounds': 'on', 'dazazedere.language': 'tr', other: 'x' },
    written: ['dazazedere.theme', 'dazazedere.sounds'],
    after: { 'dazazedere.theme': 'dark', 'dazazedere.sounds': 'on', 'dazazedere.language': 'tr', other: 'x' },
  },
  {
    name: 'a value under the present name wins',
    before: { 'morvak.a': '1', 'dazazedere.a': '2' },
    written: [],
    after: { 'dazazedere.a': '2' },
  },
  {
    name: 'of two former values the first one found wins',
    before: { 'morvak.x': 'first', 'morvakale.x': 'second' },
    written: ['dazazedere.x'],
    after: { 'dazazedere.x': 'first' },
  },
])('preferences of earlier versions: $name', ({ before, written, after }) => {
  const storage = fakeStorage(before);

  // The third case depends on entry order, not on the order of LEGACY_PREFIXES: "morvak.x" is
  // stored first, so its value is kept and "morvakale.x" is only removed.
  expect(migrateLegacyStorageKeys(storage)).toEqual(written);
  expect(storage.entries()).toEqual(after);
  expect(migrateLegacyStorageKeys(storage)).toEqual([]);
});

test('a full storage loses nothing', () => {
  const storage = fakeStorage({ 'morvak.a': '1', 'morvak.b': '2' }, 0);

  // The write throws before the old key is removed, so both values survive under their old names.
  expect(migrateLegacyStorageKeys(storage)).toEqual([]);
  expect(storage.entries()).toEqual({ 'morvak.a': '1', 'morvak.b': '2' });
  expect(migrateLegacyStorageKeys(null)).toEqual([]);
});
