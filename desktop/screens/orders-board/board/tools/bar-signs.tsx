/*
 * Puts the board's signs into two slots of the top bar through portals, so they appear there
 * although the board renders them. The status slot holds counts of waiting and failed work, and a
 * button that acknowledges the incoming orders; the actions slot holds the announcements, whose
 * targets are turned into calls on nav. It keeps no state of its own.
 */
import type { TextKey } from '@core/translate';
import type { Nav } from '@screens/base/views/screen-props';
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import type { SyncStatus } from '@shared/device/sync-status';
import { BellOff } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { AnnouncementsBell } from '../../announcements/announcements-bell';
import type { AnnouncementTarget } from '../../announcements/link-action';

type BarSignsProps = {
  nav: Nav;
  sync: SyncStatus | null;
  failedPrints: number;
  /**
   * The ids serve twice: their number is shown on the mute button, and the whole list is handed
   * back when it is pressed.
   */
  unackedIncoming: readonly string[];
  onAckIncoming: (orderIds: readonly string[]) => void;
};

// What the board adds to the top bar: what is stuck, what still rings, and the announcements.
export function BarSigns({ nav, sync, failedPrints, unackedIncoming, onAckIncoming }: BarSignsProps) {
  const { t } = useTranslation();
  // The row of signs has a fixed height, starts from zero width and hides its overflow. A sign
  // without room wraps below the full-height pseudo-element and vanishes whole instead of being
  // cut in half.
  return (
    <>
      <TopBarPortal slot="status">
        {/* As many as there is room for; the tools below show the same numbers. */}
        <div className="order-first flex h-5.5 w-0 grow flex-wrap justify-end gap-x-2 overflow-hidden before:h-full">
          <Sign variant="warn" textKey="sync.queued" count={sync?.pendingCount} />
          <Sign variant="err" textKey="sync.failedBadge" count={sync?.failedCount} />
          <Sign variant="err" textKey="home.queue.failedBadge" count={failedPrints} />
        </div>
        {unackedIncoming.length > 0 && (
          <Button
            variant="destructive"
            size="sm"
            title={t('home.incoming.mute')}
            className="max-xl:gap-1 max-xl:px-2"
            onClick={() => onAckIncoming(unackedIncoming)}
          >
            <BellOff />
            <span className="max-[1365px]:sr-only">{t('home.incoming.mute')}</span> {unackedIncoming.length}
          </Button>
        )}
      </TopBarPortal>
      <TopBarPortal slot="actions">
        <AnnouncementsBell size={22} onNavigate={(target) => follow(nav, target)} />
      </TopBarPortal>
    </>
  );
}

type SignProps = { variant: 'warn' | 'err'; textKey: TextKey; count: number | undefined };

function Sign({ variant, textKey, count }: SignProps) {
  const { t } = useTranslation();
  // Boolean matters here: a bare count of 0 would be rendered by React as the text "0". Undefined,
  // when sync is still null, shows nothing either.
  return Boolean(count) && <Badge variant={variant}>{t(textKey, { count })}</Badge>;
}

// Where an announcement leads.
function follow(nav: Nav, target: AnnouncementTarget) {
  // Targets with a handler of their own or another screen name are listed; what is left must
  // itself be a name that onNavigate takes, which the type checker verifies.
  switch (target) {
    case 'update':
    case 'settings':
      return nav.onOpenSettings();
    case 'orders':
      return nav.onNavigate('orderScreen');
    case 'dispatch':
      return nav.onOpenDispatch();
    case 'whatsapp':
      return nav.onOpenWhatsApp();
    case 'customers':
      return nav.onOpenCustomers();
    default:
      return nav.onNavigate(target);
  }
}
