/*
 * Moves a bill to another table, merges two bills or splits one. Each route gets its own bill from
 * serve and the second table from otherTable, makes its checks, and only then writes to the book.
 * Sums are left to withLines, so service and the cap on the discount follow the new lines on each
 * bill whose lines change.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import {
  tableMergeInputSchema,
  tableMoveInputSchema,
  tableSplitInputSchema,
} from '@shared/records/tables/table-bills';
import { manualSurchargeKurus, tableChargesTotalKurus } from '@shared/records/tables/table-charges';
import type { DiningTableDto } from '@shared/records/tables/tables-board';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { type AtTable, billOf, NO_SALE, serve, tableOf } from './at-table';
import { splitLines, withLines } from './bill-lines';
import { named, newBill } from './serve-round';
import { fullTableName, openBill } from './tables-board';

function otherTable(restaurant: Restaurant, { id }: DiningTableDto, tableId: string): DiningTableDto {
  if (tableId === id) throw new CloudError(409, 'tables.same_table');
  return tableOf(restaurant, tableId);
}

// Guests change their table, or whom they pay with. Where two bills change, both are answered.
export function openOtherTables(core: Core) {
  const { app, book } = core;

  app.post<AtTable>('/tables/:id/move', async (request) => {
    const { restaurant, table, bill, note } = serve(core, request);
    const target = otherTable(restaurant, table, tableMoveInputSchema.parse(request.body).toTableId);
    if (openBill(restaurant, target)) throw new CloudError(409, 'tables.table_occupied');
    note(bill, 'TABLE_MOVED', { fromTable: table.name, toTable: target.name });
    const tableName = fullTableName(restaurant, target);
    return book.change(restaurant, bill, { tableId: target.id, tableName });
  });

  app.post<AtTable>('/tables/:id/merge', async (request) => {
    const { restaurant, actor, table, bill, note } = serve(core, request);
    const target = otherTable(restaurant, table, tableMergeInputSchema.parse(request.body).intoTableId);
    // A target without a bill throws here, before either bill gets a note.
    const other = billOf(restaurant, target);
    note(bill, 'TABLE_MERGED_INTO', { toDailyNumber: other.dailyNumber });
    note(other, 'TABLES_MERGED', { fromDailyNumber: bill.dailyNumber, items: named(bill.items) });
    // The target takes over the lines first, while bill still holds them; then bill is cancelled
    // with NO_SALE, so that no line counts on two bills.
    const into = book.change(restaurant, other, mergedBills(other, bill));
    return { from: book.move(restaurant, bill, 'CANCELLED', actor, NO_SALE), into };
  });

  app.post<AtTable>('/tables/:id/split', async (request) => {
    const { restaurant, actor, table, bill, note } = serve(core, request);
    const { toTableId, lines } = tableSplitInputSchema.parse(request.body);
    const target = otherTable(restaurant, table, toTableId);
    // Throws for unknown lines, too many units or a split of everything, so neither bill has
    // changed by then.
    const { going, staying } = splitLines(bill.items, lines);
    const other = openBill(restaurant, target);
    const from = book.change(restaurant, bill, withLines(bill, staying));
    const into = other
      ? book.change(restaurant, other, withLines(other, [...other.items, ...going]))
      : book.add(restaurant, newBill(book, { restaurant, table: target, items: going }), actor);
    note(bill, 'TABLE_SPLIT', { toTable: target.name, items: named(going) });
    // This note needs the id of the receiving bill, which may have been created only just above.
    note(into, 'TABLE_SPLIT_FROM', { fromDailyNumber: bill.dailyNumber, items: named(going) });
    return { from, into };
  });
}

function mergedBills(into: OrderDto, from: OrderDto): Partial<OrderDto> {
  const tableCharges = mergedCharges(into.tableCharges, from.tableCharges);
  // withLines takes the merged charges out of the surcharge again to find the typed part, so their
  // total has to be in it here. Typed surcharges of 500 and 200 with charges of 6000 go in as 6700
  // and come out as 700.
  const both = {
    ...into,
    tableCharges,
    discountKurus: into.discountKurus + from.discountKurus,
    surchargeKurus:
      manualSurchargeKurus(into.surchargeKurus, into.tableCharges) +
      manualSurchargeKurus(from.surchargeKurus, from.tableCharges) +
      tableChargesTotalKurus(tableCharges),
  };
  return {
    ...withLines(both, [...into.items, ...from.items]),
    guestCount: (into.guestCount ?? 0) + (from.guestCount ?? 0) || null,
    note: [into.note, from.note].filter(Boolean).join(' · ') || null,
    kitchenReadyAt: into.kitchenReadyAt ?? from.kitchenReadyAt ?? null,
  };
}

function mergedCharges(
  into: OrderDto['tableCharges'],
  from: OrderDto['tableCharges'],
): OrderDto['tableCharges'] {
  // Where only one bill has charges, they carry over unchanged.
  if (!into || !from) return into ?? from;
  // Only guests and cover are added up. The service taken from into is passing, as withLines
  // refreshes it for the joined lines.
  return { ...into, guests: into.guests + from.guests, coverKurus: into.coverKurus + from.coverKurus };
}
