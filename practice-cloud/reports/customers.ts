/*
 * Reports on customers by what they ordered in the period and what they had ordered before. Each
 * customer's closed orders are collected once, for all time and for the period, and from these two
 * lists customers are told apart as new, returning or dormant. The answer cuts its lists to a
 * limit, while the file holds each active customer.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type CustomerReport,
  type CustomerReportRow,
  customerReportLimitSchema,
} from '@shared/records/reports/people-reports';
import { daysBetween } from '@shared/records/reports/report-period';
import { groupBy } from '../core/group-by';
import { isIn } from '../core/periods';
import { basketKurus, soldOf, totalKurus } from './figures';
import { type Asked, lira, type Report } from './report';

// A customer's closed orders: ever, and in the period. Oldest first.
type History = { customerId: string; all: readonly OrderDto[]; asked: readonly OrderDto[] };

/**
 * Groups the whole history first and cuts it to the period afterwards, for without the earlier
 * orders a returning customer would look new. Orders without a customer are left out.
 */
function historiesOf({ restaurant, range }: Asked): History[] {
  const byCustomer = groupBy(soldOf(restaurant.orders), ({ customerId }) => customerId);
  return [...byCustomer].flatMap(([customerId, all]) =>
    customerId === null ? [] : [{ customerId, all, asked: all.filter(isIn(range)) }],
  );
}

function customerReportOf(asked: Asked) {
  const { restaurant, range } = asked;
  const customers = new Map(restaurant.customers.map((customer) => [customer.id, customer]));

  const rowOf = ({ customerId, all, asked }: History): CustomerReportRow => ({
    customerId,
    // Nothing is left of who was erased.
    name: customers.get(customerId)?.name ?? null,
    phone: customers.get(customerId)?.phone ?? null,
    orderCount: asked.length,
    totalKurus: totalKurus(asked),
    lastOrderOn: all.at(-1)?.orderDate ?? null,
  });

  const histories = historiesOf(asked);
  const active = histories.filter((history) => history.asked.length > 0);
  // Compares the order objects themselves, which works because filtering keeps the same objects.
  // If the first order in the period is also the first ever, the customer is new.
  const fresh = active.filter((history) => history.asked[0] === history.all[0]);
  // The date check leaves out those whose first order came after the period: they were not
  // customers yet and so cannot be dormant.
  const quiet = histories.filter(
    (history) => history.asked.length === 0 && history.all[0]!.orderDate < range.from,
  );
  const orders = active.flatMap((history) => history.asked);
  // A dormant customer may have ordered again after the period, which would give a negative number
  // of days; that is raised to 0. For a last order on 1 March and a period ending 31 March it is
  // 30.
  return {
    totals: {
      activeCustomers: active.length,
      newCustomers: fresh.length,
      returningCustomers: active.length - fresh.length,
      orderCount: orders.length,
      totalKurus: totalKurus(orders),
      avgOrderKurus: basketKurus(orders),
    },
    rows: active.map(rowOf).sort((a, b) => b.orderCount - a.orderCount || b.totalKurus - a.totalKurus),
    newCustomers: fresh
      .map((history) => ({ ...rowOf(history), firstOrderOn: history.all[0]!.orderDate }))
      .sort((a, b) => b.firstOrderOn.localeCompare(a.firstOrderOn)),
    dormant: quiet
      .map((history) => ({
        ...rowOf(history),
        daysSinceLastOrder: Math.max(0, daysBetween(history.all.at(-1)!.orderDate, range.to)),
        lifetimeOrderCount: history.all.length,
        lifetimeTotalKurus: totalKurus(history.all),
      }))
      .sort((a, b) => b.lifetimeOrderCount - a.lifetimeOrderCount),
  };
}

export const customerReport: Report = {
  answer(asked): CustomerReport {
    // Applied to each list on its own and only after sorting. The totals are worked out before the
    // cut and cover all active customers.
    const limit = customerReportLimitSchema.parse(asked.query.limit);
    const { totals, rows, newCustomers, dormant } = customerReportOf(asked);
    // Spend gets its own sort of the full rows. Sorting the already cut `topByOrders` would miss a
    // customer with few but large orders.
    return {
      range: asked.range,
      totals,
      topByOrders: rows.slice(0, limit),
      topBySpend: rows
        .toSorted((a, b) => b.totalKurus - a.totalKurus || b.orderCount - a.orderCount)
        .slice(0, limit),
      newCustomers: newCustomers.slice(0, limit),
      dormant: dormant.slice(0, limit),
    };
  },
  // A customer whose name is gone is shown by id, so that the row can still be told from others.
  file: (asked) => [
    ['Müşteri', 'Telefon', 'Sipariş', 'Tutar', 'Son sipariş'],
    ...customerReportOf(asked).rows.map((row) => [
      row.name ?? row.customerId,
      row.phone ?? '',
      row.orderCount,
      lira(row.totalKurus),
      row.lastOrderOn ?? '',
    ]),
  ],
};
