import type { IncomingCallPush } from '@shared/domain/calls/calls';
import type { OrderDto } from '@shared/domain/orders/order';
import type { ShowToast } from '../show-toast';
import type { OrderPrefill } from './order-prefill';
import type { DispatchTab, HubTarget, SettingsTab, TopNavTab, View } from './view';

// The ways that the top bar, the orders board and the tables offer.
export type Nav = {
  onNavigate: (tab: TopNavTab) => void;
  onOpenLauncher: () => void;
  onOpenDispatch: () => void;
  onOpenKitchen: () => void;
  onOpenCustomers: () => void;
  onOpenWhatsApp: () => void;
  onNewOrder: () => void;
  onOpenSettings: () => void;
};

type DispatchProps = { onSelectTab: (tab: DispatchTab) => void };
type Nothing = Record<never, never>;

// What the root gives each screen. A screen never changes the view itself: it calls back.
type Given = {
  login: { onLoggedIn: () => void; onOpenSettings: () => void; onContinueOffline: () => void };
  launcher: {
    onOpenOrders: () => void;
    onOpenTables: () => void;
    onOpenCallerId: () => void;
    onOpenDispatch: () => void;
    onOpenPreAccounting: () => void;
    onOpenReports: () => void;
    onOpenWhatsApp: () => void;
    onOpenStock: () => void;
    onOpenStaffShifts: () => void;
    onOpenReservations: () => void;
    onOpenSettings: () => void;
    onOpenGeneralSettings: () => void;
    onLogout: () => void;
  };
  home: {
    nav: Nav;
    drawerOpen: boolean;
    onDrawerOpenChange: (isOpen: boolean) => void;
    onLogout: () => void;
    onOpenMenu: () => void;
    onOpenIntegrations: () => void;
    onOpenTablesAdmin: () => void;
    parkedCount: number;
    onOpenParked: () => void;
    // Newest first.
    recentCalls: readonly IncomingCallPush[];
    // Shows the caller again.
    onOpenCall: (call: IncomingCallPush) => void;
    onEditOrder: (order: OrderDto) => void;
    // Incoming orders that still ring, and the way to quieten them.
    unackedIncoming: readonly string[];
    onAckIncoming: (orderIds: readonly string[]) => void;
  };
  pastOrders: {
    initialSource: 'delivery' | 'table';
    lockSource: boolean;
    onEditOrder: (order: OrderDto) => void;
  };
  order: {
    // Both are read once, when the screen opens.
    prefill: OrderPrefill | null;
    editOrder: OrderDto | null;
    // False while the order is parked: its screen is hidden and takes no keys.
    active: boolean;
    parkedCount: number;
    onOpenParked: () => void;
    // Whether it holds anything that would be lost, and the name or number of whoever ordered.
    onDirtyChange: (isBegun: boolean, customer: string | null) => void;
    onBack: () => void;
    // Without it the screen makes itself ready for the next order.
    onCreated?: () => void;
    // Of the whole window: it is still there when the order's screen has closed.
    showToast: ShowToast;
  };
  tables: { nav: Nav; onOpenAdmin: () => void };
  dispatch: DispatchProps;
  dispatchPerformance: DispatchProps;
  dispatchTrack: DispatchProps;
  couriers: { onBack: () => void };
  settings: { initialTab: SettingsTab; onBack: () => void };
  settingsHub: { onBack: () => void; onLogout: () => void; onOpen: (target: HubTarget) => void };
  customers: { onOpenCallerIdSettings: () => void; onTakeOrder: (prefill: OrderPrefill) => void };
  staffShifts: { onOpenAccounting: () => void };
  whatsapp: { focusConversationId: string | null; onOpenAdmin: (tab?: string) => void };
  whatsappAdmin: { initialTab: string | null; onOpenInbox: (conversationId?: string) => void };
};

export type ScreenProps = { [Name in View]: Name extends keyof Given ? Given[Name] : Nothing };
