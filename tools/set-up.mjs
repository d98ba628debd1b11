// Installs what is missing. Runs before anything is installed, on any Node.js: its own modules only.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync, rmdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const isWindows = process.platform === 'win32';

// The compiler's make takes the first blank in our path for its end, and leaves an empty folder of that name.
const [cutPath] = root.split(' ');
const cutPathIsOurs = !existsSync(cutPath);
function clearUp() {
  if (!cutPathIsOurs) return;
  try {
    rmdirSync(cutPath);
  } catch {
    // Nothing was compiled, or it isn't empty.
  }
}

async function npm(...args) {
  const installer = spawn(isWindows ? 'npm.cmd' : 'npm', [...args, '--loglevel=error'], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: isWindows,
    detached: !isWindows,
  });
  // After Ctrl+C npm would go on for ten seconds and meet the next start. So it ends by our hand, with all that it started.
  const end = () => {
    if (isWindows) spawnSync('taskkill', ['/pid', String(installer.pid), '/t', '/f']);
    else process.kill(-installer.pid, 'SIGKILL');
    clearUp();
    process.exit(1);
  };
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP'];
  for (const signal of signals) process.on(signal, end);
  const status = await new Promise((ended) => installer.on('error', ended).on('exit', ended));
  for (const signal of signals) process.off(signal, end);
  clearUp();
  if (status === 0) return;
  console.error('npm could not install what the program needs; it says above why.');
  process.exit(1);
}

const packagesIn = (file) => JSON.parse(readFileSync(`${root}/${file}`, 'utf8')).packages;

// npm notes last what it has installed. Packages for other systems are optional and may be absent.
function isInstalled() {
  try {
    const installed = packagesIn('node_modules/.package-lock.json');
    return Object.entries(packagesIn('package-lock.json')).every(
      ([folder, { version, optional }]) => !folder || optional || installed[folder]?.version === version,
    );
  } catch {
    return false;
  }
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

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Tarlemo Pos needs Node.js 20.19 or later; this is ${process.versions.node}.`);
  process.exit(1);
}
if (!isInstalled()) {
  console.log(
    'Installing what the program needs. Where the database has to be compiled, this takes a few minutes.',
  );
  await npm('ci', '--no-audit', '--no-fund');
}
if (!databaseLoads()) await npm('rebuild', 'better-sqlite3');
