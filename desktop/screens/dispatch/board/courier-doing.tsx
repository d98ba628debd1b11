/*
 * Puts what a courier is doing into one line of text behind a coloured dot. courierActivity
 * derives the kind from the courier, the orders, the shop and the time; the kind then selects both
 * the dot's tone and the sentence. Minutes to the shop are added from the route plan where they
 * are known.
 */
import { type CourierActivity, courierActivity } from '@core/dispatch/dispatch-rules';
import { StatusDot, type Tone } from '@screens/kit/status-dot';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier, DispatchRoutePlan } from '@shared/records/dispatch/dispatch-board';
import { useTranslation } from 'react-i18next';

const TONES: Record<CourierActivity['kind'], Tone> = {
  toOrder: 'ok',
  toShop: 'info',
  pickingUp: 'info',
  returning: 'info',
  atShop: 'neutral',
  idle: 'neutral',
};

// Known only while the phone tells where the courier is.
function minutesToShop(plan: DispatchRoutePlan | null): number | null {
  const first = plan?.legs[0];
  return plan?.origin === 'courier' && first?.kind === 'pickup' ? first.minutes : null;
}

type CourierDoingProps = {
  courier: DispatchCourier;
  orders: readonly DispatchOrder[];
  shop: MapPoint | null;
  now: number;
};

// What a courier is busy with right now.
export function CourierDoing({ courier, orders, shop, now }: CourierDoingProps) {
  const { t } = useTranslation();
  const { kind, orderNumber, delivered } = courierActivity(courier, orders, shop, now);
  // Compared with null further down, so an arrival in 0 minutes is still announced.
  const eta = kind === 'toShop' ? minutesToShop(courier.plan) : null;
  // Parts that don't apply are falsy and are filtered out before joining, so no separator is left
  // dangling. An idle courier gets no mention of the last delivery.
  const parts = [
    t(`dispatch.courier.activity.${kind}`, { number: orderNumber }),
    eta !== null && t('dispatch.courier.activity.eta', { count: eta }),
    kind !== 'idle' &&
      delivered &&
      t('dispatch.courier.activity.delivered', {
        number: delivered.dailyNumber,
        count: delivered.minutesAgo,
      }),
  ];
  return (
    <span className="flex items-baseline gap-1.5">
      <StatusDot tone={TONES[kind]} className="size-2" />
      {parts.filter(Boolean).join(' · ')}
    </span>
  );
}
