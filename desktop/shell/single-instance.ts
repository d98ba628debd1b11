import { createHash } from 'node:crypto';
import { renameSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';

const listen = (address: string, onSecond: () => void) =>
  new Promise<boolean>((resolve, reject) => {
    const server = createServer((second) => {
      second.destroy();
      onSecond();
    });
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(false) : reject(error),
    );
    server.listen(address, () => resolve(true));
    server.unref();
  });

// Someone who listens there learns by the connection that a second start was tried.
const someoneListens = (address: string) =>
  new Promise<boolean>((resolve) => {
    const socket = connect(address, () => {
      socket.destroy();
      resolve(true);
    });
    socket.on('error', () => resolve(false));
  });

// A file outlives its instance when that was killed. It is moved away before it is deleted: if another start took the
// place in that very moment, it is found alive there and gets its place back.
async function removeDead(address: string): Promise<boolean> {
  const aside = `${address}.${process.pid}`;
  renameSync(address, aside);
  if (await someoneListens(aside)) {
    renameSync(aside, address);
    return false;
  }
  rmSync(aside);
  return true;
}

// True when this is the only instance on that data folder, until the process ends.
export async function claimDataFolder(folder: string, onSecond: () => void): Promise<boolean> {
  const isWindows = process.platform === 'win32';
  const address = isWindows
    ? `\\\\.\\pipe\\tarlemo-pos-${createHash('sha256').update(folder).digest('hex')}`
    : join(folder, 'instance.sock');

  if (await listen(address, onSecond)) return true;
  if (await someoneListens(address)) return false;
  return (isWindows || (await removeDead(address))) && listen(address, onSecond);
}
