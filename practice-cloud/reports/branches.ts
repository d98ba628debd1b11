/*
 * Compares the branches of one owner over a period, with a row for each branch and a line of
 * totals. The account gives the restaurant ids, each restaurant's orders are cut to the range, and
 * one function works out the figures for a single branch and for all of them together. The file is
 * laid out from the same answer.
 */
import type { BranchFigures, BranchReport } from '@shared/domain/branches/branches';
import type { OrderDto } from '@shared/domain/orders/order';
import type { FulfilmentType } from '@shared/domain/vocabulary/enumerations';
import { CloudError } from '../core/cloud-error';
import { isIn } from '../core/periods';
import { average, basketKurus, bucket, lostOf, minutesBetween, soldOf } from './figures';
import { rankedProducts } from './products';
import { type Asked, lira, type Report } from './report';

function figuresOf(orders: readonly OrderDto[]): BranchFigures {
  const sold = soldOf(orders);
  const lost = bucket(lostOf(orders));
  const servedAs = (type: FulfilmentType) => sold.filter(({ fulfilmentType }) => fulfilmentType === type);
  // Deliveries without a delivery time are dropped instead of counting as zero minutes. With none
  // left the average is null, and otherwise it is rounded to one decimal below: 32.46 becomes
  // 32.5.
  const minutes = average(
    servedAs('DELIVERY').flatMap(({ createdAt, deliveredAt }) =>
      deliveredAt ? minutesBetween(createdAt, deliveredAt) : [],
    ),
  );
  const { orderCount, totalKurus } = bucket(sold);
  return {
    orderCount,
    revenueKurus: totalKurus,
    avgBasketKurus: basketKurus(sold),
    deliveryCount: servedAs('DELIVERY').length,
    dineInCount: servedAs('DINE_IN').length,
    pickupCount: servedAs('PICKUP').length,
    cancelCount: lost.orderCount,
    cancelKurus: lost.totalKurus,
    avgDeliveryMinutes: minutes === null ? null : Math.round(minutes * 10) / 10,
  };
}

function branchReportOf({ core, user, range }: Asked): BranchReport {
  const { role, restaurantIds } = core.accounts.accountOf(user.id);
  // Must come before the branches are read, since the answer holds figures from each restaurant of
  // the account.
  if (role !== 'OWNER') throw new CloudError(403, 'branches.owner_only');
  const branches = restaurantIds.map((id) => {
    const { profile, orders } = core.restaurantOf(id);
    return { id, name: profile.name, orders: orders.filter(isIn(range)) };
  });
  // Totals are worked out from the pooled orders, not from the rows. One order of 10000 in one
  // branch and three worth 12000 in another average 5500, while the mean of the two branch
  // averages would be 7000.
  return {
    range,
    rows: branches.map(({ id, name, orders }) => {
      // Undefined when the branch sold nothing, which turns into a null `topProduct`.
      const [best] = rankedProducts(soldOf(orders));
      return {
        restaurantId: id,
        name,
        ...figuresOf(orders),
        topProduct: best ? { name: best.productName, qty: best.qty } : null,
      };
    }),
    totals: figuresOf(branches.flatMap(({ orders }) => orders)),
  };
}

export const branchReport: Report = {
  answer: branchReportOf,
  file(asked) {
    const { rows, totals } = branchReportOf(asked);
    return [
      ['Şube', 'Sipariş', 'Ciro', 'Paket', 'Masa', 'Gel-al', 'İptal tutarı'],
      ...[...rows, { ...totals, name: 'Toplam' }].map((row) => [
        row.name,
        row.orderCount,
        lira(row.revenueKurus),
        row.deliveryCount,
        row.dineInCount,
        row.pickupCount,
        lira(row.cancelKurus),
      ]),
    ];
  },
};
