/*
 * Draws a courier on shift as a list row with two buttons: a large one that covers the courier's
 * details and a small one that ends the shift. The row decides nothing itself: `mark` says how it
 * looks and what its hint reads, and both buttons only report the courier's id to the owner.
 * Position, activity and planned tour are drawn by their own components from the same courier,
 * orders and time.
 */
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { UserMinus } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { CourierDoing } from './courier-doing';
import { CourierTour } from './courier-tour';
import { LastSeen } from './last-seen';
import { PositionDisc } from './position-disc';

// What a tap on the courier does: gives the chosen order, takes it back, or shows the courier alone on the map.
export type CourierMark = 'takes' | 'holds' | 'isolated' | null;

/**
 * Every row has a border, transparent when there is no mark, so marking a courier changes colours
 * but moves nothing.
 */
const FRAMES = {
  takes: 'border-accent',
  holds: 'border-ok bg-ok-wash',
  isolated: 'border-transparent bg-accent-wash',
};

type CourierRowProps = {
  courier: DispatchCourier;
  orders: readonly DispatchOrder[];
  color: string;
  /**
   * Must agree with what onTap will do, since staff read the effect of a tap from the frame and
   * the chip.
   */
  mark: CourierMark;
  shop: MapPoint | null;
  now: number;
  /**
   * Disables only the button that ends the shift; the courier can still be tapped.
   */
  isShiftBusy: boolean;
  onTap: (courierId: string) => void;
  onEndShift: (courierId: string) => void;
};

export function CourierRow(props: CourierRowProps) {
  const { courier, orders, color, mark, shop, now, isShiftBusy, onTap, onEndShift } = props;
  const { t } = useTranslation();
  // The buttons stand side by side, because a button may not contain another and a tap on the
  // small one must not count as a tap on the courier. The large one has a key that turns from
  // 'false' to 'true' when the mark becomes 'holds', so React replaces the element, and a press
  // begun on the old button does not end as a click on the new one. Only 'holds' and 'isolated'
  // count as pressed; 'takes' is merely an offer.
  return (
    <li className="flex items-start gap-1 px-1.5 py-0.5 not-first:border-t">
      <button
        // To take an order back is another button: another till may just have given it to the same courier.
        key={String(mark === 'holds')}
        type="button"
        aria-pressed={mark === 'holds' || mark === 'isolated'}
        onClick={() => onTap(courier.id)}
        className={classes(
          'grid min-w-0 flex-1 grid-cols-[auto_minmax(0,1fr)] gap-x-3 gap-y-1 rounded-control border px-2.5 py-1.5 text-left text-sm text-dim transition hover:bg-wash max-xl:px-1.5',
          mark ? FRAMES[mark] : 'border-transparent',
        )}
      >
        <PositionDisc courier={courier} color={color} now={now} />
        <span className="flex min-w-0 flex-col">
          <span className="flex items-baseline gap-2">
            <b className="flex-1 truncate text-lg font-semibold text-ink">{courier.name}</b>
            {/* In place of the other, so that the couriers below stay where they are. */}
            {mark === 'holds' ? (
              <Chip tone="ok" className="h-5.5 px-2 text-ink">
                {t('dispatch.tapToUnassign')}
              </Chip>
            ) : (
              <LastSeen ping={courier.lastPing} now={now} />
            )}
          </span>
          <span className="flex flex-wrap items-center gap-x-3 text-xs">
            <span>
              {t('dispatch.courier.load', { count: courier.activeLoad })} ·{' '}
              {t('dispatch.courier.delivered', { count: courier.deliveredToday })}
            </span>
            <CourierDoing courier={courier} orders={orders} shop={shop} now={now} />
            {courier.outsideArea && (
              <Chip tone="warn" className="h-5.5 px-2 text-ink">
                {t('dispatch.courier.outsideArea')}
              </Chip>
            )}
          </span>
        </span>
        {courier.plan && <CourierTour plan={courier.plan} orders={orders} />}
      </button>
      <IconButton
        label={t('dispatch.courier.shiftOff')}
        size="icon-xs"
        disabled={isShiftBusy}
        onClick={() => onEndShift(courier.id)}
      >
        <UserMinus />
      </IconButton>
    </li>
  );
}
