// Runs before anything is installed: Node.js's own modules only.
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

const root = join(import.meta.dirname, '..');
const isWindows = process.platform === 'win32';

function npm(...args) {
  const options = { cwd: root, stdio: 'inherit', shell: isWindows };
  const { status } = spawnSync(isWindows ? 'npm.cmd' : 'npm', [...args, '--loglevel=error'], options);
  if (status === 0) return;
  console.error('npm could not install what the program needs; it says above why.');
  process.exit(1);
}

function versionIn(folder) {
  try {
    return JSON.parse(readFileSync(join(root, folder, 'package.json'), 'utf8')).version;
  } catch {
    return undefined;
  }
}

// Packages for other systems are optional in the lock file and may be absent.
function isInstalled() {
  const { packages } = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8'));
  return Object.entries(packages).every(
    ([folder, { version, optional }]) => folder === '' || optional || versionIn(folder) === version,
  );
}

// SQLite is compiled for one version of Node.js.
function databaseLoads() {
  try {
    const Database = createRequire(import.meta.url)('better-sqlite3');
    new Database(':memory:').close();
    return true;
  } catch {
    return false;
  }
}

export function setUp() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`Tarlemo Pos needs Node.js 20.19 or later; this is ${process.versions.node}.`);
    process.exit(1);
  }
  if (!isInstalled()) {
    console.log('Installing what the program needs; the database is compiled, which takes a few minutes.');
    npm('ci', '--no-audit', '--no-fund');
  }
  if (!databaseLoads()) npm('rebuild', 'better-sqlite3');
}
