import { rmSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';

// A browser writes into its profile until its last process has ended, a moment after its service.
export async function removeFolder(folder: string) {
  for (let triesLeft = 50; ; triesLeft -= 1) {
    try {
      return rmSync(folder, { recursive: true, force: true });
    } catch (error) {
      if (triesLeft === 0) {
        // There the files that this process has left open stay until it ends.
        if (process.platform === 'win32') return;
        throw error;
      }
      await setTimeout(100);
    }
  }
}
