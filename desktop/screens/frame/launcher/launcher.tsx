/*
 * Lays out the home screen: a navigation bar on top, a greeting, four large tiles with live
 * figures, and a row of quick tiles. Every button ends in one of the callbacks in `ways`, so
 * moving to another screen is left to the caller. The only state kept here directly is whether the
 * clock dialog is open. The quick tiles ask for that dialog, and the toast that reports its result
 * sits beside it, so the message remains after the dialog has gone.
 */
import { useRestaurantName } from '@screens/base/restaurant-name';
import { useIsOwner, useSessionUser } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BrandLogo } from '@screens/brand/brand-logo';
import { Toast } from '@screens/kit/toast';
import { Bar } from '@screens/kit/top-bar/bar';
import { useToast } from '@screens/kit/use-toast';
import { AnnouncementsBell } from '@screens/orders-board/announcements/announcements-bell';
import type { AnnouncementTarget } from '@screens/orders-board/announcements/link-action';
import { SiteNavExit } from '@screens/settings/hub/site-nav-exit';
import { ClockDialog } from '@screens/staff-shifts/clock/clock-dialog';
import { clockDoneText, type Punched } from '@screens/staff-shifts/clock/clock-done-text';
import type { StaffClockAction } from '@shared/records/shifts/staff-shifts';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { RestaurantSwitcher } from '../account/restaurant-switcher';
import { CallsTile } from './calls-tile';
import { CouriersTile } from './couriers-tile';
import { Greeting } from './greeting';
import { OrdersTile } from './orders-tile';
import { QuickTiles } from './quick-tiles';
import { TablesTile } from './tables-tile';

type Ways = ScreenProps['launcher'];

// The home screen: what is going on right now, and the way to everything else.
export default function Launcher(ways: Ways) {
  const { t } = useTranslation();
  // Three of the four large tiles are closed by this check. The orders tile takes no such flag and
  // stays open to whoever is signed in.
  const { canOpen } = useStaffAccess();
  const restaurantName = useRestaurantName();
  const { toast, showToast } = useToast();
  // The dialog is mounted only while this is true, so each opening starts it with fresh state.
  const [isClockOpen, setIsClockOpen] = useState(false);

  // Runs once the dialog reports a completed punch. Plain closing goes through `onClose` instead
  // and shows no message.
  function finishPunch(punched: Punched, action: StaffClockAction) {
    setIsClockOpen(false);
    showToast(clockDoneText(punched, action, t));
  }

  return (
    <div className="flex h-full min-h-0 flex-col">
      <SiteNav ways={ways} restaurantName={restaurantName} />
      <main className="flex min-h-0 flex-1 flex-col gap-4 p-4 max-xl:gap-2 max-xl:p-2">
        <Greeting restaurantName={restaurantName} />
        <div className="grid min-h-0 flex-1 grid-cols-4 gap-4 max-xl:gap-2">
          <OrdersTile onClick={ways.onOpenOrders} />
          <TablesTile isOpen={canOpen('tables')} onClick={ways.onOpenTables} />
          <CallsTile isOpen={canOpen('customers')} onClick={ways.onOpenCallerId} />
          <CouriersTile isOpen={canOpen('dispatch')} onClick={ways.onOpenDispatch} />
        </div>
        <QuickTiles ways={ways} onClockIn={() => setIsClockOpen(true)} />
      </main>
      {isClockOpen && <ClockDialog onClose={() => setIsClockOpen(false)} onDone={finishPunch} />}
      <Toast toast={toast} />
    </div>
  );
}

/**
 * Asks for translation and access by itself and takes only what the parent already holds. The name
 * may be null; the switcher then gets an empty text.
 */
function SiteNav({ ways, restaurantName }: { ways: Ways; restaurantName: string | null }) {
  const { t } = useTranslation();
  const { canOpen } = useStaffAccess();
  const isOwner = useIsOwner();
  // Without a session user this is undefined, and the place for the name stays empty.
  const userName = useSessionUser()?.name;

  // The bell hands over only a target, and this table turns it into a callback. As a `Record` over
  // all targets, it stops compiling when a target is added without a way to it. Some targets share
  // a screen with a differently named way: `update` leads to the general settings and `customers`
  // to the caller ID screen.
  const wayTo: Record<AnnouncementTarget, () => void> = {
    update: ways.onOpenGeneralSettings,
    settings: ways.onOpenSettings,
    orders: ways.onOpenOrders,
    tables: ways.onOpenTables,
    dispatch: ways.onOpenDispatch,
    reports: ways.onOpenReports,
    accounting: ways.onOpenPreAccounting,
    whatsapp: ways.onOpenWhatsApp,
    customers: ways.onOpenCallerId,
  };

  return (
    <Bar>
      <nav aria-label={t('app.title')} className="flex min-w-0 flex-1 items-center gap-3">
        <BrandLogo />
        <div className="flex min-w-0 flex-1">
          <RestaurantSwitcher restaurantName={restaurantName ?? ''} isOwner={isOwner} />
        </div>
        <AnnouncementsBell onNavigate={(target) => wayTo[target]()} tableRequests={canOpen('tables')} />
        <span className="max-w-50 truncate text-sm text-dim">{userName}</span>
        <SiteNavExit onLogout={ways.onLogout} />
      </nav>
    </Bar>
  );
}
