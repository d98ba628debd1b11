// npm start                    a practice run: a restaurant, its cloud and its printer, all on this computer
// npm start -- https://…       the till itself, against that cloud
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { drawPaper } from '@service/printing/documents/fixtures/draw-paper';
import { appDataFolder, DATA_FOLDER_NAME } from '@shell/app-data-folder';
import { PRACTICE_USER } from '../practice-cloud/accounts';
import { startCloud } from '../practice-cloud/cloud';
import { startPracticeRun } from '../practice-cloud/practice-run';
import { startPracticePrinter } from '../tests/practice-printer';
import { practicePrinters, storeCloudAddress, storePracticeSettings } from '../tests/practice-settings';
import { needBrowser } from './browser';
import { buildProgram } from './build';

const BUILT = join('dist', 'program');

function runService(entry: string, env: NodeJS.ProcessEnv = {}): Promise<number> {
  const service = spawn(process.execPath, ['--enable-source-maps', join(BUILT, 'service', entry)], {
    env: { ...process.env, ...env },
    stdio: 'inherit',
  });
  process.on('SIGTERM', () => service.kill());
  return new Promise((resolve) => service.once('exit', (code) => resolve(code ?? 1)));
}

// Narrow and wide paper come out of the same practice printer.
function showPaper(paper: Buffer) {
  const isWide = previewEscPos(paper).lines.some((line) => line.length > 32);
  console.log(drawPaper(paper, isWide ? 48 : 32));
}

async function practise(): Promise<number> {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-practice-'));
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter(showPaper)]);
  startPracticeRun(cloud);
  storePracticeSettings(join(folder, DATA_FOLDER_NAME), cloud.address);
  console.log(`Sign in as ${PRACTICE_USER.username} with the password ${PRACTICE_USER.password}.`);

  const exitCode = await runService('practice-service.js', {
    PRACTICE_FOLDER: folder,
    PRACTICE_PRINTERS: practicePrinters(printer.port),
  });
  await Promise.all([cloud.close(), printer.turnOff()]);
  rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
  return exitCode;
}

function work(cloudAddress: string): Promise<number> {
  storeCloudAddress(join(appDataFolder(), DATA_FOLDER_NAME), cloudAddress);
  return runService('main.js');
}

needBrowser();
await buildProgram(BUILT);
if (process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY) {
  console.log('There is no display here, so the window stays unseen. Ctrl+C ends the program.');
}
// Ctrl+C reaches the service too, and this process ends with it.
process.on('SIGINT', () => {});
const [cloudAddress] = process.argv.slice(2);
process.exitCode = await (cloudAddress ? work(cloudAddress) : practise());
