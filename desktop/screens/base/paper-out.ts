import type { PrintJob } from '@shared/device/print-jobs';
import { bridge } from './bridge';

// A network printer may hang up only three seconds after a paper, and gets the next one then.
export const PAPER_OUT_MS = 4000;

// Whether all of these papers are out soon. Later ones come when the printer is on again: staff are told so.
export function isPaperOut(isMeant: (job: PrintJob) => boolean): Promise<boolean> {
  return new Promise((answer) => {
    function end(isOut: boolean) {
      clearTimeout(timer);
      unsubscribe();
      answer(isOut);
    }
    async function look() {
      const jobs = await bridge.print.queueList();
      if (jobs.filter(isMeant).every(({ status }) => status === 'done')) end(true);
    }
    const timer = setTimeout(() => end(false), PAPER_OUT_MS);
    const unsubscribe = bridge.print.onQueueChanged(look);
    look();
  });
}
