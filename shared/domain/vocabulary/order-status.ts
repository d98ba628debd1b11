import {
  type FulfilmentType,
  type OrderChannel,
  type OrderStatus,
  PLATFORM_ORDER_CHANNELS,
  REMOTE_ORDER_CHANNELS,
} from './enumerations';

export const ORDER_TRANSITIONS: Readonly<Record<OrderStatus, readonly OrderStatus[]>> = {
  NEW: ['ACCEPTED', 'REJECTED', 'CANCELLED'],
  ACCEPTED: ['PREPARING', 'COMPLETED', 'CANCELLED'],
  PREPARING: ['READY', 'CANCELLED'],
  READY: ['ON_THE_WAY', 'COMPLETED', 'CANCELLED'],
  ON_THE_WAY: ['DELIVERED', 'CANCELLED'],
  DELIVERED: ['COMPLETED'],
  COMPLETED: [],
  CANCELLED: [],
  REJECTED: [],
};

// Nothing follows: unlike a delivered order, which still waits to be completed.
export const isTerminal = (status: OrderStatus) => ORDER_TRANSITIONS[status].length === 0;

export type TransitionContext = {
  channel: OrderChannel;
  fulfilmentType: FulfilmentType;
  deliveredByPlatform?: boolean | null;
};

const isOneOf = <Value>(list: readonly Value[], value: unknown): value is Value =>
  (list as readonly unknown[]).includes(value);

export const isPlatformOrderChannel = (channel: unknown) => isOneOf(PLATFORM_ORDER_CHANNELS, channel);
export const isRemoteOrderChannel = (channel: unknown) => isOneOf(REMOTE_ORDER_CHANNELS, channel);

// Whether staff may be offered this move; the cloud has the last word.
export function canTransition(from: OrderStatus, to: OrderStatus, order: TransitionContext): boolean {
  if (!Object.hasOwn(ORDER_TRANSITIONS, from) || !ORDER_TRANSITIONS[from].includes(to)) return false;
  switch (`${from} → ${to}`) {
    case 'ACCEPTED → COMPLETED':
      return order.fulfilmentType === 'DINE_IN';
    case 'READY → ON_THE_WAY':
      return order.fulfilmentType === 'DELIVERY';
    case 'READY → COMPLETED':
      // What the platform's own courier carries is closed by the platform, never by hand.
      return order.fulfilmentType !== 'DELIVERY' || order.deliveredByPlatform !== true;
    case 'NEW → REJECTED':
      return isPlatformOrderChannel(order.channel);
    default:
      return true;
  }
}

// Staff have already agreed to what they enter at the counter or a table.
export const initialStatus = (channel: OrderChannel): OrderStatus =>
  channel === 'PHONE' || isRemoteOrderChannel(channel) ? 'NEW' : 'ACCEPTED';
