/*
 * Sends the order on a pad and turns the outcome into a `SentOrder` or a refusal stored on the
 * pad. A new order goes through the bridge, an edited one as a PATCH to the API; both helpers
 * return their refusals, and `sendOrder` writes them to the store. A thrown error ends as a
 * refusal too, so callers need to handle just the result or null.
 */
import { isOffSaleRefusal } from '@core/cart/off-sale';
import { SERVER_ERROR_KEY } from '@core/error-key';
import { apiRequest, describeIssues } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { isUnanswered } from '@screens/base/cloud-send';
import type { OrderDto } from '@shared/domain/orders/order';
import { checkNewestLines, isEditSaved } from './newer-lines';
import { updateMenu } from './order-menu';
import type { OrderPad } from './order-pad';
import { createInput, editInput } from './order-request';
import { canConfirm, type OrderPadState } from './pad-state';

export type SentOrder = {
  kind: 'created' | 'createdOffline' | 'edited';
  order: Pick<OrderDto, 'id' | 'dailyNumber'>;
};

// Null: not ready to be sent, or refused; the pad then says why.
export async function sendOrder(pad: OrderPad): Promise<SentOrder | null> {
  const { store, change } = pad;
  if (!canConfirm(store.getState())) return null;
  change(() => ({ isSending: true, refusal: null }));
  try {
    const { awaitedCustomer } = store.getState();
    await awaitedCustomer;
    // Read again after the wait, because the customer and the lines may have changed meanwhile.
    const state = store.getState();
    // Nobody has seen yet that it would go out without them.
    const isLeftOut = awaitedCustomer !== null && !state.customer;
    const answer = isLeftOut
      ? { errorKey: 'orders.customer_not_found' }
      : await (state.edited ? sendEdit(pad, state, state.edited) : sendNew(state));
    // `kind` exists on a sent order alone, so it tells success from refusal.
    if ('kind' in answer) return answer;
    change(() => ({ refusal: { errorKey: answer.errorKey, issues: describeIssues(answer.issues) } }));
    if (isOffSaleRefusal(answer.errorKey)) updateMenu(pad, true);
  } catch (error) {
    console.error('[order] not sent', error);
    change(() => ({ refusal: { errorKey: SERVER_ERROR_KEY, issues: [] } }));
  } finally {
    // Runs after the early return above as well, so `isSending` is cleared on success too.
    change(() => ({ isSending: false }));
  }
  return null;
}

type Refusal = { errorKey: string; issues?: unknown };

async function sendNew(state: OrderPadState): Promise<SentOrder | Refusal> {
  const outcome = await bridge.orders.create({
    order: createInput(state, state.menu),
    print: { receipt: true },
    customer: state.customer,
  });
  if (outcome.mode === 'error') return outcome;
  return { kind: outcome.mode === 'online' ? 'created' : 'createdOffline', order: outcome.order };
}

async function sendEdit(pad: OrderPad, state: OrderPadState, order: OrderDto): Promise<SentOrder | Refusal> {
  const edit = editInput(state, order, state.storedLines, state.menu, state.unheard?.edit);
  // Nothing differs from the stored order, which counts as edited without a request.
  if (!edit) return { kind: 'edited', order };
  const outdatedKey = edit.items && (await checkNewestLines(pad, order));
  if (outdatedKey) return { errorKey: outdatedKey };
  const answer = await apiRequest('PATCH', `/orders/${encodeURIComponent(order.id)}`, edit);
  // A missing answer doesn't prove that nothing was saved, so the stored order is checked before
  // this counts as a failure.
  if (answer.ok || (isUnanswered(answer) && (await isEditSaved(state, order, edit)))) {
    return { kind: 'edited', order };
  }
  // Kept for the next attempt, where `editInput` receives this edit again.
  if (isUnanswered(answer)) pad.change(() => ({ unheard: { lines: state.lines, edit } }));
  return answer;
}
