import { isPaperOut } from '@screens/base/paper-out';
import type { ShowToast } from '@screens/base/show-toast';
import { useTellWherever } from '@screens/kit/window-toast';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

// Tells whoever asked for these papers that they wait for their printer, wherever staff are by then.
export function useWaitingPaper(showToast: ShowToast) {
  const { t } = useTranslation();
  const tellWherever = useTellWherever();

  return useCallback(
    async (jobs: readonly string[]) => {
      if (await isPaperOut(({ id }) => jobs.includes(id))) return;
      const text = t('home.orders.reprintQueued');
      tellWherever(text, () => showToast(text, 'warn'), 'warn');
    },
    [showToast, tellWherever, t],
  );
}
