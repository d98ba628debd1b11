import { type LocalDb, storeDurably } from '@service/local-db';

const KEY = 'orders.heardSince';

// Since when this computer had heard of every order before its line went down. It outlasts a restart and a power cut, which
// belong to an outage.
export function keepHeardSince(db: LocalDb, sinceMs: number): void {
  const write = db.prepare('INSERT OR REPLACE INTO settings (key, value_json) VALUES (?, ?)');
  storeDurably(db, () => write.run(KEY, String(sinceMs)));
}

export const keptHeardSince = (db: LocalDb): number | null =>
  db
    .prepare<[string], number>('SELECT CAST(value_json AS INTEGER) FROM settings WHERE key = ?')
    .pluck()
    .get(KEY) ?? null;

export function forgetHeardSince(db: LocalDb): void {
  db.prepare('DELETE FROM settings WHERE key = ?').run(KEY);
}
