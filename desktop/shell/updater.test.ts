/*
 * Runs the updater against a local web server and a temporary folder, with a key pair made for
 * this run. `openUpdater` publishes a feed and a download, and records each event with its
 * details. `check` returns while the download still runs, so a test that expects one waits for
 * `settled` before it looks at files or installs. What is refused makes `check` itself reject or
 * ends it early; `settled` stays open then and must not be awaited.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { once } from 'node:events';
import fs, { chmodSync, existsSync, mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { syncBuiltinESMExports } from 'node:module';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { removeFolder } from '../../practice/remove-folder';
import { unixTest } from '../../tests/unix-test';
import { signUpdate } from '../../tools/sign-update';
import { zipFolder } from '../../tools/zip';
import { makeProgram, whatOpened, whole } from './program.fake';
import { type SignedUpdate, signedText } from './update-feed';
import { FeedUpdater } from './updater';

const maker = generateKeyPairSync('ed25519');
/**
 * The form in which `readUpdateFeed` expects the key: Base64 of the DER bytes.
 */
const publicKey = maker.publicKey.export({ format: 'der', type: 'spki' }).toString('base64');

// An "installer" that writes down how it was called.
const installer = Buffer.from('#!/bin/sh\necho "$@" > "$0.called"\n');

/**
 * The changes go in before signing, so the signature covers them. A test that wants a false one
 * changes the result instead, or passes another key.
 */
function signedUpdate(changes: Partial<SignedUpdate> = {}, key = maker.privateKey): SignedUpdate {
  const update = {
    version: '1.3.0',
    file: 'Tarlemo-Pos-Setup-1.3.0.exe',
    size: installer.length,
    sha512: createHash('sha512').update(installer).digest('base64'),
    ...changes,
  };
  return { ...update, signature: sign(null, signedText(update), key).toString('base64') };
}

let server: Server;
let files: Record<string, string | Buffer>;
let folder: string;
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-updater-'));
  mkdirSync(join(folder, 'program'));
  // `files` is read at each request, so `openUpdater` can fill it after the server has started.
  server = createServer((request, response) => {
    const file = files[request.url ?? ''];
    response.writeHead(file ? 200 : 404).end(file);
  });
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
});
afterEach(() => {
  vi.restoreAllMocks();
  // Named imports from `node:fs` follow a restored function only after this; without it the next
  // test would still see the faked disk.
  syncBuiltinESMExports();
  server.close();
  return removeFolder(folder);
});

function openUpdater(
  update: SignedUpdate,
  download = installer,
  { feed = 'https://updates.example/feed.json' } = {},
) {
  files = { '/feed.json': JSON.stringify(update), [`/${update.file}`]: download };
  const { port } = server.address() as AddressInfo;
  // The updater takes https addresses only, while the local server speaks plain http: the origin
  // is swapped after that check.
  const request = (url: Parameters<typeof fetch>[0], options?: RequestInit) =>
    fetch(String(url).replace('https://updates.example', `http://127.0.0.1:${port}`), options);
  const quit = vi.fn();
  const updater = new FeedUpdater(
    { feed, publicKey, folder },
    { version: '1.2.3', pid: 4711, folder: join(folder, 'program'), quit },
    request,
  );
  updater.autoDownload = true;
  const heard: unknown[][] = [];
  const settled = new Promise<void>((resolve) => {
    for (const event of [
      'checking',
      'available',
      'not-available',
      'progress',
      'downloaded',
      'error',
    ] as const) {
      updater.on(event, (...details: unknown[]) => {
        // Errors are recorded by their message, so that `toEqual` can compare plain values.
        heard.push([event, ...details.map((detail) => (detail instanceof Error ? detail.message : detail))]);
        if (event === 'downloaded' || event === 'error') resolve();
      });
    }
  });
  return { updater, heard, settled, quit };
}

unixTest('a signed update is downloaded, and installed when the program ends', async () => {
  const { updater, heard, settled, quit } = openUpdater(signedUpdate());
  await updater.check();
  await settled;
  const file = join(folder, 'Tarlemo-Pos-Setup-1.3.0.exe');
  expect(heard).toEqual([
    ['checking'],
    ['available', '1.3.0'],
    ['progress', 100],
    ['downloaded', '1.3.0', file],
  ]);

  // Neither `installOnQuit` nor `quitAndInstall` has asked for it yet, so this does nothing.
  await updater.installAtQuit();
  expect(existsSync(`${file}.called`)).toBe(false);
  updater.quitAndInstall();
  expect(quit).toHaveBeenCalledOnce();
  await updater.installAtQuit();
  // The installer runs as a process of its own and may write its file after `installAtQuit` has
  // returned.
  await vi.waitFor(() => expect(readFileSync(`${file}.called`, 'utf8')).toBe('--after=4711 --open\n'));
});

