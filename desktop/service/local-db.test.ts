import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'better-sqlite3';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { removeFolder } from '../../practice/remove-folder';
import { type LocalDb, MIGRATIONS, openLocalDb, storeDurably } from './local-db';

let folder: string;
let file: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'pos-db-'));
  file = join(folder, 'dazazedere.db');
});
afterEach(() => removeFolder(folder));

/**
 * The columns in the order of the table, so that added ones stand at the end.
 */
const columns = (db: LocalDb, table: string) =>
  db.prepare('SELECT name FROM pragma_table_info(?) ORDER BY cid').pluck().all(table);

/**
 * The two open values are the id and the idempotency key.
 */
const order = `INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at)
  VALUES (?, 'order.create', '{}', ?, '2026-10-06T20:50:00.000Z')`;

test('a new file gets every table and index, and opening it again changes nothing', () => {
  openLocalDb(file).close();
  const db = openLocalDb(file);

  // SQLite makes indexes of its own for UNIQUE and PRIMARY KEY; these have no sql and are left
  // out.
  const named = (type: string) =>
    db
      .prepare('SELECT name FROM sqlite_schema WHERE type = ? AND sql NOT NULL ORDER BY name')
      .pluck()
      .all(type);
  expect(named('table')).toEqual([
    'customers_cache',
    'menu_cache',
    'migrations',
    'orders_local',
    'outbox',
    'print_jobs',
    'settings',
    'waiting_kitchen_tickets',
  ]);
  expect(named('index')).toEqual([
    'idx_customers_cache_phone',
    'idx_orders_local_date',
    'idx_outbox_unsynced',
    'idx_print_jobs_status_created',
  ]);
  expect(db.prepare('SELECT version FROM migrations').pluck().all()).toEqual([1, 2, 3, 4, 5]);
  // The first five columns are those up to created_at. The last three were added by the second
  // migration.
  expect(columns(db, 'outbox').slice(5)).toEqual(['synced_at', 'failed_at', 'sync_error', 'discarded_at']);
  expect(db.pragma('journal_mode', { simple: true })).toBe('wal');
  db.close();
});

test("an older version's file keeps its rows and gets what is missing", () => {
  const old = new Database(file);
  old.exec(
    'CREATE TABLE migrations (version INTEGER PRIMARY KEY, name TEXT NOT NULL, applied_at TEXT NOT NULL)',
  );
  // Only the first two migrations are run and recorded, so opening the file has 3, 4 and 5 left to
  // do.
  for (const { version, name, up } of MIGRATIONS.slice(0, 2)) {
    up(old);
    old.prepare('INSERT INTO migrations VALUES (?, ?, ?)').run(version, name, '2026-01-01T00:00:00.000Z');
  }
  old.prepare(order).run('1', 'a');
  const known = old.prepare(`INSERT INTO orders_local
    (id, order_date, status, sync_state, payload_json, created_at, updated_at)
    VALUES (?, '2026-10-06', ?, 'synced', '{}', '', '2026-10-06T20:50:00.000Z')`);
  known.run('accepted', 'ACCEPTED');
  known.run('new', 'NEW');
  old.close();

  const db = openLocalDb(file);
  // What was accepted before has its paper; what still waits prints when it is accepted.
  expect(db.prepare('SELECT id, auto_printed_at FROM orders_local ORDER BY id').raw().all()).toEqual([
    ['accepted', '2026-10-06T20:50:00.000Z'],
    ['new', null],
  ]);

  expect(columns(db, 'orders_local').at(-1)).toBe('auto_printed_at');
  expect(columns(db, 'print_jobs').at(-1)).toBe('printer_target');
  expect(db.prepare('SELECT id FROM outbox').pluck().all()).toEqual(['1']);
  db.close();
});

test('a migration that fails leaves nothing of itself behind', () => {
  const foreign = new Database(file);
  // The first migration creates outbox and print_jobs before it fails on this table.
  foreign.exec('CREATE TABLE settings (mine TEXT)');

  expect(() => openLocalDb(file)).toThrow('settings already exists');

  // Neither outbox nor print_jobs is left. The migrations table stays, because it is created
  // before the migration's transaction begins.
  expect(foreign.prepare("SELECT name FROM sqlite_schema WHERE type = 'table'").pluck().all()).toEqual([
    'settings',
    'migrations',
  ]);
  expect(foreign.prepare('SELECT count(*) FROM migrations').pluck().get()).toBe(0);
  foreign.close();
});

test('the database refuses a second row for an order and unknown states', () => {
  const db = openLocalDb(file);
  const job = `INSERT INTO print_jobs (id, doc_type, payload, status, created_at, updated_at) VALUES ('1', 'test', x'', ?, '', '')`;

  db.prepare(order).run('1', 'a');
  // The id is new but the idempotency key is not, and the key is what makes it the same order.
  expect(() => db.prepare(order).run('2', 'a')).toThrow('UNIQUE');
  expect(() => db.prepare(job).run('lost')).toThrow('CHECK');
  db.close();
});

test('a durable transaction reaches the disk before it is over, and only that one', () => {
  const db = openLocalDb(file);
  const level = () => db.pragma('synchronous', { simple: true });
  // The numbers by which SQLite reports the two levels.
  const [normal, full] = [1, 2];

  // The level is read inside the transaction and handed back as its result.
  expect(storeDurably(db, level)).toBe(full);
  expect(level()).toBe(normal);
  expect(() =>
    storeDurably(db, () => {
      // The row is written before the error, so the count of 0 below shows that it was rolled
      // back.
      db.prepare(order).run('1', 'a');
      throw new Error('no number left');
    }),
  ).toThrow('no number left');
  expect(level()).toBe(normal);
  expect(db.prepare('SELECT count(*) FROM outbox').pluck().get()).toBe(0);
  db.close();
});
