import { isClosed } from '../core/order-record';
import { eachOrder, type Report, totalsBy } from './report';

export const courierReport: Report = { file: totalsBy('Kurye', ({ courierName }) => courierName) };

export const courierDeliveryReport: Report = {
  file: ({ orders }) =>
    eachOrder(
      'Kurye',
      orders.filter((order) => order.courierId && isClosed(order)),
      ({ courierName }) => courierName,
    ),
};
