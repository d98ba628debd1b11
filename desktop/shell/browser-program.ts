import { accessSync, constants } from 'node:fs';
import { posix, win32 } from 'node:path';

const ON_PATH = [
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
  'chromium',
  'chromium-browser',
];
const MAC = ['Google Chrome', 'Microsoft Edge', 'Chromium'];
const WINDOWS = ['Google\\Chrome\\Application\\chrome.exe', 'Microsoft\\Edge\\Application\\msedge.exe'];

type Computer = { platform: NodeJS.Platform; env: NodeJS.ProcessEnv; canRun(file: string): boolean };

const thisComputer: Computer = {
  platform: process.platform,
  env: process.env,
  canRun(file) {
    try {
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  },
};

function usualPlaces({ platform, env }: Computer): string[] {
  if (platform === 'darwin') return MAC.map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);
  if (platform === 'win32') {
    const roots = [env.ProgramFiles, env['ProgramFiles(x86)'], env.LOCALAPPDATA].filter((root) => root);
    return WINDOWS.flatMap((name) => roots.map((root) => win32.join(root as string, name)));
  }
  const folders = (env.PATH ?? '').split(':').filter((folder) => folder);
  return ON_PATH.flatMap((name) => folders.map((folder) => posix.join(folder, name)));
}

// The browser that draws our window: the one that `TARLEMO_BROWSER` names, else one that this computer has.
export function findBrowser(computer = thisComputer): string | null {
  return computer.env.TARLEMO_BROWSER || (usualPlaces(computer).find(computer.canRun) ?? null);
}
