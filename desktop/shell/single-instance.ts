import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';
import Database from 'better-sqlite3';

// A lock of the operating system, which ends with the process however that ends. SQLite is the one part of ours that can
// take one; the file itself stays empty.
function lockFolder(folder: string): Database.Database | null {
  const lock = new Database(join(folder, 'instance.lock'), { timeout: 0 });
  try {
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

// Asks the instance on that folder to show its window; false when none answers. A connection is the whole message.
export const showRunning = (folder: string) =>
  new Promise<boolean>((resolve) => {
    const connection = connect(socketOf(folder), () => connection.end(() => resolve(true)));
    connection.on('error', () => resolve(false));
  });

function hearOthers(socket: string, onSecond: () => void) {
  // Left behind by an instance that was killed.
  if (process.platform !== 'win32') rmSync(socket, { force: true });
  const server = createServer((connection) => {
    connection.on('error', () => {}).end();
    onSecond();
  });
  server.on('error', (error) => console.warn('[shell] a second start will not be noticed', error));
  server.listen(socket).unref();
}

// Held until the process ends: a lock that is collected as garbage would be given away.
const held = new Set<Database.Database>();

// True when this is the only instance on that data folder.
export async function claimDataFolder(folder: string, onSecond: () => void): Promise<boolean> {
  const lock = lockFolder(folder);
  if (!lock) {
    // One that is only just starting doesn't answer yet, and will show its window anyway.
    await showRunning(folder);
    return false;
  }
  held.add(lock);
  hearOthers(socketOf(folder), onSecond);
  return true;
}
