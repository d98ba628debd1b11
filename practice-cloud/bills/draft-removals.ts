/*
 * Logs a line that staff took out of a table's basket before it was ordered. The entries are kept
 * per restaurant, apart from the orders, and can be read through draftRemovals.
 */
import { newId } from '@shared/domain/ids/new-id';
import { draftRemovalInputSchema } from '@shared/domain/orders/order-changes';
import type { AuditLogEntryDto } from '@shared/domain/orders/order-history';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import { type AtTable, visit } from './at-table';
import { fullTableName, openBill } from './tables-board';

// What staff took off a table's basket before the kitchen heard of it: no order tells of it, only the log.
export const draftRemovals = perRestaurant(() => [] as AuditLogEntryDto[]);

export function openDraftRemovals(core: Core) {
  core.app.post<AtTable>('/tables/:id/draft-removals', async (request, reply) => {
    const { restaurant, user, table } = visit(core, request);
    // The table may have no bill yet, which is why the route uses visit and not serve.
    const orderId = openBill(restaurant, table)?.id ?? null;
    // An open bill's id goes into meta only. A body that does not parse throws before anything is
    // pushed.
    draftRemovals(restaurant).push({
      id: newId(),
      at: new Date().toISOString(),
      kind: 'audit',
      action: 'DRAFT_LINE_REMOVED',
      actorName: user.name,
      actorKind: 'STAFF',
      meta: { tableId: table.id, orderId, ...draftRemovalInputSchema.parse(request.body) },
      orderId: null,
      dailyNumber: null,
      orderDate: null,
      channel: 'TABLE',
      status: null,
      tableName: fullTableName(restaurant, table),
    });
    return reply.code(204).send();
  });
}
