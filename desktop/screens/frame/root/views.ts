import type { ComponentType } from 'react';
import Login from '../sign-in/login';
import { lazyScreen } from './lazy-screen';
import NotBuiltYet from './not-built-yet';
import type { ScreenProps } from './screen-props';
import type { View } from './view';

const launcher = lazyScreen(() => import('../launcher/launcher'));
const home = lazyScreen(() => import('@screens/orders-board/board/board'));
const order = lazyScreen(() => import('@screens/phone-order/order/phone-order'));

// Fetched while staff look at the first screen, so that a ringing call never waits for a file.
export function fetchScreensNeededSoon() {
  for (const { fetchScreen } of [launcher, home, order]) fetchScreen();
}

// The screen of each view. The sign-in screen is there from the start; every other is a file of its own that
// exports its component by default:
//   tables: lazyScreen(() => import('@screens/tables/tables')),
export const screens: { [Name in View]: ComponentType<ScreenProps[Name]> } = {
  login: Login,
  launcher,
  home,
  pastOrders: lazyScreen(() => import('@screens/orders-board/past/past-orders')),
  auditLog: lazyScreen(() => import('@screens/orders-board/history/audit-log')),
  order,
  tables: NotBuiltYet,
  tablesAdmin: NotBuiltYet,
  reservations: NotBuiltYet,
  menu: NotBuiltYet,
  dispatch: NotBuiltYet,
  dispatchPerformance: NotBuiltYet,
  dispatchTrack: NotBuiltYet,
  couriers: NotBuiltYet,
  courierDayEnd: NotBuiltYet,
  kitchen: lazyScreen(() => import('@screens/kitchen/kitchen')),
  integrations: NotBuiltYet,
  reports: NotBuiltYet,
  settings: lazyScreen(() => import('@screens/settings/settings')),
  settingsHub: lazyScreen(() => import('@screens/settings/hub/settings-hub')),
  customers: NotBuiltYet,
  preaccounting: NotBuiltYet,
  fiscal: NotBuiltYet,
  stock: NotBuiltYet,
  staffShifts: NotBuiltYet,
  whatsapp: NotBuiltYet,
  whatsappAdmin: NotBuiltYet,
};
