/*
 * Gives an order to a courier or takes it back, first as a change to a board in memory and then as
 * a request; shift changes are sent the same way. A null courierId chooses the way back in both
 * steps. Answers to requests pass through orOnBoard, together with a test that recognises the
 * wanted state on a board.
 */
import { optimisticAssign, optimisticUnassign } from '@core/dispatch/dispatch-rules';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { orDoneBefore } from '@screens/base/done-anyway';
import { type DispatchBoard, dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';

// An order goes to a courier, or back to those that wait.
export type Assignment = { orderId: string; courierId: string | null; at: string };

export const withAssignment = (board: DispatchBoard, { orderId, courierId, at }: Assignment) =>
  courierId === null ? optimisticUnassign(board, orderId) : optimisticAssign(board, orderId, courierId, at);

export async function sendAssignment({ orderId, courierId }: Omit<Assignment, 'at'>) {
  const order = `/dispatch/orders/${encodeURIComponent(orderId)}`;
  const answer = await (courierId === null
    ? apiRequest('POST', `${order}/unassign`)
    : apiRequest('POST', `${order}/assign`, { courierId }));
  // The courier must match exactly. After taking an order back, the test looks for that order with
  // courierId null, so an order absent from the board does not count as done.
  return orOnBoard(answer, ({ orders }) =>
    orders.some((each) => each.id === orderId && each.courierId === courierId),
  );
}

export async function sendShift(courierId: string, on: boolean) {
  const answer = await apiRequest('POST', `/dispatch/couriers/${encodeURIComponent(courierId)}/shift`, {
    on,
  });
  return orOnBoard(answer, ({ couriers }) =>
    couriers.some(({ id, onShift }) => id === courierId && onShift === on),
  );
}

const orOnBoard = (answer: ApiResult, isDone: (board: DispatchBoard) => boolean) =>
  orDoneBefore(answer, '/dispatch/board', dispatchBoardSchema, isDone);
