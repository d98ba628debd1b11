import type { SessionUser } from '@shared/device/session';
import {
  type StaffAccess,
  type StaffScreen,
  staffCanOpen,
} from '@shared/records/settings-blocks/staff-access';
import type { HubTarget, TopNavTab, View } from '../views/view';

type Role = SessionUser['role'] | null;

// In the order in which an owner reads them.
export const STAFF_SCREEN_GROUPS = [
  { group: 'orders', screens: ['pastOrders', 'auditLog', 'printerSettings'] },
  { group: 'courier', screens: ['dispatch', 'courierDayEnd', 'courierSettings'] },
  { group: 'floor', screens: ['tables', 'customers', 'whatsapp'] },
  { group: 'management', screens: ['accounting', 'menuSettings', 'integrations'] },
] as const satisfies readonly { group: string; screens: readonly StaffScreen[] }[];

// A view, target or tab that is not named here is always open.
const VIEW_SCREEN: Partial<Record<View, StaffScreen>> = {
  pastOrders: 'pastOrders',
  courierDayEnd: 'courierDayEnd',
  tables: 'tables',
  dispatch: 'dispatch',
  customers: 'customers',
  preaccounting: 'accounting',
  whatsapp: 'whatsapp',
  whatsappAdmin: 'whatsapp',
  menu: 'menuSettings',
  integrations: 'integrations',
  couriers: 'courierSettings',
  auditLog: 'auditLog',
};

// Nothing leads staff there but an announcement, or having been an owner a moment ago.
const OWNER_VIEWS: readonly View[] = ['reports', 'stock', 'staffShifts'];

const SETTINGS_TARGET_SCREEN: Partial<Record<HubTarget, StaffScreen>> = {
  menu: 'menuSettings',
  integrations: 'integrations',
  whatsapp: 'whatsapp',
  couriers: 'courierSettings',
  auditLog: 'auditLog',
};

const TAB_SCREEN: Partial<Record<TopNavTab, StaffScreen>> = {
  pastOrders: 'pastOrders',
  courierDayEnd: 'courierDayEnd',
  tables: 'tables',
  accounting: 'accounting',
};

// Open until it is known who works here and what the owner has closed.
export const canOpenScreen = (role: Role, access: StaffAccess | null, screen: StaffScreen): boolean =>
  role === null || access === null || staffCanOpen(access, role, screen);

const canOpen = (role: Role, access: StaffAccess | null, screen: StaffScreen | undefined) =>
  screen === undefined || canOpenScreen(role, access, screen);

export const canOpenView = (view: View, role: Role, access: StaffAccess | null): boolean =>
  (role !== 'STAFF' || !OWNER_VIEWS.includes(view)) && canOpen(role, access, VIEW_SCREEN[view]);

export const settingsTargetScreen = (target: HubTarget): StaffScreen | null =>
  SETTINGS_TARGET_SCREEN[target] ?? null;

export const visibleTopNavTabs = (tabs: readonly TopNavTab[], role: Role, access: StaffAccess | null) =>
  tabs.filter((tab) => canOpen(role, access, TAB_SCREEN[tab]));
