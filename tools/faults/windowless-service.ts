import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { launch } from '@service/launch';
import { DATA_FOLDER_NAME } from '@shell/app-data-folder';
import { FakeShell } from '@shell/shell.fake';
import { practiceNetwork } from '../../practice/network';
import type { CallToTill, WordFromTill } from './windowless-till';

// The whole service, but instead of a page whoever started this process calls it. So it can be killed hundreds of times
// in a minute.
const appDataFolder = process.env.PRACTICE_FOLDER as string;
const shell = Object.assign(new FakeShell(), {
  appDataFolder,
  dataFolder: join(appDataFolder, DATA_FOLDER_NAME),
  exit: (code: number) => process.exit(code),
});
process.on('uncaughtException', (error) => shell.emit('uncaught-exception', error));
process.on('unhandledRejection', (reason) => shell.emit('unhandled-rejection', reason));
process.on('disconnect', () => process.exit());
// Whoever started it is gone, and what it says meets nobody.
for (const output of [process.stdout, process.stderr]) output.on('error', () => {});

const tell = (word: WordFromTill) => process.send?.(word, () => {});

process.on('message', async ({ id, channel, args }: CallToTill) => {
  try {
    tell({ id, answer: await shell.call(channel, ...args) });
  } catch (error) {
    tell({ id, failure: String(error) });
  }
});

await launch({ packaged: false, shell, now: Date.now, spawn, ...practiceNetwork });
for (const window of shell.windows) window.push = (channel, payload) => tell({ push: channel, payload });
tell({ startedAs: process.pid });
