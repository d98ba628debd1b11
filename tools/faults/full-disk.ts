/*
 * Puts a till's data folder on a disk of 8 MB and fills that disk to the last byte three times:
 * while the till works, before it starts after a kill, and before it starts after an orderly quit.
 * Each time the filler is deleted again, and the evening has to settle with room to spare.
 */
import { appendFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { openSmallDisk } from './disk';
import { beginEvening, type Evening, type Report } from './evening';
import { untilItDies } from './till';

// Down to the last byte.
function fill(file: string) {
  // Each size is appended until a write throws, so 512 bytes and then single bytes use up what
  // 65,536 no longer fit into.
  for (const bytes of [65_536, 512, 1]) {
    try {
      for (;;) appendFileSync(file, Buffer.alloc(bytes));
    } catch {}
  }
}

async function takeOrders(evening: Evening) {
  for (let round = 1; round <= 5; round++) {
    await evening.takeOrder();
    evening.acceptOrder();
    evening.cloud.cutOff(round % 2 === 1);
    await evening.takeOrder();
    evening.cloud.cutOff(false);
    await sleep(500);
  }
}

export async function fullDisk(built: string): Promise<Report> {
  const disk = openSmallDisk(8);
  try {
    const evening = await beginEvening(built, disk.folder);
    const filler = join(disk.folder, 'films');
    await evening.open();
    await takeOrders(evening);
    fill(filler);
    await takeOrders(evening);
    rmSync(filler);
    await evening.settle();

    await evening.kill();
    fill(filler);
    await evening.open();
    await takeOrders(evening);
    rmSync(filler);
    await evening.settle();

    // Ended in order, the database is a single file, and to open it takes room for others.
    await evening.till.call('app:quit');
    await evening.till.kill();
    fill(filler);
    // This start may fail or succeed; only a till that is down needs opening again.
    await untilItDies(() => evening.open());
    rmSync(filler);
    if (!evening.till.isRunning) await evening.open();
    await takeOrders(evening);
    return { what: 'filled while working and before a start', evenings: [await evening.finish()] };
  } finally {
    disk.remove();
  }
}
