import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { Bike } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { LaunchTile } from './launch-tile';
import { couriersSummary } from './live-summaries';
import { useLiveRead } from './use-live-read';

type CouriersTileProps = { isOpen: boolean; onClick: () => void };

export function CouriersTile({ isOpen, onClick }: CouriersTileProps) {
  const { t } = useTranslation();
  const { data, isLoading } = useLiveRead('/dispatch/board', dispatchBoardSchema);

  function hint() {
    if (!data) return null;
    const { onShift, busy, located } = couriersSummary(data.couriers);
    if (onShift === 0) return t('launcher.noCouriers');
    return located > 0 ? t('launcher.liveCouriers', { count: onShift, busy }) : null;
  }

  return (
    <LaunchTile
      tag={t(isOpen ? 'launcher.tagCourier' : 'launcher.tagOff')}
      title={t('launcher.courierTracking')}
      icon={Bike}
      disabled={!isOpen}
      loading={isLoading}
      hint={hint()}
      onClick={onClick}
    />
  );
}
