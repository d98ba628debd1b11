import type { Translate } from '@core/translate';
import type { OrderDto } from '@shared/domain/orders/order';

// "#42 · Yolda · Kurye: Soner", for whoever wanted to change what another till has decided.
export const standingText = ({ dailyNumber, status, courierName }: OrderDto, t: Translate) =>
  [
    t('home.orders.number', { number: dailyNumber }),
    t(`orderStatus.${status}`),
    courierName && t('dispatch.orders.courier', { name: courierName }),
  ]
    .filter(Boolean)
    .join(' · ');
