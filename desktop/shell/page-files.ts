import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, relative, sep } from 'node:path';

const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.wav': 'audio/wav',
};

export type PageFile = { type: string; base64: string };

// The files of a folder by the path of their address. Only what was listed can be asked for, so no path leads outside.
export function listPageFiles(folder: string): (url: string) => PageFile | null {
  const files = new Map(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name))
      .map((file) => [`/${relative(folder, file).split(sep).join('/')}`, file]),
  );
  const read = new Map<string, PageFile>();

  return (url) => {
    const path = new URL(url).pathname;
    const file = files.get(path === '/' ? '/index.html' : path);
    if (!file) return null;
    const known = read.get(file) ?? {
      type: TYPES[extname(file)] ?? 'application/octet-stream',
      base64: readFileSync(file, 'base64'),
    };
    read.set(file, known);
    return known;
  };
}
