/*
 * Turns the name of a view into its screen and ties the screen's callbacks to changes of the root
 * store. A press goes through go into that store, which then yields the next view, so no screen
 * needs to know another. What a screen opens on, such as a tab, a source or a conversation, is
 * read from the store here and given as a prop.
 */
import type { View } from '@screens/base/views/view';
import { reopenCall } from '@screens/phone-order/calls/reopen-call';
import { useCallDeck } from '@screens/phone-order/calls/use-call-deck';
import { memo } from 'react';
import { acknowledgeIncoming, useOrderAlerts } from '../listeners/order-alerts';
import {
  leaveSettingsHub,
  leaveSub,
  openDispatchTab,
  openDrawer,
  openFromHub,
  openModule,
  openParkedList,
  openSettings,
  openSettingsTab,
  openSub,
  openWhatsApp,
  openWhatsAppAdmin,
  show,
} from './navigation';
import { editOrder, takeOrder } from './order-desk';
import { go, useRoot } from './root';
import { screens } from './views';
import { logout, nav } from './ways';

/**
 * Returns the handler instead of running it: openOwnModule('stock') changes nothing until the
 * press, which then runs go(openModule, 'orders', 'stock').
 */
const openOwnModule = (view: View) => () => go(openModule, 'orders', view);

// The screen of a view. A key makes it start afresh when what it opens on changes. The frame draws itself again whenever the
// restaurant's settings are read, as they are by each screen that opens.
export const ViewScreen = memo(function ViewScreen({ view }: { view: Exclude<View, 'login' | 'order'> }) {
  // The whole state is taken, so a change of it draws this again in spite of memo. What memo holds
  // back is a redraw of the parent with the same view.
  const { settingsInitialTab, pastOrdersSource, barModule, whatsappFocusId, whatsappAdminTab } = useRoot();

  switch (view) {
    case 'launcher':
      return <Launcher />;
    case 'home':
      return <Home />;
    case 'pastOrders':
      return (
        <screens.pastOrders
          key={pastOrdersSource}
          initialSource={pastOrdersSource}
          lockSource={barModule === 'tables'}
          onEditOrder={editOrder}
        />
      );
    case 'tables':
      return <screens.tables nav={nav} onOpenAdmin={() => go(openSub, 'tablesAdmin')} />;
    case 'dispatch':
    case 'dispatchPerformance':
    case 'dispatchTrack': {
      // The braces around this case and the default keep their two Screen constants apart. These
      // views share one callback, so a single element serves them all.
      const Screen = screens[view];
      return <Screen onSelectTab={(tab) => go(openDispatchTab, tab)} />;
    }
    // Back names the hub outright, where the settings screen below leaves by leaveSub instead.
    case 'couriers':
      return <screens.couriers onBack={() => go(show, 'settingsHub')} />;
    case 'settings':
      return (
        <screens.settings
          key={settingsInitialTab}
          initialTab={settingsInitialTab}
          onBack={() => go(leaveSub)}
        />
      );
    case 'settingsHub':
      return (
        <screens.settingsHub
          onBack={() => go(leaveSettingsHub)}
          onOpen={(target) => go(openFromHub, target)}
          onLogout={logout}
        />
      );
    case 'customers':
      return (
        <screens.customers
          onOpenCallerIdSettings={() => go(openSettingsTab, 'callerId', 'customers')}
          onTakeOrder={takeOrder}
        />
      );
    case 'staffShifts':
      return <screens.staffShifts onOpenAccounting={openOwnModule('preaccounting')} />;
    // A change of the focused conversation remounts the inbox, so anything held only in its
    // component state is lost then. An admin page asked for without a tab gets null.
    case 'whatsapp':
      return (
        <screens.whatsapp
          key={whatsappFocusId}
          focusConversationId={whatsappFocusId}
          onOpenAdmin={(tab) => go(openWhatsAppAdmin, tab ?? null, 'whatsapp')}
        />
      );
    case 'whatsappAdmin':
      return (
        <screens.whatsappAdmin
          key={whatsappAdminTab}
          initialTab={whatsappAdminTab}
          onOpenInbox={(conversationId) => go(openWhatsApp, conversationId)}
        />
      );
    // By now view is narrowed to the names not handled above. A screen with required props would
    // fail the type check here and needs a case of its own.
    default: {
      const Screen = screens[view];
      return <Screen />;
    }
  }
});

function Launcher() {
  return (
    <screens.launcher
      onOpenOrders={openOwnModule('home')}
      onOpenTables={() => go(openModule, 'tables', 'tables')}
      onOpenCallerId={openOwnModule('customers')}
      onOpenDispatch={() => go(openSub, 'dispatch')}
      onOpenPreAccounting={openOwnModule('preaccounting')}
      onOpenReports={openOwnModule('reports')}
      onOpenWhatsApp={() => go(openWhatsApp)}
      onOpenStock={openOwnModule('stock')}
      onOpenStaffShifts={openOwnModule('staffShifts')}
      onOpenReservations={openOwnModule('reservations')}
      onOpenSettings={() => go(openSettings)}
      // Its back leads to the hub, and the hub's to the launcher.
      onOpenGeneralSettings={() => {
        // The order counts: go applies each change to the latest state, so openFromHub starts from
        // what openSettings has left.
        go(openSettings);
        go(openFromHub, 'general');
      }}
      onLogout={logout}
    />
  );
}

/**
 * A component of its own, so that the order alerts and the call deck are followed only while the
 * home screen is shown. Otherwise each ringing call would redraw whatever view is open.
 */
function Home() {
  const { homeDrawerOpen, parkedOrders } = useRoot();
  const { incoming } = useOrderAlerts();
  const { recentCalls } = useCallDeck();
  return (
    <screens.home
      nav={nav}
      drawerOpen={homeDrawerOpen}
      onDrawerOpenChange={(isOpen) => go(openDrawer, isOpen)}
      onLogout={logout}
      onOpenMenu={() => go(openSub, 'menu')}
      onOpenIntegrations={() => go(openSub, 'integrations')}
      onOpenTablesAdmin={() => go(openSub, 'tablesAdmin')}
      parkedCount={parkedOrders.length}
      onOpenParked={() => go(openParkedList, true)}
      recentCalls={recentCalls}
      onOpenCall={reopenCall}
      onEditOrder={editOrder}
      unackedIncoming={incoming.unacked}
      onAckIncoming={acknowledgeIncoming}
    />
  );
}
