import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { computeOrderTotals, type LineAmounts, type OrderTotals } from '@shared/domain/money/order-totals';
import type { CreateOrderInput } from '@shared/domain/orders/create-order';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { resolveItems } from './order-lines';

export type CheckedOrder = { items: OrderItemDto[]; totals: OrderTotals };
type Verdict = ({ ok: true } & CheckedOrder) | { ok: false; errorKey: string };

const refused = (errorKey: string) => ({ ok: false, errorKey }) as const;

// What must be right before the cloud is asked or the order is stored here. Both get only orders that pass.
export function checkOrder(input: CreateOrderInput, menu: MenuSnapshot | null): Verdict {
  // Table orders belong to the tables' screens, remote ones to the cloud.
  if (input.channel !== 'PHONE' && input.channel !== 'WALK_IN') return refused('orders.invalid_channel');
  const hasAddress = input.addressId !== undefined || input.customer?.address !== undefined;
  if (input.fulfilmentType === 'DELIVERY' && !hasAddress) return refused('orders.address_required');
  if (!menu) return refused('orders.menu_unavailable');

  const resolved = resolveItems(input, menu);
  if (!resolved.ok) return resolved;
  const totals = totalsOf(
    input,
    resolved.lines.map(({ amounts }) => amounts),
  );
  if (!totals) return refused('orders.invalid_totals');
  return { ok: true, items: resolved.lines.map(({ item }) => item), totals };
}

function totalsOf(input: CreateOrderInput, items: LineAmounts[]): OrderTotals | null {
  const { deliveryFeeKurus, discountKurus, surchargeKurus } = input;
  try {
    return computeOrderTotals({ items, deliveryFeeKurus, discountKurus, surchargeKurus });
  } catch {
    // A discount larger than the order.
    return null;
  }
}
