import { isRemoteIncoming } from '@core/board/incoming';
import type { OrderDto } from '@shared/domain/orders/order';

// Incoming orders by id, in the order of their arrival: those that still ring, and those that staff have noticed.
export type IncomingAlerts = { unacked: readonly string[]; acked: readonly string[] };

export const EMPTY_INCOMING_ALERTS: IncomingAlerts = { unacked: [], acked: [] };

// Each change answers the same object when it changes nothing.

export const armIncoming = (alerts: IncomingAlerts, orderId: string): IncomingAlerts =>
  isKnown(alerts, orderId) ? alerts : { ...alerts, unacked: [...alerts.unacked, orderId] };

const isKnown = ({ unacked, acked }: IncomingAlerts, orderId: string) =>
  unacked.includes(orderId) || acked.includes(orderId);

export function ackIncoming(alerts: IncomingAlerts, orderIds: readonly string[]): IncomingAlerts {
  if (orderIds.length === 0) return alerts;
  return {
    unacked: alerts.unacked.filter((id) => !orderIds.includes(id)),
    acked: [...new Set([...alerts.acked, ...orderIds])],
  };
}

// An order accepted, rejected or cancelled anywhere falls silent; one that was never announced starts to ring.
export function reconcileIncoming(alerts: IncomingAlerts, orders: readonly OrderDto[]): IncomingAlerts {
  const incoming = orders.filter(isRemoteIncoming).map(({ id }) => id);
  const acked = alerts.acked.filter((id) => incoming.includes(id));
  const unacked = new Set([...alerts.unacked, ...incoming]);
  const next = {
    unacked: [...unacked].filter((id) => incoming.includes(id) && !acked.includes(id)),
    acked,
  };
  return sameIds(next.unacked, alerts.unacked) && sameIds(next.acked, alerts.acked) ? alerts : next;
}

const sameIds = (some: readonly string[], others: readonly string[]) =>
  some.length === others.length && some.every((id, index) => id === others[index]);
