import { type Report, totalsBy } from './report';

export const customerReport: Report = {
  file: totalsBy('Müşteri', ({ customerId, customerName }) => customerId && customerName),
};
