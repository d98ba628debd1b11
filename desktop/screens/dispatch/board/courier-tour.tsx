/*
 * Shows a courier's route plan as a chain of stops, followed by its length in minutes and the time
 * of return. planSequence supplies the order of the stops, with the shop as an icon and an order
 * as its number in its own colour. Orders are looked up by id in the list handed in, since the
 * plan's items refer to them only by id.
 */
import { planSequence, tourReturn } from '@core/dispatch/dispatch-map';
import { useDayClockChoice } from '@screens/base/day-clock';
import { launcherClock } from '@screens/base/launcher-clock';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchRoutePlan } from '@shared/records/dispatch/dispatch-board';
import { ChevronRight, Store } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * memo compares both props by identity, so the tour is spared a redraw only while the caller keeps
 * passing the same plan and the same orders array.
 */
type CourierTourProps = { plan: DispatchRoutePlan; orders: readonly DispatchOrder[] };

// Where a courier goes one after the other, how long that takes, and when the courier is back. Not drawn again with every
// step of the courier.
export const CourierTour = memo(function CourierTour({ plan, orders }: CourierTourProps) {
  const { t, i18n } = useTranslation();
  const clock = useDayClockChoice();
  // May be empty, in which case the line ends after the minutes.
  const back = tourReturn(plan);
  // The wording depends on where the plan starts: at the courier's own position or elsewhere.
  const minutesKey =
    plan.origin === 'courier' ? 'dispatch.courier.planMinutes' : 'dispatch.courier.planMinutesShop';
  // The shop has the fixed key 'shop' and the others use their order id, so a sequence may hold
  // the shop once and an order once.
  return (
    <span className="col-span-2 flex flex-wrap items-center gap-1 text-xs">
      {t('dispatch.courier.plan')}
      {planSequence(plan).map((item, index) => (
        <span key={item.kind === 'shop' ? 'shop' : item.orderId} className="flex items-center gap-1">
          {index > 0 && <ChevronRight aria-hidden className="-mx-0.5 size-3.5" />}
          {item.kind === 'shop' ? (
            <span
              role="img"
              aria-label={t('dispatch.courier.planPickup')}
              title={t('dispatch.courier.planPickup')}
            >
              <Store className="size-4.5" />
            </span>
          ) : (
            <Stop order={orders.find(({ id }) => id === item.orderId)} />
          )}
        </span>
      ))}
      <span className="ml-1">
        <b className="font-semibold text-ink">{t(minutesKey, { count: plan.minutes })}</b>{' '}
        {back && t('dispatch.courier.returnAt', { time: launcherClock(back.at, clock, i18n.language).time })}
      </span>
    </span>
  );
});

/**
 * The find in CourierTour gives undefined for an unknown id; the question mark then keeps the
 * stop's place in the chain.
 */
function Stop({ order }: { order: DispatchOrder | undefined }) {
  const { t } = useTranslation();
  // Not on the board any more.
  if (!order) return <span>?</span>;
  return (
    <span
      className="rounded-full px-1.5 font-semibold text-poster-bg"
      style={{ background: orderColor(order.dailyNumber) }}
    >
      {t('dispatch.orders.number', { number: order.dailyNumber })}
    </span>
  );
}
