import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { DATA_FOLDER_NAME } from '@shell/app-data-folder';
import { storePracticeSettings } from '../../tests/practice-settings';

type Start = {
  display: string;
  folder: string;
  screen: { shows(colour: string, x: number, y: number): Promise<void> };
};

// What the yardstick for the first usable screen starts: the program that `npm start` built last.
export default async function startProgram({ display, folder, screen }: Start) {
  storePracticeSettings(join(folder, DATA_FOLDER_NAME), '');
  const service = spawn(process.execPath, [join('dist', 'program', 'service', 'practice-service.js')], {
    env: { ...process.env, DISPLAY: display, PRACTICE_FOLDER: folder },
    stdio: 'ignore',
  });
  // The panel of the sign-in form, below its links.
  await screen.shows('1b1e23', 300, 594);
  return async () => {
    service.kill();
    await once(service, 'exit');
  };
}
