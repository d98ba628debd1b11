import { spawn } from 'node:child_process';

// The address stands alone in its argument and meets no shell that could read more into it.
const OPENERS: Partial<Record<NodeJS.Platform, readonly [string, ...string[]]>> = {
  win32: ['rundll32', 'url.dll,FileProtocolHandler'],
  darwin: ['open'],
};

// The computer's own browser, telephone or mail program opens it, or whatever shows a file.
export function openOutside(url: string, platform = process.platform, run = spawn): Promise<void> {
  const [program, ...args] = OPENERS[platform] ?? ['xdg-open'];
  return new Promise((resolve, reject) => {
    const opener = run(program, [...args, url], { stdio: 'ignore', detached: true, windowsHide: true });
    opener.once('error', reject);
    opener.once('exit', (code) => (code ? reject(new Error(`${program} ended with ${code}`)) : resolve()));
    opener.unref();
  });
}
