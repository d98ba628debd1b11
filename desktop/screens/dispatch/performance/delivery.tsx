/*
 * Draws one delivery as a table row: number, customer and place, a time for each step, minutes to
 * the door, payment and total. The columns follow DELIVERY_STEPS while the times come from the
 * row's own timeline, so a step missing there still keeps its cell and the columns stay in line.
 * PaidWith fills the payment cell from the same row.
 */
import { formatKm, formatMinutes } from '@core/dispatch/courier-perf';
import { DELIVERY_STEPS, deliveryTimeline } from '@core/dispatch/performance-figures';
import { paymentRowLabel } from '@core/orders/payment-labels';
import { formatMoney, formatShortTime } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import type { CourierDeliveryRow } from '@shared/records/couriers/courier-performance';
import { useTranslation } from 'react-i18next';

export function Delivery({ row }: { row: CourierDeliveryRow }) {
  const { t } = useTranslation();
  const { customerName, district, distanceMeters } = row;
  // Only null means not late: a value of 0 would mark the row too.
  const isLate = row.lateByMinutes !== null;
  const steps = deliveryTimeline(row);
  // Unknown parts drop out before the join, so no lone dot is left: without a distance only the
  // district shows.
  const place = [district, distanceMeters === null ? null : formatKm(distanceMeters)].filter(Boolean);
  return (
    <tr className={classes(isLate && '[&>td:first-child]:shadow-[inset_4px_0_var(--warn-fill)]')}>
      <td>#{row.dailyNumber}</td>
      <td className="w-full max-w-0">
        <b className={classes('block truncate text-base font-semibold', !customerName && 'text-dim')}>
          {customerName ?? t('dispatch.performance.bento.noName')}
        </b>
        <span className="block truncate text-xs text-dim">{place.join(' · ')}</span>
      </td>
      {DELIVERY_STEPS.map((key) => {
        // Undefined for a step without a time, which then shows a dash. The minutes are compared
        // with null, so that a step 0 minutes after the one before still shows +0.
        const step = steps.find((known) => known.key === key);
        return (
          <td key={key} className="whitespace-nowrap">
            {step ? (
              <span className={classes(key === 'delivered' && 'text-ok')}>
                {formatShortTime(step.at, 'tr')}
              </span>
            ) : (
              <span className="text-dim">—</span>
            )}
            {step && step.minutesFromPrevious !== null && (
              <span className="block text-xs text-dim">+{step.minutesFromPrevious} dk</span>
            )}
          </td>
        );
      })}
      <td className={classes('text-base font-semibold whitespace-nowrap', isLate && 'text-warn')}>
        {formatMinutes(row.orderToDoorMinutes)}
      </td>
      <td className="whitespace-nowrap">
        <PaidWith row={row} />
      </td>
      <td className="text-right text-base font-semibold whitespace-nowrap">
        {formatMoney(row.grandTotalKurus)}
      </td>
    </tr>
  );
}

// With the way that the customer had chosen before the courier came.
function PaidWith({ row }: { row: CourierDeliveryRow }) {
  const { t } = useTranslation();
  const label = paymentRowLabel(t, row);
  if (!row.paymentFrom) return label;
  // The earlier way is passed under the names of the present one, so that both get their label by
  // the same rules.
  const before = paymentRowLabel(t, { paymentMethod: row.paymentFrom, paymentLabel: row.paymentLabelFrom });
  return (
    <>
      <s className="text-dim">{before}</s> → <b>{label}</b>
    </>
  );
}
