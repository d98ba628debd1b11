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

const FIRST_PAGE = '/index.html';

export type PageFile = { type: string; base64: string };

// The files of a folder by the path of their address. Only what was listed can be asked for, so no path leads outside.
export function listPageFiles(folder: string): (url: string) => PageFile | null {
  const files = new Map(
    readdirSync(folder, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .map((entry) => join(entry.parentPath, entry.name))
      .map((file) => [`/${relative(folder, file).split(sep).join('/')}`, file]),
  );
  const known = new Map<string, PageFile>();

  function read(path: string): PageFile | null {
    const file = files.get(path);
    if (!file) return null;
    const content = known.get(path) ?? {
      type: TYPES[extname(file)] ?? 'application/octet-stream',
      base64: readFileSync(file, 'base64'),
    };
    known.set(path, content);
    return content;
  }

  // What the first page names is read while the browser is still starting.
  const firstPage = Buffer.from(read(FIRST_PAGE)?.base64 ?? '', 'base64').toString();
  for (const [, path] of firstPage.matchAll(/"(\/[^"]+)"/g)) read(path as string);

  return (url) => {
    const { pathname } = new URL(url);
    return read(pathname === '/' ? FIRST_PAGE : pathname);
  };
}
