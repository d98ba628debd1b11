/*
 * Decides which tabs the top bar may offer and which translation key labels each one. Two fixed
 * lists, one for the tables module and one for the rest, go through the same owner filter, which
 * keeps their order.
 */
import type { TopNavTab } from '@screens/base/views/view';

/**
 * The satisfies check makes a tab without a label fail to compile, while as const keeps the keys
 * as literals for t().
 */
export const TOP_NAV_LABEL_KEY = {
  orderScreen: 'home.nav.orderScreen',
  tables: 'tables.title',
  pastOrders: 'home.nav.pastOrders',
  reports: 'home.nav.reports',
  courierDayEnd: 'home.nav.courierDayEnd',
  accounting: 'home.nav.accounting',
} as const satisfies Record<TopNavTab, string>;

const ALL_TABS: readonly TopNavTab[] = ['orderScreen', 'pastOrders', 'reports', 'courierDayEnd'];
const TABLES_MODULE_TABS: readonly TopNavTab[] = ['tables', 'pastOrders', 'reports'];
const OWNER_ONLY_TABS: readonly TopNavTab[] = ['reports', 'accounting'];

/**
 * For a non-owner the tables module list shrinks to ['tables', 'pastOrders'], because 'reports' is
 * for owners.
 */
const openTo = (isOwner: boolean, tabs: readonly TopNavTab[]) =>
  tabs.filter((tab) => isOwner || !OWNER_ONLY_TABS.includes(tab));

export const topNavTabs = (isOwner: boolean) => openTo(isOwner, ALL_TABS);
export const tablesModuleTabs = (isOwner: boolean) => openTo(isOwner, TABLES_MODULE_TABS);
