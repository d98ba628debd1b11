/*
 * Works out how a bill changes when its lines do, without altering the bill or the lines passed
 * in. changedLine prices one line anew, splitLines divides lines between two tables, and withLines
 * turns a list of lines into the fields to change on the bill.
 */
import { newId } from '@shared/domain/ids/new-id';
import { computeLineTotalKurus } from '@shared/domain/money/order-totals';
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import type { SplitTableLine } from '@shared/records/tables/table-bills';
import {
  manualSurchargeKurus,
  refreshTableCharges,
  tableChargesTotalKurus,
} from '@shared/records/tables/table-charges';
import { CloudError } from '../core/cloud-error';

// Service follows the lines, while cover and what staff added stay. A discount takes off no more than there is.
export function withLines(bill: OrderDto, items: OrderItemDto[]): Partial<OrderDto> {
  const itemsTotalKurus = items.reduce((sum, { lineTotalKurus }) => sum + lineTotalKurus, 0);
  const tableCharges = bill.tableCharges && refreshTableCharges(bill.tableCharges, itemsTotalKurus);
  // surchargeKurus holds the typed surcharge and the table charges in one sum, so the typed part
  // is taken out with the old charges before the new ones are added: 4500 with charges of 4000
  // leaves 500, and new charges of 5200 give 5700.
  return {
    items,
    tableCharges,
    surchargeKurus:
      manualSurchargeKurus(bill.surchargeKurus, bill.tableCharges) + tableChargesTotalKurus(tableCharges),
    discountKurus: Math.min(bill.discountKurus, itemsTotalKurus),
  };
}

type LineChanges = Partial<Pick<OrderItemDto, 'id' | 'qty' | 'unitPriceKurus'>>;

export function changedLine(item: OrderItemDto, changes: LineChanges): OrderItemDto {
  const line = { ...item, ...changes };
  const modifierDeltasKurus = line.modifiers.map(({ priceDeltaKurus }) => priceDeltaKurus);
  return { ...line, lineTotalKurus: computeLineTotalKurus({ ...line, modifierDeltasKurus }) };
}

// What goes to the other table and what stays. Where only some units of a line go, they make a new line there.
export function splitLines(items: readonly OrderItemDto[], chosen: readonly SplitTableLine[]) {
  const unitsOf = new Map(
    chosen.map(({ orderItemId, qty }) => {
      const line = items.find(({ id }) => id === orderItemId);
      // A missing qty means the whole line, so it passes this check as 1 and becomes line.qty
      // below.
      if (!line || (qty ?? 1) > line.qty) throw new CloudError(409, 'tables.split_invalid_lines');
      return [orderItemId, qty ?? line.qty];
    }),
  );
  const going: OrderItemDto[] = [];
  const staying: OrderItemDto[] = [];
  for (const item of items) {
    const units = unitsOf.get(item.id) ?? 0;
    if (units === item.qty) going.push(item);
    else staying.push(units === 0 ? item : changedLine(item, { qty: item.qty - units }));
    // Of 3 units with 2 chosen, 1 stays under the old id and 2 go under a new one.
    if (units > 0 && units < item.qty) going.push(changedLine(item, { id: newId(), qty: units }));
  }
  if (staying.length === 0) throw new CloudError(409, 'tables.split_all');
  return { going, staying };
}
