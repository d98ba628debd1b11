// What can fill the window below the top bar.
export const VIEWS = [
  'login',
  'launcher',
  'home',
  'pastOrders',
  'auditLog',
  'order',
  'tables',
  'tablesAdmin',
  'reservations',
  'menu',
  'dispatch',
  'dispatchPerformance',
  'dispatchTrack',
  'couriers',
  'courierDayEnd',
  'kitchen',
  'integrations',
  'reports',
  'settings',
  'settingsHub',
  'customers',
  'preaccounting',
  'fiscal',
  'stock',
  'staffShifts',
  'whatsapp',
  'whatsappAdmin',
] as const;
export type View = (typeof VIEWS)[number];

export const SETTINGS_FAMILY: readonly View[] = [
  'settingsHub',
  'settings',
  'tablesAdmin',
  'menu',
  'integrations',
  'auditLog',
  'fiscal',
  'couriers',
  'whatsappAdmin',
];

// The tabs of the top bar, and where each leads.
export const TOP_NAV_VIEW = {
  orderScreen: 'home',
  tables: 'tables',
  pastOrders: 'pastOrders',
  reports: 'reports',
  courierDayEnd: 'courierDayEnd',
  accounting: 'preaccounting',
} as const satisfies Record<string, View>;
export type TopNavTab = keyof typeof TOP_NAV_VIEW;

// The tabs that the three dispatch screens share.
export const DISPATCH_TAB_VIEW = {
  dispatch: 'dispatch',
  performance: 'dispatchPerformance',
  track: 'dispatchTrack',
} as const satisfies Record<string, View>;
export type DispatchTab = keyof typeof DISPATCH_TAB_VIEW;

const WITHOUT_TOP_BAR: readonly View[] = ['login', 'launcher', 'settings', 'settingsHub', 'order'];

export const hasTopBar = (view: View) => !WITHOUT_TOP_BAR.includes(view);

// The tab under which a view stands in the top bar, if any.
export function topBarTab(view: View): TopNavTab | null {
  const tabs = Object.keys(TOP_NAV_VIEW) as TopNavTab[];
  return tabs.find((tab) => TOP_NAV_VIEW[tab] === view) ?? null;
}

// The part of the restaurant's work to which the top bar belongs.
export type BarModule =
  | 'orders'
  | 'tables'
  | 'customers'
  | 'dispatch'
  | 'accounting'
  | 'whatsapp'
  | 'stock'
  | 'staffShifts'
  | 'reservations';

const VIEW_MODULE: Partial<Record<View, BarModule>> = {
  tables: 'tables',
  customers: 'customers',
  dispatch: 'dispatch',
  dispatchPerformance: 'dispatch',
  dispatchTrack: 'dispatch',
  preaccounting: 'accounting',
  whatsapp: 'whatsapp',
  stock: 'stock',
  staffShifts: 'staffShifts',
  reservations: 'reservations',
};

// Past orders and reports belong to the module from which they were opened.
export const moduleOf = (view: View, opened: 'orders' | 'tables'): BarModule =>
  view === 'pastOrders' || view === 'reports' ? opened : (VIEW_MODULE[view] ?? 'orders');

// What the settings hub leads to.
export type HubTarget =
  | 'general'
  | 'callerId'
  | 'whatsapp'
  | 'menu'
  | 'integrations'
  | 'tablesAdmin'
  | 'couriers'
  | 'auditLog'
  | 'fiscal';

// The tab on which the settings open.
export type SettingsTab = 'general' | 'callerId';
