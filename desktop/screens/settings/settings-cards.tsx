/*
 * Draws the tab that is asked for by looking its component up in a table and handing it all the
 * other props.
 */
import type { SettingsTabKey } from './settings-tabs';
import { CallerIdTab } from './tabs/caller-id-tab';
import { DeviceTab } from './tabs/device-tab';
import { DispatchTab } from './tabs/dispatch-tab';
import { GeneralTab } from './tabs/general-tab';
import { OrdersTab } from './tabs/orders-tab';
import { PaymentsTab } from './tabs/payments-tab';
import { PrinterTab } from './tabs/printer-tab';
import { StaffTab } from './tabs/staff-tab';
import type { SettingsTabProps } from './tabs/tab-props';

/**
 * A tab key without a component here doesn't compile, and each entry keeps its own component type.
 */
const TABS = {
  general: GeneralTab,
  orders: OrdersTab,
  payments: PaymentsTab,
  printer: PrinterTab,
  callerId: CallerIdTab,
  dispatch: DispatchTab,
  staff: StaffTab,
  device: DeviceTab,
} as const satisfies Record<SettingsTabKey, unknown>;

export function SettingsCards({ tab, ...props }: SettingsTabProps & { tab: SettingsTabKey }) {
  // Needs its capital: JSX takes lower-case names for HTML tags.
  const Tab = TABS[tab];
  return <Tab {...props} />;
}
