import type { TextKey } from '@core/translate';
import type { Nav } from '@screens/base/views/screen-props';
import type { BarModule, TopNavTab } from '@screens/base/views/view';
import { IconButton } from '@screens/kit/icon-button';
import { Bar, BarTitle } from '@screens/kit/top-bar/bar';
import { SubBarStart } from '@screens/kit/top-bar/sub-bar-start';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import { Plus, Settings } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { NetworkWarning, SyncPill } from './connection';
import { ModuleButtons } from './module-buttons';
import { TopNav } from './top-nav';

// Modules whose screens put their own tabs into the bar, by the title of that strip.
const OWN_TABS_TITLE_KEY: Partial<Record<BarModule, TextKey>> = {
  accounting: 'preacc.title',
  whatsapp: 'whatsapp.inbox.title',
  stock: 'stock.title',
  staffShifts: 'staff_shifts.title',
  reservations: 'reservations.title',
  dispatch: 'dispatch.title',
  customers: 'customers.title',
};

const WITHOUT_NEW_ORDER: readonly BarModule[] = [
  'tables',
  'accounting',
  'dispatch',
  'stock',
  'staffShifts',
  'reservations',
];

const NEW_ORDER_ID = 'new-order';

// For staff without a mouse: after an order, the next one begins with Enter.
export function offerNewOrder() {
  if (document.activeElement === document.body) document.getElementById(NEW_ORDER_ID)?.focus();
}

type AppTopBarProps = {
  // The tab under which the open view stands, if any.
  active: TopNavTab | null;
  module: BarModule;
  nav: Nav;
  // A page with a way back has a title instead of tabs.
  back?: { label: string; onBack: () => void };
  noNewOrder?: boolean;
};

export function AppTopBar({ active, module, nav, back, noNewOrder = false }: AppTopBarProps) {
  const { t } = useTranslation();
  const ownTabsTitleKey = OWN_TABS_TITLE_KEY[module];
  const page = ownTabsTitleKey ? undefined : back;
  return (
    <Bar>
      {page ? <SubBarStart onBack={page.onBack} /> : <ModuleButtons module={module} nav={nav} />}
      {ownTabsTitleKey && (
        <nav id={TOP_BAR_SLOT_ID.tabs} aria-label={t(ownTabsTitleKey)} className="flex min-w-0" />
      )}
      {page && <BarTitle>{page.label}</BarTitle>}
      {!ownTabsTitleKey && !page && <TopNav module={module} active={active} onNavigate={nav.onNavigate} />}
      {/* Takes what the tabs leave, so that they stand still whatever comes and goes here. */}
      <div className="flex shrink-0 grow items-center justify-end gap-2 max-xl:gap-1">
        <NetworkWarning />
        <SyncPill />
        <div id={TOP_BAR_SLOT_ID.status} className="contents" />
        <div id={TOP_BAR_SLOT_ID.actions} className="flex items-center gap-2 empty:hidden max-xl:gap-1" />
        {!back && !noNewOrder && !WITHOUT_NEW_ORDER.includes(module) && (
          <IconButton
            id={NEW_ORDER_ID}
            label={t('home.newOrder')}
            withWord
            variant="default"
            onClick={nav.onNewOrder}
          >
            <Plus />
          </IconButton>
        )}
        {!back && (
          <IconButton label={t('common.settings')} onClick={nav.onOpenSettings}>
            <Settings />
          </IconButton>
        )}
      </div>
    </Bar>
  );
}
