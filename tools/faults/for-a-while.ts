import { setTimeout as sleep } from 'node:timers/promises';

// Again and again, each time after a pause, until the time is over.
export async function forAWhile(ms: number, pauseMs: () => number, work: () => void) {
  const endsAt = performance.now() + ms;
  for (;;) {
    const leftMs = endsAt - performance.now();
    const pause = pauseMs();
    await sleep(Math.min(pause, leftMs));
    if (pause >= leftMs) return;
    work();
  }
}
