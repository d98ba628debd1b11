import { PAYMENT_METHOD_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { type Report, totalsBy } from './report';

export const paymentReport: Report = {
  file: totalsBy('Ödeme', ({ paymentMethod }) => PAYMENT_METHOD_LABELS_TR[paymentMethod]),
};
