import { useIsOwner } from '@screens/base/session';
import { visibleTopNavTabs } from '@screens/base/staff-access/staff-access';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { BarModule, TopNavTab } from '@screens/base/views/view';
import { classes } from '@screens/kit/classes';
import { PILL, RAIL } from '@screens/kit/pill-rail';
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
  const tabs = module === 'tables' ? tablesModuleTabs(isOwner) : topNavTabs(isOwner);
  return (
    <nav aria-label={t('home.nav.label')} className="flex min-w-0 flex-1 justify-center">
      {/* Scrolls where a screen's own buttons leave too little room. */}
      <div className={classes(RAIL, 'min-w-0 overflow-x-auto [scrollbar-width:none]')}>
        {visibleTopNavTabs(tabs, role, access).map((tab) => (
          <button
            key={tab}
            type="button"
            aria-current={tab === active ? 'page' : undefined}
            onClick={({ currentTarget }) => {
              if (tab === active) return;
              currentTarget.blur();
              onNavigate(tab);
            }}
            className={PILL}
          >
            {t(TOP_NAV_LABEL_KEY[tab])}
          </button>
        ))}
      </div>
    </nav>
  );
}
