import type { PrintJob } from '@shared/device/print-jobs';
import { bridge } from './bridge';

export const PAPER_OUT_MS = 2000;

// Whether all of these papers are out within two seconds. Later ones come when the printer is on again: staff are told so.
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
