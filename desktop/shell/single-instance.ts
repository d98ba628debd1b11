import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';
import Database from 'better-sqlite3';

// The system may take a moment to give back what an ended process has held.
const GIVEN_BACK_MS = 200;

// A lock of the operating system, which ends with the process however that ends. SQLite is the one part of ours that can
// take one; the file itself stays empty.
function lockFolder(folder: string, timeout = 0): Database.Database | null {
  const lock = new Database(join(folder, 'instance.lock'), { timeout });
  try {
    // A journal on a full disk would keep the program from opening, and from making room.
    lock.pragma('journal_mode = MEMORY');
    return lock.exec('BEGIN EXCLUSIVE');
  } catch (error) {
    lock.close();
    if ((error as { code?: string }).code === 'SQLITE_BUSY') return null;
    throw error;
  }
}

function socketOf(folder: string): string {
  if (process.platform !== 'win32') return join(folder, 'instance.sock');
  return `\\\\.\\pipe\\tarlemo-pos-${createHash('sha256').update(folder).digest('hex')}`;
}

// Asks the instance on that folder to show its window; false when none answers. A connection is the whole message. It ends
// when the window is shown, or with the instance.
export const showRunning = (folder: string) =>
  new Promise<boolean>((resolve) => {
    let isHeard = false;
    connect(socketOf(folder), () => {
      isHeard = true;
    })
      .on('error', () => {})
      .on('close', () => resolve(isHeard))
      .resume();
  });

function hearOthers(socket: string, onSecond: () => unknown) {
  // Left behind by an instance that was killed.
  if (process.platform !== 'win32') rmSync(socket, { force: true });
  const server = createServer(async (connection) => {
    connection.on('error', () => {});
    await onSecond();
    connection.end();
  });
  server.on('error', (error) => console.warn('[shell] a second start will not be noticed', error));
  server.listen(socket).unref();
}

// Held until the process ends: a lock that is collected as garbage would be given away.
const held = new Set<Database.Database>();

// True when this is the only instance on that data folder. Another one hears of this through `onSecond`; while that goes on
// in an instance that is ending, this one waits to take its place.
export async function claimDataFolder(folder: string, onSecond: () => unknown): Promise<boolean> {
  let lock = lockFolder(folder);
  if (!lock) {
    // One that is only just starting doesn't answer yet, and will show its window anyway.
    await showRunning(folder);
    lock = lockFolder(folder, GIVEN_BACK_MS);
  }
  if (!lock) return false;
  held.add(lock);
  hearOthers(socketOf(folder), onSecond);
  return true;
}
