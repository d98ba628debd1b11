// npx tsx tools/figures/busy-hours.ts [HOURS]: what service, page and data folder hold after the first busy hour and after
// the last, in a restaurant that is a year old.
import { lstatSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Program } from '../../practice/program';
import { signIn } from '../../practice/sign-in';
import { busyHour } from './year/busy-hour';
import { inRestaurants } from './year/race';

/**
 * Without an argument it runs 12 hours. A word that is no number becomes NaN, and then the loop
 * below runs no hour at all.
 */
const hours = Number(process.argv[2] ?? 12);
const MB = 2 ** 20;

// The browser makes and removes files meanwhile.
const sizeOf = (path: string): number =>
  readdirSync(path, { recursive: true }).reduce(
    (sum, name) => sum + (lstatSync(join(path, String(name)), { throwIfNoEntry: false })?.size ?? 0),
    0,
  );

// What the service said last of itself.
const said = ({ output }: Program) => JSON.parse(output.split('[figures] ').at(-1)!.split('\n')[0]!);

async function look(program: Program, servicePid: number) {
  const { page, dataFolder, output } = program;
  // The signal makes the service collect its waste and print one line with its memory, which the
  // loop below waits for.
  process.kill(servicePid, 'SIGUSR2');
  // `output` is the text from before the signal, `program.output` the one that grows. The answer
  // is there once the last marker stands further on than it did in the old text.
  while (program.output.lastIndexOf('[figures]') <= output.lastIndexOf('[figures]'))
    await page.waitForTimeout(100);
  const { heapUsed, rss } = said(program);

  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  // Without this, the page's heap would also count what is merely waiting to be collected.
  await devtools.send('HeapProfiler.collectGarbage');
  const { metrics } = await devtools.send('Performance.getMetrics');
  const metric = (name: string) => metrics.find((each) => each.name === name)?.value ?? 0;
  await devtools.detach();
  const inMb = (bytes: number) => Number((bytes / MB).toFixed(1));
  return {
    'service heap MB': inMb(heapUsed),
    'service RSS MB': inMb(rss),
    'page heap MB': inMb(metric('JSHeapUsedSize')),
    'DOM nodes': metric('Nodes'),
    listeners: metric('JSEventListeners'),
    'database MB': inMb(lstatSync(join(dataFolder, 'dazazedere.db')).size),
    'browser profile MB': inMb(sizeOf(join(dataFolder, 'browser'))),
    'log KB': Math.round(output.length / 1024),
  };
}

// Node.js reads this variable when a process begins, so it has to be set before the program
// starts.
process.env.NODE_OPTIONS = `--import=${pathToFileURL(join(import.meta.dirname, 'year', 'service-memory.mjs'))}`;
await inRestaurants(['a year old'], async (program) => {
  await program.start();
  // The process number is the first thing the service says of itself. It must be read before the
  // first look, after which the last such line is about memory.
  const { pid } = said(program);
  await signIn(program);
  for (let hour = 1; hour <= hours; hour++) {
    await busyHour(program);
    console.log(JSON.stringify({ hour, ...(await look(program, pid)) }));
  }
});
