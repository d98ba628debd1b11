import type { OrderDto } from '@shared/domain/orders/order';
import { FULFILMENT_TYPE_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import type { OverviewWindow, ReportOverview } from '@shared/records/reports/overview';
import type { ReportRange } from '@shared/records/reports/report-period';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed } from '../core/order-record';
import { isIn, periodBefore } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { channelGroupOf, collectedBy, PAYMENT_GROUP_OF, type Report, sumOf, totalsBy } from './report';

const bucket = (orders: readonly OrderDto[]) => ({
  orderCount: orders.length,
  totalKurus: sumOf(orders, 'grandTotalKurus'),
});

function overviewWindow(restaurant: Restaurant, range: ReportRange): OverviewWindow {
  const orders = restaurant.orders.filter(isIn(range));
  const sold = orders.filter(isClosed);
  const cancelled = bucket(orders.filter(isCancelled));
  const cancelledByPlatform = bucket(orders.filter((order) => isCancelled(order) && order.platform));
  const netKurus = sumOf(sold, 'grandTotalKurus');
  const discountKurus = sumOf(sold, 'discountKurus');
  return {
    range,
    sales: {
      orderCount: sold.length,
      grossKurus: netKurus + discountKurus,
      discountKurus,
      netKurus,
      avgBasketKurus: sold.length > 0 ? Math.round(netKurus / sold.length) : 0,
    },
    cancellations: {
      platformCount: cancelledByPlatform.orderCount,
      platformKurus: cancelledByPlatform.totalKurus,
      totalCount: cancelled.orderCount,
      totalKurus: cancelled.totalKurus,
    },
    channels: [...groupBy(sold, ({ channel }) => channelGroupOf(channel))].map(([channel, group]) => ({
      channel,
      ...bucket(group),
    })),
    payments: collectedBy(restaurant, sold, ({ paymentMethod }) => PAYMENT_GROUP_OF[paymentMethod]).map(
      ({ key, ...collected }) => ({ payment: key, ...collected }),
    ),
    operational: { giveawayKurus: 0, wasteKurus: 0, staffMealKurus: 0, totalKurus: 0 },
  };
}

export const overviewReport: Report = {
  answer: ({ restaurant, range }): ReportOverview => ({
    current: overviewWindow(restaurant, range),
    previous: overviewWindow(restaurant, periodBefore(range)),
  }),
  file: totalsBy('Servis tipi', ({ fulfilmentType }) => FULFILMENT_TYPE_LABELS_TR[fulfilmentType]),
};

export const hourlyComparisonReport: Report = {};
