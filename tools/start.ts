// npm start                    a practice run: a restaurant, its cloud and its printer, all on this computer
// npm start -- https://…       a till of its own, against that cloud
import { mkdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { join, resolve } from 'node:path';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import { drawPaper } from '@service/printing/documents/fixtures/draw-paper';
import { appDataFolder, DATA_FOLDER_NAME, SOURCES_DATA_FOLDER_NAME } from '@shell/app-data-folder';
import { claimDataFolder, showRunning } from '@shell/single-instance';
import { startPracticePrinter } from '../practice/printer';
import { practicePrinters, storeCloudAddress, storePracticeSettings } from '../practice/settings';
import { startCloud } from '../practice-cloud/cloud';
import { PRACTICE_USER } from '../practice-cloud/core/accounts';
import { startPracticeRun } from '../practice-cloud/practice-run';
import { needBrowser } from './browser';
import { buildProgram } from './build';
import { BUILT, runService } from './run-service';

const PRACTICE = resolve('dist', 'practice');
const [cloudAddress] = process.argv.slice(2);
/**
 * With an address the data outlives the run. Without one it lies inside PRACTICE, which practise
 * removes before and after its run.
 */
const dataFolder = cloudAddress
  ? join(appDataFolder(), SOURCES_DATA_FOLDER_NAME)
  : join(PRACTICE, DATA_FOLDER_NAME);

// A running program keeps its files and its address.
async function isOpen(): Promise<boolean> {
  mkdirSync(BUILT, { recursive: true });
  // The claim is on the folder of the build, since both kinds of start build into BUILT. If it
  // fails, the answer is true without a look at dataFolder.
  const isFirstHere = await claimDataFolder(BUILT, () => showRunning(dataFolder));
  return !isFirstHere || showRunning(dataFolder);
}

/**
 * Tries the port by listening on it for a moment. Any error counts as taken. The answer false
 * waits for close, so the port is free again by then.
 */
const isTaken = (port: number) =>
  new Promise<boolean>((resolve) => {
    const server = createServer().on('error', () => resolve(true));
    server.listen(port, '127.0.0.1', () => server.close(() => resolve(false)));
  });

async function whyNot(): Promise<string | null> {
  const { DAZAZEDERE_DEVTOOLS_PORT: port } = process.env;
  if (cloudAddress && !/^https?:\/\/./.test(cloudAddress)) {
    return `A cloud's address begins with https://, which ${cloudAddress} doesn't.`;
  }
  if (await isOpen()) return 'Tarlemo Pos is already open. Close it before you start it again.';
  if (port && (await isTaken(Number(port)))) {
    return `Port ${port}, which DAZAZEDERE_DEVTOOLS_PORT names, is taken.`;
  }
  return null;
}

// Narrow and wide paper come out of the same practice printer.
function showPaper(paper: Buffer) {
  // A single line of 33 characters is enough to have the whole paper drawn 48 wide.
  const isWide = previewEscPos(paper).lines.some((line) => line.length > 32);
  // How each line is set stands beside the paper, for tests.
  console.log(drawPaper(paper, isWide ? 48 : 32).replace(/│ [^│]+$/gm, '│'));
}

async function practise() {
  // dataFolder lies in here, so this must come before the settings are stored, and after isOpen
  // has found no running program that still uses these files.
  rmSync(PRACTICE, { recursive: true, force: true });
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter(showPaper)]);
  startPracticeRun(cloud);
  storePracticeSettings(dataFolder, cloud.address);
  console.log(`Sign in as ${PRACTICE_USER.username} with the password ${PRACTICE_USER.password}.`);
  console.log('Then a customer calls, and an order arrives from a platform. What is printed appears here.');

  await runService('practice-service.js', {
    PRACTICE_FOLDER: PRACTICE,
    PRACTICE_PRINTERS: practicePrinters(printer.port),
  });
  await Promise.all([cloud.close(), printer.turnOff()]);
  // Comes after the cloud and the printer have closed; the retries help where a file is still held
  // for a moment.
  rmSync(PRACTICE, { recursive: true, force: true, maxRetries: 5 });
}

async function work(address: string) {
  storeCloudAddress(dataFolder, address);
  console.log(`The program works against ${address} and keeps its data in ${dataFolder}.`);
  await runService('main.js');
}

const obstacle = await whyNot();
if (obstacle) {
  console.error(obstacle);
  process.exit(1);
}
needBrowser();
console.log('Building the program; this takes a few seconds.');
await buildProgram(BUILT);
// Only a notice: the program starts all the same. Either variable, for X11 or for Wayland, is
// enough to count as a display.
if (process.platform === 'linux' && !process.env.DISPLAY && !process.env.WAYLAND_DISPLAY) {
  console.log(
    'There is no display here, so the window stays unseen; npm run screenshot takes pictures of it.',
  );
}
await (cloudAddress ? work(cloudAddress) : practise());
