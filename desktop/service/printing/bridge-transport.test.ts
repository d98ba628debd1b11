/*
 * Runs the transport against real child processes: small Node scripts, written under the helper's
 * name into a temporary folder, play the print bridge. Elsewhere than on Windows their first line
 * names the Node program and the file mode lets them start; on Windows spawnScript hands them to
 * Node. The tests follow the document and queue name into the helper, its exit code and stderr
 * back into a PrintError, and the choice of which helper is started.
 */
import { type SpawnOptions, spawn } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { Socket } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { PrinterSettings } from '@shared/device/device-settings';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { BridgeTransport, isBridgeExePath } from './bridge-transport';
import { createPrinterTransport } from './printer-transports';

let folder: string;
// Each test gets a folder of its own, which also serves as the resources folder where the
// transport looks for its helper.
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'pos-bridge-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

// Stands in for the Windows program that ships beside ours. Windows itself starts no script as a program.
const spawnScript = (script: string, args: readonly string[], options: SpawnOptions) =>
  spawn(process.execPath, [script, ...args], options);

/**
 * A function, because the folder is known only once beforeEach has run.
 */
const world = () => ({
  spawn: process.platform === 'win32' ? (spawnScript as typeof spawn) : spawn,
  shell: { program: { resourcesFolder: folder } },
});
/**
 * Holds a zero byte and 0xff, which is not valid UTF-8, so passing the document on as text would
 * change it and fail the comparison.
 */
const receipt = Buffer.from([0x1b, 0x40, 0x00, 0xff, 0x0a]);

function installHelper(script: string, path = join(folder, 'print-bridge.exe')) {
  writeFileSync(path, `#!${process.execPath}\n${script}\n`, { mode: 0o755 });
  return path;
}

test('the helper gets the queue by name and the document byte for byte', async () => {
  // The helper inherits the working directory of the test run, so it first moves to its own
  // folder; else the two files would land elsewhere. Dropping two arguments leaves out Node and
  // the script path.
  installHelper(`
    const { createWriteStream, writeFileSync } = require('node:fs');
    process.chdir(require('node:path').dirname(process.argv[1]));
    process.stdin.pipe(createWriteStream('paper'));
    writeFileSync('arguments', JSON.stringify(process.argv.slice(2)));
  `);

  await new BridgeTransport(' Kasa & Mutfak ', '', world()).print(receipt);

  expect(readFileSync(join(folder, 'paper'))).toEqual(receipt);
  expect(JSON.parse(readFileSync(join(folder, 'arguments'), 'utf8'))).toEqual(['--printer', 'Kasa & Mutfak']);
});

// Codes 2 and 3 and Win32 errors 5 and 1801 mean a wrong setup, which another try won't mend.
// 18011 guards the word boundary in that pattern: without it, the leading 1801 would match. A
// helper that kills itself is told by its exit code, not as a timeout, because the transport
// didn't send the signal.
test.each([
  {
    script: 'process.exit(3)',
    message: 'exited with code 3 for queue "Kasa": no stderr output',
    retriable: false,
  },
  {
    script: 'console.error("Win32 error 1801"); process.exit(1)',
    message: 'Win32 error 1801',
    retriable: false,
  },
  {
    script: 'console.error("Win32 error 18011"); process.exit(1)',
    message: 'Win32 error 18011',
    retriable: true,
  },
  {
    script: 'process.kill(process.pid, "SIGKILL")',
    message: `exited with code ${process.platform === 'win32' ? 1 : null}`,
    retriable: true,
  },
  {
    script: 'setTimeout(() => {}, 60_000)',
    timeoutMs: 200,
    message: 'timed out after 200ms (queue "Kasa")',
    retriable: true,
  },
])(
  '"$script" fails, and can be tried again: $retriable',
  async ({ script, timeoutMs, message, retriable }) => {
    installHelper(script);
    // More than fits into the pipe, so that writing to a helper that has ended fails too.
    const print = new BridgeTransport('Kasa', '', world(), timeoutMs).print(Buffer.alloc(1024 * 1024));
    // Both expectations wait for the same promise, so the helper runs once.
    await expect(print).rejects.toThrow(message);
    await expect(print).rejects.toMatchObject({ name: 'PrintError', retriable });
  },
);

test('a helper that is missing or no program is a fault of the installation', async () => {
  // Uses the real spawn on Windows too. Through spawnScript Node itself would start, and a missing
  // helper would look like a failing script.
  const print = () => new BridgeTransport('Kasa', '', { ...world(), spawn }).print(receipt);
  await expect(print()).rejects.toMatchObject({
    message: expect.stringContaining(`print-bridge.exe not found at ${folder}`),
    retriable: false,
  });
  // Now the file exists but can't be started, so the cause is not ENOENT and the other message is
  // chosen.
  writeFileSync(join(folder, 'print-bridge.exe'), 'no program');
  await expect(print()).rejects.toMatchObject({
    message: expect.stringContaining('failed to start print bridge at'),
    retriable: false,
  });
  expect(() => new BridgeTransport(' ', '', world())).toThrow('queue name is not configured');
});

// The shipped helper exits with 2 and the configured one reads its input and ends well, so the
// outcome tells which of them ran.
test('only a development run starts the helper that the settings name', async () => {
  installHelper('process.exit(2)');
  const own = mkdtempSync(join(folder, 'own-'));
  const bridgePath = installHelper('process.stdin.resume()', join(own, 'print-bridge.exe'));
  const printer: PrinterSettings = {
    transport: 'bridge',
    host: '',
    port: 9100,
    queueName: 'Kasa',
    bridgePath,
    cols: 32,
    codepage: 13,
  };
  const run = (packaged: boolean) =>
    createPrinterTransport(printer, {
      ...world(),
      packaged,
      connect: () => new Socket(),
      addressOf: async () => '',
    }).print(receipt);

  await run(false);
  await expect(run(true)).rejects.toThrow('exited with code 2');
});

// Two leading slashes of either kind, even mixed, count as a network share. The name is compared
// without regard to case, and a relative path is refused.
test.each([
  ['C:\\Program Files\\Pos\\Print-Bridge.EXE', true],
  ['/opt/pos/print-bridge.exe', true],
  ['\\\\server\\share\\print-bridge.exe', false],
  ['//server/share/print-bridge.exe', false],
  ['\\/server/share/print-bridge.exe', false],
  ['resources\\print-bridge.exe', false],
  ['C:\\Windows\\System32\\cmd.exe', false],
])('the helper may be at %s: %s', (path, expected) => expect(isBridgeExePath(path)).toBe(expected));
