/*
 * Draws everything around and above the current view and starts the listeners that run for as long
 * as the window does. The root store decides what is seen: its view picks the top bar and the
 * screen, and its other fields open the windows on top. Messages from the listeners and the order
 * screens meet in one toast.
 */
import { keepLineTimes } from '@screens/kitchen/line-times';
import { ensureShopLocation } from '@screens/maps/shop-location';
import '@screens/i18n/start';
import { checkRole, useSessionRole } from '@screens/base/session';
import type { ShowToast } from '@screens/base/show-toast';
import { canOpenView } from '@screens/base/staff-access/staff-access';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import { hasTopBar } from '@screens/base/views/view';
import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { useWindowToast } from '@screens/kit/window-toast';
import { IncomingCalls } from '@screens/phone-order/calls/incoming-calls';
import { useEffect } from 'react';
import { CancelledOrder } from '../listeners/cancelled-order';
import { startOrderAlarm } from '../listeners/order-alarm';
import { useNotices } from '../listeners/use-notices';
import { useUnreadCount } from '../listeners/use-unread-count';
import { useFirstTab } from '../presses/first-tab';
import { UpdatePrompt } from '../update/update-prompt';
import { takeOrder } from './order-desk';
import { OrderScreens } from './order-screens';
import { useParkedClearing } from './parked-clearing';
import { ParkedOrders } from './parked-orders';
import { ReplaceQuestion } from './replace-question';
import { useRoot } from './root';
import { ScreenGuard } from './screen-guard';
import { StaffBlocked } from './staff-blocked';
import { TopBar } from './top-bar';
import { ViewScreen } from './view-screen';

// All but the sign-in screen, which is there first. It lives on beneath that one: parked orders wait in it,
// and what happens elsewhere is told there too.
export default function Workplace() {
  const { view, parkedListOpen } = useRoot();
  const { toast, showToast } = useToast();
  // The hooks below run whatever this says, as React needs the same hooks at each render; those
  // that depend on a session are told of it instead.
  const isSignedIn = view !== 'login';
  useFirstTab(view);
  useParkedClearing();
  useWindowToast(showToast);
  useNotices(showToast, isSignedIn);
  useUnreadCount(isSignedIn);
  // Each function is itself the effect, so what it returns serves as its cleanup. The empty list
  // starts it once per mount, not at each redraw.
  useEffect(startOrderAlarm, []);
  useEffect(keepLineTimes, []);
  const role = useSessionRole();
  // An effect may return only a cleanup function, so void drops the promise. It runs again when
  // the role changes.
  useEffect(() => void ensureShopLocation(role), [role]);
  // The role is checked at the start and again at every change of view.
  useEffect(() => void checkRole(), [view]);

  return (
    <>
      {hasTopBar(view) && <TopBar />}
      <UpdatePrompt />
      <WindowBody showToast={showToast} />
      {parkedListOpen && <ParkedOrders />}
      <IncomingCalls isSignedIn={isSignedIn} isTakingOrder={view === 'order'} onTakeOrder={takeOrder} />
      <ReplaceQuestion />
      {isSignedIn && <CancelledOrder />}
      <Toast toast={toast} />
    </>
  );
}

/**
 * The key gives each view a fresh ScreenGuard, so a failure in one does not block the next.
 * OrderScreens stands outside it and stays mounted through every change of view, the sign-in
 * included.
 */
function WindowBody({ showToast }: { showToast: ShowToast }) {
  const { view } = useRoot();
  const { role, access } = useStaffAccess();
  return (
    <>
      {view !== 'login' && view !== 'order' && (
        <ScreenGuard key={view}>
          {canOpenView(view, role, access) ? <ViewScreen view={view} /> : <StaffBlocked />}
        </ScreenGuard>
      )}
      <OrderScreens showToast={showToast} />
    </>
  );
}
