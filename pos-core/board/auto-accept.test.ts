/*
 * Checks which orders are picked for accepting and for the kitchen when the switch is on, and that
 * none are when it is off. Both functions get the same mixed rows, so each must also pass over the
 * other's.
 */
import type { LocalOrder, SyncState } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderChannel, OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { expect, test } from 'vitest';
import { ordersToAutoAccept, ordersToAutoPrepare } from './auto-accept';

/**
 * The id spells out channel and status, which lets the expected lists be read without looking up
 * rows.
 */
const row = (channel: OrderChannel, status: OrderStatus, syncState: SyncState = 'synced'): LocalOrder => ({
  order: { id: `${channel} ${status}`, channel, status } as OrderDto,
  syncState,
  provisional: false,
});

const rows = [
  row('GETIR', 'NEW'),
  row('PHONE', 'NEW'),
  row('WHATSAPP', 'NEW'),
  row('WALK_IN', 'NEW'),
  row('TABLE', 'NEW'),
  row('TRENDYOL', 'NEW', 'pending'),
  row('WALK_IN', 'ACCEPTED'),
  row('PHONE', 'ACCEPTED', 'failed'),
  row('TABLE', 'ACCEPTED'),
  row('FUUDY', 'PREPARING'),
];

test('with the switch on, new orders are accepted and accepted ones go to the kitchen', () => {
  const ids = (orders: OrderDto[]) => orders.map(({ id }) => id);
  // New walk-in and table orders are passed over, and so is the Trendyol order, whose sync is
  // pending.
  expect(ids(ordersToAutoAccept(rows, true))).toEqual(['GETIR NEW', 'PHONE NEW', 'WHATSAPP NEW']);
  expect(ids(ordersToAutoPrepare(rows, true))).toEqual(['WALK_IN ACCEPTED']);
  expect([...ordersToAutoAccept(rows, false), ...ordersToAutoPrepare(rows, false)]).toEqual([]);
});
