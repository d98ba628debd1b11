/*
 * Ranks sold products, follows the best of them day by day and finds which products are bought
 * together. Sold orders are flattened into lines that carry their order's date; the ranking groups
 * them by product and keeps the lines, so the daily rows can be cut from the same groups. Pairs
 * come straight from the orders, because they need to know what shared a bill. Screen and file use
 * the same function, so a limit in the query shortens both.
 */
import type { OrderDto, OrderItemDto } from '@shared/domain/orders/order';
import { fromText } from '@shared/fields/query';
import { integer } from '@shared/fields/values';
import { daysBetween, type ReportRange, shiftDay } from '@shared/records/reports/report-period';
import type { ProductDailyRow, ProductReport } from '@shared/records/reports/sales-reports';
import * as z from 'zod';
import { groupBy } from '../core/group-by';
import { sharePct, soldOf, sum, totalKurus } from './figures';
import { type Asked, lira, type Report } from './report';

/**
 * Without a limit, slice runs to Infinity and returns every product.
 */
const querySchema = z.object({ limit: fromText(integer.min(1)).default(Infinity) });

const DAILY_PRODUCTS = 20;
// A pair that fewer orders held is chance.
const MIN_PAIR_ORDERS = 3;
const MAX_PAIRS = 12;

type SoldLine = OrderItemDto & { date: string };

const qtyOf = (lines: readonly OrderItemDto[]) => sum(lines, ({ qty }) => qty);
const kurusOf = (lines: readonly OrderItemDto[]) => sum(lines, ({ lineTotalKurus }) => lineTotalKurus);

// Best sellers first. What a platform sold without a place in the menu goes by its name.
export function rankedProducts(sold: readonly OrderDto[]) {
  // The date is copied onto each line, as the line loses its order once flattened.
  const lines = sold.flatMap(({ orderDate, items }) =>
    items.map((item): SoldLine => ({ ...item, date: orderDate })),
  );
  return [...groupBy(lines, ({ productId, productName }) => productId ?? productName).values()]
    .map((group) => {
      // A product renamed between orders shows the name of its last line in the list.
      const { productId, productName } = group.at(-1)!;
      return { productId, productName, lines: group, qty: qtyOf(group), totalKurus: kurusOf(group) };
    })
    .sort((a, b) => b.qty - a.qty || b.totalKurus - a.totalKurus);
}

function productReportOf({ range, orders, query }: Asked): ProductReport {
  const { limit } = querySchema.parse(query);
  const sold = soldOf(orders);
  const products = rankedProducts(sold);
  const itemCount = sum(products, ({ qty }) => qty);
  // Shares of revenue are taken of the line totals, not of netKurus, which also holds delivery,
  // charges and discounts.
  const linesKurus = sum(products, (product) => product.totalKurus);
  return {
    range,
    // What the customers paid, as in every other report: with delivery, charges and discounts.
    totals: { itemCount, productCount: products.length, netKurus: totalKurus(sold) },
    rows: products.slice(0, limit).map(({ productId, productName, qty, totalKurus }) => ({
      productId,
      productName,
      qty,
      totalKurus,
      qtySharePct: sharePct(qty, itemCount),
      revenueSharePct: sharePct(totalKurus, linesKurus),
    })),
    daily: products
      .slice(0, Math.min(limit, DAILY_PRODUCTS))
      .map(({ productName, lines }) => dayByDay(productName, lines, range)),
    basket: basketOf(sold),
  };
}

function dayByDay(
  productName: string,
  lines: readonly SoldLine[],
  { from, to }: ReportRange,
): ProductDailyRow {
  const byDate = groupBy(lines, ({ date }) => date);
  // One entry for each day from first to last, with zeros where nothing sold, so the average is
  // over all days.
  const days = Array.from({ length: daysBetween(from, to) + 1 }, (_, index) => {
    const date = shiftDay(from, index);
    const ofDay = byDate.get(date) ?? [];
    return { date, qty: qtyOf(ofDay), totalKurus: kurusOf(ofDay) };
  });
  const totalQty = qtyOf(lines);
  // The strict comparison keeps the earliest day on a tie. Without a starting value reduce needs
  // at least one day, so the period must not end before it begins.
  const peak = days.reduce((best, day) => (day.qty > best.qty ? day : best));
  // 7 sold in 3 days: 2.333 * 10 rounds to 23, an average of 2.3. A peak of 0 has no date.
  return {
    productName,
    days,
    totalQty,
    dailyAverageQty: Math.round((totalQty / days.length) * 10) / 10,
    peakDate: peak.qty > 0 ? peak.date : null,
    peakQty: peak.qty,
  };
}

function basketOf(sold: readonly OrderDto[]): ProductReport['basket'] {
  // Each name counts once per bill whatever its quantity, and a bill with one distinct name has no
  // pair. Sorting gives two products the same order in every bill, so A with B and B with A fall
  // under one key.
  const baskets = sold
    .map(({ items }) => [...new Set(items.map(({ productName }) => productName))].sort())
    .filter((names) => names.length > 1);
  // Each name is joined with those after it: three names make three pairs, four make six.
  const pairs = baskets.flatMap((names) =>
    names.flatMap((a, index) => names.slice(index + 1).map((b) => ({ a, b }))),
  );
  const seen = [...groupBy(pairs, ({ a, b }) => `${a}|${b}`).values()];
  const listed = seen
    .map((group) => ({ ...group[0]!, count: group.length }))
    .filter(({ count }) => count >= MIN_PAIR_ORDERS)
    .sort((a, b) => b.count - a.count)
    .slice(0, MAX_PAIRS);
  // totalPairs counts every distinct pair, also the rare ones; pairCount just those listed, at
  // most 12.
  return {
    analyzedOrders: baskets.length,
    pairCount: listed.length,
    totalPairs: seen.length,
    pairs: listed,
  };
}

export const productReport: Report = {
  answer: productReportOf,
  file: (asked) => [
    ['Ürün', 'Adet', 'Tutar'],
    ...productReportOf(asked).rows.map(({ productName, qty, totalKurus }) => [
      productName,
      qty,
      lira(totalKurus),
    ]),
  ],
};
