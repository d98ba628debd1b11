/*
 * Lists the day's deliveries in their order, each as a button that hands the order and its moment
 * to `onChoose`. What has been made by the played time comes in as a count, from which each row
 * learns whether it is done. The rows hold no state: choosing one goes up to the owner of the
 * playback and comes back as `selectedId`.
 */
import type { DeliveryLeg } from '@core/dispatch/courier-track';
import { formatShortTime } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { Hint } from '@screens/kit/hint';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { CourierTrackDelivery } from '@shared/records/couriers/courier-tracks';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

type DeliveryRowProps = {
  delivery: CourierTrackDelivery;
  leg: DeliveryLeg;
  isDone: boolean;
  isSelected: boolean;
  /**
   * The moment is in milliseconds since the epoch, parsed from `deliveredAt`, so that the player
   * can move straight to it.
   */
  onChoose: (orderId: string, deliveredMs: number) => void;
};

function DeliveryRow({ delivery, leg, isDone, isSelected, onChoose }: DeliveryRowProps) {
  const { t, i18n } = useTranslation();
  const { orderId, dailyNumber, deliveredAt } = delivery;
  // Without actual minutes the row shows no duration at all. Without planned ones it shows the
  // actual minutes alone, and with both, say 12 and 9, it sets them side by side.
  const { actualMinutes: actual, plannedMinutes: planned, offRouteMinutes } = leg;
  // By the daily number, as for the pin on the map, so that row and pin match. The dot is a ring
  // until the delivery is made, then filled.
  const color = orderColor(dailyNumber);
  // `data-done` is left out by way of undefined. A plain false would be written as the text
  // "false", and the styles that ask only whether the attribute is there would take the row for a
  // done one.
  return (
    <li className="not-first:border-t">
      <button
        type="button"
        aria-pressed={isSelected}
        data-done={isDone || undefined}
        onClick={() => onChoose(orderId, Date.parse(deliveredAt))}
        className="group relative flex w-full flex-wrap items-center gap-x-2 px-4 py-2.5 text-left text-sm text-dim -outline-offset-2 transition hover:bg-wash aria-pressed:bg-accent-wash aria-pressed:before:absolute aria-pressed:before:inset-y-0 aria-pressed:before:left-0 aria-pressed:before:w-1 aria-pressed:before:bg-accent max-xl:px-3 max-xl:py-2"
      >
        <span
          className="size-2.5 rounded-full border-2"
          style={{ borderColor: color, background: isDone ? color : undefined }}
        />
        <b className="text-lg font-semibold group-data-done:text-ink">#{dailyNumber}</b>
        {actual !== null && (
          <span>
            {planned === null
              ? t('dispatch.track.minutes', { count: actual })
              : t('dispatch.track.legVsPlan', { actual, planned })}
          </span>
        )}
        <time className="ml-auto text-base group-data-done:text-ink">
          {formatShortTime(deliveredAt, i18n.language)}
        </time>
        {offRouteMinutes > 0 && (
          <Chip tone="warn" className="mt-1 ml-4.5 text-ink">
            {t('dispatch.track.offRoute', { count: offRouteMinutes })}
          </Chip>
        )}
      </button>
    </li>
  );
}

/**
 * `onChoose` has to stay the same function between renders, or the memo below is lost.
 */
type TrackDeliveriesProps = Pick<DeliveryRowProps, 'onChoose'> & {
  deliveries: readonly CourierTrackDelivery[];
  // One for each of them.
  legs: readonly DeliveryLeg[];
  // They have been made in their order.
  doneCount: number;
  /**
   * Null: no row is pressed.
   */
  selectedId: string | null;
};

// While a day is played, it is drawn again only when a delivery has been made.
export const TrackDeliveries = memo(function TrackDeliveries(props: TrackDeliveriesProps) {
  const { deliveries, legs, doneCount, selectedId, onChoose } = props;
  const { t } = useTranslation();
  if (deliveries.length === 0) {
    return <Hint className="flex-1 p-4">{t('dispatch.track.noDeliveries')}</Hint>;
  }
  return (
    <ul aria-label={t('dispatch.track.deliveries')} className="min-h-0 flex-1 overflow-y-auto">
      {deliveries.map((delivery, index) => (
        <DeliveryRow
          key={delivery.orderId}
          delivery={delivery}
          leg={legs[index]!}
          isDone={index < doneCount}
          isSelected={delivery.orderId === selectedId}
          onChoose={onChoose}
        />
      ))}
    </ul>
  );
});
