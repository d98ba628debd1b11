import { bridge } from '@screens/base/bridge';
import { isPaperOut } from '@screens/base/paper-out';
import { useRunOnce } from '@screens/base/run-once';
import type { ShowToast } from '@screens/base/show-toast';
import { useTellWherever } from '@screens/kit/window-toast';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

const DOUBLE_CLICK_MS = 500;

// This till prints only the orders that it holds itself.
export function useReprint(showToast: ShowToast) {
  const { t } = useTranslation();
  const { run } = useRunOnce();
  const tellWherever = useTellWherever();

  return useCallback(
    async (orderId: string, doc: 'receipt') => {
      await run(orderId, async () => {
        const jobs = await bridge.orders.printDocs(orderId, [doc]).catch((): string[] => []);
        if (jobs.length === 0) return showToast(t('home.orders.reprintFailed'), 'err');
        showToast(t('home.orders.reprintQueued'));
        const wasDoubleClick = new Promise((resolve) => setTimeout(resolve, DOUBLE_CLICK_MS));
        const isOut = await isPaperOut(({ id }) => jobs.includes(id));
        const text = t('home.orders.reprintQueued');
        if (!isOut) tellWherever(text, () => showToast(text, 'warn'), 'warn');
        await wasDoubleClick;
      });
    },
    [run, showToast, tellWherever, t],
  );
}
