/*
 * Builds the real package in a temporary folder, installs it and opens it as a user would, then
 * offers it a newer version and watches it replace itself. A local https server plays the update
 * feed, and a key pair made for this run signs the updates; the feed's address and the public key
 * are built into the package, so the server must listen before packing starts. The last test
 * leaves its program running, and the clean-up ends it through the marker file before the folder
 * is removed.
 */
import { spawn, spawnSync } from 'node:child_process';
import { generateKeyPairSync } from 'node:crypto';
import { once } from 'node:events';
import {
  copyFileSync,
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  renameSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Dazazedere } from '@bridge/contract';
import { findBrowser } from '@shell/browser-program';
import { installArchive } from '@shell/install-archive';
import { LAUNCHER, openerOf } from '@shell/launcher';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { version } from '../package.json';
import { removeFolder } from '../practice/remove-folder';
import { storeCloudAddress } from '../practice/settings';
import { connectToWindow } from '../practice/window-page';
import { signUpdate } from '../tools/sign-update';
import { zipFolder } from '../tools/zip';
import { soon } from './soon';
import { isUnix, unixTest } from './unix-test';

declare const dazazedere: Dazazedere;

/**
 * Holds everything the tests write. It also serves as the home and settings folder of the opened
 * program, so the user's own settings are left alone.
 */
const folder = mkdtempSync(join(tmpdir(), 'tarlemo-package-'));
const program = join(folder, 'program');
const dataFolder = join(folder, 'tarlemo-pos');
const archive = join(folder, 'first', `Tarlemo-Pos-${version}.zip`);
const marker = join(dataFolder, 'running.json');

// Serves what the maker has made, over https as in earnest.
const certificate = join(folder, 'loopback.pem');
// Copied into the folder so that it is handed over with the rest to the user that the program runs
// as.
copyFileSync(join(import.meta.dirname, 'fixtures', 'loopback.pem'), certificate);
/**
 * One file with both the key and the certificate. The program is told to accept it when it is
 * opened.
 */
const pem = readFileSync(certificate);
/**
 * Looks for the file at each request, so an update can be laid down while the server runs. Until
 * then the answer is 404 and there is nothing to update to.
 */
const server = createServer({ key: pem, cert: pem }, (request, response) => {
  const file = join(folder, 'feed', request.url ?? '');
  if (existsSync(file)) response.end(readFileSync(file));
  else response.writeHead(404).end();
});
const maker = generateKeyPairSync('ed25519');

// Some containers refuse every browser its sandbox. Nothing but this computer is reached.
const browser = `#!/bin/sh
unshare --user true || set -- --no-sandbox --test-type "$@"
exec "${findBrowser()}" --proxy-server=127.0.0.1:1 "$@"
`;
// Staff aren't root, whom the browser spares its warnings.
const NOBODY = 65534;
/**
 * Windows has no `getuid`, hence the question mark. For anyone but root this is empty, and the
 * program then runs as the current user.
 */
const asStaff = process.getuid?.() === 0 ? { uid: NOBODY, gid: NOBODY } : {};

/**
 * On Unix the program gets just the variables named here, so a test decides through PATH what it
 * can find. On Windows it gets the usual ones too.
 */
const open = (env: NodeJS.ProcessEnv) =>
  spawn(...openerOf(program), {
    ...asStaff,
    cwd: folder,
    env: { ...(isUnix ? {} : process.env), HOME: folder, XDG_CONFIG_HOME: folder, APPDATA: folder, ...env },
    stdio: 'ignore',
  });

/**
 * Signal 0 isn't delivered; it merely asks whether the process is there, and `kill` throws if it
 * isn't.
 */
function isRunning(pid: number) {
  try {
    return process.kill(pid, 0);
  } catch {
    return false;
  }
}

beforeAll(async () => {
  // With port 0 the system picks a free one. `makePackage` reads which, so listening must have
  // begun by then.
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  mkdirSync(program);
  writeFileSync(join(folder, 'browser'), browser, { mode: 0o755 });
  // Nobody listens there.
  storeCloudAddress(dataFolder, 'http://127.0.0.1:1');
  await makePackage();
  // Comes last, when the files exist: they were made by root, and the program has to write among
  // them as another user.
  if (asStaff.uid) spawnSync('chown', ['-R', `${NOBODY}:${NOBODY}`, folder]);
});
afterAll(async () => {
  // Each one before it has made place for the next.
  if (existsSync(marker)) {
    // The marker holds the process id of the program that is open now, which after an update isn't
    // the one that was started here.
    const { pid } = JSON.parse(readFileSync(marker, 'utf8'));
    process.kill(pid, 'SIGTERM');
    // Its browser writes into its profile until the end.
    await soon(() => expect(isRunning(pid)).toBe(false));
  }
  server.close();
  await removeFolder(folder);
});

