/*
 * Renders the launcher tiles that depend on a restaurant's settings and on its WhatsApp account.
 * Until both are answered, `usePlacesUntil` has empty places drawn instead, as many as were filled
 * the last time on this device. After that the real tiles take over for good, and their number is
 * stored for the next start.
 */
import { readStored, writeStored } from '@screens/base/device-storage';
import { unreadBadgeLabel } from '@screens/base/format';
import { useAreSettingsComing, useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { useWhatsAppUnread } from '@screens/base/whatsapp/live-store';
import { useInboxAccount } from '@screens/whatsapp/use-inbox-account';
import { defaultHomeModules } from '@shared/records/settings-blocks/home-modules';
import { Boxes, CalendarClock, Clock, MessageCircle } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { QuickPlace, QuickTile } from './quick-tile';

type ChosenTilesProps = { ways: ScreenProps['launcher']; onClockIn: () => void };

// For what not every restaurant works with.
export function ChosenTiles({ ways, onClockIn }: ChosenTilesProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const { canOpen } = useStaffAccess();
  const { account, loading } = useInboxAccount();
  const settings = useRestaurantSettings();
  // Waits for the settings and the WhatsApp account together, so that the tiles appear in one step
  // and not one after the other.
  const isComing = useAreSettingsComing() || loading;
  const hasWhatsApp = account?.status === 'CONNECTED';
  const shown = settings?.homeModules ?? defaultHomeModules;
  // These are the conditions of the tiles rendered below. A tile added there has to be counted
  // here too, or the wrong number of places is kept at the next start.
  const count = [hasWhatsApp, shown.stock, shown.staffShifts, shown.reservations].filter(Boolean).length;
  // The count is handed over only when settings and account are both present, so a number that
  // rests on the defaults is not stored.
  const places = usePlacesUntil(!isComing, settings && account && count);

  // Compared with null because 0 is a valid number of places: it draws nothing yet, but the tiles
  // are still awaited.
  if (places !== null) {
    return Array.from({ length: places }, (_, place) => <QuickPlace key={place} />);
  }
  return (
    <>
      {hasWhatsApp && <WhatsAppTile off={!canOpen('whatsapp')} onClick={ways.onOpenWhatsApp} />}
      {shown.stock && (
        <QuickTile title={t('launcher.stock')} icon={Boxes} off={!isOwner} onClick={ways.onOpenStock} />
      )}
      {shown.staffShifts && (
        <QuickTile
          title={t('launcher.staffShifts')}
          icon={Clock}
          onClick={isOwner ? ways.onOpenStaffShifts : onClockIn}
        />
      )}
      {shown.reservations && (
        <QuickTile
          title={t('launcher.reservations')}
          icon={CalendarClock}
          onClick={ways.onOpenReservations}
        />
      )}
    </>
  );
}

const PLACES_KEY = 'dazazedere.launcherPlaces';
/**
 * The number of tiles this component can show at once, used while nothing has been stored.
 */
const MOST_PLACES = 4;

// Until the cloud has answered, or could not, as many places are kept as its last answer filled on this till.
function usePlacesUntil(isAnswered: boolean, count: number | null): number | null {
  // Read from storage only on the first render. A stored `2` gives two places, and a missing entry
  // gives four.
  const [places, setPlaces] = useState<number | null>(() => Number(readStored(PLACES_KEY) ?? MOST_PLACES));
  // Later attempts change nothing before they have brought something.
  if (isAnswered && places !== null) setPlaces(null);
  // Null means not known yet and leaves the stored number alone, while a count of 0 is written
  // like any other.
  useEffect(() => {
    if (count !== null) writeStored(PLACES_KEY, String(count));
  }, [count]);
  return places;
}

function WhatsAppTile({ off, onClick }: { off: boolean; onClick: () => void }) {
  const { t } = useTranslation();
  // The label serves both as the badge and inside the spoken name, which is set only when there is
  // a label to tell.
  const count = unreadBadgeLabel(useWhatsAppUnread());
  return (
    <QuickTile
      title={t('launcher.whatsapp')}
      icon={MessageCircle}
      off={off}
      count={count}
      name={count ? t('whatsapp.inbox.tileUnread', { count }) : undefined}
      onClick={onClick}
    />
  );
}
