/*
 * Answers two reports that set a period beside the one before it: an overview of sales,
 * cancellations, channels, payments and running costs, and a comparison by hour. The overview
 * computes the same window twice, once for each period, and its file lays the two results side by
 * side. Amounts stay in kuruş until the table is built, where lira converts them.
 */
import type { ExpenseCategory } from '@shared/records/accounting/expenses';
import type { HourlyComparison, OverviewWindow, ReportOverview } from '@shared/records/reports/overview';
import { CHANNEL_GROUPS } from '@shared/records/reports/report-groups';
import type { ReportRange } from '@shared/records/reports/report-period';
import { expenses } from '../accounting/expense-book';
import { isIn, periodBefore } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import {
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
import { CHANNEL_GROUP_LABELS_TR, PAYMENT_GROUP_LABELS_TR } from './labels';
import { type Asked, lira, type Report } from './report';
import type { Table } from './spreadsheet';

/**
 * Sold and lost orders are split first, and the sales, channel and payment figures rest on the
 * sold ones alone. Lost orders show up under cancellations and nowhere else.
 */
function overviewWindow(restaurant: Restaurant, range: ReportRange): OverviewWindow {
  const orders = restaurant.orders.filter(isIn(range));
  const sold = soldOf(orders);
  const lost = bucket(lostOf(orders));
  // The platform's losses are a part of the total, not an addition to it.
  const lostByPlatform = bucket(
    lostOf(orders).filter(({ channel }) => channelGroupOf(channel) === 'PLATFORM'),
  );
  // The net is what the sold orders add up to, and the gross is rebuilt from it: a net of 90000
  // with a discount of 10000 gives a gross of 100000.
  const netKurus = totalKurus(sold);
  const discountKurus = sum(sold, (order) => order.discountKurus);
  return {
    range,
    sales: {
      orderCount: sold.length,
      grossKurus: netKurus + discountKurus,
      discountKurus,
      netKurus,
      avgBasketKurus: basketKurus(sold),
    },
    cancellations: {
      platformCount: lostByPlatform.orderCount,
      platformKurus: lostByPlatform.totalKurus,
      totalCount: lost.orderCount,
      totalKurus: lost.totalKurus,
    },
    channels: CHANNEL_GROUPS.map((group) => ({
      channel: group,
      ...bucket(sold.filter(({ channel }) => channelGroupOf(channel) === group)),
    })),
    payments: collectedByGroup(restaurant, sold),
    operational: operationalCosts(restaurant, range),
  };
}

/**
 * Both ends of the range count. The days are compared as text, which gives the right order as long
 * as they are written as year, month, day.
 */
function operationalCosts(restaurant: Restaurant, { from, to }: ReportRange): OverviewWindow['operational'] {
  const booked = expenses(restaurant).filter(({ spentOn }) => spentOn >= from && spentOn <= to);
  const spentOn = (category: ExpenseCategory) =>
    sum(
      booked.filter((expense) => expense.category === category),
      ({ amountKurus }) => amountKurus,
    );
  // The total adds up exactly the entries of this object, so a category added here enters the
  // total by itself. Expenses of other categories are left out.
  const costs = {
    giveawayKurus: spentOn('GIVEAWAY'),
    wasteKurus: spentOn('WASTE'),
    staffMealKurus: spentOn('STAFF_MEAL'),
  };
  return { ...costs, totalKurus: sum(Object.values(costs), (kurus) => kurus) };
}

const overview = ({ restaurant, range }: Asked): ReportOverview => ({
  current: overviewWindow(restaurant, range),
  previous: overviewWindow(restaurant, periodBefore(range)),
});

// What stands on the screen's tiles, each beside the period before.
function overviewTable({ current, previous }: ReportOverview): Table {
  const lines = ({ sales, cancellations, channels, payments, operational }: OverviewWindow) => [
    ['Brüt ciro', sales.orderCount, lira(sales.grossKurus)],
    ['İndirim', '', lira(sales.discountKurus)],
    ['Net ciro', sales.orderCount, lira(sales.netKurus)],
    ['Platform iptalleri', cancellations.platformCount, lira(cancellations.platformKurus)],
    ['Bütün iptaller', cancellations.totalCount, lira(cancellations.totalKurus)],
    ...channels.map((row) => [CHANNEL_GROUP_LABELS_TR[row.channel], row.orderCount, lira(row.totalKurus)]),
    ...payments.map((row) => [PAYMENT_GROUP_LABELS_TR[row.payment], row.orderCount, lira(row.totalKurus)]),
    ['İkram', '', lira(operational.giveawayKurus)],
    ['Fire', '', lira(operational.wasteKurus)],
    ['Personel yemeği', '', lira(operational.staffMealKurus)],
  ];
  // Rows are paired by their position and not by their label, so both windows must yield the same
  // lines in the same order. From the earlier line the label is dropped: ['İndirim', '', 5] and
  // ['İndirim', '', 3] become ['İndirim', '', 5, '', 3].
  const before = lines(previous);
  return [
    ['Kalem', 'Adet', 'Tutar', 'Önceki adet', 'Önceki tutar'],
    ...lines(current).map((line, index) => [...line, ...before[index]!.slice(1)]),
  ];
}

/**
 * The file is built from a fresh run of the same calculation as the answer, so both follow the
 * same rules.
 */
export const overviewReport: Report = { answer: overview, file: (asked) => overviewTable(overview(asked)) };

function hourlyComparison({ restaurant, range, orders }: Asked): HourlyComparison {
  const previousRange = periodBefore(range);
  const sold = soldOf(orders);
  // The current orders come with the question, but those of the earlier period have to be picked
  // from the restaurant's whole list.
  const soldBefore = soldOf(restaurant.orders.filter(isIn(previousRange)));
  return {
    range,
    previousRange,
    current: hourlyRows(sold),
    previous: hourlyRows(soldBefore),
    totals: { orderCount: sold.length, grandTotalKurus: totalKurus(sold) },
    previousTotals: { orderCount: soldBefore.length, grandTotalKurus: totalKurus(soldBefore) },
  };
}

export const hourlyComparisonReport: Report = { answer: hourlyComparison };
