import { isCancelled } from '../core/order-record';
import { eachOrder, type Report } from './report';

export const cancellationReport: Report = {
  file: ({ orders }) => eachOrder('Neden', orders.filter(isCancelled), ({ cancelReason }) => cancelReason),
};
