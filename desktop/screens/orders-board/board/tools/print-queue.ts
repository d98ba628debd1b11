/*
 * Reads the printer's queue through the bridge and keeps it current while the component is
 * mounted.
 */
import { bridge } from '@screens/base/bridge';
import { oneAtATime } from '@screens/base/one-at-a-time';
import type { PrintJob, PrintQueueSummary } from '@shared/device/print-jobs';
import { useEffect, useState } from 'react';

export type PrintQueue = { summary: PrintQueueSummary | null; jobs: readonly PrintJob[] };

// What this till's printer has to do, and what it could not do.
export function usePrintQueue(): PrintQueue {
  const [queue, setQueue] = useState<PrintQueue>({ summary: null, jobs: [] });
  useEffect(() => {
    const read = oneAtATime(async () => {
      // Both halves are set together, so a null summary means that nothing has been read yet.
      const [summary, jobs] = await Promise.all([bridge.print.queueStatus(), bridge.print.queueList()]);
      setQueue({ summary, jobs });
    });
    read();
    // The returned function ends the subscription on unmount.
    return bridge.print.onQueueChanged(read);
  }, []);
  return queue;
}
