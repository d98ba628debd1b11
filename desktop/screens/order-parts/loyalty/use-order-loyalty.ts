import { useCloudRead } from '@screens/base/cloud-read';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useSend } from '@screens/base/use-send';
import { orderLoyaltyDtoSchema } from '@shared/domain/customers/loyalty';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { useState } from 'react';

// The stamp card behind one order. The cloud keeps the rules; here are its state and what staff may ask for.
export function useOrderLoyalty(orderId: string, onOrderChange?: (order: OrderDto) => void) {
  const orderPath = `/orders/${encodeURIComponent(orderId)}`;
  const path = `${orderPath}/loyalty`;
  const { data: card, refresh, replace } = useCloudRead(path, orderLoyaltyDtoSchema);
  const [errorKey, setErrorKey] = useState<string | null>(null);
  const { send, isBusy } = useSend(setErrorKey);

  async function change<Data>(work: () => Promise<CloudAnswer<Data>>) {
    setErrorKey(null);
    const changed = await send('card', work);
    // Another till may have been quicker, and then the card is no longer what it was.
    if (!changed) await refresh();
    return changed?.data ?? null;
  }

  async function attach(phone: string) {
    const attached = await change(async () =>
      orDoneAnyway(
        await sendCloud('POST', `${path}/customer`, { phone }, orderLoyaltyDtoSchema),
        path,
        orderLoyaltyDtoSchema,
        ({ customerId }) => customerId !== null,
      ),
    );
    if (attached) replace(attached);
  }

  async function changeReward(isUsed: boolean) {
    const order = await change(async () => {
      const method = isUsed ? 'POST' : 'DELETE';
      const changed = await sendCloud(method, `${path}/redeem`, undefined, orderDtoSchema);
      if (changed.ok) return changed;
      const done = await orDoneAnyway(
        changed,
        path,
        orderLoyaltyDtoSchema,
        ({ redeemedKurus }) => (redeemedKurus !== null) === isUsed,
      );
      // Only the order itself tells what there is to pay now.
      return done.ok ? sendCloud('GET', orderPath, undefined, orderDtoSchema) : changed;
    });
    if (!order) return;
    onOrderChange?.(order);
    await refresh();
  }

  return {
    card,
    errorKey,
    isBusy: isBusy('card'),
    attach,
    redeem: () => changeReward(true),
    undo: () => changeReward(false),
  };
}

export type OrderLoyalty = ReturnType<typeof useOrderLoyalty>;
