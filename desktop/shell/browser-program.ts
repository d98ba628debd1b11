import { accessSync, constants } from 'node:fs';
import { posix, win32 } from 'node:path';

const LINUX = [
  'google-chrome',
  'google-chrome-stable',
  'microsoft-edge',
  'microsoft-edge-stable',
  'chromium',
  'chromium-browser',
];
// A Mac hands links to the Chrome that runs, which would be ours, and that closes them.
const MAC = ['Microsoft Edge', 'Chromium', 'Google Chrome'];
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

const onPath = ({ env }: Computer, names: readonly string[]) => {
  const folders = (env.PATH ?? '').split(':').filter((folder) => folder);
  return names.flatMap((name) => folders.map((folder) => posix.join(folder, name)));
};

function usualPlaces(computer: Computer): string[] {
  const { platform, env } = computer;
  if (platform === 'darwin') return MAC.map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);
  if (platform === 'win32') {
    const roots = [env.ProgramFiles, env['ProgramFiles(x86)'], env.LOCALAPPDATA].filter((root) => root);
    return WINDOWS.flatMap((name) => roots.map((root) => win32.join(root as string, name)));
  }
  return onPath(computer, LINUX);
}

// The browser that draws our window: the one that `TARLEMO_BROWSER` names, else one that this computer has.
export function findBrowser(computer = thisComputer): string | null {
  const named = computer.env.TARLEMO_BROWSER;
  const places = named ? [named, ...onPath(computer, [named])] : usualPlaces(computer);
  return places.find(computer.canRun) ?? null;
}
