import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';
import { crc32, deflateRawSync } from 'node:zlib';

const MADE_ON_UNIX = 3 << 8;
const VERSION = 20;
const DEFLATED = 8;
const NAMES_ARE_UTF8 = 0x0800;
// 1 January 1980: the same files always make the same archive.
const DATE = 0x0021;
// Whoever shares a group with the maker or a till changes no program there.
const OTHERS_MAY_WRITE = 0o022;

// A folder with all that is in it, under its own name. Programs stay programs.
export function zipFolder(folder: string, target: string) {
  const parent = join(folder, '..');
  const parts: Buffer[] = [];
  const index: Buffer[] = [];
  let offset = 0;

  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort()) {
    const path = join(folder, file);
    const found = statSync(path);
    if (found.isDirectory()) continue;
    const name = Buffer.from(relative(parent, path).replaceAll(sep, '/'));
    const content = readFileSync(path);
    const packed = deflateRawSync(content);

    // The same in both places, from the version that it takes to read it.
    const facts = Buffer.alloc(26);
    facts.writeUInt16LE(VERSION, 0);
    facts.writeUInt16LE(NAMES_ARE_UTF8, 2);
    facts.writeUInt16LE(DEFLATED, 4);
    facts.writeUInt16LE(DATE, 8);
    facts.writeUInt32LE(crc32(content), 10);
    facts.writeUInt32LE(packed.length, 14);
    facts.writeUInt32LE(content.length, 18);
    facts.writeUInt16LE(name.length, 22);

    const entry = Buffer.alloc(46);
    entry.writeUInt32LE(0x02014b50, 0);
    entry.writeUInt16LE(MADE_ON_UNIX | VERSION, 4);
    facts.copy(entry, 6);
    entry.writeUInt32LE((found.mode & 0xffff & ~OTHERS_MAY_WRITE) * 0x10000, 38);
    entry.writeUInt32LE(offset, 42);
    index.push(entry, name);

    const local = Buffer.concat([Buffer.from('PK\x03\x04'), facts, name, packed]);
    parts.push(local);
    offset += local.length;
  }

  const indexSize = index.reduce((sum, { length }) => sum + length, 0);
  const end = Buffer.alloc(22);
  end.writeUInt32LE(0x06054b50, 0);
  end.writeUInt16LE(index.length / 2, 8);
  end.writeUInt16LE(index.length / 2, 10);
  end.writeUInt32LE(indexSize, 12);
  end.writeUInt32LE(offset, 16);
  writeFileSync(target, Buffer.concat([...parts, ...index, end]));
}
