import { cartTotals } from '@core/cart/cart-totals';
import type { OrderDto } from '@shared/domain/orders/order';
import { splitSurcharge } from '@shared/records/tables/table-charges';
import type { CartLine } from '../cart/cart-line';

type Bill = Pick<
  OrderDto,
  'itemsTotalKurus' | 'discountKurus' | 'surchargeKurus' | 'grandTotalKurus' | 'tableCharges'
>;

// Lines whose amounts can't be added up count as nothing.
export function roundTotalKurus(lines: readonly CartLine[]): number {
  try {
    return cartTotals(lines, 0, 0).grandTotalKurus;
  } catch {
    return 0;
  }
}

// What the sheet comes to once the round is on the bill.
export const sheetTotalKurus = (bill: Bill | null, lines: readonly CartLine[]) =>
  (bill?.grandTotalKurus ?? 0) + roundTotalKurus(lines);

export type SurchargeRow =
  | { kind: 'cover'; guests: number; perPersonKurus: number; kurus: number }
  | { kind: 'service'; percent: number; kurus: number }
  | { kind: 'extra'; kurus: number };

// Of what a surcharge is made; parts of nothing are left out.
export function surchargeRows({
  surchargeKurus,
  tableCharges,
}: Pick<Bill, 'surchargeKurus' | 'tableCharges'>): SurchargeRow[] {
  const { coverKurus, serviceKurus, extraKurus } = splitSurcharge(surchargeKurus, tableCharges);
  const rows: SurchargeRow[] = [
    {
      kind: 'cover',
      guests: tableCharges?.guests ?? 0,
      perPersonKurus: tableCharges?.coverPerPersonKurus ?? 0,
      kurus: coverKurus,
    },
    { kind: 'service', percent: tableCharges?.servicePercent ?? 0, kurus: serviceKurus },
    { kind: 'extra', kurus: extraKurus },
  ];
  return rows.filter(({ kurus }) => kurus > 0);
}
