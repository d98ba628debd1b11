/*
 * Gives back a function that asks the bridge to print an order's document and tells the outcome in
 * a toast.
 */
import { bridge } from '@screens/base/bridge';
import { useRunOnce } from '@screens/base/run-once';
import type { useToast } from '@screens/kit/use-toast';
import { useTranslation } from 'react-i18next';

// This till prints only the orders that it holds itself.
export function useReprint(showToast: ReturnType<typeof useToast>['showToast']) {
  const { t } = useTranslation();
  const { run } = useRunOnce();

  return async (orderId: string, doc: 'receipt') => {
    // A failed call becomes an empty list, so it ends in the same error toast as a call that
    // queued nothing. When run itself gives no result, no toast is shown.
    const jobs = await run(orderId, () => bridge.orders.printDocs(orderId, [doc]).catch(() => []));
    if (!jobs) return;
    if (jobs.length > 0) showToast(t('home.orders.reprintQueued'));
    else showToast(t('home.orders.reprintFailed'), 'err');
  };
}
