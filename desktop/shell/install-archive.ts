import { chmodSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve, sep } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { inflateRawSync } from 'node:zlib';
import { LAUNCHER } from './launcher';

// By a virus scanner, or what copies files to a cloud.
const HELD = ['EPERM', 'EACCES', 'EBUSY'];
const HELD_MS = 5000;

type Packed = { path: string; mode: number; content(): Buffer };

// What lies in the one folder of an archive.
function filesIn(zip: Buffer): Packed[] {
  const end = zip.lastIndexOf('PK\x05\x06');
  const count = zip.readUInt16LE(end + 10);
  let at = zip.readUInt32LE(end + 16);
  return Array.from({ length: count }, () => {
    const packedSize = zip.readUInt32LE(at + 20);
    const nameSize = zip.readUInt16LE(at + 28);
    const mode = (zip.readUInt32LE(at + 38) >>> 16) & 0o777;
    const local = zip.readUInt32LE(at + 42);
    const name = zip.toString('utf8', at + 46, at + 46 + nameSize);
    at += 46 + nameSize + zip.readUInt16LE(at + 30) + zip.readUInt16LE(at + 32);

    const start = local + 30 + zip.readUInt16LE(local + 26) + zip.readUInt16LE(local + 28);
    const content = () => inflateRawSync(zip.subarray(start, start + packedSize));
    return { path: name.slice(name.indexOf('/') + 1), mode, content };
  });
}

async function replace(file: string, next: string) {
  for (const giveUp = Date.now() + HELD_MS; ; await sleep(100)) {
    try {
      return renameSync(next, file);
    } catch (error) {
      const isHeld = HELD.includes((error as NodeJS.ErrnoException).code ?? '');
      if (!isHeld || Date.now() > giveUp) throw error;
    }
  }
}

// Lays the version that an archive holds beside the others in a program's folder. A launcher opens the version that it
// names; the new one takes the old one's place last and in one step, so that a whole program opens wherever this is cut off.
export async function installArchive(archive: string, folder: string) {
  const launcher = join(folder, LAUNCHER);
  const next = `${launcher}.next`;
  const begun = [next];
  try {
    for (const { path, mode, content } of filesIn(readFileSync(archive))) {
      const file = resolve(folder, path);
      if (!file.startsWith(folder + sep)) throw new Error(`${file} lies outside`);
      const target = file === launcher ? next : file;
      const made = mkdirSync(dirname(target), { recursive: true, mode: 0o755 });
      if (made) begun.push(made);
      // Many a till is unplugged as soon as its window has closed.
      writeFileSync(target, content(), { flush: true });
      chmodSync(target, mode);
    }
    await replace(launcher, next);
  } catch (error) {
    // Half a version can fill the disk, on which the old one then has no room to open.
    for (const path of begun) rmSync(path, { recursive: true, force: true });
    throw error;
  }
}
