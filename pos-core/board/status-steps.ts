import type { OrderChannel, OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { isPlatformOrderChannel } from '@shared/domain/vocabulary/order-status';

// One press can stand for several changes of status, which are sent one after the other.

type Steps = readonly OrderStatus[];

// What the restaurant took itself goes straight to the kitchen.
export const transitionsToApprove = (channel: OrderChannel): Steps =>
  isPlatformOrderChannel(channel) ? ['ACCEPTED'] : ['ACCEPTED', 'PREPARING'];

const TO_COMPLETE: Partial<Record<OrderStatus, Steps>> = {
  PREPARING: ['READY', 'COMPLETED'],
  READY: ['COMPLETED'],
};

const TO_ON_THE_WAY: Partial<Record<OrderStatus, Steps>> = {
  ACCEPTED: ['PREPARING', 'READY', 'ON_THE_WAY'],
  PREPARING: ['READY', 'ON_THE_WAY'],
  READY: ['ON_THE_WAY'],
};

export const transitionsToComplete = (status: OrderStatus): Steps => TO_COMPLETE[status] ?? [];
export const transitionsToOnTheWay = (status: OrderStatus): Steps => TO_ON_THE_WAY[status] ?? [];

const WAY: Steps = ['NEW', 'ACCEPTED', 'PREPARING', 'READY', 'ON_THE_WAY', 'DELIVERED', 'COMPLETED'];

// Another till may have taken the order further by now.
export const hasReached = (now: OrderStatus, wanted: OrderStatus) =>
  now === wanted || (WAY.includes(wanted) && WAY.indexOf(now) > WAY.indexOf(wanted));
