/*
 * Checks which status moves staff are offered and in which status an order begins. Three sample
 * orders, varied by spreading a changed field over them, go through canTransition against every
 * status, so a move that should be missing is tested as well as one that should be there.
 */
import { expect, test } from 'vitest';
import { ORDER_CHANNELS, ORDER_STATUSES, type OrderStatus, PLATFORM_ORDER_CHANNELS } from './enumerations';
import { canTransition, initialStatus, isRemoteOrderChannel, type TransitionContext } from './order-status';

const counterPickup: TransitionContext = { channel: 'WALK_IN', fulfilmentType: 'PICKUP' };
const phoneDelivery: TransitionContext = { channel: 'PHONE', fulfilmentType: 'DELIVERY' };
const tableBill: TransitionContext = { channel: 'TABLE', fulfilmentType: 'DINE_IN' };

/**
 * The answer follows ORDER_STATUSES, not the transition table. So CANCELLED comes before REJECTED
 * in the lists below, although the table names them the other way round.
 */
const movesOffered = (from: OrderStatus, order: TransitionContext) =>
  ORDER_STATUSES.filter((to) => canTransition(from, to, order));

// A delivery that the platform carries loses COMPLETED at READY, while a pickup with the same flag
// keeps it. 'constructor' is a name that every plain object inherits: without the check for own
// keys, the lookup would find a function and fail on includes instead of offering nothing.
test.each<{ from: OrderStatus; order: TransitionContext; offered: OrderStatus[] }>([
  { from: 'NEW', order: phoneDelivery, offered: ['ACCEPTED', 'CANCELLED'] },
  { from: 'NEW', order: { ...phoneDelivery, channel: 'WHATSAPP' }, offered: ['ACCEPTED', 'CANCELLED'] },
  {
    from: 'NEW',
    order: { ...phoneDelivery, channel: 'FUUDY' },
    offered: ['ACCEPTED', 'CANCELLED', 'REJECTED'],
  },
  { from: 'ACCEPTED', order: phoneDelivery, offered: ['PREPARING', 'CANCELLED'] },
  { from: 'ACCEPTED', order: counterPickup, offered: ['PREPARING', 'CANCELLED'] },
  { from: 'ACCEPTED', order: tableBill, offered: ['PREPARING', 'COMPLETED', 'CANCELLED'] },
  { from: 'READY', order: phoneDelivery, offered: ['ON_THE_WAY', 'COMPLETED', 'CANCELLED'] },
  {
    from: 'READY',
    order: { ...phoneDelivery, deliveredByPlatform: true },
    offered: ['ON_THE_WAY', 'CANCELLED'],
  },
  {
    from: 'READY',
    order: { ...counterPickup, deliveredByPlatform: true },
    offered: ['COMPLETED', 'CANCELLED'],
  },
  { from: 'READY', order: tableBill, offered: ['COMPLETED', 'CANCELLED'] },
  { from: 'DELIVERED', order: phoneDelivery, offered: ['COMPLETED'] },
  { from: 'COMPLETED', order: tableBill, offered: [] },
  { from: 'CANCELLED', order: phoneDelivery, offered: [] },
  { from: 'constructor' as OrderStatus, order: phoneDelivery, offered: [] },
])('$order.channel $order.fulfilmentType at $from may become $offered', ({ from, order, offered }) => {
  expect(movesOffered(from, order)).toEqual(offered);
});

test('orders from outside and by phone wait for staff to accept them', () => {
  // WALK_IN and TABLE drop out, as they begin as ACCEPTED.
  const waiting = ORDER_CHANNELS.filter((channel) => initialStatus(channel) === 'NEW');
  expect(waiting).toEqual(['PHONE', ...PLATFORM_ORDER_CHANNELS, 'WHATSAPP']);
  expect(ORDER_CHANNELS.filter(isRemoteOrderChannel)).toEqual([...PLATFORM_ORDER_CHANNELS, 'WHATSAPP']);
  // The guard takes unknown values, so a missing channel or a number has to answer false and not
  // throw.
  expect([undefined, 3, 'constructor'].some(isRemoteOrderChannel)).toBe(false);
});
