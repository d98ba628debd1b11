import { ensureShopLocation } from '@screens/dispatch/shop-location';
import '@screens/i18n/start';
import { Toast } from '@screens/kit/toast';
import { type ShowToast, useToast } from '@screens/kit/use-toast';
import { IncomingCalls } from '@screens/phone-order/calls/incoming-calls';
import { useEffect } from 'react';
import { CancelledOrder } from '../listeners/cancelled-order';
import { startOrderAlarm } from '../listeners/order-alarm';
import { useNotices } from '../listeners/use-notices';
import { useUnreadCount } from '../listeners/use-unread-count';
import { useSessionRole } from '../session';
import { canOpenView } from '../staff-access/staff-access';
import { StaffBlocked } from '../staff-access/staff-blocked';
import { useStaffAccess } from '../staff-access/use-staff-access';
import { UpdatePrompt } from '../update/update-prompt';
import { takeOrder } from './order-desk';
import { OrderScreens } from './order-screens';
import { useParkedClearing } from './parked-clearing';
import { ParkedOrders } from './parked-orders';
import { ReplaceQuestion } from './replace-question';
import { useRoot } from './root';
import { ScreenGuard } from './screen-guard';
import { TopBar } from './top-bar';
import { hasTopBar } from './view';
import { ViewScreen } from './view-screen';

// All but the sign-in screen, which is there first. It lives on beneath that one: parked orders wait in it,
// and what happens elsewhere is told there too.
export default function Workplace() {
  const { view, parkedListOpen } = useRoot();
  const { toast, showToast } = useToast();
  const isSignedIn = view !== 'login';
  useParkedClearing();
  useNotices(showToast);
  useUnreadCount(isSignedIn);
  useEffect(startOrderAlarm, []);
  const role = useSessionRole();
  useEffect(() => void ensureShopLocation(role), [role]);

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
