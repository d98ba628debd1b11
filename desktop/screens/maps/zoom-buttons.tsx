/*
 * Draws a plus and a minus button over a map and hands each press on as 1 or -1. It knows no zoom
 * level, so whoever passes `onZoom` applies the step and keeps to the map's limits.
 */
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Minus, Plus } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type ZoomButtonsProps = { onZoom: (steps: number) => void; at?: 'top' | 'bottom' };

// In a right corner of a map, which closes them in.
export function ZoomButtons({ onZoom, at = 'bottom' }: ZoomButtonsProps) {
  const { t } = useTranslation();
  // The frame around them clips the outer corners, so the buttons themselves stay square.
  const look = 'rounded-none bg-panel';
  return (
    <div
      className={classes(
        'absolute right-2 flex flex-col divide-y overflow-hidden rounded-control border shadow-card',
        at === 'top' ? 'top-2' : 'bottom-2',
      )}
    >
      <IconButton label={t('dispatch.map.zoomIn')} className={look} onClick={() => onZoom(1)}>
        <Plus />
      </IconButton>
      <IconButton label={t('dispatch.map.zoomOut')} className={look} onClick={() => onZoom(-1)}>
        <Minus />
      </IconButton>
    </div>
  );
}
