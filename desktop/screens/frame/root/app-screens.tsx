import { Toast } from '@screens/kit/toast';
import { useToast } from '@screens/kit/use-toast';
import { useEffect } from 'react';
import { bridge } from '../bridge';
import { CancelledOrder } from '../listeners/cancelled-order';
import { startOrderAlarm } from '../listeners/order-alarm';
import { useNotices } from '../listeners/use-notices';
import { useUnreadCount } from '../listeners/use-unread-count';
import { useSession } from '../session';
import { canOpenView } from '../staff-access/staff-access';
import { StaffBlocked } from '../staff-access/staff-blocked';
import { useStaffAccess } from '../staff-access/use-staff-access';
import { UpdatePrompt } from '../update/update-prompt';
import { boot } from './navigation';
import { OrderScreens } from './order-screens';
import { useParkedClearing } from './parked-clearing';
import { ParkedOrders } from './parked-orders';
import { ReplaceQuestion } from './replace-question';
import { go, useRoot } from './root';
import { ScreenGuard } from './screen-guard';
import { TopBar } from './top-bar';
import { hasTopBar } from './view';
import { ViewScreen } from './view-screen';
import { endSession } from './ways';

// Lives as long as the window.
export function AppScreens() {
  const { booted, view, parkedListOpen } = useRoot();
  const { toast, showToast } = useToast();
  const isSignedIn = booted && view !== 'login';
  useSessionStart();
  useParkedClearing();
  useNotices(showToast);
  useUnreadCount(isSignedIn);
  useEffect(startOrderAlarm, []);

  if (!booted) return null;
  return (
    <div className="flex h-full flex-col">
      {hasTopBar(view) && <TopBar />}
      <UpdatePrompt />
      <WindowBody />
      {parkedListOpen && <ParkedOrders />}
      <ReplaceQuestion />
      {isSignedIn && <CancelledOrder />}
      <Toast toast={toast} />
    </div>
  );
}

function useSessionStart() {
  const { isKnown, user } = useSession();
  const { booted } = useRoot();
  useEffect(() => {
    if (isKnown && !booted) go(boot, user !== null);
  }, [isKnown, booted, user]);

  useEffect(
    () =>
      bridge.session.onChanged((changed) => {
        if (!changed) endSession();
      }),
    [],
  );
}

function WindowBody() {
  const { view } = useRoot();
  const { role, access } = useStaffAccess();
  return (
    <div className="flex min-h-0 flex-1 flex-col">
      {view !== 'order' && (
        <ScreenGuard key={view}>
          {canOpenView(view, role, access) ? <ViewScreen view={view} /> : <StaffBlocked />}
        </ScreenGuard>
      )}
      <OrderScreens />
    </div>
  );
}
