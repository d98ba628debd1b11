/*
 * Queues an order's papers again, says at once whether that worked, and then stays with the jobs
 * to tell if they wait for their printer.
 */
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { useWaitingPaper } from './use-waiting-paper';

const DOUBLE_CLICK_MS = 500;

// This till prints only the orders that it holds itself.
export function useReprint(showToast: ShowToast) {
  const { t } = useTranslation();
  const { run } = useRunOnce();
  const tellIfWaiting = useWaitingPaper(showToast);

  return useCallback(
    async (orderId: string, doc: 'receipt') => {
      await run(orderId, async () => {
        // A failed call counts as no jobs, so both end in the same error toast.
        const jobs = await bridge.orders.printDocs(orderId, [doc]).catch((): string[] => []);
        if (jobs.length === 0) return showToast(t('home.orders.reprintFailed'), 'err');
        showToast(t('home.orders.reprintQueued'));
        // Started before the wait for the paper, so the two overlap and the run lasts at least 500
        // ms.
        const wasDoubleClick = new Promise((resolve) => setTimeout(resolve, DOUBLE_CLICK_MS));
        await tellIfWaiting(jobs);
        await wasDoubleClick;
      });
    },
    [run, showToast, tellIfWaiting, t],
  );
}
