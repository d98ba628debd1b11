import { setTimeout as sleep } from 'node:timers/promises';
import { PATIENCE_MS } from '../../../practice/patience';

// Asks again until nothing is broken any more; answers how long that took.
export async function untilAllHolds(broken: () => Promise<string[]>): Promise<number> {
  const startedAt = performance.now();
  for (;;) {
    const left = await broken();
    const ms = performance.now() - startedAt;
    if (left.length === 0) return ms;
    if (ms > PATIENCE_MS) throw new Error(left.slice(0, 30).join('\n'));
    await sleep(500);
  }
}
