/*
 * Changes a bill while it is being closed and looks at what the closing makes of it. Each case
 * hands over the closing with the bill before and after, since only the earlier bill tells whether
 * a payment covered the whole or a discount was typed by staff.
 */
import { expect, test } from 'vitest';
import type { TenderDraft } from '../orders/tenders';
import { followBill } from './follow-bill';

const cash = (amountKurus: number): TenderDraft => ({
  method: 'CASH',
  amountKurus,
  mealCardBrand: null,
  label: null,
});
const aBill = (itemsTotalKurus: number, discountKurus = 0) => ({
  itemsTotalKurus,
  discountKurus,
  surchargeKurus: 0,
  tableCharges: null,
});
const closing = (parts: TenderDraft[], discountKurus = 0) => ({ parts, discountKurus, waivesCharges: false });

test.each([
  { name: 'a payment of the whole bill follows', parts: [cash(72_000)], followed: [83_000] },
  { name: 'a payment that was typed stays', parts: [cash(50_000)], followed: [50_000] },
  { name: 'several payments stay', parts: [cash(50_000), cash(22_000)], followed: [50_000, 22_000] },
  {
    name: 'what guests have paid at the register stays',
    parts: [{ ...cash(72_000), isPaid: true as const }],
    followed: [72_000],
  },
])('another till adds a round of 110 lira while a bill is closed: $name', ({ parts, followed }) => {
  // Two payments of 50,000 and 22,000 cover the 72,000 as well, yet they stay: only a single
  // unpaid part is raised to the new due.
  const next = followBill(closing(parts), aBill(72_000), aBill(83_000));
  expect(next.parts.map(({ amountKurus }) => amountKurus)).toEqual(followed);
});

test("another till's discount is taken over, unless staff have typed their own", () => {
  const [before, after] = [aBill(72_000), aBill(72_000, 2000)];
  expect(followBill(closing([cash(72_000)]), before, after)).toEqual(closing([cash(70_000)], 2000));
  const own = closing([cash(71_000)], 1000);
  // With a discount of their own, 71,000 is due before and after, so the same object comes back.
  expect(followBill(own, before, after)).toBe(own);
});
