/*
 * Says in one line, beside a dot in the courier's colour, who brings the order and, as far as that
 * is known, when.
 */
import type { CourierOnOrder } from '@core/dispatch/courier-on-order';
import { useTranslation } from 'react-i18next';

// Who brings the order, and how soon.
export function CourierLine({ courier }: { courier: CourierOnOrder }) {
  return (
    <p className="flex items-center gap-2 text-sm">
      <span aria-hidden className="size-2.5 shrink-0 rounded-full" style={{ background: courier.color }} />
      {useCourierText(courier)}
    </p>
  );
}

/**
 * Orders to be delivered first take precedence: 12 and 15 become "#12, #15", with the tour's
 * minutes added if there are any. A stop with none before it falls through to the plain arrival
 * time. Only null means unknown, so 0 minutes is still told.
 */
function useCourierText({ name, stop, etaMinutes }: CourierOnOrder): string {
  const { t } = useTranslation();
  if (stop && stop.before.length > 0) {
    const { step, total, minutes } = stop;
    const before = stop.before.map((number) => `#${number}`).join(', ');
    const place = t('customers.distance.courierStop', { name, step, total, before });
    return minutes === null ? place : `${place} · ${t('customers.distance.tourEta', { count: minutes })}`;
  }
  if (etaMinutes === null) return t('customers.distance.courierOnWay', { name });
  return t('customers.distance.courierEta', { name, count: etaMinutes });
}
