import { lazyScreen } from '@screens/base/lazy-screen';
import type { ScreenProps } from '@screens/base/views/screen-props';
import type { View } from '@screens/base/views/view';
import type { ComponentType } from 'react';
import Login from '../sign-in/login';

type Screen<Props> = ComponentType<Props> & { fetchScreen?: () => Promise<void> };

// The screen of each view. The sign-in screen is there from the start; every other is a file of its own that exports its
// component by default.
export const screens: { [Name in View]: Screen<ScreenProps[Name]> } = {
  login: Login,
  launcher: lazyScreen(() => import('../launcher/launcher')),
  home: lazyScreen(() => import('@screens/orders-board/board/board')),
  order: lazyScreen(() => import('@screens/phone-order/order/phone-order')),
  pastOrders: lazyScreen(() => import('@screens/orders-board/past/past-orders')),
  auditLog: lazyScreen(() => import('@screens/orders-board/history/audit-log')),
  tables: lazyScreen(() => import('@screens/tables/tables')),
  tablesAdmin: lazyScreen(() => import('@screens/tables/admin/tables-admin')),
  reservations: lazyScreen(() => import('@screens/tables/reservations/reservations')),
  menu: lazyScreen(() => import('@screens/menu/editor/menu-editor')),
  dispatch: lazyScreen(() => import('@screens/dispatch/board/dispatch')),
  dispatchPerformance: lazyScreen(() => import('@screens/dispatch/performance/performance')),
  dispatchTrack: lazyScreen(() => import('@screens/dispatch/track/track')),
  couriers: lazyScreen(() => import('@screens/dispatch/couriers/couriers')),
  courierDayEnd: lazyScreen(() => import('@screens/dispatch/day-end/courier-day-end')),
  kitchen: lazyScreen(() => import('@screens/kitchen/kitchen')),
  integrations: lazyScreen(() => import('@screens/integrations/integrations')),
  reports: lazyScreen(() => import('@screens/reports/reports')),
  settings: lazyScreen(() => import('@screens/settings/settings')),
  settingsHub: lazyScreen(() => import('@screens/settings/hub/settings-hub')),
  customers: lazyScreen(() => import('@screens/customers/customers')),
  preaccounting: lazyScreen(() => import('@screens/accounting/accounting')),
  fiscal: lazyScreen(() => import('@screens/accounting/fiscal/fiscal')),
  stock: lazyScreen(() => import('@screens/stock/stock')),
  staffShifts: lazyScreen(() => import('@screens/staff-shifts/staff-shifts')),
  whatsapp: lazyScreen(() => import('@screens/whatsapp/inbox/inbox')),
  whatsappAdmin: lazyScreen(() => import('@screens/whatsapp/admin/whatsapp-admin')),
};

const idle = () => new Promise((resolve) => requestIdleCallback(resolve));

// One after the other whenever the page has nothing else to do, the most urgent first, so that neither a ringing call nor a
// press waits for a file.
export async function fetchScreens() {
  for (const screen of Object.values(screens)) {
    await idle();
    await screen.fetchScreen?.();
  }
}
