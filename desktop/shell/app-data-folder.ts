import { homedir } from 'node:os';
import { join } from 'node:path';

// Where programs keep what belongs to this user of the computer.
export function appDataFolder(): string {
  if (process.platform === 'win32') return process.env.APPDATA ?? join(homedir(), 'AppData', 'Roaming');
  if (process.platform === 'darwin') return join(homedir(), 'Library', 'Application Support');
  return process.env.XDG_CONFIG_HOME || join(homedir(), '.config');
}

export const DATA_FOLDER_NAME = 'tarlemo-pos';
// A program that runs from its sources works with another cloud than the till that is installed here.
export const SOURCES_DATA_FOLDER_NAME = 'tarlemo-pos-sources';
