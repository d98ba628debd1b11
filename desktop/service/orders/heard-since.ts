import { readJson } from '@service/json-text';
import { type LocalDb, storeDurably } from '@service/local-db';

const KEY = 'orders.heardSince';

// Since when this computer heard of every order, and hasn't slept, and when it last worked without a line.
export type HeardSince = { sinceMs: number; awakeSinceMs: number; untilMs: number };

// It outlasts a restart and a power cut, which belong to an outage.
export function keepHeardSince(db: LocalDb, heard: HeardSince): void {
  const write = db.prepare('INSERT OR REPLACE INTO settings (key, value_json) VALUES (?, ?)');
  storeDurably(db, () => write.run(KEY, JSON.stringify(heard)));
}

export function keptHeardSince(db: LocalDb): HeardSince | undefined {
  const read = db.prepare<[string], string>('SELECT value_json FROM settings WHERE key = ?').pluck();
  return readJson(read.get(KEY) ?? '') as HeardSince | undefined;
}

export function forgetHeardSince(db: LocalDb): void {
  db.prepare('DELETE FROM settings WHERE key = ?').run(KEY);
}
