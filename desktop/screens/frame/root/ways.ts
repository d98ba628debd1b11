import { bridge } from '@screens/base/bridge';
import type { Nav } from '@screens/base/views/screen-props';
import { callDeck } from '@screens/phone-order/calls/use-call-deck';
import { silenceOrderAlerts } from '../listeners/order-alerts';
import { openSettings, openSub, openTab, openWhatsApp, show, signOut } from './navigation';
import { takeOrder } from './order-desk';
import { go } from './root';

export const nav: Nav = {
  onNavigate: (tab) => go(openTab, tab),
  onOpenLauncher: () => go(show, 'launcher'),
  onOpenDispatch: () => go(openSub, 'dispatch'),
  onOpenKitchen: () => go(openSub, 'kitchen'),
  onOpenCustomers: () => go(show, 'customers'),
  onOpenWhatsApp: () => go(openWhatsApp),
  onNewOrder: () => takeOrder(),
  onOpenSettings: () => go(openSettings),
};

// The session ended: here, or in the service.
export function endSession() {
  silenceOrderAlerts();
  callDeck.clearQueue();
  go(signOut, Date.now());
}

// Staff see the sign-in screen at once, however long the cloud takes to hear of it.
export function logout() {
  bridge.session.logout();
  endSession();
}
