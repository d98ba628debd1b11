import { unreadBadgeLabel } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { useWhatsAppUnread } from '@screens/whatsapp/live-store';
import { useInboxAccount } from '@screens/whatsapp/use-inbox-account';
import { defaultHomeModules } from '@shared/records/settings-blocks/home-modules';
import { Boxes, CalendarClock, ChartColumn, Clock, MessageCircle, Settings, Wallet } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { QuickTile } from './quick-tile';

type QuickTilesProps = { ways: ScreenProps['launcher']; onClockIn: () => void };

export function QuickTiles({ ways, onClockIn }: QuickTilesProps) {
  const { t } = useTranslation();
  const isOwner = useIsOwner();
  const { canOpen } = useStaffAccess();
  const { account } = useInboxAccount();
  const shown = useRestaurantSettings()?.homeModules ?? defaultHomeModules;
  return (
    <div className="flex gap-2">
      <QuickTile
        title={t('launcher.preAccounting')}
        icon={Wallet}
        off={!canOpen('accounting')}
        onClick={ways.onOpenPreAccounting}
      />
      <QuickTile
        title={t('launcher.reports')}
        icon={ChartColumn}
        off={!isOwner}
        onClick={ways.onOpenReports}
      />
      {account?.status === 'CONNECTED' && (
        <WhatsAppTile off={!canOpen('whatsapp')} onClick={ways.onOpenWhatsApp} />
      )}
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
      <QuickTile title={t('launcher.settings')} icon={Settings} onClick={ways.onOpenSettings} />
    </div>
  );
}

function WhatsAppTile({ off, onClick }: { off: boolean; onClick: () => void }) {
  const { t } = useTranslation();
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
