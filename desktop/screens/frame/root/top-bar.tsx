/*
 * Works out from the current view and barModule which tab and module the bar shows, and hands it
 * the shared ways to other views.
 */
import { moduleOf, topBarTab } from '@screens/base/views/view';
import { useTranslation } from 'react-i18next';
import { AppTopBar } from '../top-bar/app-top-bar';
import { subPageTitleKey } from '../top-bar/sub-pages';
import { leaveSub } from './navigation';
import { go, useRoot } from './root';
import { nav } from './ways';

export function TopBar() {
  const { t } = useTranslation();
  const { view, barModule } = useRoot();
  // Without a title key there is no back button at all, since its label comes from that key.
  const titleKey = subPageTitleKey(view);
  return (
    <AppTopBar
      active={topBarTab(view)}
      module={moduleOf(view, barModule)}
      nav={nav}
      back={titleKey ? { label: t(titleKey), onBack: () => go(leaveSub) } : undefined}
      noNewOrder={view === 'couriers' || view === 'customers'}
    />
  );
}
