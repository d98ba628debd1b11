import { PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { collectedBy, lira, type Report } from './report';

export const paymentReport: Report = {
  file: ({ restaurant, orders }) => [
    ['Ödeme', 'Sipariş', 'Tutar'],
    ...collectedBy(restaurant, orders, ({ paymentMethod }) => paymentMethod).map(
      ({ key, orderCount, totalKurus }) => [PAYMENT_METHOD_LABELS_TR[key], orderCount, lira(totalKurus)],
    ),
  ],
};
