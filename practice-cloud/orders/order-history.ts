/*
 * Answers what happened to a single order and, as an audit log, to the restaurant's orders
 * together. The log walks through the orders' events, keeps those that are recent enough and of
 * the kind asked for, and gives them the order's number, date, channel, status and table. What
 * `draftRemovals` returns passes the same two filters, and the joined list is sorted newest first.
 */
import {
  type AuditLogEntryDto,
  type AuditLogKind,
  auditLogQuerySchema,
  type OrderHistoryDto,
  type OrderHistoryEventDto,
  REMOVAL_ACTIONS,
} from '@shared/domain/orders/order-history';
import { draftRemovals } from '../bills/draft-removals';
import type { Core } from '../core/core';

const MS_PER_DAY = 86_400_000;

const isCancellation = ({ action }: OrderHistoryEventDto) =>
  action === 'CANCELLED' || action === 'REJECTED' || action === 'ORDER_CANCELLED';

function isRemoval({ action, meta }: OrderHistoryEventDto) {
  // From 3 to 1 is a removal, from 1 to 3 is not. A missing `from` or `to` becomes NaN, which
  // compares as false, so such an event is not listed as one.
  if (action === 'LINE_ADJUSTED') return Number(meta?.to) < Number(meta?.from);
  return action === 'DRAFT_LINE_REMOVED' || REMOVAL_ACTIONS.some((removal) => removal === action);
}

const IS_LISTED: Record<AuditLogKind, (event: OrderHistoryEventDto) => boolean> = {
  // Cancellations are let in by action as well, so they are listed even when their kind is not
  // 'audit'.
  all: (event) => event.kind === 'audit' || isCancellation(event),
  removed: isRemoval,
  cancelled: isCancellation,
};

export function openOrderHistory({ app, enter, book }: Core) {
  app.get<{ Params: { id: string } }>('/orders/:id/history', async (request): Promise<OrderHistoryDto> => {
    const { restaurant } = enter(request);
    const order = book.find(restaurant, request.params.id);
    return { orderId: order.id, events: [...book.eventsOf(restaurant, order)] };
  });

  app.get('/orders/audit-log', async (request): Promise<AuditLogEntryDto[]> => {
    const { restaurant } = enter(request);
    const { days, kind } = auditLogQuerySchema.parse(request.query);
    // ISO strings in UTC sort as text in order of time, so the filters can compare them directly.
    // One day means the last 24 hours, not since midnight.
    const since = new Date(Date.now() - days * MS_PER_DAY).toISOString();
    const entries = restaurant.orders.flatMap((order) =>
      book
        .eventsOf(restaurant, order)
        .filter((event) => event.at >= since && IS_LISTED[kind](event))
        .map((event) => ({
          ...event,
          orderId: order.id,
          dailyNumber: order.dailyNumber,
          orderDate: order.orderDate,
          channel: order.channel,
          status: order.status,
          tableName: order.tableName,
        })),
    );
    const unsent = draftRemovals(restaurant).filter((event) => event.at >= since && IS_LISTED[kind](event));
    return [...entries, ...unsent].sort((a, b) => b.at.localeCompare(a.at));
  });
}
