import { DIM_OPACITY, isolationOpacity, isolationState } from '@core/dispatch/dispatch-map';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';

export type OrderFocus = { orderId: string; courierId: string | null };

export function focusOf(orders: readonly DispatchOrder[], focusOrderId: string | null): OrderFocus | null {
  const order = orders.find(({ id }) => id === focusOrderId);
  return order ? { orderId: order.id, courierId: order.courierId } : null;
}

type Owned = Pick<DispatchOrder, 'id' | 'courierId'>;

// How strongly each thing shows, from 0 to 1, while staff look at one courier alone or at one order.
export function fadingOf(isolatedId: string | null, focus: OrderFocus | null) {
  const ofOwner = (courierId: string | null) => isolationOpacity(isolationState(isolatedId, courierId));
  const unlessIn = (isInFocus: boolean, opacity: number) =>
    focus === null || isInFocus ? opacity : Math.min(opacity, DIM_OPACITY);
  return {
    order: ({ id, courierId }: Owned) => unlessIn(focus?.orderId === id, ofOwner(courierId)),
    // Whoever sends somebody out wants to see where the waiting orders lie.
    shopRoad: ({ id, courierId }: Owned) =>
      unlessIn(focus?.orderId === id, courierId === null ? 1 : ofOwner(courierId)),
    courier: (courierId: string, opacity = 1) =>
      unlessIn(focus?.courierId === courierId, opacity * ofOwner(courierId)),
  };
}

export type Fading = ReturnType<typeof fadingOf>;
