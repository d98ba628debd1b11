import type { PrintJob } from '@shared/device/print-jobs';
import { bridge } from './bridge';

// Between two of them. A network printer may hang up only three seconds after a paper, and gets the next one then.
export const PAPER_OUT_MS = 4000;

// Whether all of these papers are out soon. Later ones come when the printer is on again: staff are told so.
export function isPaperOut(isMeant: (job: PrintJob) => boolean): Promise<boolean> {
  return new Promise((answer) => {
    function end(isOut: boolean) {
      clearTimeout(timer);
      unsubscribe();
      answer(isOut);
    }
    const giveUpLater = () => setTimeout(end, PAPER_OUT_MS, false);
    let timer = giveUpLater();
    let left = Number.POSITIVE_INFINITY;
    async function look() {
      const jobs = await bridge.print.queueList();
      const waiting = jobs.filter((job) => isMeant(job) && job.status !== 'done').length;
      if (waiting === 0) return end(true);
      if (waiting < left) {
        clearTimeout(timer);
        timer = giveUpLater();
      }
      left = waiting;
    }
    const unsubscribe = bridge.print.onQueueChanged(look);
    look();
  });
}
