/*
 * Picks, from the rows that a device holds, the orders that can be accepted or sent to the kitchen
 * without a press. Both pickers first drop rows that are not synced, then choose by status and
 * channel, and give an empty list while their switch is off.
 */
import type { LocalOrder } from '@shared/device/local-order';
import type { OrderDto } from '@shared/domain/orders/order';
import { isRemoteOrderChannel } from '@shared/domain/vocabulary/order-status';
import { belongsToOrderScreen } from './bands';

const syncedOrders = (rows: readonly LocalOrder[]) =>
  rows.filter(({ syncState }) => syncState === 'synced').map(({ order }) => order);

/**
 * PHONE is named by itself because the remote channels do not include it.
 */
export const autoAcceptsChannel = ({ channel }: Pick<OrderDto, 'channel'>) =>
  channel === 'PHONE' || isRemoteOrderChannel(channel);

export const ordersToAutoAccept = (rows: readonly LocalOrder[], isOn: boolean): OrderDto[] =>
  isOn ? syncedOrders(rows).filter((order) => order.status === 'NEW' && autoAcceptsChannel(order)) : [];

// Wider than accepting: counter orders are born accepted and go to the kitchen too.
export const ordersToAutoPrepare = (rows: readonly LocalOrder[], isOn: boolean): OrderDto[] =>
  isOn
    ? syncedOrders(rows).filter(
        ({ status, channel }) => status === 'ACCEPTED' && belongsToOrderScreen(channel),
      )
    : [];
