import { bridge } from '@screens/base/bridge';
import { queryClient } from '@screens/base/query-client';
import type { FoundPrinters } from '@shared/device/found-printers';
import type { PrintJob } from '@shared/device/print-jobs';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useId, useState } from 'react';

const NONE: FoundPrinters = { queues: [], network: [] };

// What was found and tested stays known while staff look at other settings.
export function usePrinterTools(isShown: boolean) {
  return { ...useFoundPrinters(isShown), ...useTestJob() };
}

export type PrinterTools = ReturnType<typeof usePrinterTools>;

// Looks for printers when they are first needed, and again when staff ask for it.
function useFoundPrinters(isNeeded: boolean) {
  const screenId = useId();
  const { data, isFetching, refetch } = useQuery(
    {
      queryKey: ['found printers', screenId],
      queryFn: () => bridge.print.discover().catch(() => NONE),
      enabled: isNeeded,
      staleTime: Number.POSITIVE_INFINITY,
      gcTime: 0,
    },
    queryClient,
  );
  const scan = () => void refetch({ cancelRefetch: false });
  return { found: data ?? null, isScanning: isFetching, scan };
}

// Follows the newest test receipt through the print queue.
function useTestJob() {
  const [jobId, setJobId] = useState<string | null>(null);
  const [testJob, setTestJob] = useState<PrintJob | null>(null);

  useEffect(() => {
    if (!jobId) return;
    let isFollowed = true;
    async function read() {
      const jobs = await bridge.print.queueList();
      if (isFollowed) setTestJob(jobs.find(({ id }) => id === jobId) ?? null);
    }
    read();
    const unsubscribe = bridge.print.onQueueChanged(read);
    return () => {
      isFollowed = false;
      unsubscribe();
    };
  }, [jobId]);

  function followTest(id: string) {
    setTestJob(null);
    setJobId(id);
  }

  return { testJob, followTest };
}
