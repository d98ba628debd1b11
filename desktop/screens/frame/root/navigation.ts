import type { OrderPrefill } from '@screens/base/views/order-prefill';
import {
  DISPATCH_TAB_VIEW,
  type DispatchTab,
  type HubTarget,
  SETTINGS_FAMILY,
  type SettingsTab,
  TOP_NAV_VIEW,
  type TopNavTab,
  type View,
} from '@screens/base/views/view';
import type { OrderDto } from '@shared/domain/orders/order';

// A cart put aside for a call. Its screen stays alive, hidden, under its number.
export type ParkedOrder = {
  seq: number;
  prefill: OrderPrefill | null;
  customer: string | null;
  parkedAt: number;
};

// A new order, or an existing one to change.
export type NextOrder = { orderPrefill: OrderPrefill | null; editTarget: OrderDto | null };

export type RootState = {
  view: View;
  // Nothing is shown before the service has said who is signed in.
  booted: boolean;
  // Where the backs of the settings hub, of a sub-page and of the order screen lead.
  settingsReturnTo: View;
  subReturnTo: View;
  orderReturnTo: View;
  settingsInitialTab: SettingsTab;
  orderPrefill: OrderPrefill | null;
  editTarget: OrderDto | null;
  // The number of the order screen on show, and the highest one ever given.
  orderMountSeq: number;
  highestOrderSeq: number;
  // The order on show holds something that would be lost, and for whom it is.
  orderDirty: boolean;
  orderCustomer: string | null;
  parkedOrders: readonly ParkedOrder[];
  parkedListOpen: boolean;
  // Waits for staff to say whether it may replace the order being changed.
  askedOrder: NextOrder | null;
  whatsappAdminTab: string | null;
  whatsappFocusId: string | null;
  barModule: 'orders' | 'tables';
  pastOrdersSource: 'delivery' | 'table';
  homeDrawerOpen: boolean;
};

export const START: RootState = {
  view: 'login',
  booted: false,
  settingsReturnTo: 'login',
  subReturnTo: 'home',
  orderReturnTo: 'home',
  settingsInitialTab: 'general',
  orderPrefill: null,
  editTarget: null,
  orderMountSeq: 0,
  highestOrderSeq: 0,
  orderDirty: false,
  orderCustomer: null,
  parkedOrders: [],
  parkedListOpen: false,
  askedOrder: null,
  whatsappAdminTab: null,
  whatsappFocusId: null,
  barModule: 'orders',
  pastOrdersSource: 'delivery',
  homeDrawerOpen: false,
};

// Every change below takes the state as it is at that moment, and what the change needs.

export const boot = (state: RootState, isSignedIn: boolean): RootState => ({
  ...state,
  booted: true,
  view: isSignedIn ? 'launcher' : 'login',
});

// A sign-in may also end by itself, while a caller is on the line: the order on show waits for the next one, too.
export const signOut = (state: RootState, now: number): RootState => ({
  ...show(parkOrderOnShow(state, now), 'login'),
  orderPrefill: null,
  orderDirty: false,
  askedOrder: null,
  parkedListOpen: false,
});

// A settings page that was opened before anyone had signed in doesn't lead back there.
export const signIn = (state: RootState): RootState => ({
  ...state,
  subReturnTo: state.subReturnTo === 'login' ? 'launcher' : state.subReturnTo,
});

export const show = (state: RootState, view: View): RootState => ({ ...state, view, homeDrawerOpen: false });

export const openDrawer = (state: RootState, homeDrawerOpen: boolean): RootState => ({
  ...state,
  homeDrawerOpen,
});

export const openModule = (state: RootState, barModule: 'orders' | 'tables', view: View): RootState => ({
  ...show(state, view),
  barModule,
});

export function openTab(state: RootState, tab: TopNavTab): RootState {
  const view = TOP_NAV_VIEW[tab];
  if (tab === 'reports') return show(state, view);
  if (tab === 'pastOrders') {
    return { ...show(state, view), pastOrdersSource: state.barModule === 'tables' ? 'table' : 'delivery' };
  }
  return openModule(state, tab === 'tables' ? 'tables' : 'orders', view);
}

export const openDispatchTab = (state: RootState, tab: DispatchTab) => show(state, DISPATCH_TAB_VIEW[tab]);

// A page with a way back, by default to where staff are.
export const openSub = (state: RootState, view: View, subReturnTo = state.view): RootState => ({
  ...show(state, view),
  subReturnTo,
});

export const leaveSub = (state: RootState) => show(state, state.subReturnTo);

export const openWhatsApp = (state: RootState, conversationId: string | null = null): RootState => ({
  ...show(state, 'whatsapp'),
  whatsappFocusId: conversationId,
});

export const openWhatsAppAdmin = (state: RootState, tab: string | null, returnTo: View): RootState => ({
  ...openSub(state, 'whatsappAdmin', returnTo),
  whatsappAdminTab: tab,
});

