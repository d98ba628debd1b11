/*
 * Renders the button that names the courier who stands alone and clears the choice when pressed.
 * If his plan yields a return, it also shows the minutes and the clock time.
 */
import { tourReturn } from '@core/dispatch/dispatch-map';
import { useDayClockChoice } from '@screens/base/day-clock';
import { launcherClock } from '@screens/base/launcher-clock';
import { Button } from '@screens/kit/button';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { X } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type IsolationChipProps = { courier: DispatchCourier; onClear: () => void };

// Who stands alone on the map, and the way back to everybody.
export function IsolationChip({ courier: { name, plan }, onClear }: IsolationChipProps) {
  const { t, i18n } = useTranslation();
  const clock = useDayClockChoice();
  // Without a return the second text is left out and the name stands by itself.
  const back = tourReturn(plan);
  // Serves as tooltip and as accessible name, since the visible words say who is alone but not
  // what a press does.
  const label = t('dispatch.map.clearIsolation');
  // `min-w-0` lets the button get narrower than its words in the row above the map; without it
  // long names would not be cut off.
  return (
    <Button
      variant="outline"
      size="sm"
      aria-label={label}
      title={label}
      onClick={onClear}
      className="min-w-0 bg-panel shadow-card"
    >
      <span className="truncate">{t('dispatch.map.isolated', { name })}</span>
      {back && (
        <span className="truncate font-normal text-dim">
          {t('dispatch.map.returnEta', {
            minutes: back.minutes,
            time: launcherClock(back.at, clock, i18n.language).time,
          })}
        </span>
      )}
      <X className="size-4" />
    </Button>
  );
}
