/*
 * Checks how a bill's surcharge is divided into cover, service and extra, and how it is put
 * together again at closing. The cases share one set of charges and its waived form, so the
 * expected sums can be followed from the same few numbers.
 */
import { expect, test } from 'vitest';
import { closingTableCharges, manualSurchargeKurus, serviceOf, splitSurcharge } from './table-charges';

/**
 * Cover is 2 × 300 = 600 and service is 10 % of 5,000, so 1,100 of a surcharge belongs to these
 * charges.
 */
const charges = {
  guests: 2,
  coverPerPersonKurus: 300,
  coverKurus: 600,
  servicePercent: 10,
  serviceKurus: 500,
};
const waived = { ...charges, coverKurus: 0, servicePercent: 0, serviceKurus: 0 };

// 1300 leaves 200 extra after the 1,100. 1000 is less than 1,100, so the whole of it counts as
// extra, and so does a surcharge with waived or null charges.
test.each([
  { surchargeKurus: 1300, charges, parts: [600, 500, 200] },
  { surchargeKurus: 1000, charges, parts: [0, 0, 1000] },
  { surchargeKurus: 1300, charges: waived, parts: [0, 0, 1300] },
  { surchargeKurus: 1300, charges: null, parts: [0, 0, 1300] },
])('a surcharge of $surchargeKurus is cover, service and extra: $parts', (bill) => {
  const [coverKurus, serviceKurus, extraKurus] = bill.parts;
  const split = splitSurcharge(bill.surchargeKurus, bill.charges);
  expect(split).toEqual({ coverKurus, serviceKurus, extraKurus });
  expect(manualSurchargeKurus(bill.surchargeKurus, bill.charges)).toBe(extraKurus);
});

test('service is rounded to the kuruş, half upward, and never negative', () => {
  // 10 % of 12,345 is 1,234.5, which rounds up to 1,235.
  expect(serviceOf(10, 12_345)).toBe(1235);
  expect(serviceOf(10, -500)).toBe(0);
});

// Closing at 10,000 raises service from 500 to 1,000, so the first bill becomes 600 + 1,000 + 200
// = 1,800. Where staff typed 1,000, neither the surcharge nor the service is recalculated.
test.each([
  {
    name: 'service follows the final items; cover and extra stay',
    bill: { surchargeKurus: 1300, charges, waive: false },
    closed: { surchargeKurus: 1800, charges: { ...charges, serviceKurus: 1000 } },
  },
  {
    name: 'waived, only the extra stays',
    bill: { surchargeKurus: 1300, charges, waive: true },
    closed: { surchargeKurus: 200, charges: waived },
  },
  {
    name: 'a surcharge typed by staff stays',
    bill: { surchargeKurus: 1000, charges, waive: false },
    closed: { surchargeKurus: 1000, charges },
  },
  {
    name: 'a surcharge typed by staff stays when charges are waived',
    bill: { surchargeKurus: 1000, charges, waive: true },
    closed: { surchargeKurus: 1000, charges: waived },
  },
  {
    name: 'without charges there is nothing to waive',
    bill: { surchargeKurus: 1000, charges: null, waive: true },
    closed: { surchargeKurus: 1000, charges: null },
  },
])('closing a bill of 10 000: $name', ({ bill, closed }) => {
  expect(closingTableCharges(bill.surchargeKurus, bill.charges, 10_000, bill.waive)).toEqual(closed);
});
