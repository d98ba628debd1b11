/*
 * Two stacked buttons that hold no zoom level themselves and only report a step to the caller: 1
 * for closer, -1 for farther.
 */
import { IconButton } from '@screens/kit/icon-button';
import { Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';

// In the corner of a map, which closes them in.
export function ZoomButtons({ onZoom }: { onZoom: (steps: number) => void }) {
  const { t } = useTranslation();
  // Square corners here, because the rounded frame clips the pair with overflow-hidden.
  const look = 'rounded-none bg-panel';
  return (
    <div className="absolute right-2 bottom-2 flex flex-col divide-y overflow-hidden rounded-control border shadow-card">
      <IconButton label={t('dispatch.map.zoomIn')} className={look} onClick={() => onZoom(1)}>
        <Plus />
      </IconButton>
      <IconButton label={t('dispatch.map.zoomOut')} className={look} onClick={() => onZoom(-1)}>
        <Minus />
      </IconButton>
    </div>
  );
}
