// npm run package [-- FOLDER]: makes the program for this kind of computer, with all that it needs, as
// dist/package/Tarlemo-Pos-VERSION.zip. TARLEMO_PRINT_BRIDGE names the helper that reaches USB printers on Windows. With
// TARLEMO_UPDATE_KEY, the file of the maker's private key, it also writes update.json, which the update feed serves beside
// the archive.
import {
  chmodSync,
  copyFileSync,
  cpSync,
  existsSync,
  readdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import tls from 'node:tls';
import { BRIDGE_EXE_NAME } from '@service/printing/bridge-transport';
import { LAUNCHER } from '@shell/launcher';
import { version } from '../package.json';
import { buildProgram } from './build';
import { signUpdate } from './sign-update';
import { zipFolder } from './zip';

// What can't be bundled: it brings machine code.
const NATIVE = ['better-sqlite3', 'bindings', 'file-uri-to-path', '@napi-rs'];
const NEVER_RUN = /^(deps|src|obj.*|test|test_extension\.node)$/;

type Locked = { packages: Record<string, { dev?: boolean }> };

function copyNative(target: string) {
  for (const name of NATIVE) {
    cpSync(join('node_modules', name), join(target, name), {
      recursive: true,
      filter: (file) =>
        !NEVER_RUN.test(basename(file)) &&
        (statSync(file).isDirectory() || /\.(js|node)$|package\.json$/.test(file)),
    });
  }
}

// The key store's module needs a library that a new Windows hasn't, and finds it only beside itself.
function copyWindowsRuntime(modules: string) {
  const name = 'vcruntime140.dll';
  const module = join(modules, '@napi-rs', `keyring-win32-${process.arch}-msvc`);
  copyFileSync(join(process.env.SystemRoot ?? '', 'System32', name), join(module, name));
}

const licencesIn = (folder: string) =>
  (existsSync(folder) ? readdirSync(folder, { withFileTypes: true }) : [])
    .filter((entry) => entry.isFile() && /^(licen[cs]e|notice|copying)\b/i.test(entry.name))
    .map(({ name }) => readFileSync(join(folder, name), 'utf8').trim());

// Where its archives and Linux packages keep it.
function nodeLicence(): string {
  const folder = dirname(process.execPath);
  const places = [folder, dirname(folder), join(dirname(folder), 'share', 'doc', 'nodejs')];
  const [licence] = places.flatMap(licencesIn);
  if (!licence) console.warn('The licence of Node.js is not beside it: add it to LICENSES.txt.');
  return licence ?? '';
}

// Of everything that the program is made of.
function licences(): string {
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8')) as Locked;
  const texts = Object.entries(packages).flatMap(([folder, { dev }]) => {
    // Those of other systems aren't installed.
    if (!folder || dev || !existsSync(folder)) return [];
    const name = folder.replace(/^.*node_modules\//, '');
    const found = licencesIn(folder);
    if (found.length === 0) console.warn(`${name} brings no licence: add it to LICENSES.txt.`);
    return found.map((text) => `${name}\n\n${text}`);
  });
  return [`Node.js\n\n${nodeLicence()}`, ...texts].join(`\n\n${'-'.repeat(80)}\n\n`);
}

// Opens no terminal's window. Whoever opens it inside the archive gets this file alone unpacked. Windows reads it in the
// computer's own letters.
const WINDOWS_LAUNCHER = String.raw`var folder = WScript.ScriptFullName.replace(/[^\\]+$/, '${version}');
if (new ActiveXObject('Scripting.FileSystemObject').FolderExists(folder))
  new ActiveXObject('WScript.Shell').Run('"' + folder + '\\node.exe" "' + folder + '\\app\\service\\main.js"', 0);
else WScript.Echo('\u00d6nce .zip dosyas\u0131n\u0131n tamam\u0131n\u0131 bir klas\u00f6re \u00e7\u0131kar\u0131n.');
`;
// Staff have allowed the launcher; a Mac would still refuse each program and module that was downloaded with it.
const ON_A_MAC = `xattr -dr com.apple.quarantine "$folder" 2> /dev/null
echo 'Bu pencereyi kapatmayın: Tarlemo Pos da kapanır.'
`;
// Before macOS 12.3 "readlink" knows no "-f".
const SHELL_LAUNCHER = `#!/bin/sh
folder=$(dirname "$(readlink -f "$0" 2> /dev/null || echo "$0")")/${version}
${process.platform === 'darwin' ? ON_A_MAC : ''}exec "$folder/node" "$folder/app/service/main.js" "$@"
`;

const [target = join('dist', 'package')] = process.argv.slice(2);
const folder = join(target, 'Tarlemo-Pos');
// The next version gets its own beside it.
const own = join(folder, version);
const app = join(own, 'app');
const archive = join(target, `Tarlemo-Pos-${version}.zip`);
const feed = join(target, 'update.json');
for (const old of [folder, archive, feed]) rmSync(old, { recursive: true, force: true });

const { TARLEMO_PRINT_BRIDGE: printBridge, TARLEMO_UPDATE_KEY: key } = process.env;
if (printBridge ? !existsSync(printBridge) : process.platform === 'win32') {
  console.error(
    `TARLEMO_PRINT_BRIDGE must name the file of ${BRIDGE_EXE_NAME}: without it no USB printer prints.`,
  );
  process.exit(1);
}
if ((process.config.variables as { node_shared?: boolean }).node_shared) {
  console.warn(
    'This Node.js needs libraries that other computers may lack: package with one from nodejs.org.',
  );
}
if (process.platform === 'win32' && !('setDefaultCACertificates' in tls)) {
  console.warn(
    'This Node.js knows no certificates of Windows: where an antivirus program reads https along, the program never reaches its cloud. Package with the newest Node.js 24.',
  );
}
await buildProgram(app, 'packaged');
copyNative(join(app, 'node_modules'));
if (process.platform === 'win32') copyWindowsRuntime(join(app, 'node_modules'));
if (printBridge) copyFileSync(printBridge, join(app, BRIDGE_EXE_NAME));
writeFileSync(join(app, 'package.json'), '{ "type": "module" }\n');
copyFileSync(process.execPath, join(own, process.platform === 'win32' ? 'node.exe' : 'node'));
writeFileSync(join(own, 'LICENSES.txt'), licences());
writeFileSync(join(folder, LAUNCHER), process.platform === 'win32' ? WINDOWS_LAUNCHER : SHELL_LAUNCHER);
chmodSync(join(folder, LAUNCHER), 0o755);
zipFolder(folder, archive);
rmSync(folder, { recursive: true });
console.log(archive);

if (key) {
  writeFileSync(feed, JSON.stringify(signUpdate(archive, version, readFileSync(key))));
  console.log(feed);
}