async function makePackage() {
  const { port } = server.address() as AddressInfo;
  const key = join(folder, 'maker.pem');
  writeFileSync(key, maker.privateKey.export({ format: 'pem', type: 'pkcs8' }));
  const printBridge = join(folder, 'print-bridge.exe');
  // Left empty, as the tests ask whether it is in the package and don't run it.
  writeFileSync(printBridge, '');
  const packing = spawn(process.execPath, ['tools/run.mjs', 'package', join(folder, 'first')], {
    env: {
      ...process.env,
      NODE_ENV: 'production',
      TARLEMO_UPDATE_KEY: key,
      TARLEMO_PRINT_BRIDGE: printBridge,
      VITE_UPDATE_FEED: `https://127.0.0.1:${port}/update.json`,
      VITE_UPDATE_KEY: maker.publicKey.export({ format: 'der', type: 'spki' }).toString('base64'),
    },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  // The exit code and the signal: it ended by itself and without an error. What it writes to its
  // error output appears in that of the tests.
  expect(await once(packing, 'exit')).toEqual([0, null]);
  await installArchive(archive, program);
}

// The same program under a higher number.
function offerNext(next: string) {
  const copy = join(folder, 'next', 'Tarlemo-Pos');
  cpSync(program, copy, { recursive: true });
  // The installed program lies in a folder named after its version, beside the launcher. The
  // number therefore has to change in the folder's name and inside the two files below.
  renameSync(join(copy, version), join(copy, next));
  // Replaces the first mention of the number in each file and leaves any others as they are.
  for (const file of [join(copy, LAUNCHER), join(copy, next, 'app', 'service', 'main.js')]) {
    writeFileSync(file, readFileSync(file, 'utf8').replace(version, next));
  }
  const archive = join(folder, 'feed', `Tarlemo-Pos-${next}.zip`);
  mkdirSync(join(folder, 'feed'));
  zipFolder(copy, archive);
  // Signed with the key whose public half is in the installed program. The archive is finished by
  // now, and update.json follows it, so no update is offered before it can be fetched.
  const update = signUpdate(archive, next, maker.privateKey);
  writeFileSync(join(folder, 'feed', 'update.json'), JSON.stringify(update));
}

test('the maker signs what was packaged, the printer helper of Windows among it', () => {
  expect(readdirSync(join(program, version, 'app'))).toContain('print-bridge.exe');
  const signed = JSON.parse(readFileSync(join(folder, 'first', 'update.json'), 'utf8'));
  // An Ed25519 signature has no chance in it: the same key over the same bytes gives the same
  // result, so signing once more must give an equal file.
  expect(signed).toEqual(signUpdate(archive, version, maker.privateKey));
});

unixTest('without a browser a text on the screen says where to get one', async () => {
  const tools = join(folder, 'tools');
  mkdirSync(tools);
  // This folder becomes the whole PATH. It holds these three commands and the opener below, and so
  // no browser.
  for (const tool of ['dirname', 'readlink', 'cp']) symlinkSync(`/usr/bin/${tool}`, join(tools, tool));
  const shown = join(folder, 'shown');
  // Instead of opening the page it is given, this keeps a copy where the test can read it.
  writeFileSync(join(tools, 'xdg-open'), `#!/bin/sh\ncp "$1" "${shown}"\n`, { mode: 0o755 });

  // The launcher must end by itself with code 1, so that a failed start can be told from a good
  // one.
  expect(await once(open({ PATH: tools }), 'exit')).toEqual([1, null]);
  await soon(() => expect(readFileSync(shown, 'utf8')).toContain('https://www.google.com/chrome'));
});

test('a packaged program opens by itself and updates itself to the next version', async () => {
  open({
    PATH: process.env.PATH,
    ...(isUnix && { TARLEMO_BROWSER: join(folder, 'browser') }),
    DAZAZEDERE_DEVTOOLS_PORT: '0',
    NODE_EXTRA_CA_CERTS: certificate,
  });
  // The window is found through the data folder, since the port isn't known beforehand.
  const first = await connectToWindow(dataFolder);
  await first.page.getByRole('textbox', { name: 'Şifre' }).waitFor();
  expect(await first.page.evaluate(() => dazazedere.update.status())).toMatchObject({
    currentVersion: version,
  });
  // The height that the browser keeps for itself. A program window has none, so a warning bar
  // would show as a number above 0.
  const hidden = 'outerHeight - innerHeight';
  expect(await first.page.evaluate(hidden), 'covered by a warning of the browser').toBe(0);

  // Laid down after the first version is open, so it is found by the check and not at the start.
  offerNext('999.0.0');
  await first.page.evaluate(() => dazazedere.update.check());
  const state = async () => (await first.page.evaluate(() => dazazedere.update.status())).state;
  await expect.poll(state).toBe('downloaded');
  // The promise is dropped on purpose. Installing closes this very window, and waiting for an
  // answer from it would end in an error.
  await first.page.evaluate(() => void dazazedere.update.install());
  // Nothing but the new version and the launcher is left: the old version's folder must have been
  // cleared away.
  await expect.poll(() => readdirSync(program).sort()).toEqual(['999.0.0', LAUNCHER]);

  // The update opens a window of its own; the first connection is of no use any more.
  const second = await connectToWindow(dataFolder);
  await second.page.getByRole('textbox', { name: 'Şifre' }).waitFor();
  expect(await second.page.evaluate(() => dazazedere.update.status())).toMatchObject({
    currentVersion: '999.0.0',
  });
});
