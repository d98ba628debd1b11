/*
 * Draws the row of a courier who is off shift and offers one thing at a time: taking the chosen
 * order back, or beginning the shift. The row changes nothing itself but hands the courier's id to
 * its callbacks.
 */
import { Button } from '@screens/kit/button';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { useTranslation } from 'react-i18next';
import { LastSeen } from './last-seen';
import { PositionDisc } from './position-disc';

type OffShiftCourierProps = {
  courier: DispatchCourier;
  // The chosen order was left behind by this courier: it must be taken back before somebody else can have it.
  holdsChosen: boolean;
  now: number;
  /**
   * Blocks only the button that begins a shift; taking an order back stays possible meanwhile.
   */
  isShiftBusy: boolean;
  onTakeBack: (courierId: string) => void;
  onBeginShift: (courierId: string) => void;
};

/**
 * The disc gets no colour, so it looks as if there were no position, even when `LastSeen` beside
 * it tells of one.
 */
export function OffShiftCourier(props: OffShiftCourierProps) {
  const { courier, holdsChosen, now, isShiftBusy, onTakeBack, onBeginShift } = props;
  const { t } = useTranslation();
  return (
    <li className="flex items-center gap-3 px-4 py-1.5 text-dim max-xl:px-3">
      <PositionDisc courier={courier} now={now} />
      <span className="min-w-0 flex-1 truncate text-lg font-semibold">{courier.name}</span>
      {holdsChosen ? (
        <Button variant="outline" size="xs" onClick={() => onTakeBack(courier.id)}>
          {t('dispatch.tapToUnassign')}
        </Button>
      ) : (
        <>
          <LastSeen ping={courier.lastPing} now={now} />
          <Button variant="outline" size="xs" disabled={isShiftBusy} onClick={() => onBeginShift(courier.id)}>
            {t('dispatch.courier.shiftOn')}
          </Button>
        </>
      )}
    </li>
  );
}
