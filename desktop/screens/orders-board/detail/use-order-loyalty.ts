/*
 * Reads the loyalty card of one order and offers the changes to it. The changes go through send,
 * which clears the last error, runs under the one key 'card' and gives back the data or null.
 * Attaching a customer answers with the card, which replaces the one shown. Redeeming and undoing
 * answer with the order instead, so the caller gets that order and the card is read again.
 */
import type { HttpMethod } from '@bridge/contract';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { useRunOnce } from '@screens/base/run-once';
import { orderLoyaltyDtoSchema } from '@shared/domain/customers/loyalty';
import { type OrderDto, orderDtoSchema } from '@shared/domain/orders/order';
import { useState } from 'react';
import type * as z from 'zod';

// The stamp card behind one order. The cloud keeps the rules; here are its state and what staff may ask for.
export function useOrderLoyalty(orderId: string, onOrderChange?: (order: OrderDto) => void) {
  const path = `/orders/${encodeURIComponent(orderId)}/loyalty`;
  const { data: card, refresh, replace } = useCloudRead(path, orderLoyaltyDtoSchema);
  const { run, isBusy } = useRunOnce();
  const [errorKey, setErrorKey] = useState<string | null>(null);

  // Null means that nothing was changed as far as is known here. An error key is set only if there
  // was an answer; when run gives none, the error stays cleared.
  async function send<Data>(method: HttpMethod, what: string, record: z.ZodType<Data>, body?: unknown) {
    setErrorKey(null);
    const answer = await run('card', () => sendCloud(method, `${path}/${what}`, body, record));
    if (answer?.ok) return answer.data;
    if (answer) setErrorKey(answer.errorKey);
    return null;
  }

  async function attach(phone: string) {
    const attached = await send('POST', 'customer', orderLoyaltyDtoSchema, { phone });
    if (attached) replace(attached);
  }

  // The order goes to the caller before the card is read again, so the caller doesn't wait for
  // that read.
  async function changeReward(method: 'POST' | 'DELETE') {
    const order = await send(method, 'redeem', orderDtoSchema);
    if (!order) return;
    onOrderChange?.(order);
    await refresh();
  }

  return {
    card,
    errorKey,
    isBusy: isBusy('card'),
    attach,
    redeem: () => changeReward('POST'),
    undo: () => changeReward('DELETE'),
  };
}

export type OrderLoyalty = ReturnType<typeof useOrderLoyalty>;
