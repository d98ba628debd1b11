import { forgetStored, readStored, writeStored } from './device-storage';
import { oneAtATime } from './one-at-a-time';

// The browser takes seconds to write its local storage to disk: a computer without power forgets what was done last. What
// staff would do a second time then is written to a database as well, at once.
const TABLE = 'kept';
const PATIENCE_MS = 1000;

type Kept = { value: string | null; writtenAt: number };

const stampOf = (key: string) => `${key}.writtenAt`;
const readStamp = (key: string) => Number(readStored(stampOf(key)) ?? 0);

function store(key: string, { value, writtenAt }: Kept) {
  if (value === null) forgetStored(key);
  else writeStored(key, value);
  writeStored(stampOf(key), String(writtenAt));
}

const hasDatabase = typeof indexedDB !== 'undefined';

const database = hasDatabase
  ? new Promise<IDBDatabase>((resolve, reject) => {
      const opening = indexedDB.open('dazazedere', 1);
      opening.onupgradeneeded = () => opening.result.createObjectStore(TABLE);
      opening.onsuccess = () => resolve(opening.result);
      opening.onerror = () => reject(opening.error);
    })
  : null;
database?.catch((error) => console.error('[storage] what is written may not outlast a power cut', error));

const unwritten = new Map<string, Kept>();

const writeAll = oneAtATime(async () => {
  // What is written in one go is kept in one go.
  await null;
  const open = await database;
  if (!open || unwritten.size === 0) return;
  const writing = open.transaction(TABLE, 'readwrite', { durability: 'strict' });
  for (const [key, kept] of unwritten) writing.objectStore(TABLE).put(kept, key);
  unwritten.clear();
  await new Promise((resolve, reject) => {
    writing.oncomplete = resolve;
    writing.onabort = () => reject(writing.error);
  });
});

// Null forgets it. Whoever must be sure waits for the answer; a disk that fails holds nobody up for long.
export function writeLasting(key: string, value: string | null): Promise<unknown> {
  const kept = { value, writtenAt: Math.max(Date.now(), readStamp(key) + 1) };
  store(key, kept);
  if (!hasDatabase) return Promise.resolve();
  unwritten.set(key, kept);
  const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));
  return Promise.race([writeAll().catch(() => {}), patience]);
}

// Brings back what local storage has forgotten, then does `work`: at once where there is nothing to bring back from.
export function afterRecovery(keys: readonly string[], work: () => void) {
  if (!database) return work();
  recover(keys)
    .catch(() => {})
    .then(work);
}

async function recover(keys: readonly string[]) {
  const table = (await database)!.transaction(TABLE).objectStore(TABLE);
  await Promise.all(
    keys.map(async (key) => {
      const reading: IDBRequest<Kept | undefined> = table.get(key);
      await new Promise((resolve, reject) => {
        reading.onsuccess = resolve;
        reading.onerror = reject;
      });
      if (reading.result && reading.result.writtenAt > readStamp(key)) store(key, reading.result);
    }),
  );
}
