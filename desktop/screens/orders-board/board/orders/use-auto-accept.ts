import { ordersToAutoAccept, ordersToAutoPrepare } from '@core/board/auto-accept';
import type { Press } from '@screens/kit/use-press';
import type { LocalOrder } from '@shared/device/local-order';
import { useEffect, useRef } from 'react';
import { CONFLICT, moveOrder, refreshOrders } from './order-requests';

type Change = { orderId: string; to: 'ACCEPTED' | 'PREPARING' };

type AutoAccept = Pick<Press, 'press' | 'showError'> & {
  // This till's own: those of other restaurants are theirs to accept.
  orders: readonly LocalOrder[] | null;
  isOn: boolean;
  // Asked just before: another till may have turned the switch.
  isStillOn: () => Promise<boolean>;
  isBusy: (orderId: string) => boolean;
  acknowledge: (orderIds: readonly string[]) => void;
};

// Accepts what waits and passes it on to the kitchen, as staff would with the buttons of each order.
export function useAutoAccept({
  orders,
  isOn,
  isStillOn,
  isBusy,
  press,
  showError,
  acknowledge,
}: AutoAccept) {
  // Changes that were asked for, and orders that were refused: both are left alone until the switch is turned.
  const settled = useRef(new Set<string>());

  // Every order then gets another chance.
  useEffect(() => settled.current.clear(), [isOn]);

  useEffect(() => {
    const isDue = (change: Change) =>
      !isBusy(change.orderId) && !settled.current.has(change.orderId) && !settled.current.has(nameOf(change));

    // Null: staff are at work on this order themselves.
    const make = ({ orderId, to }: Change) =>
      press(orderId, async () => {
        const { refusal } = await moveOrder(orderId, [to]);
        if (refusal && refusal.status !== CONFLICT) {
          settled.current.add(orderId);
          showError(refusal.errorKey);
          return false;
        }
        if (!refusal && to === 'ACCEPTED') acknowledge([orderId]);
        return true;
      });

    async function makeAll(changes: readonly Change[]) {
      if (changes.length === 0 || !(await isStillOn())) return;
      let hasChanged = false;
      for (const change of changes) {
        const isMade = await make(change);
        if (isMade) hasChanged = true;
        if (isMade === null) settled.current.delete(nameOf(change));
      }
      if (hasChanged) await refreshOrders();
    }

    const due = changesOf(orders ?? [], isOn).filter(isDue);
    for (const change of due) settled.current.add(nameOf(change));
    makeAll(due);
  }, [orders, isOn, isStillOn, isBusy, press, showError, acknowledge]);
}

const nameOf = ({ orderId, to }: Change) => `${orderId} ${to}`;

const changesOf = (orders: readonly LocalOrder[], isOn: boolean): Change[] => [
  ...ordersToAutoAccept(orders, isOn).map(({ id }): Change => ({ orderId: id, to: 'ACCEPTED' })),
  ...ordersToAutoPrepare(orders, isOn).map(({ id }): Change => ({ orderId: id, to: 'PREPARING' })),
];
