/*
 * Turns a request about a table into what its handler works with: the restaurant, the user, the
 * table and, for serve, the open bill. serve builds on visit, and a missing table or bill throws a
 * CloudError, so a handler that gets past them can rely on both.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { DiningTableDto } from '@shared/records/tables/tables-board';
import type { FastifyRequest } from 'fastify';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { byStaff } from '../core/order-book';
import type { Restaurant } from '../core/restaurant';
import { openBill } from './tables-board';

export type AtTable = { Params: { id: string } };

export function tableOf({ tables }: Restaurant, tableId: string): DiningTableDto {
  const table = tables.find(({ id }) => id === tableId);
  if (!table) throw new CloudError(404, 'tables.table_not_found');
  return table;
}

export function billOf(restaurant: Restaurant, table: DiningTableDto): OrderDto {
  const bill = openBill(restaurant, table);
  if (!bill) throw new CloudError(409, 'tables.not_open');
  return bill;
}

// Who stands at which table.
export function visit({ enter }: Core, request: FastifyRequest<AtTable>) {
  // Tables are looked up only in the restaurant that enter returns, so an id from elsewhere ends
  // in the 404.
  const { restaurant, user } = enter(request);
  return { restaurant, user, actor: byStaff(user), table: tableOf(restaurant, request.params.id) };
}

// The same where guests are served: what is written down about their bill goes with it.
export function serve(core: Core, request: FastifyRequest<AtTable>) {
  const visited = visit(core, request);
  const { restaurant, actor, table } = visited;
  const note = ({ id }: OrderDto, action: string, meta: Record<string, unknown>) =>
    core.book.note(restaurant, id, actor, { kind: 'audit', action, meta });
  // Without an open bill this throws a 409, before the handler has read the body or written a
  // note.
  return { ...visited, bill: billOf(restaurant, table), note };
}

// What is left of a bill that ends without a sale.
export const NO_SALE = {
  items: [],
  discountKurus: 0,
  surchargeKurus: 0,
  tableCharges: null,
  kitchenReadyAt: null,
  cancelledBy: 'STAFF',
} satisfies Partial<OrderDto>;
