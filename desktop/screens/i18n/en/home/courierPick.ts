/*
 * English texts for giving order {{number}} to a courier, sending it out without one or taking it
 * back; load and delivered show a courier's figures through {{count}}.
 */
import type { courierPick as turkish } from '../../tr/home/courierPick';

export const courierPick: typeof turkish = {
  title: 'Order {{number}} — Pick Courier',
  empty: 'No couriers on duty. Start a shift from the courier app.',
  load: '{{count}} active packages',
  delivered: '{{count}} delivered today',
  skip: 'Continue without courier',
  unassign: 'Remove courier',
  sent: 'Order {{number}} sent out',
  assigned: 'Order {{number}} assigned to the courier',
  unassigned: 'Order {{number}} taken back from the courier',
};