test.each([
  { name: 'opens in place of the old version', opened: '1.3.0' },
  { name: 'that is damaged leaves the old version working', isDamaged: true, opened: '1.2.3' },
])('a signed archive $name', async ({ isDamaged, opened }) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const program = join(folder, 'program');
  makeProgram(program, '1.2.3');
  writeFileSync(join(program, 'notes.txt'), 'Salı: un al');
  makeProgram(join(folder, 'Tarlemo-Pos'), '1.3.0');
  const archive = join(folder, 'Tarlemo-Pos-1.3.0.zip');
  zipFolder(join(folder, 'Tarlemo-Pos'), archive);
  // Damaged before it is signed: size, hash and signature all fit, so the download is accepted and
  // the failure comes while installing.
  if (isDamaged) writeFileSync(archive, 'PK');
  const update = signUpdate(archive, '1.3.0', maker.privateKey);

  const { updater, settled } = openUpdater(update, readFileSync(archive));
  await updater.check();
  await settled;
  updater.quitAndInstall();
  expect(existsSync(join(program, 'opened'))).toBe(false);
  await updater.installAtQuit();
  expect(await whatOpened(program)).toBe(whole(opened));
  expect(readFileSync(join(program, 'notes.txt'), 'utf8')).toBe('Salı: un al');
});

test('the next start uses what an earlier one downloaded', async () => {
  const file = join(folder, 'Tarlemo-Pos-Setup-1.3.0.exe');
  writeFileSync(file, installer);
  // The server offers bytes that don't fit the signature. The update can succeed only with the
  // file that is there already.
  const { updater, heard, settled } = openUpdater(signedUpdate(), Buffer.from('not asked for'));
  await updater.check();
  await settled;
  expect(heard.at(-1)).toEqual(['downloaded', '1.3.0', file]);
});

function leaveFree(bytes: number) {
  // With blocks of one byte, `bavail` is the number of free bytes, the same for both folders that
  // are asked about.
  vi.spyOn(fs, 'statfsSync').mockReturnValue({ bsize: 1, bavail: bytes } as never);
  syncBuiltinESMExports();
}
const size = installer.length;

test('an update is downloaded only where it can be unpacked, too', async () => {
  const { updater, heard, settled } = openUpdater(signedUpdate());
  // Four times the size is needed, and nothing is there yet: one byte too few. The single byte
  // written below counts as already there and makes up for it, with the same free space.
  leaveFree(4 * size - 1);
  await expect(updater.check()).rejects.toThrow('ENOSPC');
  expect(heard).toEqual([['checking']]);

  // An earlier run was cut off while it downloaded.
  writeFileSync(join(folder, 'Tarlemo-Pos-Setup-1.3.0.exe'), '#');
  await updater.check();
  await settled;
  expect(heard.at(-1)?.[0]).toBe('downloaded');
});

// The waiting file counts once itself, so three more sizes make the four that are needed. One byte
// less and the folder goes.
test.each([
  { free: 3 * size, stays: true },
  { free: 3 * size - 1, stays: false },
])('a waiting update that can no longer be unpacked makes room for orders: $stays', ({ free, stays }) => {
  const waiting = join(folder, 'pending');
  const program = { version: '1.2.3', pid: 4711, folder: join(folder, 'program'), quit: () => {} };
  const updater = new FeedUpdater({ feed: '', publicKey, folder: waiting }, program);
  // The folder doesn't exist yet, which must not throw.
  updater.makeRoom();
  mkdirSync(waiting);
  writeFileSync(join(waiting, 'Tarlemo-Pos-Setup-1.3.0.exe'), installer);
  leaveFree(free);
  updater.makeRoom();
  expect(existsSync(waiting)).toBe(stays);
});

const stranger = generateKeyPairSync('ed25519').privateKey;
test.each([
  { name: 'signed by somebody else', update: signedUpdate({}, stranger) },
  { name: 'an old signature under a new version', update: { ...signedUpdate(), version: '9.0.0' } },
  { name: 'no signature', update: { ...signedUpdate(), signature: undefined as never } },
  { name: 'a feed without https', update: signedUpdate(), feed: 'http://updates.example/feed.json' },
])('refuses an update: $name', async ({ update, feed }) => {
  // Where a case names no feed, `undefined` brings back the default address.
  const { updater, heard } = openUpdater(update, installer, { feed });
  await expect(updater.check()).rejects.toThrow();
  expect(heard).toEqual([['checking']]);
});

// "evil" is as long as "echo", so only the hash tells these bytes apart. More bytes end the
// download as soon as the announced size is passed; fewer are found by the size afterwards.
test.each([
  { name: 'other bytes', download: Buffer.from(installer.toString().replace('echo', 'evil')) },
  { name: 'more bytes', download: Buffer.concat([installer, installer]) },
  { name: 'fewer bytes', download: installer.subarray(1) },
])('deletes a download that is not what was signed: $name', async ({ download }) => {
  const { updater, heard, settled } = openUpdater(signedUpdate(), download);
  await updater.check();
  await settled;
  expect(heard.at(-1)).toEqual(['error', expect.any(String)]);
  expect(existsSync(join(folder, 'Tarlemo-Pos-Setup-1.3.0.exe'))).toBe(false);
});

test('a download that was changed afterwards is not run', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { updater, settled } = openUpdater(signedUpdate());
  updater.installOnQuit = true;
  await updater.check();
  await settled;
  const file = join(folder, 'Tarlemo-Pos-Setup-1.3.0.exe');
  // Again of the same length, so the size alone would not give it away.
  writeFileSync(file, installer.toString().replace('echo', 'evil'));
  // Executable, so that nothing but the check before the start keeps it from running.
  chmodSync(file, 0o700);
  await updater.installAtQuit();
  expect(existsSync(file)).toBe(false);
});

test('the running version and older ones are no update', async () => {
  const { updater, heard } = openUpdater(signedUpdate({ version: '1.2.3' }));
  // No download begins here, so there is nothing to wait for.
  await updater.check();
  expect(heard).toEqual([['checking'], ['not-available']]);
});
