/*
 * Answers the overview report: sales, cancellations, channels and payments for the asked period
 * and for the one before it. Both windows are worked out by the same function from the
 * restaurant's whole order list, so their figures can be compared. The channel grouping and the
 * summing are exported because the report downloads use them too.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderChannel, PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import type { OverviewWindow, ReportOverview } from '@shared/records/reports/overview';
import type { ChannelGroup, PaymentGroup } from '@shared/records/reports/report-groups';
import { type ReportRange, reportQuerySchema } from '@shared/records/reports/report-period';
import type { CloudServer } from './cloud-server';
import { groupBy } from './group-by';
import { isCancelled, isClosed } from './order-record';
import { askedPeriod, isIn, periodBefore } from './report-periods';
import type { Restaurants } from './restaurants';

/**
 * Whatever is not named here counts as a platform, so a new channel of the restaurant's own needs
 * its own case.
 */
export const channelGroupOf = (channel: OrderChannel): ChannelGroup => {
  if (channel === 'TABLE') return 'TABLE';
  if (channel === 'WALK_IN') return 'SELF_SERVICE';
  return channel === 'PHONE' || channel === 'WHATSAPP' ? 'PHONE' : 'PLATFORM';
};

/**
 * The Record type makes the compiler demand a group for each payment method. Both card methods
 * fall into one group.
 */
export const PAYMENT_GROUP_OF: Readonly<Record<PaymentMethod, PaymentGroup>> = {
  CASH: 'CASH',
  CARD_AT_DOOR: 'CARD',
  CARD_IN_STORE: 'CARD',
  ONLINE_PLATFORM: 'ONLINE',
  MEAL_CARD: 'MEAL_CARD',
  CARI: 'CARI',
  OTHER: 'OTHER',
};

type Amount = 'itemsTotalKurus' | 'deliveryFeeKurus' | 'surchargeKurus' | 'discountKurus' | 'grandTotalKurus';

export const sumOf = (orders: readonly OrderDto[], amount: Amount) =>
  orders.reduce((sum, order) => sum + order[amount], 0);

const bucket = (orders: readonly OrderDto[]) => ({
  orderCount: orders.length,
  totalKurus: sumOf(orders, 'grandTotalKurus'),
});

/**
 * Cancelled orders add to the cancellation figures alone; sales, channels and payments are built
 * from the closed ones.
 */
function overviewWindow(allOrders: readonly OrderDto[], range: ReportRange): OverviewWindow {
  const orders = allOrders.filter(isIn(range));
  const sold = orders.filter(isClosed);
  const cancelled = bucket(orders.filter(isCancelled));
  // A part of `cancelled`, not an addition to it: a platform's cancelled order is counted in both.
  const cancelledByPlatform = bucket(orders.filter((order) => isCancelled(order) && order.platform));
  const netKurus = sumOf(sold, 'grandTotalKurus');
  const discountKurus = sumOf(sold, 'discountKurus');
  // Gross is net with the discount put back: 9000 net and 1000 discount make 10000. The average is
  // rounded to whole kurus, 10000 over 3 orders giving 3333, and is 0 without sales, where the
  // division would give NaN.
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
    payments: [...groupBy(sold, ({ paymentMethod }) => PAYMENT_GROUP_OF[paymentMethod])].map(
      ([payment, group]) => ({ payment, ...bucket(group) }),
    ),
    operational: { giveawayKurus: 0, wasteKurus: 0, staffMealKurus: 0, totalKurus: 0 },
  };
}

export function openReports({ app }: CloudServer, { enter }: Restaurants) {
  app.get('/reports/overview', async (request): Promise<ReportOverview> => {
    const { orders } = enter(request).restaurant;
    const range = askedPeriod(reportQuerySchema.parse(request.query));
    // The earlier window needs the unfiltered orders, as its days lie outside the asked range.
    return { current: overviewWindow(orders, range), previous: overviewWindow(orders, periodBefore(range)) };
  });
}
