import type { OrderDto } from '@shared/domain/orders/order';
import { isPlatformOrderChannel, isRemoteOrderChannel } from '@shared/domain/vocabulary/order-status';

type IncomingOrder = Pick<OrderDto, 'status' | 'channel'>;

export const isPlatformIncoming = ({ status, channel }: IncomingOrder) =>
  status === 'NEW' && isPlatformOrderChannel(channel);

export const isRemoteIncoming = ({ status, channel }: IncomingOrder) =>
  status === 'NEW' && isRemoteOrderChannel(channel);

// A platform waits for yes or no; what a customer ordered by WhatsApp can be cancelled like any other order.
export const incomingRowMode = (order: IncomingOrder) => ({
  rejectPair: isPlatformIncoming(order),
  tint: isRemoteIncoming(order),
});
