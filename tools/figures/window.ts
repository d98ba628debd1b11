import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';

type Start = {
  display: string;
  folder: string;
  screen: { shows(colour: string, x: number, y: number): Promise<void> };
};

// What the yardstick for the first usable screen starts: the program that `npm start` built last, as on a new till.
export default async function startProgram({ display, folder, screen }: Start) {
  const env: NodeJS.ProcessEnv = { ...process.env, DISPLAY: display, PRACTICE_FOLDER: folder };
  // Build machines name certificates of their own, and Node.js reads them all before it begins. A till has none.
  delete env.NODE_EXTRA_CA_CERTS;
  const service = spawn(process.execPath, [join('dist', 'program', 'service', 'practice-service.js')], {
    env,
    stdio: 'ignore',
  });
  // The panel of the sign-in form, below its links.
  await screen.shows('1b1e23', 300, 594);
  return async () => {
    service.kill();
    await once(service, 'exit');
  };
}
