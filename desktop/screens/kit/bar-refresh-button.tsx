import { useRunOnce } from '@screens/base/run-once';
import { RefreshCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { IconButton } from './icon-button';

// For a screen's actions in the top bar. The screen itself says how the refresh went.
export function BarRefreshButton({ onRefresh }: { onRefresh: () => Promise<unknown> }) {
  const { t } = useTranslation();
  const { run, isBusy } = useRunOnce();
  const isRefreshing = isBusy('refresh');
  return (
    <IconButton
      label={t('common.refresh')}
      aria-busy={isRefreshing}
      onClick={() => run('refresh', onRefresh)}
    >
      <RefreshCw className={isRefreshing ? 'motion-safe:animate-spin motion-reduce:opacity-50' : undefined} />
    </IconButton>
  );
}