// Settings

export function openSettings(state: RootState): RootState {
  const from = state.view;
  const settingsReturnTo = isInSettings(from) ? state.settingsReturnTo : from;
  // Nobody is signed in yet: only this computer's own settings are of use.
  if (from === 'login') return { ...openSettingsTab(state, 'general', 'login'), settingsReturnTo };
  return { ...show(state, 'settingsHub'), settingsReturnTo };
}

export const openSettingsTab = (state: RootState, tab: SettingsTab, returnTo: View): RootState => ({
  ...openSub(state, 'settings', returnTo),
  settingsInitialTab: tab,
});

export function leaveSettingsHub(state: RootState): RootState {
  const { settingsReturnTo } = state;
  const isLost = settingsReturnTo === 'login' || isInSettings(settingsReturnTo);
  return show(state, isLost ? 'launcher' : settingsReturnTo);
}

const isInSettings = (view: View) => SETTINGS_FAMILY.includes(view);

export function openFromHub(state: RootState, target: HubTarget): RootState {
  if (target === 'general') return openSettingsTab(state, 'general', 'settingsHub');
  if (target === 'whatsapp') return openWhatsAppAdmin(state, null, 'settingsHub');
  return openSub(state, target === 'callerId' ? 'customers' : target, 'settingsHub');
}

// Orders

const isOrderAtRisk = (state: RootState) => state.view === 'order' && state.orderDirty;

export const replacesEdit = (state: RootState) => isOrderAtRisk(state) && state.editTarget !== null;

export const askToReplace = (state: RootState, askedOrder: NextOrder | null): RootState => ({
  ...state,
  askedOrder,
});

function parkOrderOnShow(state: RootState, now: number): RootState {
  if (!isOrderAtRisk(state) || state.editTarget) return state;
  const { orderMountSeq: seq, orderPrefill: prefill, orderCustomer: customer } = state;
  const parked = { seq, prefill, customer, parkedAt: now };
  return { ...state, parkedOrders: [...state.parkedOrders, parked] };
}

export function openOrder(state: RootState, next: NextOrder, now: number): RootState {
  const seq = state.highestOrderSeq + 1;
  const returnTo = next.editTarget ? 'pastOrders' : 'customers';
  return {
    ...show(parkOrderOnShow(state, now), 'order'),
    ...next,
    askedOrder: null,
    orderDirty: false,
    orderReturnTo: state.view === returnTo ? returnTo : 'home',
    orderMountSeq: seq,
    highestOrderSeq: seq,
  };
}

export function resumeParkedOrder(state: RootState, seq: number, now: number): RootState {
  const resumed = state.parkedOrders.find((order) => order.seq === seq);
  if (!resumed) return state;
  const parked = parkOrderOnShow(state, now);
  return {
    ...dropParkedOrder(show(parked, 'order'), seq),
    parkedListOpen: false,
    orderDirty: true,
    orderCustomer: resumed.customer,
    orderReturnTo: 'home',
    editTarget: null,
    orderPrefill: resumed.prefill,
    orderMountSeq: seq,
  };
}

const dropParkedOrder = (state: RootState, seq: number): RootState => ({
  ...state,
  parkedOrders: state.parkedOrders.filter((order) => order.seq !== seq),
});

export const openParkedList = (state: RootState, parkedListOpen: boolean): RootState => ({
  ...state,
  parkedListOpen,
});

// Whoever was parked just before may still wait on the line.
const MAY_WAIT_MS = 60 * 60_000;

export function clearParkedOrders(state: RootState, now: number): RootState {
  const parkedOrders = state.parkedOrders.filter(({ parkedAt }) => now - parkedAt < MAY_WAIT_MS);
  return { ...openParkedList(state, state.parkedListOpen && parkedOrders.length > 0), parkedOrders };
}

// An order screen speaks for itself only: its answer may come after another one took its place.
const isOnShow = (state: RootState, seq: number) => state.view === 'order' && state.orderMountSeq === seq;

export const reportOrder = (
  state: RootState,
  seq: number,
  orderDirty: boolean,
  orderCustomer: string | null,
): RootState => {
  const isNews = state.orderDirty !== orderDirty || state.orderCustomer !== orderCustomer;
  return isNews && isOnShow(state, seq) ? { ...state, orderDirty, orderCustomer } : state;
};

const endOrder = (state: RootState, view: View): RootState => ({
  ...show(state, view),
  orderDirty: false,
  orderPrefill: null,
  editTarget: null,
});

export const leaveOrder = (state: RootState, seq: number): RootState =>
  isOnShow(state, seq) ? endOrder(state, state.orderReturnTo) : state;

// An order sent just before its cart was parked must not wait there to be sent again.
export const finishOrder = (state: RootState, seq: number): RootState =>
  isOnShow(state, seq) ? endOrder(state, 'home') : dropParkedOrder(state, seq);
