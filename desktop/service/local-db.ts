/*
 * Opens the service's SQLite file, sets how it writes and brings its tables up to date before a
 * caller gets the connection. The migrations table in the file remembers which steps have run, and
 * runMigrations adds the others in the order of the list. Later writes use the connection
 * directly, or go through storeDurably when a power cut must not take them.
 */
import Database from 'better-sqlite3';

export type LocalDb = Database.Database;

type Migration = { version: number; name: string; up(db: LocalDb): void };

export function openLocalDb(path: string): LocalDb {
  const db = new Database(path);
  db.pragma('journal_mode = WAL');
  // The journal mode stays in the file, but this level and the settings below belong to the
  // connection and have to be set at each opening.
  db.pragma('synchronous = NORMAL');
  // A Mac would keep what was stored in the disk's own memory.
  db.pragma('fullfsync = ON');
  db.pragma('foreign_keys = ON');
  runMigrations(db);
  return db;
}

// At its usual level the database leaves the newest commits to the operating system, and a power cut takes them.
// What nobody else has yet is stored through here.
export function storeDurably<Result>(db: LocalDb, work: () => Result): Result {
  // SQLite does not change this level inside a transaction, so it is raised before one begins. For
  // the same reason this must not be called from within another transaction.
  db.pragma('synchronous = FULL');
  try {
    // The work has to be synchronous, as transactions of better-sqlite3 are. If it throws, its
    // writes are rolled back and the error goes on to the caller.
    return db.transaction(work)();
  } finally {
    // Also after an error, or every later write on this connection would pay for the slower level.
    db.pragma('synchronous = NORMAL');
  }
}

export function runMigrations(db: LocalDb): void {
  // This runs at each opening, so the table may be there already.
  db.exec(`
    CREATE TABLE IF NOT EXISTS migrations (
      version INTEGER PRIMARY KEY,
      name TEXT NOT NULL,
      applied_at TEXT NOT NULL
    )`);
  // With pluck the rows come as bare version numbers, which the set can be asked for.
  const applied = new Set(db.prepare('SELECT version FROM migrations').pluck().all());
  const record = db.prepare('INSERT INTO migrations (version, name, applied_at) VALUES (?, ?, ?)');

  // The order of the list counts, since later steps alter tables of earlier ones. A file that has
  // 1 and 2 gets 3, 4 and 5.
  for (const { version, name, up } of MIGRATIONS) {
    if (applied.has(version)) continue;
    // The step and its record are stored together. Otherwise a crash between them would leave
    // tables without a record, and the next opening would fail on creating them again.
    db.transaction(() => {
      up(db);
      record.run(version, name, new Date().toISOString());
    })();
  }
}

// A released migration never changes: computers in restaurants have run it.
export const MIGRATIONS: readonly Migration[] = [
  {
    version: 1,
    name: 'outbox-print_jobs-settings',
    // The partial index holds only rows without synced_at, so it stays small however many synced
    // rows the table keeps.
    up: (db) =>
      db.exec(`
        CREATE TABLE outbox (
          id TEXT PRIMARY KEY,
          kind TEXT NOT NULL,
          payload_json TEXT NOT NULL,
          idempotency_key TEXT NOT NULL UNIQUE,
          created_at TEXT NOT NULL,
          synced_at TEXT
        );
        CREATE INDEX idx_outbox_unsynced ON outbox (created_at) WHERE synced_at IS NULL;

        CREATE TABLE print_jobs (
          id TEXT PRIMARY KEY,
          doc_type TEXT NOT NULL,
          payload BLOB NOT NULL,
          status TEXT NOT NULL DEFAULT 'pending' CHECK (status IN ('pending', 'printing', 'done', 'failed')),
          attempts INTEGER NOT NULL DEFAULT 0,
          last_error TEXT,
          created_at TEXT NOT NULL,
          updated_at TEXT NOT NULL
        );
        CREATE INDEX idx_print_jobs_status_created ON print_jobs (status, created_at);

        CREATE TABLE settings (
          key TEXT PRIMARY KEY,
          value_json TEXT NOT NULL
        )`),
  },
  {
    version: 2,
    name: 'orders_local-menu_cache-customers_cache-sync-columns',
    // The columns added at the end may be null, as SQLite adds a NOT NULL column only with a
    // default.
    up: (db) =>
      db.exec(`
        CREATE TABLE orders_local (
          id TEXT PRIMARY KEY,
          order_date TEXT NOT NULL,
          daily_number INTEGER,
          provisional_number INTEGER,
          status TEXT NOT NULL,
          sync_state TEXT NOT NULL CHECK (sync_state IN ('synced', 'pending', 'failed', 'discarded')),
          payload_json TEXT NOT NULL,
          created_at TEXT NOT NULL,
          updated_at TEXT NOT NULL
        );
        CREATE INDEX idx_orders_local_date ON orders_local (order_date);

        CREATE TABLE menu_cache (
          key TEXT PRIMARY KEY,
          json TEXT NOT NULL,
          fetched_at TEXT NOT NULL
        );

        CREATE TABLE customers_cache (
          id TEXT PRIMARY KEY,
          phone TEXT NOT NULL,
          name TEXT NOT NULL,
          json TEXT NOT NULL,
          updated_at TEXT NOT NULL
        );
        CREATE INDEX idx_customers_cache_phone ON customers_cache (phone);

        ALTER TABLE print_jobs ADD COLUMN order_id TEXT;
        ALTER TABLE outbox ADD COLUMN failed_at TEXT;
        ALTER TABLE outbox ADD COLUMN sync_error TEXT;
        ALTER TABLE outbox ADD COLUMN discarded_at TEXT`),
  },
  {
    version: 3,
    name: 'orders_local-auto_printed_at',
    // The orders that are here already printed without being noted. Those still to be accepted haven't yet.
    up: (db) =>
      db.exec(`
        ALTER TABLE orders_local ADD COLUMN auto_printed_at TEXT;
        UPDATE orders_local SET auto_printed_at = updated_at WHERE status <> 'NEW'`),
  },
  {
    version: 4,
    name: 'print_jobs-printer_target',
    // Jobs that are already stored get null here.
    up: (db) => db.exec('ALTER TABLE print_jobs ADD COLUMN printer_target TEXT'),
  },
  {
    version: 5,
    name: 'waiting_kitchen_tickets',
    up: (db) =>
      db.exec(`
        CREATE TABLE waiting_kitchen_tickets (
          id TEXT PRIMARY KEY,
          restaurant_id TEXT,
          round_json TEXT NOT NULL,
          created_at TEXT NOT NULL
        )`),
  },
];
