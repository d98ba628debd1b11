/*
 * Reads what a till has stored in its SQLite file, for comparison with what staff, cloud and
 * printer know. Both readers share one helper that opens the file read-only and closes it again;
 * one looks at the till's own folder, the other at a short-lived copy.
 */
import { cpSync, existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LOCAL_DB_FILENAME } from '@service/app/data-folder';
import type { PrintJobStatus } from '@shared/device/print-jobs';
import Database from 'better-sqlite3';
import { namesOfPapers } from './papers';

/**
 * `number` is null as soon as the date or the provisional number is, since joining with null gives
 * null in SQLite.
 */
type HeldOrder = Record<'note' | 'updatedAt' | 'number', string | null> & { id: string; status: string };

/**
 * `what` must return finished rows, as the database is closed once it returns, also when it
 * throws.
 */
function read<Result>(folder: string, what: (db: Database.Database) => Result): Result {
  const db = new Database(join(folder, LOCAL_DB_FILENAME), { readonly: true });
  try {
    return what(db);
  } finally {
    db.close();
  }
}

/**
 * The statuses travel as one JSON text such as `["pending","done"]`, so a single placeholder takes
 * any number of them. The rows come in no promised order.
 */
const selectPapers = (db: Database.Database, ...statuses: PrintJobStatus[]) =>
  db
    .prepare<[string], Uint8Array>(
      'SELECT payload FROM print_jobs WHERE status IN (SELECT value FROM json_each(?))',
    )
    .pluck()
    .all(JSON.stringify(statuses));

// Also while its service runs.
export const readTill = (folder: string) =>
  read(folder, (db) => ({
    orders: db
      .prepare<[], HeldOrder>(
        `SELECT id, status, payload_json ->> 'note' AS note, payload_json ->> 'updatedAt' AS updatedAt,
          order_date || ' ' || provisional_number AS number
        FROM orders_local`,
      )
      .all(),
    jobs: namesOfPapers(selectPapers(db, 'pending', 'printing', 'done', 'failed')),
    printed: selectPapers(db, 'done'),
    damage: (db.pragma('integrity_check') as { integrity_check: string }[])
      .map((row) => row.integrity_check)
      .filter((finding) => finding !== 'ok'),
  }));

// Of a till that is dead or frozen. Read from a copy: the next start shall find everything as it was left.
export function papersInHand(folder: string): Uint8Array[] {
  const copy = mkdtempSync(join(tmpdir(), 'tarlemo-left-'));
  // Committed changes may still stand only in the `-wal` file, and a copy without it would lack
  // them.
  for (const suffix of ['', '-wal']) {
    const file = LOCAL_DB_FILENAME + suffix;
    if (existsSync(join(folder, file))) cpSync(join(folder, file), join(copy, file));
  }
  const papers = read(copy, (db) => selectPapers(db, 'printing'));
  rmSync(copy, { recursive: true });
  return papers;
}
