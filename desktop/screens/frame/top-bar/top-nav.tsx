/*
 * Draws the top bar's tab strip for one module. The tab list is narrowed twice, first by ownership
 * and then by the staff member's role and access, and what is left is labelled and handed to the
 * strip. A click only reports the chosen tab; the active one comes in from the parent.
 */
import { useIsOwner } from '@screens/base/session';
import { visibleTopNavTabs } from '@screens/base/staff-access/staff-access';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { BarModule, TopNavTab } from '@screens/base/views/view';
import { TabStrip } from '@screens/kit/top-bar/bar-tabs';
import { useTranslation } from 'react-i18next';
import { TOP_NAV_LABEL_KEY, tablesModuleTabs, topNavTabs } from './nav-tabs';

type TopNavProps = {
  module: BarModule;
  active: TopNavTab | null;
  onNavigate: (tab: TopNavTab) => void;
};

export function TopNav({ module, active, onNavigate }: TopNavProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const { role, access } = useStaffAccess();
  const tabs = visibleTopNavTabs(
    module === 'tables' ? tablesModuleTabs(isOwner) : topNavTabs(isOwner),
    role,
    access,
  );
  // Staff whose access leaves no tab get no empty navigation landmark.
  if (tabs.length === 0) return null;
  return (
    <nav aria-label={t('home.nav.label')} className="flex min-w-0">
      <TabStrip
        tabs={tabs.map((value) => ({ value, label: t(TOP_NAV_LABEL_KEY[value]) }))}
        value={active}
        onChange={(tab) => {
          // The next screen decides which of its keys come first.
          (document.activeElement as HTMLElement | null)?.blur();
          // Comes after the blur, so that focus set by the next screen is not taken away again.
          onNavigate(tab);
        }}
      />
    </nav>
  );
}
