/*
 * Checks the chains of steps behind one press against the transitions that the shared rules allow,
 * and how far an order counts as having come.
 */
import { ORDER_STATUSES, type OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { canTransition } from '@shared/domain/vocabulary/order-status';
import { expect, test } from 'vitest';
import {
  hasReached,
  transitionsToApprove,
  transitionsToComplete,
  transitionsToOnTheWay,
} from './status-steps';

/**
 * The first step is tried from the order's status and each later one from the step before it. An
 * empty chain passes.
 */
const isWalkable = (
  from: OrderStatus,
  steps: readonly OrderStatus[],
  fulfilmentType: 'DELIVERY' | 'PICKUP',
) =>
  steps.every((to, index) =>
    canTransition(steps[index - 1] ?? from, to, { channel: 'PHONE', fulfilmentType }),
  );

test('every chain of steps is one that the cloud takes', () => {
  expect(isWalkable('NEW', transitionsToApprove('PHONE'), 'DELIVERY')).toBe(true);
  for (const status of ORDER_STATUSES) {
    expect(isWalkable(status, transitionsToOnTheWay(status), 'DELIVERY')).toBe(true);
    expect(isWalkable(status, transitionsToComplete(status), 'PICKUP')).toBe(true);
  }
  // Statuses without a chain pass the loop above with an empty list, so the ends of two real
  // chains are checked by name.
  expect(transitionsToOnTheWay('ACCEPTED').at(-1)).toBe('ON_THE_WAY');
  expect(transitionsToComplete('PREPARING').at(-1)).toBe('COMPLETED');
});

test('accepting a platform order does not start its preparation', () => {
  expect(transitionsToApprove('TRENDYOL')).toEqual(['ACCEPTED']);
  expect(transitionsToApprove('WHATSAPP')).toEqual(['ACCEPTED', 'PREPARING']);
});

test('an order has reached what it has passed, unless it was stopped', () => {
  const reachesAccepted = ORDER_STATUSES.filter((status) => hasReached(status, 'ACCEPTED'));
  expect(reachesAccepted).toEqual(['ACCEPTED', 'PREPARING', 'READY', 'ON_THE_WAY', 'DELIVERED', 'COMPLETED']);
  // CANCELLED is not on the way from NEW to COMPLETED, so only an order that is itself cancelled
  // has reached it.
  expect(ORDER_STATUSES.filter((status) => hasReached(status, 'CANCELLED'))).toEqual(['CANCELLED']);
});
