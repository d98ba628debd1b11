/*
 * Shows a side sheet with the ways to other screens in three groups, and logging out at the
 * bottom. Navigation comes from nav, the rest from separate handlers of the parent; the drawer
 * itself only closes and then calls them. Some ways are offered to the owner alone.
 */
import type { TextKey } from '@core/translate';
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { Button } from '@screens/kit/button';
import { SideSheet } from '@screens/kit/sheet';
import {
  Bike,
  BookOpen,
  ChartColumn,
  LayoutGrid,
  LogOut,
  type LucideIcon,
  Plug,
  Printer,
  Settings,
  Utensils,
} from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Apart from the test print and closing, the handlers keep the types of the home screen's props.
 * Those not named in the parameters are gathered in ways.
 */
type DrawerProps = Pick<
  ScreenProps['home'],
  'nav' | 'onLogout' | 'onOpenMenu' | 'onOpenIntegrations' | 'onOpenTablesAdmin'
> & { onTestPrint: () => void; onClose: () => void };

// The ways from the board to the other screens.
export function Drawer({ nav, onTestPrint, onClose, ...ways }: DrawerProps) {
  const { t } = useTranslation();
  // Reports and table management are left out for others. This only hides the buttons; it does not
  // guard the screens behind them.
  const isOwner = useIsOwner();

  // Whatever is chosen, the drawer is closed first.
  const item = (icon: LucideIcon, labelKey: TextKey, onChoose: () => void) => (
    <DrawerItem
      icon={icon}
      label={t(labelKey)}
      onChoose={() => {
        onClose();
        onChoose();
      }}
    />
  );

  // Handlers that need a screen name are wrapped in arrows, so they run on a press; the others are
  // passed as they are, and item calls them without arguments.
  return (
    <SideSheet title={t('home.menuManagement')} onClose={onClose}>
      <DrawerGroup title={t('home.drawer.screens')}>
        {item(Bike, 'dispatch.title', nav.onOpenDispatch)}
        {item(Utensils, 'tables.title', () => nav.onNavigate('tables'))}
        {isOwner && item(ChartColumn, 'reports.title', () => nav.onNavigate('reports'))}
      </DrawerGroup>
      <DrawerGroup title={t('home.drawer.manage')}>
        {item(BookOpen, 'menu.title', ways.onOpenMenu)}
        {item(Plug, 'home.integrations', ways.onOpenIntegrations)}
        {isOwner && item(LayoutGrid, 'tablesAdmin.title', ways.onOpenTablesAdmin)}
        {item(Settings, 'common.settings', nav.onOpenSettings)}
      </DrawerGroup>
      <DrawerGroup title={t('home.drawer.tools')}>{item(Printer, 'home.printTest', onTestPrint)}</DrawerGroup>
      <Button
        variant="destructive"
        className="mt-auto"
        onClick={() => {
          // This button is not built by item, so it has to keep the order of closing first by
          // itself.
          onClose();
          ways.onLogout();
        }}
      >
        <LogOut />
        {t('common.logout')}
      </Button>
    </SideSheet>
  );
}

/**
 * A group draws its title even if it has no children, so each group above holds at least one item
 * that does not depend on the owner.
 */
const DrawerGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="flex flex-col">
    <h3 className="pb-1 text-xs text-dim">{title}</h3>
    {children}
  </section>
);

type DrawerItemProps = { icon: LucideIcon; label: string; onChoose: () => void };

/**
 * Knows nothing of closing; that is already part of the onChoose it receives from item.
 */
const DrawerItem = ({ icon: Icon, label, onChoose }: DrawerItemProps) => (
  <Button variant="ghost" className="-mx-2 justify-start px-2 text-ink" onClick={onChoose}>
    <Icon />
    {label}
  </Button>
);
