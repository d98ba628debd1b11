// Every preference that the screens keep on this computer is stored under this prefix.
export const STORAGE_KEY_PREFIX = 'dazazedere.';
export const LEGACY_PREFIXES = ['morvakale.', 'morvak.'] as const;

// What the page's local storage offers.
export type KeyValueStorage = {
  readonly length: number;
  key(index: number): string | null;
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
};

export function renamedKey(key: string): string | null {
  const prefix = LEGACY_PREFIXES.find((legacy) => key.startsWith(legacy));
  return prefix ? STORAGE_KEY_PREFIX + key.slice(prefix.length) : null;
}

// Collected before anything moves, since a removal shifts the indexes.
function legacyKeys(storage: KeyValueStorage) {
  const keys: { oldKey: string; newKey: string }[] = [];
  for (let index = 0; index < storage.length; index++) {
    const oldKey = storage.key(index);
    const newKey = oldKey && renamedKey(oldKey);
    if (newKey) keys.push({ oldKey, newKey });
  }
  return keys;
}

// Answers the keys written. A value that already has its new key wins over the old one.
export function migrateLegacyStorageKeys(storage: KeyValueStorage | null | undefined): string[] {
  const written: string[] = [];
  if (!storage) return written;
  try {
    for (const { oldKey, newKey } of legacyKeys(storage)) {
      const value = storage.getItem(oldKey);
      if (value !== null && storage.getItem(newKey) === null) {
        storage.setItem(newKey, value);
        written.push(newKey);
      }
      storage.removeItem(oldKey);
    }
  } catch {
    // Storage is switched off or full: what has moved stays moved, the rest waits for the next start.
  }
  return written;
}
