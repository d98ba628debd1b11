/*
 * Lines up the launcher's lower row: two fixed tiles, then the chosen ones, then the settings. It
 * only decides who may open what and passes the callbacks on; the clock dialog itself belongs to
 * the parent.
 */
import { useIsOwner } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { ChartColumn, Settings, Wallet } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { ChosenTiles } from './chosen-tiles';
import { QuickTile } from './quick-tile';

type QuickTilesProps = { ways: ScreenProps['launcher']; onClockIn: () => void };

export function QuickTiles({ ways, onClockIn }: QuickTilesProps) {
  const { t } = useTranslation();
  // Reports depend on being the owner, accounting on staff access. Settings have no such condition
  // here and stay open to everyone.
  const isOwner = useIsOwner();
  const { canOpen } = useStaffAccess();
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
      <ChosenTiles ways={ways} onClockIn={onClockIn} />
      <QuickTile title={t('launcher.settings')} icon={Settings} onClick={ways.onOpenSettings} />
    </div>
  );
}
