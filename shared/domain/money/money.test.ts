/*
 * Fixes how amounts are shown, how a line and an order are added up, and which error a faulty
 * amount raises. The messages are compared too, so rewording one or changing the order of the
 * checks breaks a test here.
 */
import { expect, test } from 'vitest';
import { formatKurus } from './kurus';
import { computeLineTotalKurus, computeOrderTotals } from './order-totals';

// The row with −0 guards the sign setting of the formatter, which would otherwise be free to print
// a minus before zero.
test.each([
  [0, '₺0,00'],
  [-0, '₺0,00'],
  [5, '₺0,05'],
  [1234, '₺12,34'],
  [100_000, '₺1.000,00'],
  [-1250, '-₺12,50'],
])('%d kuruş are shown as %s', (kurus, text) => {
  expect(formatKurus(kurus)).toBe(text);
});

test('half a kuruş and a text are no amounts', () => {
  expect(() => formatKurus(12.5)).toThrow(
    new TypeError('kurus must be an integer amount of kurus (safe integer), got: 12.5'),
  );
  // The cast gets the text past the compiler to reach the check at run time. Without that check
  // '100' / 100 would quietly be shown as one lira.
  expect(() => formatKurus('100' as never)).toThrow(TypeError);
});

// The first row is (200 + 50 − 20) × 3 = 690. The last one multiplies −100 by 0, which gives −0 in
// JavaScript, and toBe tells that apart from 0.
test.each([
  { unitPriceKurus: 200, qty: 3, modifierDeltasKurus: [50, -20], totalKurus: 690 },
  { unitPriceKurus: 200, qty: 0, modifierDeltasKurus: [], totalKurus: 0 },
  { unitPriceKurus: 200, qty: 0, modifierDeltasKurus: [-300], totalKurus: 0 },
])('$qty × $unitPriceKurus with options $modifierDeltasKurus: $totalKurus', ({ totalKurus, ...line }) => {
  expect(computeLineTotalKurus(line)).toBe(totalKurus);
});

const line = (unitPriceKurus: number, qty = 1) => ({ unitPriceKurus, qty, modifierDeltasKurus: [] });

test('an order may cost nothing, but never less', () => {
  // 600 + 150 − 750 is exactly 0, the lowest total allowed; one kuruş more discount is refused.
  // The null surcharge counts as 0.
  const order = { items: [line(200, 3)], deliveryFeeKurus: 150, discountKurus: 750, surchargeKurus: null };

  expect(computeOrderTotals(order)).toEqual({ itemsTotalKurus: 600, grandTotalKurus: 0 });
  expect(computeOrderTotals({ ...order, surchargeKurus: 40 }).grandTotalKurus).toBe(40);
  expect(() => computeOrderTotals({ ...order, discountKurus: 751 })).toThrow(
    new RangeError(
      'grand total must not be negative, got: -1 (itemsTotal=600, deliveryFee=150, discount=751, surcharge=0)',
    ),
  );
});

test('the first faulty amount is the one that is named', () => {
  // All four amounts are faulty, and each step mends one more to uncover the next. The quantity of
  // the line comes last, so it is tried by itself.
  const faulty = { items: [line(1, 1.5)], deliveryFeeKurus: 0.5, discountKurus: 0.5, surchargeKurus: 1.2 };

  expect(() => computeOrderTotals(faulty)).toThrow(/^deliveryFeeKurus/);
  expect(() => computeOrderTotals({ ...faulty, deliveryFeeKurus: 0 })).toThrow(/^discountKurus/);
  expect(() => computeOrderTotals({ ...faulty, deliveryFeeKurus: 0, discountKurus: 0 })).toThrow(
    /^surchargeKurus/,
  );
  expect(() => computeLineTotalKurus(line(1, 1.5))).toThrow(
    new TypeError('qty must be a safe integer, got: 1.5'),
  );
});
