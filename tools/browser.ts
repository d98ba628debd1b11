import { execFileSync } from 'node:child_process';
import { findBrowser } from '@shell/browser-program';

const succeeds = (program: string, ...args: string[]) => {
  try {
    execFileSync(program, args, { stdio: 'ignore' });
    return true;
  } catch {
    return false;
  }
};

// The window needs a browser. Where this user may install Debian's, that is done; else a line says what to install.
export function needBrowser() {
  if (findBrowser()) return;
  const asRoot = process.getuid?.() === 0 ? [] : succeeds('sudo', '-n', 'true') ? ['sudo', '-n'] : null;
  if (asRoot && succeeds('apt-get', '--version')) {
    console.log('Installing Chromium for the window.');
    const aptGet = (...args: string[]) =>
      execFileSync('env', [...asRoot, 'apt-get', ...args], { stdio: 'inherit' });
    aptGet('update', '-qq');
    aptGet('install', '-y', '-qq', '--no-install-recommends', 'chromium');
  }
  if (findBrowser()) return;
  console.error(
    'The window needs a browser: install Google Chrome, Microsoft Edge or Chromium, or name one in TARLEMO_BROWSER.',
  );
  process.exit(1);
}
