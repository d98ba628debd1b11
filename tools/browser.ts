import { spawnSync } from 'node:child_process';
import { findBrowser } from '@shell/browser-program';

const succeeds = (program: string, ...args: string[]) =>
  spawnSync(program, args, { stdio: 'ignore' }).status === 0;

// How this user may install Debian's packages, if at all.
function aptGet(): string[] | null {
  if (!succeeds('apt-get', '--version')) return null;
  if (process.getuid?.() === 0) return ['apt-get'];
  return succeeds('sudo', '-n', 'true') ? ['sudo', '-n', 'apt-get'] : null;
}

function installChromium([program, ...args]: string[]) {
  console.log('Installing Chromium for the window.');
  const run = (...step: string[]) => spawnSync(program!, [...args, '-qq', ...step], { stdio: 'inherit' });
  run('update');
  run('install', '-y', '--no-install-recommends', 'chromium', 'chromium-l10n');
}

// The window needs a browser. Where this user may install Debian's, that is done; else a line says what to install.
export function needBrowser() {
  if (findBrowser()) return;
  const installer = process.env.TARLEMO_BROWSER ? null : aptGet();
  if (installer) installChromium(installer);
  if (findBrowser()) return;
  const { TARLEMO_BROWSER: named } = process.env;
  console.error(
    named
      ? `There is no program ${named}, which TARLEMO_BROWSER names.`
      : 'The window needs a browser: install Google Chrome, Microsoft Edge or Chromium, or name one in TARLEMO_BROWSER.',
  );
  process.exit(1);
}
