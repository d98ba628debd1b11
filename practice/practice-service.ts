import { appendFileSync } from 'node:fs';
import { launch } from '@service/launch';
import { realWorld } from '@service/world';
import { liveAheadHere } from './clock';
import { practiceNetwork } from './network';

liveAheadHere(Number(process.env.PRACTICE_AHEAD_MS ?? 0));
process.on('message', liveAheadHere);

const world = realWorld({
  appDataFolder: process.env.PRACTICE_FOLDER as string,
  // Nobody listens there, and only this computer is reached without it.
  browserFlags: ['--proxy-server=127.0.0.1:1'],
});
// On Windows no script can stand in for the program that opens links.
const opened = process.env.PRACTICE_OPENED;
if (opened) {
  Object.assign(world.shell, { openOutside: async (url: string) => appendFileSync(opened, `${url}\n`) });
}
// Whoever started it was killed, and the practice cloud and printer with it.
process.once('disconnect', () => world.shell.quit());
await launch({ ...world, ...practiceNetwork });
