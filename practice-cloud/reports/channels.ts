/*
 * Reports on one source of orders, platforms or telephone, and sets the asked period beside the
 * one before it. The scope from the query picks the channel group, and the same function works out
 * both periods. Loyalty and delivery figures are added for the asked period only. The file shows a
 * part of the same answer.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { PLATFORM_ORDER_CHANNELS } from '@shared/domain/vocabulary/enumerations';
import { ORDER_CHANNEL_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import { CHANNEL_SCOPES, type ChannelGroup, type ChannelScope } from '@shared/records/reports/report-groups';
import type { ReportRange } from '@shared/records/reports/report-period';
import type { ChannelReport } from '@shared/records/reports/sales-reports';
import * as z from 'zod';
import { isIn, periodBefore } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import {
  average,
  basketKurus,
  bucket,
  channelGroupOf,
  collectedByGroup,
  hourlyRows,
  lostOf,
  soldOf,
  sum,
  totalKurus,
} from './figures';
import { PAYMENT_GROUP_LABELS_TR } from './labels';
import { type Asked, lira, type Report } from './report';

/**
 * Platforms are reported when no scope is given; a scope outside the list makes the parse throw.
 */
const querySchema = z.object({ scope: z.enum(CHANNEL_SCOPES).default('platform') });

/**
 * Query scopes are lower case and channel groups upper case, so the two are matched here.
 */
const GROUP_OF: Record<ChannelScope, ChannelGroup> = { platform: 'PLATFORM', phone: 'PHONE' };

// Telephone and WhatsApp are one source.
const sourcesOf = (scope: ChannelScope, sold: readonly OrderDto[]): ChannelReport['bySource'] =>
  scope === 'phone'
    ? [{ channel: 'PHONE', ...bucket(sold) }]
    : PLATFORM_ORDER_CHANNELS.map((platform) => ({
        channel: platform,
        ...bucket(sold.filter(({ channel }) => channel === platform)),
      }));

/**
 * The scope is applied before orders are split into sold and lost, so cancelled amounts belong to
 * the same channels as the sales. `sold` is handed back for the caller's further figures.
 */
function figuresOf(restaurant: Restaurant, scope: ChannelScope, orders: readonly OrderDto[]) {
  const inScope = orders.filter(({ channel }) => channelGroupOf(channel) === GROUP_OF[scope]);
  const sold = soldOf(inScope);
  return {
    sold,
    perf: {
      orderCount: sold.length,
      netKurus: totalKurus(sold),
      avgBasketKurus: basketKurus(sold),
      cancelledKurus: totalKurus(lostOf(inScope)),
    },
    payments: collectedByGroup(restaurant, sold).map(({ payment, totalKurus }) => ({ payment, totalKurus })),
    bySource: sourcesOf(scope, sold),
    hourly: hourlyRows(sold),
  };
}

// A new customer's first order of all lies in the period.
function loyaltyOf({ orders }: Restaurant, range: ReportRange, sold: readonly OrderDto[]) {
  // Goes through the restaurant's closed orders of all time and channels, not just those in scope.
  // Someone who telephoned last year and now orders through a platform is therefore a returning
  // customer.
  const firstOrders = new Map<string, OrderDto>();
  for (const order of soldOf(orders)) {
    const { customerId } = order;
    // The first order met is kept, so the restaurant's orders must run from oldest to newest.
    if (customerId && !firstOrders.has(customerId)) firstOrders.set(customerId, order);
  }
  // A customer with several orders counts once, and orders without a customer are passed over.
  const customerIds = new Set(sold.flatMap(({ customerId }) => customerId ?? []));
  // The assertion holds as long as `sold` is drawn from this restaurant's own closed orders, for
  // then each customer has an entry in the map.
  const newCustomers = [...customerIds].filter((id) => isIn(range)(firstOrders.get(id)!)).length;
  return { newCustomers, returningCustomers: customerIds.size - newCustomers };
}

function channelReportOf({ restaurant, range, orders, query }: Asked): ChannelReport {
  const { scope } = querySchema.parse(query);
  const previousRange = periodBefore(range);
  // `sold` is taken out here so that the orders themselves do not get into the answer with the
  // spread below.
  const { sold, ...current } = figuresOf(restaurant, scope, orders);
  // The earlier period is cut from the restaurant's whole list, because `orders` stands for the
  // asked period.
  const previous = figuresOf(restaurant, scope, restaurant.orders.filter(isIn(previousRange)));
  // Orders without a distance are left out, not taken as 0 metres. If none has one, the average is
  // null.
  const distance = average(sold.flatMap(({ distanceMeters }) => distanceMeters ?? []));
  return {
    scope,
    range,
    previousRange,
    ...current,
    previousPerf: previous.perf,
    previousPayments: previous.payments,
    previousBySource: previous.bySource,
    previousHourly: previous.hourly,
    loyalty: loyaltyOf(restaurant, range, sold),
    delivery: {
      avgDistanceMeters: distance === null ? null : Math.round(distance),
      totalDiscountKurus: sum(sold, ({ discountKurus }) => discountKurus),
    },
  };
}

export const channelReport: Report = {
  answer: channelReportOf,
  // Payment rows have an empty order cell because `figuresOf` passes on only their amounts.
  file(asked) {
    const { perf, bySource, payments } = channelReportOf(asked);
    return [
      ['Bölüm', 'Kalem', 'Sipariş', 'Tutar'],
      ['Toplam', 'Net ciro', perf.orderCount, lira(perf.netKurus)],
      ['Toplam', 'İptal', '', lira(perf.cancelledKurus)],
      ...bySource.map((row) => [
        'Kanal',
        ORDER_CHANNEL_LABELS_TR[row.channel],
        row.orderCount,
        lira(row.totalKurus),
      ]),
      ...payments.map(({ payment, totalKurus }) => [
        'Ödeme',
        PAYMENT_GROUP_LABELS_TR[payment],
        '',
        lira(totalKurus),
      ]),
    ];
  },
};
