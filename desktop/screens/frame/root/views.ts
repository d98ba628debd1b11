import type { ComponentType } from 'react';
import NotBuiltYet from './not-built-yet';
import type { ScreenProps } from './screen-props';
import type { View } from './view';

// The screen of each view. A screen is a file of its own that exports its component by default:
//   tables: lazy(() => import('@screens/tables/tables')),
export const screens: { [Name in View]: ComponentType<ScreenProps[Name]> } = {
  login: NotBuiltYet,
  launcher: NotBuiltYet,
  home: NotBuiltYet,
  pastOrders: NotBuiltYet,
  auditLog: NotBuiltYet,
  order: NotBuiltYet,
  tables: NotBuiltYet,
  tablesAdmin: NotBuiltYet,
  reservations: NotBuiltYet,
  menu: NotBuiltYet,
  dispatch: NotBuiltYet,
  dispatchPerformance: NotBuiltYet,
  dispatchTrack: NotBuiltYet,
  couriers: NotBuiltYet,
  courierDayEnd: NotBuiltYet,
  kitchen: NotBuiltYet,
  integrations: NotBuiltYet,
  reports: NotBuiltYet,
  settings: NotBuiltYet,
  settingsHub: NotBuiltYet,
  customers: NotBuiltYet,
  preaccounting: NotBuiltYet,
  fiscal: NotBuiltYet,
  stock: NotBuiltYet,
  staffShifts: NotBuiltYet,
  whatsapp: NotBuiltYet,
  whatsappAdmin: NotBuiltYet,
};
