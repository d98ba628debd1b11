import { computeOrderTotals } from '@shared/domain/money/order-totals';
import { type CartLine, lineBaseKurus } from './cart-line';

// Throws, like every order's totals, when the discount is larger than the bill.
export const cartTotals = (
  lines: readonly CartLine[],
  deliveryFeeKurus: number,
  discountKurus: number,
  surchargeKurus = 0,
) =>
  computeOrderTotals({
    items: lines.map((line) => ({
      unitPriceKurus: lineBaseKurus(line),
      qty: line.qty,
      modifierDeltasKurus: line.modifiers.map(({ priceDeltaKurus }) => priceDeltaKurus),
    })),
    deliveryFeeKurus,
    discountKurus,
    surchargeKurus,
  });
