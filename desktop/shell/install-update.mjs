// Puts what an archive holds into a program's folder once that program has ended. Runs in a Node.js process of its own.
import { spawn } from 'node:child_process';
import {
  chmodSync,
  closeSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join, resolve, sep } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { inflateRawSync } from 'node:zlib';

const [archive, program, pid, ...opening] = process.argv.slice(1);
const LOOK_EVERY_MS = 50;
const next = join(program, '.next');
const last = join(program, '.last');

function isRunning() {
  try {
    process.kill(Number(pid), 0);
    return true;
  } catch {
    return false;
  }
}

function unpack(zip, target) {
  const end = zip.lastIndexOf('PK\x05\x06');
  let at = zip.readUInt32LE(end + 16);
  for (let left = zip.readUInt16LE(end + 10); left > 0; left--) {
    const [packedSize, nameSize, extraSize, noteSize] = [
      zip.readUInt32LE(at + 20),
      zip.readUInt16LE(at + 28),
      zip.readUInt16LE(at + 30),
      zip.readUInt16LE(at + 32),
    ];
    const file = resolve(target, zip.toString('utf8', at + 46, at + 46 + nameSize));
    if (!file.startsWith(target + sep)) throw new Error(`${file} lies outside`);
    const local = zip.readUInt32LE(at + 42);
    const start = local + 30 + zip.readUInt16LE(local + 26) + zip.readUInt16LE(local + 28);
    mkdirSync(dirname(file), { recursive: true });
    // Many a till is unplugged as soon as its window has closed.
    writeFileSync(file, inflateRawSync(zip.subarray(start, start + packedSize)), { flush: true });
    chmodSync(file, (zip.readUInt32LE(at + 38) >>> 16) & 0o777);
    at += 46 + nameSize + extraSize + noteSize;
  }
}

const clearUp = () => {
  for (const left of [next, last]) rmSync(left, { recursive: true, force: true });
};

// Only what the archive brings: whatever else staff keep in that folder stays.
function swap(unpacked) {
  const undo = [];
  const move = (from, to) => {
    renameSync(from, to);
    undo.unshift(() => renameSync(to, from));
  };
  mkdirSync(last);
  try {
    for (const name of readdirSync(unpacked)) {
      if (existsSync(join(program, name))) move(join(program, name), join(last, name));
      move(join(unpacked, name), join(program, name));
    }
  } catch {
    for (const step of undo) step();
  }
}

let isReady = false;
try {
  clearUp();
  unpack(readFileSync(archive), next);
  isReady = true;
} catch {
  // The old one works on, and finds the update again.
}
// The program waits for this with its end, so that nobody can open it again before the swap.
closeSync(1);
while (isRunning()) await sleep(LOOK_EVERY_MS);
try {
  if (isReady) swap(join(next, readdirSync(next)[0]));
  clearUp();
} finally {
  const [opener, ...args] = opening;
  if (opener) spawn(opener, args, { detached: true, stdio: 'ignore' }).unref();
}
