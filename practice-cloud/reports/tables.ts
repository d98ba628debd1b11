/*
 * Reports on the bills of the tables: one row per table, totals for the whole house, the hours,
 * the payments and what is still open. The orders of the period are narrowed to table bills, split
 * into sold and lost, then grouped by table. The same calculation serves a single table and the
 * totals, so the file can print both with the same columns.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { TableReport } from '@shared/records/reports/sales-reports';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed } from '../core/order-record';
import type { Restaurant } from '../core/restaurant';
import {
  average,
  basketKurus,
  bucket,
  collectedByGroup,
  hourlyRows,
  lostOf,
  minutesBetween,
  soldOf,
  sum,
  totalKurus,
} from './figures';
import { type Asked, lira, type Report } from './report';

const isBill = ({ channel }: OrderDto) => channel === 'TABLE';

const paymentsOf = (restaurant: Restaurant, sold: readonly OrderDto[]) =>
  collectedByGroup(restaurant, sold).map(({ payment, totalKurus }) => ({ payment, totalKurus }));

// How many were struck off a bill before it was paid.
const removedQty = ({ core, restaurant }: Asked, bill: OrderDto) =>
  sum(core.book.eventsOf(restaurant, bill), ({ action, meta }) => {
    // A removed line counts with its full quantity. An adjusted line counts by what it lost: from
    // 5 to 3 gives 2, while from 2 to 4 gives 0 and does not offset other removals.
    if (action === 'LINE_REMOVED') return Number(meta?.qty);
    return action === 'LINE_ADJUSTED' ? Math.max(0, Number(meta?.from) - Number(meta?.to)) : 0;
  });

function figuresOf(asked: Asked, bills: readonly OrderDto[]): TableReport['totals'] {
  const sold = soldOf(bills);
  const lost = bucket(lostOf(bills));
  // Sold bills without a time of payment are left out of the average instead of counting as zero
  // minutes.
  const minutes = average(
    sold.flatMap(({ createdAt, paidAt }) => (paidAt ? minutesBetween(createdAt, paidAt) : [])),
  );
  return {
    orderCount: sold.length,
    netKurus: totalKurus(sold),
    avgBasketKurus: basketKurus(sold),
    avgMinutes: minutes === null ? null : Math.round(minutes),
    cancelledCount: lost.orderCount,
    cancelledKurus: lost.totalKurus,
    removedItemQty: sum(bills, (bill) => removedQty(asked, bill)),
    discountKurus: sum(sold, ({ discountKurus }) => discountKurus),
  };
}

// The table as it is called today, or as the bill has it when there is none any more.
function namesOf({ tables, areas }: Restaurant, { tableId, tableName }: OrderDto) {
  const table = tables.find(({ id }) => id === tableId);
  const area = areas.find(({ id }) => id === table?.areaId);
  // A stored name such as 'SALON / SALON-4' splits into area and table. Without the separator the
  // one part serves as both, and a missing name gives two empty texts.
  const [oldArea = '', oldName = oldArea] = (tableName ?? '').split(' / ');
  return { tableName: table?.name ?? oldName, areaName: area?.name ?? oldArea };
}

function tableReportOf(asked: Asked): TableReport {
  const { restaurant, range } = asked;
  const orders = asked.orders.filter(isBill);
  const sold = soldOf(orders);
  // Bills still open are in neither group, so they stay out of rows and totals.
  const bills = [...sold, ...lostOf(orders)];
  // This looks at the restaurant's whole list, not at the period asked for, so open bills show up
  // whatever range is chosen.
  const open = restaurant.orders.filter((order) => isBill(order) && !isClosed(order) && !isCancelled(order));
  return {
    range,
    rows: [...groupBy(bills, ({ tableId }) => tableId)].flatMap(([tableId, group]) =>
      tableId === null
        ? []
        : {
            tableId,
            ...namesOf(restaurant, group.at(-1)!),
            ...figuresOf(asked, group),
            payments: paymentsOf(restaurant, soldOf(group)),
            hourly: hourlyRows(soldOf(group)),
          },
    ),
    totals: figuresOf(asked, bills),
    open: { orderCount: open.length, runningKurus: totalKurus(open) },
    hourly: hourlyRows(sold),
    payments: paymentsOf(restaurant, sold),
  };
}

export const tableReport: Report = {
  answer: tableReportOf,
  file(asked) {
    const { rows, totals } = tableReportOf(asked);
    // The closing line has the fields of a row apart from the table's own, so one mapping prints
    // both.
    const named = [
      ...rows.map((row) => ({ ...row, name: `${row.areaName} / ${row.tableName}` })),
      { ...totals, name: 'İşletme geneli' },
    ];
    return [
      ['Masa', 'Adisyon', 'Tutar', 'Dakika', 'İptal', 'İptal tutarı', 'Silinen ürün', 'İndirim'],
      ...named.map((row) => [
        row.name,
        row.orderCount,
        lira(row.netKurus),
        row.avgMinutes ?? '',
        row.cancelledCount,
        lira(row.cancelledKurus),
        row.removedItemQty,
        lira(row.discountKurus),
      ]),
    ];
  },
};
