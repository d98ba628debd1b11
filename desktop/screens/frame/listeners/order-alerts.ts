/*
 * Holds the alerts that wait for staff in one store outside React, so that the alarm can listen to
 * it and screens can show it. Events add to it, and staff or a new reading of the orders take away
 * from it. Each change puts new values in place of the old.
 */
import { ackIncoming, EMPTY_INCOMING_ALERTS, type IncomingAlerts } from '@screens/alerts/incoming-alerts';
import type { OrderDto } from '@shared/domain/orders/order';
import { createStore, useStore } from 'zustand';

// What rings until staff react: incoming orders, and orders that their platform has cancelled.
type OrderAlerts = { incoming: IncomingAlerts; cancelled: readonly OrderDto[] };

export const orderAlerts = createStore<OrderAlerts>(() => ({
  incoming: EMPTY_INCOMING_ALERTS,
  cancelled: [],
}));

export const useOrderAlerts = () => useStore(orderAlerts);

/**
 * The change must return a new value and leave the one it is given alone.
 */
export const changeIncoming = (change: (incoming: IncomingAlerts) => IncomingAlerts) =>
  orderAlerts.setState(({ incoming }) => ({ incoming: change(incoming) }));

export const acknowledgeIncoming = (orderIds: readonly string[]) =>
  changeIncoming((incoming) => ackIncoming(incoming, orderIds));

/**
 * Appends, so the queue keeps the order of arrival. An order already waiting changes nothing,
 * though subscribers are still called.
 */
export const announceCancelled = (order: OrderDto) =>
  orderAlerts.setState(({ cancelled }) =>
    cancelled.some(({ id }) => id === order.id) ? {} : { cancelled: [...cancelled, order] },
  );

/**
 * Takes off the first, which is the one on show. On an empty queue nothing happens.
 */
export const dismissCancelAlert = () =>
  orderAlerts.setState(({ cancelled }) => ({ cancelled: cancelled.slice(1) }));

export const silenceOrderAlerts = () => orderAlerts.setState(orderAlerts.getInitialState());
