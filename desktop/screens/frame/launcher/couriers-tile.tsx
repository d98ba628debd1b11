/*
 * Shows the couriers on shift on a launcher tile, on a map where possible and otherwise in words.
 * The dispatch board is read live and summed up once, and the same sentence serves as the map's
 * caption and as the hint. If the map reports that it cannot draw, the tile stays with words for
 * as long as it is mounted.
 */
import { LaunchTile } from '@screens/kit/launch-tile';
import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { Bike } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CourierScene } from './courier-scene';
import { couriersSummary } from './live-summaries';
import { useLiveRead } from './use-live-read';

type CouriersTileProps = { isOpen: boolean; onClick: () => void };

export function CouriersTile({ isOpen, onClick }: CouriersTileProps) {
  const { t } = useTranslation();
  const { data, isLoading } = useLiveRead('/dispatch/board', dispatchBoardSchema);
  // Some computers can't draw maps.
  const [hasMap, setHasMap] = useState(true);
  // A missing board is counted as one without couriers, so all numbers are 0. Only the check of
  // `data` at the hint keeps that from being told as a fact.
  const { onShift, busy, located } = couriersSummary(data?.couriers ?? []);
  const summary = onShift > 0 ? t('launcher.liveCouriers', { count: onShift, busy }) : null;
  return (
    <LaunchTile
      tag={t(isOpen ? 'launcher.tagCourier' : 'launcher.tagOff')}
      title={t('launcher.courierTracking')}
      icon={Bike}
      disabled={!isOpen}
      loading={isLoading}
      hint={data && (summary ?? t('launcher.noCouriers'))}
      scene={
        data &&
        summary &&
        located > 0 &&
        hasMap && <CourierScene board={data} summary={summary} onImpossible={() => setHasMap(false)} />
      }
      onClick={onClick}
    />
  );
}
