/*
 * Reports what sold orders brought in by payment group, with meal cards broken down by brand.
 * Screen and file both go through paymentReportOf, so their figures match.
 */
import { MEAL_CARD_BRAND_LABELS_TR } from '@shared/domain/vocabulary/labels-tr';
import type { PaymentReport } from '@shared/records/reports/sales-reports';
import { collectedBy, collectedByGroup, sharePct, soldOf, sum } from './figures';
import { PAYMENT_GROUP_LABELS_TR } from './labels';
import { type Asked, lira, type Report } from './report';

function paymentReportOf({ restaurant, range, orders }: Asked): PaymentReport {
  const sold = soldOf(orders);
  const groups = collectedByGroup(restaurant, sold);
  // Summed from the groups, so the shares are parts of the money collected.
  const totalKurus = sum(groups, (group) => group.totalKurus);
  // Payments that are no meal card gather under the key null, which is dropped below; a meal card
  // without a brand goes to OTHER.
  const brands = collectedBy(restaurant, sold, ({ paymentMethod, mealCardBrand }) =>
    paymentMethod === 'MEAL_CARD' ? (mealCardBrand ?? 'OTHER') : null,
  );
  // A bill paid half in cash and half by card adds 2 to collectionCount, as it is one order in
  // each group.
  return {
    range,
    totals: { collectionCount: sum(groups, ({ orderCount }) => orderCount), totalKurus },
    rows: groups
      .map((group) => ({ ...group, sharePct: sharePct(group.totalKurus, totalKurus) }))
      .sort((a, b) => b.totalKurus - a.totalKurus),
    byMealCardBrand: brands.flatMap(({ key: brand, orderCount, totalKurus }) =>
      brand ? { brand, orderCount, totalKurus } : [],
    ),
  };
}

export const paymentReport: Report = {
  answer: paymentReportOf,
  file(asked) {
    // Brand rows repeat money already in the meal card row, so adding up the whole column counts
    // it twice.
    const { rows, byMealCardBrand } = paymentReportOf(asked);
    return [
      ['Ödeme', 'Tahsilat', 'Tutar'],
      ...rows.map((row) => [PAYMENT_GROUP_LABELS_TR[row.payment], row.orderCount, lira(row.totalKurus)]),
      ...byMealCardBrand.map(({ brand, orderCount, totalKurus }) => [
        `Yemek kartı · ${MEAL_CARD_BRAND_LABELS_TR[brand]}`,
        orderCount,
        lira(totalKurus),
      ]),
    ];
  },
};
