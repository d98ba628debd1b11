/*
 * Splits one cash bill and compares the overview of the day before and after, to show that money
 * moves between payment groups without changing the sales.
 */
import { reportOverviewSchema } from '@shared/records/reports/overview';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { isClosed } from '../core/order-record';
import { noteSplitPayment } from '../core/payments';

cloudTest(
  'a bill that was paid in two ways is in both, and the sums stay those of the sales',
  async ({ cloud, till }) => {
    const { restaurant } = cloud;
    const day = restaurant.orders.at(-1)!.orderDate;
    const overview = async () =>
      reportOverviewSchema.parse((await till.ask('GET', `/reports/overview?from=${day}&to=${day}`)).body)
        .current;
    // A missing row reads as 0, so the difference below can be taken either way.
    const cari = ({ payments }: Awaited<ReturnType<typeof overview>>) =>
      payments.find(({ payment }) => payment === 'CARI')?.totalKurus ?? 0;

    const before = await overview();
    const order = restaurant.orders.findLast((each) => isClosed(each) && each.paymentMethod === 'CASH')!;
    const own = { mealCardBrand: null, paymentLabel: null };
    // The two parts must add up to the bill's total, or the last check would fail.
    noteSplitPayment(restaurant, order.id, [
      { ...own, paymentMethod: 'CASH', amountKurus: order.grandTotalKurus - 1000 },
      { ...own, paymentMethod: 'CARI', amountKurus: 1000 },
    ]);

    const after = await overview();
    // Comparing with the earlier figure leaves room for CARI payments the day already had.
    expect(cari(after) - cari(before)).toBe(1000);
    expect(after.payments.reduce((sum, { totalKurus }) => sum + totalKurus, 0)).toBe(after.sales.netKurus);
  },
);
