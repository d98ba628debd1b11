import { optimisticAssign, optimisticUnassign } from '@core/dispatch/dispatch-rules';
import { type ApiResult, apiRequest } from '@screens/base/api';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { type DispatchBoard, dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';

// An order goes to a courier, or back to those that wait.
export type Assignment = { orderId: string; courierId: string | null; at: string };

export const withAssignment = (board: DispatchBoard, { orderId, courierId, at }: Assignment) =>
  courierId === null ? optimisticUnassign(board, orderId) : optimisticAssign(board, orderId, courierId, at);

export async function sendAssignment({ orderId, courierId }: Omit<Assignment, 'at'>): Promise<ApiResult> {
  const order = `/dispatch/orders/${encodeURIComponent(orderId)}`;
  const answer = await (courierId === null
    ? apiRequest('POST', `${order}/unassign`)
    : apiRequest('POST', `${order}/assign`, { courierId }));
  return unlessDone(answer, ({ orders }) =>
    orders.some((each) => each.id === orderId && each.courierId === courierId),
  );
}

export async function sendShift(courierId: string, on: boolean): Promise<ApiResult> {
  const answer = await apiRequest('POST', `/dispatch/couriers/${encodeURIComponent(courierId)}/shift`, {
    on,
  });
  return unlessDone(answer, ({ couriers }) =>
    couriers.some(({ id, onShift }) => id === courierId && onShift === on),
  );
}

// An answer that got lost says nothing about what the cloud did: its board does.
async function unlessDone(answer: ApiResult, isDone: (board: DispatchBoard) => boolean): Promise<ApiResult> {
  if (!isUnanswered(answer)) return answer;
  const board = await readCloudOrNull('/dispatch/board', dispatchBoardSchema);
  return board && isDone(board) ? { ok: true, status: 200, body: null } : answer;
}
