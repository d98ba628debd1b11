import { Button } from '@screens/kit/button';
import { useTranslation } from 'react-i18next';
import { subPageTitleKey } from '../top-bar/sub-pages';
import { leaveSub } from './navigation';
import { go, useRoot } from './root';
import { nav } from './ways';

export function TopBar() {
  const { t } = useTranslation();
  const { view } = useRoot();
  const titleKey = subPageTitleKey(view);
  return (
    <header className="flex items-center gap-2 border-b bg-panel px-3 py-2">
      {titleKey ? (
        <Button variant="ghost" onClick={() => go(leaveSub)}>
          {t('common.back')}
        </Button>
      ) : (
        <Button variant="ghost" onClick={nav.onOpenLauncher}>
          {t('launcher.home')}
        </Button>
      )}
      <strong>{titleKey && t(titleKey)}</strong>
    </header>
  );
}
