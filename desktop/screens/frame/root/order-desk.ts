import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { callDeck } from '@screens/phone-order/calls/use-call-deck';
import type { OrderDto } from '@shared/domain/orders/order';
import { markCallHandled } from './call-handled';
import { askToReplace, type NextOrder, openOrder, replacesEdit } from './navigation';
import { go, root } from './root';

export const takeOrder = (orderPrefill: OrderPrefill | null = null) =>
  begin({ orderPrefill, editTarget: null });

export const editOrder = (editTarget: OrderDto) => begin({ orderPrefill: null, editTarget });

// An order being changed is lost when another takes its place: staff are asked, and until they answer nothing changes.
function begin(next: NextOrder) {
  if (replacesEdit(root.getState())) go(askToReplace, next);
  else open(next);
}

export function replaceEdit() {
  const { askedOrder } = root.getState();
  if (askedOrder) open(askedOrder);
}

function open(next: NextOrder) {
  go(openOrder, next, Date.now());
  // Whoever is on the phone has staff's attention now, whatever the order began with.
  if (!next.editTarget) callDeck.takeActive();
  const callLogId = next.orderPrefill?.callLogId;
  if (callLogId) markCallHandled(callLogId);
}
