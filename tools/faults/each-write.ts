import { spawnSync } from 'node:child_process';
import { beginEvening, type Evening, type Report } from './evening';
import { LeftOut } from './left-out';
import { untilItDies } from './till';

const TILLS = 5;

// Ends the till at its `nth` write into the database.
const killedAtWrite = (nth: number) => [
  ...['strace', '-f', '-qq', '-o', '/dev/null'],
  ...['-e', 'trace=pwrite64', '-e', `inject=pwrite64:signal=SIGKILL:when=${nth}`],
];

// An order that the cloud takes, one that it can't take at first, and one that it sends.
async function takeThreeOrders(evening: Evening) {
  await evening.takeOrder();
  evening.cloud.faults.set('POST /orders', { fail: { status: 503, message: 'busy' }, times: 1 });
  await evening.takeOrder();
  evening.acceptOrder();
  await evening.signIn();
  await evening.nothingWaits();
}

// Killed one write later each time, until the evening's work ends before its kill.
async function killOneByOne(built: string, first: number) {
  const evening = await beginEvening(built);
  // Each customer that the till writes down would be a write more.
  evening.cloud.restaurant.customers.splice(1);
  let nth = first;
  for (; ; nth += TILLS) {
    await untilItDies(async () => {
      evening.till.under = killedAtWrite(nth);
      await evening.open();
      await takeThreeOrders(evening);
    });
    if (evening.till.isRunning) return { writes: nth - 1, ended: await evening.finish() };
    evening.rememberPapersInHand();
  }
}

// Several tills share the writes among them, which only saves time.
export async function killedAtEachWrite(built: string): Promise<Report> {
  if (spawnSync('strace', ['-V']).error) throw new LeftOut('it needs the program strace');
  const tills = await Promise.all(
    Array.from({ length: TILLS }, (_, index) => killOneByOne(built, index + 1)),
  );
  const writes = Math.max(...tills.map((till) => till.writes));
  return { what: `killed at each of ${writes} writes`, evenings: tills.map(({ ended }) => ended) };
}
